import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { FormsModule, NgForm } from '@angular/forms';
import { encryptValues } from '@core/session/encryption';
import { OptionModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { finalSubmit } from '@shared/flow/final-submit';
import { TncService } from '@shared/flow/tnc.service';
import { FieldComponent } from '@shared/form/field.component';
import { PasswordPairComponent } from '@shared/form/password-pair.component';
import { KEEP } from '@shared/form/patterns';
import { PictureTilesComponent } from '@shared/form/picture-tiles.component';
import { SelectComponent } from '@shared/form/select.component';
import { TextField, TextFieldComponent } from '@shared/form/text-field.component';
import { pageTitle } from '@shared/nav/page-title';
import { LoginDetails, RegistrationService } from './registration.service';

/** Last step: how the depositor will log in. */
@Component({
  selector: 'kx-registration4',
  imports: [
    FieldComponent,
    FormsModule,
    PasswordPairComponent,
    PictureTilesComponent,
    SelectComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './registration4.component.html',
  styles: `
    .terms {
      max-height: 50vh;
      overflow-y: auto;
      white-space: pre-line;
    }
  `,
})
export class Registration4Component implements OnInit {
  private readonly registration = inject(RegistrationService);
  private readonly tnc = inject(TncService);

  /** Lives and ends with this screen, since it holds the password in clear. */
  protected readonly login: LoginDetails = {
    ibsUserId: '',
    ibsUserPwrd: '',
    confirmIbsUserPwrd: '',
    preferredName: '',
    secureWordImage: '',
    termConditions: false,
  };
  protected readonly username: TextField = {
    name: 'ibsUserId',
    label: 'PUBLIC.REGISTRATION.USERNAME',
    required: true,
    min: 6,
    max: 20,
    keep: KEEP.alphanumeric,
  };
  protected readonly password = { name: 'ibsUserPwrd', label: 'PUBLIC.REGISTRATION.PASSWORD' };
  protected readonly confirmation = {
    name: 'confirmIbsUserPwrd',
    label: 'PUBLIC.REGISTRATION.CONFIRM_PASSWORD',
  };
  protected readonly preferredName: TextField = {
    name: 'preferredName',
    label: 'PUBLIC.REGISTRATION.PREFERRED_NAME',
    required: true,
    max: 50,
  };

  protected readonly states = signal<OptionModel[]>([]);
  protected readonly state = signal<OptionModel | null>(null);
  private readonly branchesByState = signal<Record<string, OptionModel[]>>({});
  protected readonly branches = computed(
    () => this.branchesByState()[this.state()?.key ?? ''] ?? [],
  );
  protected readonly branch = signal<OptionModel | null>(null);
  protected readonly pictures = this.registration.authRegModel?.secureImageList ?? [];
  protected readonly terms = signal<string | undefined>(undefined);

  constructor() {
    pageTitle('PUBLIC.REGISTRATION.TITLE');
  }

  ngOnInit(): void {
    void this.loadBranches();
    void this.loadTerms();
  }

  protected clearFields(form: NgForm): void {
    form.resetForm();
    window.scrollTo({ top: 0, behavior: 'smooth' });
  }

  protected readonly gotoRegistrationAck = finalSubmit({
    send: () =>
      this.registration.completeReg({
        ...this.registration.authRegModel,
        ...this.login,
        ibsUserPwrd: encryptValues(this.login.ibsUserPwrd),
        confirmIbsUserPwrd: encryptValues(this.login.confirmIbsUserPwrd),
        secureWordImage: encryptValues(this.login.secureWordImage),
        state: this.state()?.key,
        registeredBranch: this.branch()?.key,
        tncContent: this.terms(),
      }),
    done: (reply) => {
      this.registration.completedReg = reply;
      this.registration.authRegModel = undefined;
    },
    acknowledgement: RouteConstant.PUBLIC_REGISTRATION_ACK,
  });

  private async loadBranches(): Promise<void> {
    const { typeOptions } = await this.registration.getStateList();
    this.states.set(typeOptions);
    this.branchesByState.set(await this.registration.getRegisteredBranch(typeOptions));
  }

  private async loadTerms(): Promise<void> {
    this.terms.set((await this.tnc.getTnc('termsConditions.FTR')).content);
  }
}
