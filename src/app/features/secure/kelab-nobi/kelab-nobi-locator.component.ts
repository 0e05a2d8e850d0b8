/*
 * Looks up the club's partners in a chosen state. The states are fetched when the page opens, and
 * the form's button waits for them; a check then fetches the partners of the chosen state and
 * shows them in a table. The table depends on one signal, which is emptied when another state is
 * picked or the form is cleared, so that old partners don't stand under a new choice.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';
import { OptionModel } from '@core/tables/models';
import { TranslatePipe } from '@core/text/translate.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { KelabNobiDirectoryModel } from './kelab-nobi.records';
import { KelabNobiService } from './kelab-nobi.service';

/** The club's partners in a state, and what each offers to the members. */
@Component({
  selector: 'kx-kelab-nobi-locator',
  imports: [FORM_KIT, TranslatePipe],
  host: { class: 'page' },
  template: `
    <h1>{{ 'SECURE.KELAB_NOBI.DIRECTORY_LOCATOR' | translate }}</h1>
    <form #form="ngForm" class="page">
      <div class="card">
        <kx-select-field
          label="SECURE.KELAB_NOBI.STATE"
          [record]="choice"
          member="selectedState"
          [items]="stateList()"
          required
          (changed)="agencyList.set(null)"
        />
      </div>
      <kx-form-foot
        label="COMMON.BUTTON.CHECK"
        quiet="COMMON.BUTTON.CLEAR"
        [waitsFor]="opening"
        (pressed)="check()"
        (quietPressed)="clear(form)"
      />
    </form>
    <div aria-live="polite">
      @if (agencyList(); as list) {
        <div class="card">
          <table>
            <thead>
              <tr>
                <th scope="col">{{ 'SECURE.KELAB_NOBI.AGENCY_COMPANY_NAME' | translate }}</th>
                <th scope="col">{{ 'SECURE.KELAB_NOBI.PRIVILEGE' | translate }}</th>
              </tr>
            </thead>
            <tbody>
              @for (partner of list.directories; track $index) {
                <tr>
                  <td [innerHTML]="partner.agency"></td>
                  <td [innerHTML]="partner.privilege"></td>
                </tr>
              } @empty {
                <tr>
                  <td colspan="2">{{ 'SECURE.KELAB_NOBI.NO_RECORD' | translate }}</td>
                </tr>
              }
            </tbody>
          </table>
        </div>
      }
    </div>
  `,
  styles: `
    @use 'pieces/table';

    :host-context(html:not(.large-text)) th:first-child {
      width: 60%;
    }

    table {
      table-layout: fixed;
    }
  `,
})
export class KelabNobiLocatorComponent implements OnInit {
  private readonly service = inject(KelabNobiService);

  /**
   * Undefined until the states have arrived.
   */
  protected readonly stateList = signal<OptionModel[] | undefined>(undefined);
  /**
   * A plain object that the select field writes the chosen option into; it is read again only when
   * the user taps the button.
   */
  protected readonly choice: { selectedState?: OptionModel | null } = {};
  /**
   * Null means that nothing has been looked up, and no table is drawn. That differs from a reply
   * without partners, which draws the table with the text for no record.
   */
  protected readonly agencyList = signal<KelabNobiDirectoryModel | null>(null);
  protected readonly opening = new Opening(async (ask) =>
    this.stateList.set(await ask(this.service.getKelabNobiState())),
  );

  constructor() {
    pageTitle('SECURE.KELAB_NOBI.DIRECTORY_LOCATOR');
  }

  ngOnInit(): void {
    // Not awaited: the page is drawn at once, and the form's foot is given the same opening to
    // wait for.
    void this.opening.run();
  }

  protected readonly check = onTap(async () => {
    const state = this.choice.selectedState;
    // The choice may be undefined before the first pick or null after a reset. Without this
    // return, reading its key would throw.
    if (!state) return;
    // Only the option's key is sent, not its label. If the request fails, the signal is not
    // touched.
    this.agencyList.set(await this.service.getKelabNobiDirectory(state.key));
  });

  protected clear(form: NgForm): void {
    // The reset empties the form's controls, but the table stands outside the form and hangs on
    // its own signal, so that is emptied separately.
    form.resetForm();
    this.agencyList.set(null);
  }
}
