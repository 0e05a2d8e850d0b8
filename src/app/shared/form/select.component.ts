import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { IconComponent } from '../icon.component';
import { LayerComponent } from '../layer.component';
import { withoutMarkup } from './fault-texts';
import { isSameKey } from './options';
import { ValueAccessor, worksWithNgModel } from './value-accessor';

/** As many entries as the tallest window shows. */
const WINDOWFUL = 30;

/** The texts of an entry, one under the other. */
export type Lines<T> = (item: T) => readonly (string | null | undefined)[];

/**
 * The select field's box. The value is the whole entry, as the server sent it, and stays shown when the list changes
 * and no longer holds it. An entry that says `disabled` can't be chosen. Works with `ngModel`.
 */
@Component({
  selector: 'kx-select',
  imports: [IconComponent, LayerComponent, NgTemplateOutlet, TranslatePipe],
  providers: [worksWithNgModel(() => SelectComponent)],
  templateUrl: './select.component.html',
  styleUrl: './select.component.scss',
})
export class SelectComponent<T> extends ValueAccessor<T> {
  private readonly injector = inject(Injector);
  protected readonly translate = inject(TranslateService);

  /** Nothing until there is a list. */
  readonly items = input.required<readonly T[] | null | undefined>();
  /** Key of the label that stands over the box. */
  readonly label = input.required<string>();
  readonly required = input(false, { transform: booleanAttribute });
  readonly placeholder = input.required<string>();
  readonly lines = input.required<Lines<T>>();
  /** The texts are the app's own or meant as markup by the server. */
  readonly markup = input(false, { transform: booleanAttribute });
  /** Entries with the same value here are the same entry. */
  readonly same = input.required<(item: T) => unknown>();
  readonly searchable = input(false, { transform: booleanAttribute });
  /** What an empty list says, where that can say where to go on. May hold markup. */
  readonly nothing = input<string>();
  /** Adds a cross that empties the choice. */
  readonly clearable = input(false, { transform: booleanAttribute });

  protected readonly isOpen = signal(false);
  protected readonly search = signal('');
  protected readonly valueLines = computed(() => this.textsOf(this.value()));
  protected readonly called = computed(() => withoutMarkup(this.translate.text(this.label())));
  /** The label that stands over the box, and its value; by itself the label would be spoken alone. */
  protected readonly spoken = computed(() => {
    const value = this.valueLines().length ? this.valueLines() : [this.placeholder()];
    const name = withoutMarkup([this.called(), ...value].join(' '));
    return this.required() ? `${name}, ${this.translate.text('COMMON.LABEL.REQUIRED')}` : name;
  });
  protected readonly entries = computed(() => {
    const wanted = this.search().trim().toLowerCase();
    const value = this.value();
    return (this.items() ?? [])
      .map((item) => ({
        item,
        lines: this.textsOf(item),
        disabled: (item as { disabled?: unknown } | null)?.disabled === true,
        selected: this.isSame(item, value),
      }))
      .filter(({ lines }) => !wanted || lines.join(' ').toLowerCase().includes(wanted));
  });

  /**
   * How many entries are drawn. A thousand would keep the window waiting, so it opens with those that it shows, down to
   * the chosen one, and each frame brings more. Only another search begins anew: what loads meanwhile leaves the list at
   * its place.
   */
  private readonly count = linkedSignal(() => {
    this.search();
    if (!this.isOpen()) return 0;
    return untracked(() => this.entries().findIndex(({ selected }) => selected)) + WINDOWFUL;
  });
  protected readonly drawn = computed(() => this.entries().slice(0, this.count()));
  private readonly isWhole = computed(() => this.count() >= this.entries().length);

  private readonly box = viewChild.required<ElementRef<HTMLButtonElement>>('box');
  private readonly list = viewChild<ElementRef<HTMLElement>>('list');

  constructor() {
    super();
    effect((ended) => {
      const count = this.count();
      if (!this.isOpen() || this.isWhole()) return;
      const frame = requestAnimationFrame(() => this.count.set(count + WINDOWFUL));
      ended(() => cancelAnimationFrame(frame));
    });
  }

  protected choose(item: T | null): void {
    // What is chosen already changes nothing.
    if (!this.isSame(item, this.value())) this.set(item);
    this.close();
  }

  protected close(): void {
    this.isOpen.set(false);
    this.search.set('');
    this.touched();
    this.box().nativeElement.focus();
  }

  /** The arrow keys move through the entries, and into them from the search. */
  protected step(event: Event, by: 1 | -1): void {
    event.preventDefault();
    const options = Array.from(
      this.list()?.nativeElement.querySelectorAll<HTMLButtonElement>('button:enabled') ?? [],
    );
    const at = Math.max(options.indexOf(event.target as HTMLButtonElement), by === 1 ? -1 : 0);
    if (options[at + by] || this.isWhole())
      return options[(at + by + options.length) % options.length]?.focus();
    // Beyond what is drawn there is more.
    this.count.set(Infinity);
    afterNextRender(() => this.step(event, by), { injector: this.injector });
  }

  private isSame(one: T | null, other: T | null): boolean {
    const same = this.same();
    return one !== null && other !== null && isSameKey(same(one), same(other));
  }

  private textsOf(item: T | null): string[] {
    return item === null ? [] : (this.lines()(item).filter((line) => !!line) as string[]);
  }
}
