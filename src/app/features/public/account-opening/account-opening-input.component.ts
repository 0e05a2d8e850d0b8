/*
 * Runs step 1 of the application: it loads a captcha, sends the identity with it and starts the
 * draft for the later steps. What the applicant types stays in a local model; the draft is filled
 * from the server's reply alone. Once entries and flags are stored, it moves on to step 2, which
 * reads both as it is created.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import {
  ApplicantIdentityComponent,
  IdentityTexts,
} from '@shared/particulars/applicant-identity.component';
import { AccountOpeningDraft } from './account-opening-draft';
import { entriesOf, flagsOf } from './account-opening-form';
import { AccountOpeningModel, CaptchaModel, TEXTS } from './account-opening.records';
import { AccountOpeningService } from './account-opening.service';

/** Step 1: who he is, and that he is a person. Whether he may have an account is for the server to say. */
@Component({
  selector: 'kx-account-opening-input',
  imports: [ApplicantIdentityComponent, FORM_KIT, TranslatePipe],
  templateUrl: './account-opening-input.component.html',
  styles: `
    .notes {
      gap: var(--space-1);
    }

    .captcha {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-3);
    }

    img {
      max-width: 100%;
      border-radius: var(--radius);
    }
  `,
})
export class AccountOpeningInputComponent implements OnInit {
  private readonly service = inject(AccountOpeningService);
  private readonly shared = inject(SharedService);

  protected readonly texts = TEXTS;
  protected readonly identityTexts: IdentityTexts = {
    family: TEXTS,
    name: 'NAME_IDENTITY',
    nameCalled: 'NAME',
    birthCertificate: 'BIRTH_CERTIFICATE_NO',
    number: 'MYKAD',
    numberCalled: 'MYKAD',
    mismatch: 'PRIMARY_IC_DOB_VALIDATION',
    religion: 'I_AM_MUSLIM',
    citizen: 'I_AM_CITIZEN',
  };
  protected readonly otherNumbers = [
    { label: 'OLD_IC', member: 'oldNRICNo' },
    { label: 'ARMY_ID', member: 'armyIdNo' },
    { label: 'POLICE_ID', member: 'policeIdNo' },
  ] as const;
  private readonly draft = inject(Drafts).begin(AccountOpeningDraft);
  /**
   * Separate from the draft, whose entries stay unset until the server has answered; the route
   * guard of step 2 looks at those entries.
   */
  protected readonly accModel: AccountOpeningModel = {};
  protected readonly captcha = signal<CaptchaModel | undefined>(undefined);
  /**
   * The same run serves the first load and each refresh, since the captcha is the only thing this
   * screen has to fetch.
   */
  protected readonly opening = new Opening(async (ask) =>
    this.captcha.set(await ask(this.service.genCaptcha())),
  );

  constructor() {
    pageTitle(`${TEXTS}.TITLE`);
  }

  ngOnInit(): void {
    // The promise is not awaited, so the screen is drawn while the captcha is still undefined.
    void this.opening.run();
  }

  protected readonly refreshCaptcha = onTap(() => this.opening.run());

  protected readonly gotoOpening2 = onTap(async () => {
    // Spreading copies the captcha out of the signal, and gives an empty object if none has
    // arrived. If the call rejects, nothing below runs: the draft stays as it was and he stays on
    // this step.
    const reply = await this.service.primaryAccOpenStep1({
      ...this.accModel,
      captcha: { ...this.captcha() },
      currentDate: new Date().toISOString(),
    });
    // Both are set before navigating, because the guard checks the entries and step 2 takes both
    // objects in its field initialisers.
    this.draft.entries = entriesOf(reply);
    this.draft.flags = flagsOf(this.draft.entries);
    this.shared.navigate(RouteConstant.PUBLIC_ACCOUNT_OPENING_INPUT2);
  });
}
