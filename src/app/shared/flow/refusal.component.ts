import { Component, ElementRef, Injector, afterNextRender, inject, signal } from '@angular/core';
import { IconComponent } from '../icon.component';

/** Why a form was not accepted, at its head, as plain text. It takes no room until there is something to say. */
@Component({
  selector: 'kx-refusal',
  imports: [IconComponent],
  host: { class: 'failed', role: 'alert', tabindex: '-1', '[hidden]': '!text()' },
  template: `
    <kx-icon name="error" />
    <p>{{ text() }}</p>
  `,
  styles: `
    @use 'pieces/note';

    :host(:not([hidden])) {
      @include note.box;
      display: flex;
      align-items: flex-start;
      gap: var(--space-3);
    }

    kx-icon {
      color: var(--bad);
    }

    p {
      overflow-wrap: anywhere;
      white-space: pre-line;
    }
  `,
})
export class RefusalComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  /** Set it where the user is led to a field instead of here; the empty text takes the box away. */
  readonly text = signal('');

  /** Shows the refusal and brings the user to it, also when it is the same as the last. */
  show(text: string): void {
    this.text.set(text);
    afterNextRender(
      () => {
        this.host.focus({ preventScroll: true });
        const top = this.host.getBoundingClientRect().top + window.scrollY - 200;
        window.scrollTo({ top, left: 0, behavior: 'smooth' });
      },
      { injector: this.injector },
    );
  }
}
