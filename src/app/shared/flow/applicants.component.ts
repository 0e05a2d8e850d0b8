import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  TemplateRef,
  booleanAttribute,
  contentChild,
  effect,
  inject,
  input,
  model,
  output,
} from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { IconComponent } from '../icon.component';
import { Row, RowsComponent } from './rows.component';

/** How the people of a list read. */
export interface ApplicantTable<A> {
  /** Dictionary keys of the headings over the names and over the rows. */
  headings: readonly [string, string];
  name: (applicant: A) => string | null | undefined;
  rows: readonly Row<A>[];
  /** One who isn't shown still counts towards the limit. */
  isShown?: (applicant: A) => boolean;
  isGreyed?: (applicant: A) => boolean;
}

/**
 * People, each with his rows. A template `#field` in its content stands under the rows of each; a template `#add`
 * is the form of the add card, which is there while the list has room.
 */
@Component({
  selector: 'kx-applicants',
  imports: [IconComponent, NgTemplateOutlet, RowsComponent, TranslatePipe],
  // Forms change the list and its entries in place.
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'page', tabindex: '-1' },
  templateUrl: './applicants.component.html',
  styleUrl: './applicants.component.scss',
})
export class ApplicantsComponent<A> {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly table = input.required<ApplicantTable<A>>();
  readonly applicants = input.required<readonly A[]>();
  /** Everybody but the first, who is the user himself, has "Delete". */
  readonly deletable = input(false, { transform: booleanAttribute });
  readonly deleted = output<A>();
  /** The first one can be added even while it isn't known. */
  readonly limit = input<number>();
  /** Dictionary key of the add card's button. */
  readonly addLabel = input('COMMON.BUTTON.ADD_APPLICANT');
  /** The add card shows its form. The screen closes it, on Cancel and after adding. */
  readonly adding = model(false);

  protected readonly field = contentChild<TemplateRef<{ $implicit: A }>>('field');
  protected readonly add = contentChild<TemplateRef<unknown>>('add');

  constructor() {
    let wasAdding = false;
    // The button and the form take each other's place, and the focus with it.
    effect(() => {
      if (this.adding() === wasAdding) return;
      wasAdding = this.adding();
      const next = '.add :is(input, button):enabled:not([readonly])';
      queueMicrotask(() => (this.host.querySelector<HTMLElement>(next) ?? this.host).focus());
    });
  }

  protected shown(): readonly A[] {
    return this.applicants().filter(this.table().isShown ?? (() => true));
  }

  protected hasRoom(): boolean {
    return this.applicants().length < (this.limit() || 1);
  }

  protected delete(applicant: A, tap: UIEvent): void {
    // The next applicant's button moves into this one's place: a double tap must not delete him too.
    if (tap.detail > 1) return;
    this.host.focus({ preventScroll: true });
    this.deleted.emit(applicant);
  }
}
