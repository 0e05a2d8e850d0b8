/*
 * Drives `RestoredTicks` without a component: `after` changes one form in place and calls
 * `check()` by hand, where a screen would do so in `ngDoCheck`. The first test is a single
 * sequence, so its expectations depend on the steps before them and can't be reordered.
 */
import { RestoredTicks } from './restored-ticks';

interface Form {
  name?: string | null;
  branch?: string;
  remark?: string;
  agrees?: boolean;
}

describe('Ticks that come back with their entries', () => {
  it('hold only while the entries are those that they were given for', () => {
    const form: Form = { name: 'Siti', branch: '01', agrees: true };
    const ticks = new RestoredTicks(form, ['agrees']);
    const after = (change: Form) => {
      Object.assign(form, change);
      ticks.check();
      return form.agrees;
    };
    // A box that was emptied is like one that was never filled in.
    expect(after({ remark: '' })).toBe(true);
    expect(after({ branch: undefined })).toBeUndefined();
    expect(after({ branch: '02' })).toBeUndefined();
    expect(after({ branch: '01' })).toBe(true);
    expect(after({ name: 'Sita' })).toBeUndefined();
    // Given anew, below the new entries.
    expect(after({ agrees: true })).toBe(true);
    // "Sita" and "Sitah" both differ from the declared "Siti", so `check()` sees no crossing and
    // leaves the new tick.
    expect(after({ name: 'Sitah' })).toBe(true);
    expect(after({ name: 'Siti' })).toBe(true);
    // Taken away by himself, or by Clear.
    expect(after({ agrees: false, name: null })).toBeFalsy();
    expect(after({ name: 'Siti' })).toBeFalsy();
  });

  it('leave those alone that are given for the first time', () => {
    const form: Form = {};
    const ticks = new RestoredTicks(form, ['agrees']);
    // The constructor found no tick and declared nothing, so no later text can equal it.
    form.agrees = true;
    form.name = 'Siti';
    ticks.check();
    expect(form.agrees).toBe(true);
  });
});
