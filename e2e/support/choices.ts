import { type Locator, type Page, expect } from '@playwright/test';

/** Radio buttons, tick boxes, switches, and the boxes that open a list. */
const CONTROLS = 'main :is([type=radio], [type=checkbox], [role=switch], [aria-haspopup=listbox])';

/** Runs in the page. Marks the controls of each choice with its name, and gives the names. */
function markChoices(controls: Element[]): string[] {
  const textOf = (element?: Element | null) =>
    (element?.textContent ?? '').replace(/[*\s]+/g, ' ').trim();
  const names: string[] = [];
  const groups = new Map<string, string>();
  for (const control of controls as HTMLInputElement[]) {
    delete control.dataset['choice'];
    if (control.disabled || !control.checkVisibility()) continue;
    const { type, name: group } = control;
    let name = type === 'radio' ? groups.get(group) : undefined;
    if (!name) {
      const label = control.closest('label') ?? control;
      const words = {
        radio: control.closest('fieldset')?.querySelector('legend'),
        checkbox: label,
        button: control.ariaHasPopup ? label.firstElementChild : control,
      };
      const said = textOf(words[type as keyof typeof words]).slice(0, 50);
      name = said;
      // Two fields may have the same label.
      for (let count = 2; names.includes(name); count++) name = `${said} (${count})`;
      names.push(name);
      groups.set(group, name);
    }
    control.dataset['choice'] = name;
  }
  return names;
}

interface Options {
  /** Numbers of the options. A tick box has 0 and 1. Without `chosen` none is, and none can be chosen again. */
  chosen?: number;
  others: number[];
}

/** The choices on the open screen, whatever they are made of. */
export class Choices {
  private readonly page: Page;
  private readonly settle: () => Promise<unknown>;

  constructor(page: Page, settle: () => Promise<unknown>) {
    this.page = page;
    this.settle = settle;
  }

  /** Their names, in the order of the screen. */
  names(): Promise<string[]> {
    return this.page.locator(CONTROLS).evaluateAll(markChoices);
  }

  /** The labels of the fields that keep the form from being sent. */
  missing(): Promise<string[]> {
    return this.page
      .locator('main .ng-invalid:not(form, [ngform])')
      .evaluateAll((fields) =>
        fields.map(
          (field) => field.closest('kx-labelled')?.querySelector('span')?.textContent.trim() ?? '',
        ),
      );
  }

  /** Taps what is chosen already, which changes nothing. A tick box has no such tap. */
  async tapChosen(name: string): Promise<Options> {
    const { options, isTick } = await this.open(name);
    if (isTick)
      return (await options.isChecked()) ? { chosen: 1, others: [0] } : { chosen: 0, others: [1] };
    const states = await options.evaluateAll((all) =>
      (all as HTMLInputElement[]).map(({ ariaSelected, checked, disabled }) =>
        ariaSelected === 'true' || checked ? 'chosen' : disabled ? 'disabled' : 'free',
      ),
    );
    const chosen = states.indexOf('chosen');
    if (chosen >= 0) await options.nth(chosen).click();
    else await this.page.keyboard.press('Escape');
    await this.settle();
    const others = [...states.keys()].filter((option) => states[option] === 'free');
    return chosen >= 0 ? { chosen, others } : { others };
  }

  async choose(name: string, option: number): Promise<void> {
    const { options, isTick } = await this.open(name);
    if (!isTick) await options.nth(option).click();
    else if ((await options.isChecked()) !== !!option) await options.click();
    await this.settle();
  }

  private async open(name: string): Promise<{ options: Locator; isTick: boolean }> {
    await this.names();
    const controls = this.page.locator(`[data-choice=${JSON.stringify(name)}]`);
    const kind = await controls
      .first()
      .evaluate((control: HTMLInputElement) => control.ariaHasPopup ?? control.type);
    if (kind !== 'listbox') return { options: controls, isTick: kind !== 'radio' };
    await controls.click();
    await expect(this.page.getByRole('listbox')).toBeVisible();
    return { options: this.page.getByRole('option'), isTick: false };
  }
}
