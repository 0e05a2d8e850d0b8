import { Component, OnInit, computed, inject, signal, viewChildren } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { ApplicantsComponent } from '@shared/flow/applicants.component';
import { Drafts } from '@shared/flow/drafts';
import { OtpService } from '@shared/flow/otp.service';
import { outcomeOf } from '@shared/flow/outcome';
import { termsQuestion } from '@shared/flow/terms-question';
import { FORM_KIT, TextFieldComponent } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { PopupsService } from '@shared/popups.service';
import { HajjInitModel } from '../hajj-services.records';
import { HajjServicesService } from '../hajj-services.service';
import { OwnNumbersComponent } from '../own-numbers.component';
import { APPLICANTS } from '../registration-index/applicant-tables';
import { HajjRegistrationDraft } from './hajj-registration-draft';

/** Who is to be registered: the user first, then his companions, each checked by the server. */
@Component({
  selector: 'kx-hajj-registration-input',
  imports: [ApplicantsComponent, FORM_KIT, OwnNumbersComponent, TranslatePipe],
  templateUrl: './hajj-registration-input.component.html',
})
export class HajjRegistrationInputComponent implements OnInit {
  private readonly askTerms = termsQuestion();
  private readonly otp = inject(OtpService);
  private readonly popups = inject(PopupsService);
  private readonly service = inject(HajjServicesService);
  private readonly shared = inject(SharedService);
  private readonly fields = viewChildren(TextFieldComponent);

  protected readonly table = APPLICANTS;
  protected readonly messages = { minlength: 'MUST_BE_DIGITS_LENGTH' };
  protected readonly initModel = signal<HajjInitModel | undefined>(undefined);
  protected readonly draft = inject(Drafts).open(HajjRegistrationDraft);
  protected readonly applicantList = this.draft.applicantList;
  protected readonly opening = new Opening(async (ask) => {
    this.initModel.set(await ask(this.service.getHajjInit('kxAccNo')));
    if ((await ask(this.askTerms('termsConditions.HJR'))) === false)
      this.shared.navigate(RouteConstant.SECURE_HAJJ_SERVICES);
  });
  protected readonly missingField = computed(() => this.fields().find((field) => !field.isValid()));

  constructor() {
    pageTitle('SECURE.HAJJ_SERVICES.REGISTRATION');
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  protected readonly addApplicant = onTap(async () => {
    if (this.missingField()) return this.missingField()?.reveal();
    const init = this.initModel();
    // The opening has failed, and only it knows the user's own numbers.
    if (!init) return this.opening.run();

    const { accNo, idNo } = this.applicantList().length
      ? this.draft.companion
      : { accNo: init.kxAccNo, idNo: init.idNo };
    if (accNo && idNo) {
      const reply = await this.service.addApplicant({ accNo, idNo });
      if (outcomeOf(reply.transactionStatus?.status) !== 'success')
        return this.popups.showRefusal(reply.transactionStatus);
      this.applicantList.update((list) => [...list, { ...reply, accNo, idNo }]);
    }
    this.cancelAddApplicant();
  });

  protected cancelAddApplicant(): void {
    this.draft.companion = {};
    this.draft.isAdding.set(false);
  }

  /** The user himself stays, also when a companion repeats his account. */
  protected removeFromList(accNo?: string): void {
    this.applicantList.update((list) =>
      list.filter((applicant, place) => place === 0 || applicant.accNo !== accNo),
    );
  }

  protected readonly submitAndFinish = onTap(async () => {
    const reply = await this.service.validateApplication({ entry: this.applicantList() });
    this.otp.setActiveTokenList(reply.activeTokenList);
    this.draft.hajjServicesRegisModel = reply;
    this.applicantList.set(reply.result?.entry ?? []);
    this.shared.navigate(
      RouteConstant.SECURE_HAJJ_SERVICES_REGISTRATION + RouteConstant.VALIDATION,
    );
  });
}
