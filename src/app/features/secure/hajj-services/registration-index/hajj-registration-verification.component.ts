import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { termsQuestion } from '@shared/flow/terms-question';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { FormSectionComponent } from '@shared/form/form-section.component';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { UpdateProfileFormModel } from '@shared/particulars/particulars.records';
import { PopupsService } from '@shared/popups.service';
import { HajjServicesService } from '../hajj-services.service';
import { WEBSITE } from '../website';
import { particularsBody, prepareParticulars, sectionsOf } from './hajj-particulars';

/** What the server's check finds missing, by its code. */
const OBJECTIONS: Readonly<Record<string, string>> = {
  HAJJ_0024: 'SECURE.HAJJ_SERVICES.MISSING_NON_EDIT_FIELD',
  HAJJ_0025: 'SECURE.HAJJ_SERVICES.MISSING_MANDATORY_FIELD',
};

const WHERE_TO_UPDATE = ['SECURE.HAJJ_SERVICES.UPDATE_PROFILE_PERFORM', WEBSITE] as const;

/** The user's particulars to read over, before he registers himself or, where the route says `isTrustee`, his wards. */
@Component({
  selector: 'kx-hajj-registration-verification',
  imports: [FormFootComponent, FormSectionComponent, RowsComponent, TranslatePipe],
  template: `
    <div class="page">
      <h1>{{ kind.title | translate }}</h1>
      <p>{{ 'SECURE.HAJJ_SERVICES.VERIFY_DETAILS' | translate }}</p>
      @for (section of sections(); track section.heading) {
        <kx-form-section [heading]="section.heading">
          <kx-rows [rows]="section.rows ?? []" [record]="particulars() ?? nobody" />
          @for (text of section.texts; track text) {
            <p>
              <span [innerHTML]="text | translate"></span>
              {{ $last ? section.ending : '' }}
            </p>
          }
        </kx-form-section>
      }
      <b [innerHTML]="'SECURE.MY_PROFILE.UPDATE_PROFILE.DISCLAIMER' | translate"></b>
      <kx-form-foot
        [quiet]="kind.update"
        [waitsFor]="opening"
        (pressed)="next()"
        (quietPressed)="kind.tellWhereToUpdate()"
      />
    </div>
  `,
})
export class HajjRegistrationVerificationComponent implements OnInit {
  private readonly askTerms = termsQuestion();
  private readonly popups = inject(PopupsService);
  private readonly service = inject(HajjServicesService);
  private readonly shared = inject(SharedService);

  protected readonly kind = inject(ActivatedRoute).snapshot.data['isTrustee']
    ? {
        title: 'SECURE.HAJJ_SERVICES.TRUSTEE_HAJJ_REGISTRATION',
        update: 'SECURE.HAJJ_OFFER_ACCEPT.UPDATE_PROFILE',
        load: () => this.service.getProfile(),
        tellWhereToUpdate: () => this.popups.showError(WHERE_TO_UPDATE),
        goOn: () => this.goOnForWards(),
      }
    : {
        title: 'SECURE.HAJJ_SERVICES.REGISTRATION',
        update: 'SECURE.HAJJ_SERVICES.UPDATE_PROFILE',
        load: () => this.service.getHajjUserProfile(),
        tellWhereToUpdate: () => this.popups.tell(WHERE_TO_UPDATE),
        goOn: () => this.goOnForHimself(),
      };

  protected readonly nobody: UpdateProfileFormModel = {};
  protected readonly particulars = signal<UpdateProfileFormModel | undefined>(undefined);
  protected readonly opening = new Opening(async (ask) => {
    this.particulars.set(prepareParticulars(await ask(this.kind.load())));
  });
  protected readonly sections = computed(() => sectionsOf(this.particulars() ?? this.nobody));

  constructor() {
    pageTitle(this.kind.title);
  }

  ngOnInit(): void {
    void this.opening.run(this.service.enter());
  }

  protected readonly next = onTap(this.kind.goOn);

  private async goOnForHimself(): Promise<void> {
    const body = particularsBody(this.particulars() as UpdateProfileFormModel);
    const { statusCode } = await this.service.validateHajjUserProfile(body);
    if (statusCode)
      return this.popups.tell(
        OBJECTIONS[statusCode] ?? 'SECURE.HAJJ_SERVICES.PROFILE_NOT_ACCEPTED',
      );
    this.popups.ask('SECURE.HAJJ_SERVICES.CONFIRM_REGISTRATION_PROFILE', () =>
      this.shared.navigate(RouteConstant.SECURE_HAJJ_SERVICES_REGISTRATION_INPUT),
    );
  }

  private async goOnForWards(): Promise<void> {
    const agrees = await this.askTerms('termsConditions.HJR', {
      first: { text: 'SECURE.HAJJ_SERVICES.CONFIRM_PROFILE' },
    });
    if (!agrees) return;
    await this.service.validateTrustee();
    this.shared.navigate(RouteConstant.SECURE_HAJJ_SERVICES_TRUSTEE_HAJJ_REGISTRATION_INPUT);
  }
}
