/*
 * Puts two masked fields into one form and edits them through the shared `showForm` and `WAYS`
 * helpers. The tests compare what a box shows with what the record holds, since the two differ
 * until an edit: stars in the box, the whole value in the record. Edits made through `WAYS` are
 * followed by `redraw` before the view is compared.
 */
import { Component, signal } from '@angular/core';
import { WAYS, showForm } from '@testing/field';
import { FORM_KIT } from './form-kit';

@Component({
  selector: 'kx-page',
  imports: [FORM_KIT],
  template: `
    <form>
      <kx-masked-field
        label="Phone"
        [record]="record()"
        member="phone"
        kind="tel"
        [(edited)]="phoneEdited"
        required
      />
      <kx-masked-field
        label="Email"
        [record]="record()"
        member="email"
        kind="email"
        [(edited)]="emailEdited"
        [keepsRecord]="keeps()"
        [required]="keeps()"
      />
      <kx-form-foot />
    </form>
  `,
})
class PageComponent {
  readonly record = signal({ phone: '0123456789', email: 'aminah@example.com' });
  /**
   * Bound both ways: the field raises it once text is typed, and the page lowers it to have the
   * value masked again.
   */
  readonly phoneEdited = signal(false);
  readonly emailEdited = signal(false);
  /**
   * One switch for `keepsRecord` and `required`, so that an emptied box blocks the form just where
   * the record keeps the old address.
   */
  readonly keeps = signal(false);
}

describe('The masked field', () => {
  it('sends what the server knows until it is edited, and never a star', async () => {
    const { screen, box, type, canGoOn, redraw } = await showForm(PageComponent);
    expect([box('Phone').value, box('Email').value, canGoOn()]).toEqual([
      '012345****',
      'am*****ah@e****m',
      true,
    ]);
    expect(screen.record()).toEqual({ phone: '0123456789', email: 'aminah@example.com' });
    WAYS['key by key'](box('Phone'), '019');
    await redraw();
    expect([box('Phone').value, screen.record().phone, screen.phoneEdited()]).toEqual([
      '019',
      '019',
      true,
    ]);

    screen.record.set({ phone: '0198765432', email: '' });
    screen.phoneEdited.set(false);
    await redraw();
    expect(box('Phone').value).toBe('019876****');
    box('Phone').click();
    // A click in a masked box selects all of it: `019876****` is 10 characters long.
    expect([box('Phone').selectionStart, box('Phone').selectionEnd]).toEqual([0, 10]);
    // Where nothing is masked, the first key is not lost.
    await type('Email', 'a');
    expect([box('Email').value, screen.record().email]).toEqual(['a', 'a']);
  });

  it.each([
    [false, '', true],
    [true, 'aminah@example.com', false],
  ])('empties an address in which one deletes (keepsRecord: %s)', async (keeps, held, mayGoOn) => {
    const { screen, box, type, canGoOn, messages, redraw } = await showForm(PageComponent);
    screen.keeps.set(keeps);
    await redraw();
    WAYS['in one piece'](box('Email'), '');
    await redraw();
    // With `keeps` the record still has the address, but the empty required box stops the form;
    // without it both are empty and the form may go on.
    expect([box('Email').value, screen.record().email, canGoOn()]).toEqual(['', held, mayGoOn]);
    await type('Email', 'o’');
    // The curly quote reaches the record as a straight one, and the format is checked because
    // typing has raised `emailEdited`.
    expect([screen.record().email, messages()]).toEqual(["o'", ['INVALID_EMAIL_FORMAT']]);
    await type('Email', "o'neil@kx.my");
    expect([box('Email').value, screen.emailEdited(), canGoOn()]).toEqual([
      "o'neil@kx.my",
      true,
      true,
    ]);
  });

  it.each(['Phone', 'Email'])('brings no mask back into what was deleted (%s)', async (label) => {
    const { screen, box, redraw } = await showForm(PageComponent);
    const mask = box(label).value;
    WAYS['in one piece'](box(label), '');
    await redraw();
    box(label).value = mask;
    // Imitates a browser's undo, which puts the old text into the box and then reports it; the
    // stars must not reach the record.
    box(label).dispatchEvent(new InputEvent('input', { inputType: 'historyUndo', bubbles: true }));
    await redraw();
    expect([box(label).value, Object.values(screen.record())]).toEqual([
      '',
      expect.arrayContaining(['']),
    ]);
  });

  describe.each(Object.entries(WAYS))('takes an address written %s', (_, write) => {
    it.each([
      ['behind the mask', 16, 16],
      ['into it', 4, 4],
      ['over all of it', 0, 16],
    ])('%s', async (_, start, end) => {
      const { screen, box, canGoOn, redraw } = await showForm(PageComponent);
      // The mask `am*****ah@e****m` has 16 characters, so the rows stand for its end, a place
      // inside it, and all of it.
      box('Email').setSelectionRange(start, end);
      write(box('Email'), 'amin@contoh.my');
      await redraw();
      const held = [box('Email').value, screen.record().email, screen.emailEdited(), canGoOn()];
      expect(held).toEqual(['amin@contoh.my', 'amin@contoh.my', true, true]);
    });
  });
});
