import { signal } from '@angular/core';
import { showField, typeInto } from '@testing/field';
import { FieldComponent } from './field.component';
import { FormFootComponent } from './form-foot.component';

async function showForm(options = '') {
  const [pressed, blocked] = [vi.fn(), signal(false)];
  const shown = await showField(
    `<kx-field label="Remark"><input name="remark" [(ngModel)]="record.remark" /></kx-field>
     <kx-field label="Name"><input name="value" [(ngModel)]="record.value" required ${options} /></kx-field>
     <kx-form-foot [blocked]="blocked()" (pressed)="pressed()" />`,
    [FieldComponent, FormFootComponent],
    { pressed, blocked },
  );
  const button = shown.page.querySelector('button') as HTMLButtonElement;
  return { ...shown, pressed, blocked, button, name: shown.page.querySelectorAll('input')[1] };
}

describe('the foot of a form', () => {
  it('sends nothing while it is grey, but says what is missing and goes there', async () => {
    const { page, button, name, pressed, redraw } = await showForm();
    expect(button.getAttribute('aria-disabled')).toBe('true');
    button.click();
    await redraw();
    expect(pressed).not.toHaveBeenCalled();
    expect(document.activeElement).toBe(name);
    expect(page.querySelectorAll('.messages p')).toHaveLength(1);

    typeInto(name, 'Aminah');
    await redraw();
    expect(button.hasAttribute('aria-disabled')).toBe(false);
    button.click();
    expect(pressed).toHaveBeenCalledOnce();
  });

  it('does the same for a field outside the form, when the screen blocks it', async () => {
    const { page, button, name, pressed, blocked, redraw } = await showForm(
      '[ngModelOptions]="{ standalone: true }"',
    );
    blocked.set(true);
    await redraw();
    button.click();
    await redraw();
    expect(pressed).not.toHaveBeenCalled();
    expect(document.activeElement).toBe(name);
    expect(page.querySelectorAll('.messages p')).toHaveLength(1);
  });
});
