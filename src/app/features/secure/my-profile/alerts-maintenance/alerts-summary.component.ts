/*
 * Turns a model of alerts into headed sections of lines and draws each line with a tick or a
 * cross. The confirmation and the acknowledgement both use it, so the user sees the same layout
 * before and after submitting. `sectionsOf` does the sorting and leaves out empty sections; the
 * template only decides between an e-mail address, an amount or neither.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { FormSectionComponent } from '@shared/form/form-section.component';
import { IconComponent } from '@shared/icon.component';
import { UserAlertModel } from '../my-profile.records';
import { categorizeAlerts } from './alerts-form';

/**
 * What the template needs of a line, whether it comes from an alert, an outcome or the e-mail
 * channel.
 */
interface Line {
  /** A dictionary key, or a text. */
  label: string;
  /**
   * Missing counts as off and gives a cross.
   */
  isEnabled?: boolean;
  email?: string;
  /**
   * Null or undefined shows no amount, but 0 does: the template tests for null, not for a falsy
   * value.
   */
  minLimit?: string | number | null;
}

/**
 * With transfer on, payment off, login on and only "Successful" ticked, ALERT_ME holds transfer, a
 * ticked "Successful" and a crossed "Failed"; DONT_ALERT_ME holds payment, and ALERT_ME_ALSO holds
 * login.
 */
function sectionsOf(alerts: UserAlertModel): { heading: string; lines: Line[] }[] {
  const { transactions, others } = categorizeAlerts(alerts);
  const alertMeList = transactions.filter((row) => row.isEnabled);
  const dontAlertMeList = transactions.filter((row) => !row.isEnabled);
  // The address takes precedence over an amount in the template, and the fixed `true` gives this
  // line its tick.
  const channel = { label: 'SECURE.MY_PROFILE.ALERTS.EMAIL', isEnabled: true, email: alerts.email };
  const outcomes = [
    { label: 'COMMON.TRANSACTION_STATUS.SUCCESSFUL', isEnabled: alerts.isSuccessChecked },
    { label: 'COMMON.TRANSACTION_STATUS.FAILED', isEnabled: alerts.isFailChecked },
  ];
  // The outcomes qualify the transaction alerts, so they appear only when at least one of those is
  // on. Rows under ALERT_ME are passed whole and keep their `minLimit`; the other two lists are
  // cut down, so an amount left on such a row doesn't show.
  return [
    { heading: 'SEND_ALERTS_VIA', lines: [channel] },
    { heading: 'ALERT_ME', lines: alertMeList.length ? [...alertMeList, ...outcomes] : [] },
    { heading: 'DONT_ALERT_ME', lines: dontAlertMeList.map(({ label }) => ({ label })) },
    {
      heading: 'ALERT_ME_ALSO',
      lines: others.map(({ label, isEnabled }) => ({ label, isEnabled })),
    },
  ].filter(({ lines }) => lines.length);
}

/** The alerts to read over, each with a tick or a cross. */
@Component({
  selector: 'kx-alerts-summary',
  imports: [FormSectionComponent, IconComponent, TranslatePipe],
  template: `
    @for (section of sections(); track section.heading) {
      <kx-form-section heading="SECURE.MY_PROFILE.ALERTS.{{ section.heading }}">
        <ul class="lines">
          @for (line of section.lines; track $index) {
            <li [class.soft]="!line.isEnabled">
              <kx-icon
                role="img"
                [name]="line.isEnabled ? 'check' : 'close'"
                [attr.aria-label]="'COMMON.BUTTON.' + (line.isEnabled ? 'YES' : 'NO') | translate"
              />
              <div>
                <p>{{ line.label | translate }}</p>
                @if (line.email) {
                  <b>{{ line.email }}</b>
                } @else if ((line.minLimit ?? null) !== null) {
                  {{ 'SECURE.MY_PROFILE.ALERTS.FOR_AMOUNTS_MORE_THAN' | translate }}
                  <b>MYR&nbsp;{{ line.minLimit }}</b>
                }
              </div>
            </li>
          }
        </ul>
      </kx-form-section>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .lines {
      display: grid;
      gap: var(--space-3);
      overflow-wrap: anywhere;
    }

    li {
      display: flex;
      align-items: flex-start;
      gap: var(--space-2);

      &:not(.soft) kx-icon {
        color: var(--good);
      }
    }
  `,
})
export class AlertsSummaryComponent {
  readonly alerts = input.required<UserAlertModel>();
  /**
   * Worked out again when the input gets another object; a change inside the same object goes
   * unnoticed.
   */
  protected readonly sections = computed(() => sectionsOf(this.alerts()));
}
