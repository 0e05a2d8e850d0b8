/*
 * Lets the user pick new daily limits for types of transaction and sends them with the proof of a
 * one-time code. On opening, the server's form arrives, its options are trimmed and the picks kept
 * in a draft are put back; each further choice rewrites the draft's list. Submitting builds the
 * request from the loaded form, that list and the one-time-code service. The rules for the list
 * itself are in user-limits.
 */
import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';
import { OptionModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { OtpComponent } from '@shared/flow/otp.component';
import { OtpService } from '@shared/flow/otp.service';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { thousandsSeparator } from '@shared/text/format';
import {
  TransactionLimitFormModel,
  TransactionLimitModel,
  TransactionLimits,
  UserLimitModel,
} from '../my-profile.records';
import { MyProfileService } from '../my-profile.service';
import { tacForm } from '../tac-form';
import { newLimits, pickedAgain, updateRequest, withChoice } from './user-limits';

const TEXTS = 'SECURE.MY_PROFILE.CHANGE_DAILY_LIMITS';

const ROWS: Row<TransactionLimitModel>[] = [
  { label: `${TEXTS}.MAX_LIMIT`, value: (type) => `MYR ${thousandsSeparator(type.dailyMaxLimit)}` },
  {
    label: `${TEXTS}.CURRENT_LIMIT`,
    value: (type) => `MYR ${thousandsSeparator(type.selectedValue)}`,
  },
];

class LimitsDraft {
  /** The new limits, as far as they were picked. */
  readonly userLimitList = signal<UserLimitModel[]>([]);
}

/** How much may leave the user's accounts in a day, for each type of transaction. */
@Component({
  selector: 'kx-daily-limit-maintenance',
  imports: [FORM_KIT, OtpComponent, RowsComponent, TranslatePipe],
  templateUrl: './daily-limit-maintenance.component.html',
})
export class DailyLimitMaintenanceComponent implements OnInit {
  private readonly otp = inject(OtpService);
  private readonly service = inject(MyProfileService);

  protected readonly title = `${TEXTS}.TITLE`;
  protected readonly rows = ROWS;
  protected readonly inRinggit = ({ label }: OptionModel) => [`MYR ${label}`];

  /**
   * The signal belongs to the draft and not to this component, so the picks do not depend on this
   * instance staying alive.
   */
  private readonly userLimitList = inject(Drafts).open(LimitsDraft).userLimitList;
  protected readonly reply = tacForm(
    () => this.service.getTransactionLimit(),
    ({ result: { transactionLimitList: types } }) => {
      // Trims before pickedAgain looks, as that one searches these options: where 300 now holds, a
      // kept pick of 300 finds no option and is dropped. Both change the reply in place before
      // tacForm publishes it.
      for (const type of types) type.trxLimitSubOptions = newLimits(type);
      this.userLimitList.update((list) => pickedAgain(list, types));
    },
  );
  /**
   * Clearing a type removes its entry, so picking one limit and clearing it again brings this back
   * to false.
   */
  protected readonly hasChosen = computed(() => this.userLimitList().length > 0);

  constructor() {
    pageTitle(this.title);
  }

  ngOnInit(): void {
    void this.reply.opening.run();
  }

  protected choose(type: TransactionLimitModel): void {
    this.userLimitList.update((list) => withChoice(list, type));
  }

  /** The picked limits stay: each has a cross of its own. */
  protected clearOtpValues(form: NgForm): void {
    form.form.get('otp')?.reset();
  }

  protected readonly submit = finalSubmit({
    send: async (): Promise<TransactionLimits> => {
      // The cast drops undefined, which the signal holds until the form has arrived; submitting
      // makes sense only after that.
      const form = this.reply() as TransactionLimitFormModel;
      const userLimitList = this.userLimitList();
      await this.service.updateTransactionLimit(
        updateRequest(form, userLimitList, this.otp.getAuthContextModel()),
      );
      return { ...form.result, userLimitList };
    },
    acknowledgement:
      RouteConstant.SECURE_MY_PROFILE_DAILY_LIMITS_MAINTENANCE + RouteConstant.ACKNOWLEDGEMENT,
  });
}
