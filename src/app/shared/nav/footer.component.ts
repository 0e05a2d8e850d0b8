import { Component, inject } from '@angular/core';
import { openExternal } from '@core/external';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';

/** The end of every page: the year and four pages of the fund's web site. */
@Component({
  selector: 'kx-footer',
  imports: [TranslatePipe],
  template: `
    <footer>
      <ul class="links">
        @for (link of links; track link.address) {
          <li>
            <button
              type="button"
              [innerHTML]="'COMMON.FOOTER.' + link.label | translate"
              (click)="navigate(link.address)"
            ></button>
          </li>
        }
      </ul>
      <p [innerHTML]="'COMMON.FOOTER.COPYRIGHT' | translate: [year]"></p>
    </footer>
  `,
  styles: `
    footer {
      padding: var(--space-4) var(--space-2) calc(var(--space-4) + env(safe-area-inset-bottom));
      color: var(--ink-soft);
      font-size: var(--text-small);
      text-align: center;
    }

    .links {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: 0 var(--space-4);

      /* Two and two, where the four don't fit into one line. */
      @media (width < 768px) {
        max-width: 21rem;
        margin-inline: auto;
      }
    }

    button {
      min-height: var(--touch);
      padding: 0 var(--space-1);
      border: 0;
      background: none;
      text-decoration: underline;
      text-underline-offset: 0.2em;
    }
  `,
})
export class FooterComponent {
  private readonly translate = inject(TranslateService);
  protected readonly year = new Date().getFullYear();
  /**
   * `label` is a key under COMMON.FOOTER and `address` one under LINKS. They are kept apart
   * because they can differ, as in the third entry. The template also tracks the rows by
   * `address`, so it must stay unique.
   */
  protected readonly links = [
    { label: 'VELMORA_INFO', address: 'VELMORA_INFO' },
    { label: 'PRIVACY_POLICY', address: 'PRIVACY_POLICY' },
    { label: 'KX_TERMS_AND_CONDITIONS', address: 'TERMS_AND_CONDITIONS' },
    { label: 'CONTACT_US', address: 'CONTACT_US' },
  ];

  /**
   * Takes a dictionary key, not a web address: 'CONTACT_US' is looked up as LINKS.CONTACT_US. The
   * lookup happens at the tap, not when the list is built.
   */
  protected navigate(address: string): void {
    openExternal(this.translate.text(`LINKS.${address}`));
  }
}
