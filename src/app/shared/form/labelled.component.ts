import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  ElementRef,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
} from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';

let count = 0;

/** Controls with a label, the mark of a mandatory one, and lines that say what is wrong. The login uses it: keep it small. */
@Component({
  selector: 'kx-labelled',
  imports: [NgTemplateOutlet, TranslatePipe],
  template: `
    <ng-template #name>
      <span [innerHTML]="(label() | translate).trim()"></span>
      @if (mark()) {
        <span class="fault" aria-hidden="true">&nbsp;*</span>
      }
      @if (group() && required()) {
        <span class="visually-hidden">{{ 'COMMON.LABEL.REQUIRED' | translate }}</span>
      }
    </ng-template>
    <ng-template #control><ng-content /></ng-template>

    @if (group()) {
      <fieldset>
        <legend [class]="look()"><ng-container [ngTemplateOutlet]="name" /></legend>
        <ng-container [ngTemplateOutlet]="control" />
      </fieldset>
    } @else {
      <label [class.choice]="beside()">
        <span [class]="beside() ? '' : look()"
          ><ng-container [ngTemplateOutlet]="name" /><ng-content select="[words]"
        /></span>
        <ng-container [ngTemplateOutlet]="control" />
      </label>
    }
    <ng-content select="kx-hint" />
    <div class="messages fault" aria-live="polite" [id]="messagesId">
      @for (line of lines(); track $index) {
        <p>{{ line }}</p>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .label {
      display: block;
      width: 100%;
      margin-bottom: var(--space-1);
      padding: 0 var(--hint, 0) 0 0;
      min-height: var(--hint, 0);
      align-content: center;
      font-weight: 600;
    }

    .choice {
      padding-right: var(--hint);
    }

    .messages p {
      margin-top: var(--space-1);
      font-size: var(--text-small);
    }
  `,
})
export class LabelledComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Dictionary key; its text may hold markup. */
  readonly label = input.required<string>();
  readonly mark = input(false, { transform: booleanAttribute });
  /** The star is for the eye. A box says by itself that it is required; several boxes leave it to their label. */
  readonly required = input(false, { transform: booleanAttribute });
  /** The label is only spoken. */
  readonly quiet = input(false, { transform: booleanAttribute });
  readonly lines = input<readonly string[]>([]);
  /** Not every fault has words. */
  readonly wrong = input(false);
  /** Several controls under one label. */
  readonly group = input(false, { transform: booleanAttribute });
  /** The label stands behind the control, as for a tick. */
  readonly beside = input(false, { transform: booleanAttribute });

  protected readonly messagesId = `messages-${count++}`;
  protected readonly look = computed(() => (this.quiet() ? 'visually-hidden' : 'label'));

  constructor() {
    effect(() => {
      const speaks = this.lines().length > 0;
      const isWrong = this.wrong() || speaks;
      // Once this redraw is done, the controls are there.
      queueMicrotask(() => this.tie(isWrong, speaks));
    });
  }

  /** The controls are other templates' elements, so no binding reaches them. */
  private tie(isWrong: boolean, isDescribed: boolean): void {
    for (const control of this.host.querySelectorAll('input, textarea, button.control')) {
      if (control.closest('kx-labelled, dialog') !== this.host) continue;
      const set = (name: string, value: string) =>
        value ? control.setAttribute(name, value) : control.removeAttribute(name);
      const own = control.getAttribute('aria-describedby')?.replace(/messages-\d+/, '') ?? '';
      set('aria-describedby', `${isDescribed ? this.messagesId : ''} ${own}`.trim());
      // Also where it is right: the browser has an opinion of its own, and calls wrong what nobody has reached yet.
      set('aria-invalid', String(isWrong));
    }
  }
}
