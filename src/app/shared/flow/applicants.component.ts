import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  TemplateRef,
  afterEveryRender,
  afterRenderEffect,
  booleanAttribute,
  contentChild,
  inject,
  input,
  model,
  output,
  signal,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@core/text/translate.service';
import { JOINS_FORM } from '../form/record-field';
import { ValueAccessor } from '../form/value-accessor';
import { IconComponent } from '../icon.component';
import { NavService } from '../nav/nav.service';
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
 * is the form of the add card, which is there while the list has room. What was typed there but not added makes the
 * form around the list invalid.
 */
@Component({
  selector: 'kx-applicants',
  imports: [
    FormsModule,
    IconComponent,
    NgTemplateOutlet,
    RowsComponent,
    TranslatePipe,
    ValueAccessor,
  ],
  viewProviders: [JOINS_FORM],
  // Forms change the list and its entries in place.
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'page' },
  templateUrl: './applicants.component.html',
  styleUrl: './applicants.component.scss',
})
export class ApplicantsComponent<A> {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly nav = inject(NavService);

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
  /** Something stands in a box of the add card. The form around then lacks a value: the applicant added. */
  protected readonly holdsEntries = signal(false);

  constructor() {
    let wasAdding = false;
    // The button and the form take each other's place, and the focus with it. The form begins with its first box, even
    // one that is only read: its first button would be "Cancel".
    afterRenderEffect(() => {
      if (this.adding() === wasAdding) return;
      wasAdding = this.adding();
      const next = '.add :is(input, button):enabled';
      // By then the boxes that are locked say so.
      queueMicrotask(() => this.host.querySelector<HTMLElement>(next)?.focus());
    });
    afterEveryRender(() => {
      const boxes = this.host.querySelectorAll<HTMLInputElement>('.add input:read-write');
      this.holdsEntries.set(Array.from(boxes).some(({ value }) => value));
    });
  }

  /** The form's foot has brought the user to the card. */
  protected goToAddButton(): void {
    this.host.querySelector<HTMLElement>('.add .primary')?.focus({ preventScroll: true });
  }

  protected shown(): readonly A[] {
    return this.applicants().filter(this.table().isShown ?? (() => true));
  }

  protected hasRoom(): boolean {
    return this.applicants().length < (this.limit() || 1);
  }

  protected delete(applicant: A): void {
    this.deleted.emit(applicant);
    this.nav.tellRemoved(this.table().name(applicant) ?? '');
  }
}
