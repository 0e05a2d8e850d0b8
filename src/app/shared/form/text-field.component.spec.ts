import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { TranslateService } from '@core/text/translate.service';
import { typeInto } from '@testing/field';
import { KEEP } from './patterns';
import { TextField, TextFieldComponent } from './text-field.component';

@Component({
  selector: 'kx-page',
  imports: [FormsModule, TextFieldComponent],
  template: `
    <form #form="ngForm">
      @for (field of fields; track field.name) {
        <kx-text-field [field]="field" [record]="record" />
      }
      <button [disabled]="form.invalid" type="button" (click)="form.resetForm()">Clear</button>
    </form>
  `,
})
class PageComponent {
  readonly record: Record<string, unknown> = {};
  readonly fields: TextField[] = [
    {
      name: 'accountNo',
      label: 'ACCOUNT',
      plain: 'PLAIN',
      required: true,
      min: 3,
      max: 5,
      keep: KEEP.digits,
    },
    { name: 'email', label: 'EMAIL', kind: 'email', messages: { email: null } },
    { name: 'note', label: 'NOTE' },
  ];
}

describe('A row of a form', () => {
  it('writes into the record, and says what is wrong once the user has been there', async () => {
    TestBed.inject(TranslateService).data.set({
      ACCOUNT: '<b>KX</b> Account',
      PLAIN: 'KX Account',
      COMMON: {
        VALIDATION: {
          IS_REQUIRED: '{0} is required.',
          AT_LEAST_CHARS_LENGTH: '{0} needs {1}.',
          INVALID_EMAIL_FORMAT: 'Invalid email.',
        },
      },
    });
    const fixture = TestBed.createComponent(PageComponent);
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    const [account, email] = Array.from(page.querySelectorAll('input'));
    const messages = async () => {
      await fixture.whenStable();
      return Array.from(page.querySelectorAll('.messages p'), (line) => line.textContent);
    };
    const { record } = fixture.componentInstance;

    expect(record).toEqual({});
    expect(await messages()).toEqual([]);
    account.dispatchEvent(new Event('blur'));
    expect(await messages()).toEqual(['KX Account is required.']);
    typeInto(account, '12');
    typeInto(email, 'siti');
    expect(await messages()).toEqual(['KX Account needs 3.', 'Invalid email.']);
    typeInto(account, '123');
    typeInto(email, '');
    expect(await messages()).toEqual([]);
    expect(record).toEqual({ accountNo: '123', email: '' });

    const button = page.querySelector('button') as HTMLButtonElement;
    expect(button.disabled).toBe(false);
    button.click();
    expect(await messages()).toEqual([]);
    expect(record).toEqual({ accountNo: null, email: null, note: null });
  });
});
