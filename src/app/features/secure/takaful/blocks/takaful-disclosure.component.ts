/*
 * Shows an operator's documents, the notices and the consents, with texts that follow from the
 * application's operator. The hostIndicator gives the code, the code gives the operator's facts,
 * and both go to disclosureOf, whose words the template lays out. Two ticks work directly on the
 * record passed as consents; the marketing one goes through a small record of its own, as it is
 * stored as 'Y' or 'N'. With given set the ticks are disabled, and the marketing consent is left
 * out unless it was 'Y'.
 */
import { Component, booleanAttribute, computed, inject, input, untracked } from '@angular/core';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { Translate } from '@shared/flow/rows.component';
import { TickFieldComponent } from '@shared/form/tick-field.component';
import { Consents, TakafulRegistrationModel } from '../takaful.records';
import { asMarkup } from './as-markup';
import { disclosureOf, providerInfoOf } from './disclosure';
import { TakafulWordsComponent } from './takaful-words.component';

/** The operator's documents, the notices and the three consents: to give, or as they were given. */
@Component({
  selector: 'kx-takaful-disclosure',
  imports: [TakafulWordsComponent, TickFieldComponent, TranslatePipe],
  host: { class: 'card' },
  template: `
    @let texts = disclosure();
    <p>{{ 'SECURE.TAKAFUL.DISCLAIMER_1' | translate }}</p>
    <div>
      <b>{{ application().takafulProviderModel?.takafulProvider }}</b>
      @for (document of texts.documents; track $index) {
        <kx-takaful-words class="document" [words]="document" />
      }
    </div>
    <div>
      <b>{{ 'SECURE.TAKAFUL.DISCLAIMER_4' | translate }}</b>
      <kx-takaful-words class="document" [words]="texts.privacyNotice" />
    </div>
    <kx-takaful-words class="small" [words]="texts.depositInsurance" />

    <kx-tick-field
      label="SECURE.TAKAFUL.DISCLAIMER_REGISTRATION"
      [record]="consents()"
      member="termConditions"
      required
      [disabled]="given()"
    />
    <kx-tick-field
      [label]="heading(texts.dataProtection.title)"
      [record]="consents()"
      member="dataProtectionAct"
      required
      [disabled]="given()"
    >
      <kx-takaful-words class="consent small" [words]="texts.dataProtection.words" />
    </kx-tick-field>
    @if (!given() || marketing().isTicked) {
      <kx-tick-field
        [label]="heading(texts.marketing.title)"
        [record]="marketing()"
        member="isTicked"
        [disabled]="given()"
        (changed)="consents().termMarketing = $event ? 'Y' : 'N'"
      >
        <kx-takaful-words class="consent small" [words]="texts.marketing.words" />
      </kx-tick-field>
    }
  `,
  styles: `
    :host {
      overflow-wrap: anywhere;
    }

    .document {
      display: block;
      min-height: var(--touch);
      align-content: center;
    }

    .consent {
      display: block;
      margin-top: var(--space-2);
    }

    kx-tick-field {
      padding-top: var(--space-2);
      border-top: 1px solid var(--line);
    }
  `,
})
export class TakafulDisclosureComponent {
  private readonly translate = inject(TranslateService);
  private readonly text: Translate = (key) => this.translate.text(key);

  readonly application = input.required<TakafulRegistrationModel>();
  readonly consents = input.required<Consents>();
  readonly given = input(false, { transform: booleanAttribute });

  /**
   * An application without a provider gives undefined here, for which the facts are empty and no
   * documents are listed.
   */
  private readonly code = computed(() => this.application().takafulProviderModel?.hostIndicator);
  /** The notice that is consented to stays that of the language in which the screen opened. */
  private readonly currentProviderInfo = computed(() => {
    // The code is read outside untracked, so another operator brings new facts. The texts are read
    // inside it, so a signal that the translator reads there doesn't cause them to be fetched
    // again.
    const code = this.code();
    return untracked(() => providerInfoOf(code, this.text));
  });

  protected readonly disclosure = computed(() =>
    disclosureOf(this.code(), this.currentProviderInfo(), this.text),
  );
  /**
   * The tick works on this derived record, and its changed event writes 'Y' or 'N' back to
   * consents. An unset termMarketing shows as not ticked and stays unset until the user changes
   * the tick.
   */
  protected readonly marketing = computed(() => ({
    isTicked: this.consents().termMarketing === 'Y',
  }));

  protected heading(title: string): string {
    // The label is taken as markup and the title can contain an operator's name, so the title is
    // escaped before the tags go round it; otherwise a '<' in the name could start a tag.
    return `<b><u>${asMarkup(title)}</u></b>`;
  }
}
