/*
 * Drives the applicant list inside a small host form that owns the array, as a screen would: the
 * list reports a deletion and the host splices, the add card hands over a name and the host
 * pushes. One test walks through adding, editing and deleting, and each step stands on the state
 * that the last one left. Whether the form is valid is read from the class `invalid`, which the
 * host binds.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { typeInto } from '@testing/field';
import { ApplicantTable, ApplicantsComponent } from './applicants.component';

interface Share {
  name: string;
  amt?: string;
  updateStatus?: string;
}

@Component({
  selector: 'kx-shares',
  imports: [ApplicantsComponent, FormsModule],
  template: `
    <form #form="ngForm" [class.invalid]="form.invalid">
      <kx-applicants
        [table]="table"
        [applicants]="shares"
        [limit]="4"
        [(adding)]="adding"
        deletable
        (deleted)="shares.splice(shares.indexOf($event), 1)"
      >
        <ng-template #field let-share>
          <input [name]="share.name" [(ngModel)]="share.amt" required />
        </ng-template>
        <ng-template #add>
          <input disabled />
          <input #name id="name" name="name" ngModel />
          <button type="button" (click)="addShare(name.value)">Save</button>
        </ng-template>
      </kx-applicants>
    </form>
  `,
})
class SharesComponent {
  readonly adding = signal(false);
  /**
   * Three entries under a limit of 4 leave room for one more, although two are shown: `hasRoom`
   * counts "Gone" as well.
   */
  readonly shares: Share[] = [
    { name: 'Ali', amt: '10' },
    { name: 'Gone', updateStatus: 'D' },
    { name: 'Siti', amt: '5' },
  ];
  readonly table: ApplicantTable<Share> = {
    headings: ['Name', 'Details'],
    name: ({ name }) => name,
    rows: [{ label: 'Amount', value: ({ amt }) => amt }],
    isShown: ({ updateStatus }) => updateStatus !== 'D',
  };

  addShare(name: string): void {
    // The amount fills the required field of the new row, so the form can be valid again after
    // adding.
    this.shares.push({ name, amt: '1' });
    // Closing the card takes its typed box away, and with it the text that made the form invalid.
    this.adding.set(false);
  }
}

it('A list of applicants is added to up to its limit, edited, and cut down to the user', async () => {
  const fixture = TestBed.createComponent(SharesComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const read = (selector: string) =>
    Array.from(page.querySelectorAll(selector), ({ textContent }) =>
      textContent.replace(/COMMON\.BUTTON\.|\s/g, ''),
    );
  const press = async (selector: string) => {
    page.querySelector<HTMLElement>(selector)?.click();
    await fixture.whenStable();
  };
  const type = async (selector: string, text: string) => {
    typeInto(page.querySelector(selector) as HTMLInputElement, text);
    await fixture.whenStable();
  };
  expect(read('button')).toEqual(['DELETESiti', 'ADD_APPLICANT']);

  await press('.add button');
  // The disabled box comes first in the card, but the focus goes to the first enabled one.
  expect(document.activeElement?.id).toBe('name');
  expect(page.querySelector('form.invalid')).toBeNull();
  await type('#name', 'Omar');
  expect(page.querySelector('form.invalid')).not.toBeNull();
  // The same selector now finds "Save", since the form stands where the add button was.
  await press('.add button');
  expect(page.querySelector('form.invalid')).toBeNull();
  // The one who isn't shown is the fourth.
  expect(read('h3')).toEqual(['Ali', 'Siti', 'Omar']);
  expect(read('button')).toEqual(['DELETESiti', 'DELETEOmar']);

  await type('[aria-label=Siti] input', '');
  expect(read('dd')).toEqual(['10', '', '1']);
  expect(page.querySelector('form.invalid')).not.toBeNull();

  await press('[aria-label=Siti] button');
  // Four entries have become three, so the add card is back. The emptied required field went with
  // its row.
  expect(read('button')).toEqual(['DELETEOmar', 'ADD_APPLICANT']);
  expect(read('dd')).toEqual(['10', '1']);
  expect(page.querySelector('form.invalid')).toBeNull();
});
