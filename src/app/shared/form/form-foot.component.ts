import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { PageHold } from '@core/taps/page-hold';
import { TranslatePipe } from '@core/text/translate.service';
import { Opening } from '../opening';
import { stepBefore } from './earlier-step';
import { scrollToField, scrollToFirstInvalidControl, validateFormErrors } from './form-errors';

/**
 * The end of a screen, as the last child of its `.page`: the main button, which stays in reach at the foot of the
 * window, and a quiet one, which stays under the last field. The main button is grey while the form around it is
 * invalid. Then it sends nothing; a tap shows what is missing and goes there. Enter in a field presses it. Where the
 * complete form needs one more step before it can be sent, the button is that step. What the screen failed to load it
 * asks for again.
 */
@Component({
  selector: 'kx-form-foot',
  imports: [TranslatePipe],
  template: `
    @if (quiet() ?? (backTo() && 'COMMON.BUTTON.BACK'); as key) {
      <button type="button" class="link" (click)="goBack(); quietPressed.emit()">
        {{ key | translate }}
      </button>
    }
    <div class="foot buttons">
      <button class="primary" [attr.aria-disabled]="isGrey() || null" (click)="press($event)">
        {{ words() | translate }}
      </button>
    </div>
  `,
  styles: `
    :host {
      display: contents;
    }

    .link {
      align-self: center;
      /* It may empty the form at one tap: a finger fits between it and the main button. */
      margin-bottom: calc(var(--space-7) - var(--space-4) - 10px);
      padding-inline: var(--space-4);
    }
  `,
})
export class FormFootComponent {
  private readonly form = inject(NgForm, { optional: true });
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly page = inject(PageHold);
  private readonly shared = inject(SharedService);

  /** Dictionary key of the main button. */
  readonly label = input('COMMON.BUTTON.NEXT');
  /** Dictionary key of the quiet button, such as Clear. */
  readonly quiet = input<string>();
  /** The quiet button is "Back": it leads to this earlier step, where all that was entered still stands. */
  readonly backTo = input<string>();
  /** Greys the main button for a reason that the form doesn't know, such as a TAC that is not complete. */
  readonly blocked = input(false, { transform: booleanAttribute });
  /** The main button waits until the screen has what its request reads. */
  readonly waitsFor = input<Opening>();

  readonly pressed = output();
  readonly quietPressed = output();
  /** A tap on the grey button. */
  readonly refused = output();

  private readonly status = this.form ? toSignal(this.form.form.statusChanges) : signal(undefined);
  protected readonly earlierStep = stepBefore(this.form);
  private readonly loading = computed(() => this.waitsFor()?.state() ?? 'done');
  protected readonly words = computed(() => {
    if (this.loading() === 'running') return 'COMMON.LABEL.PLEASE_WAIT';
    if (this.loading() === 'failed') return 'COMMON.BUTTON.TRY_AGAIN';
    return this.earlierStep()?.label ?? this.label();
  });
  protected readonly isGrey = computed(() => {
    if (this.loading() !== 'done') return this.loading() === 'running';
    const step = this.earlierStep();
    return (
      step?.label === null || !(step?.isReady ?? (!this.blocked() && this.status() !== 'INVALID'))
    );
  });

  protected goBack(): void {
    const address = this.backTo();
    if (address) this.shared.navigate(address, 'back');
  }

  protected press(event: Event): void {
    event.preventDefault();
    if (this.loading() === 'running') return;
    if (this.loading() === 'failed') return void this.page.act(() => this.waitsFor()?.run());
    const step = this.earlierStep();
    if (step?.isReady ?? (!this.blocked() && !this.form?.invalid)) {
      if (step) return step.run();
      this.form?.ngSubmit.emit();
      return this.pressed.emit();
    }

    if (this.form) validateFormErrors(this.form);
    const page = this.host.closest('form, .page') ?? this.host;
    this.refused.emit();
    const control = scrollToFirstInvalidControl(page);
    if (!control) return;
    // A field outside any form says what it lacks once it was left, so it is told that it was.
    control.dispatchEvent(new Event('blur'));
    // By then the messages are there, and have moved the field.
    afterNextRender(() => scrollToField(control), { injector: this.injector });
  }
}
