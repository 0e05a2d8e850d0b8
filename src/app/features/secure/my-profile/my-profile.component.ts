/*
 * Builds the frame around the profile's pages: the title, the way back, the questions asked on
 * leaving and the menu's entries. It is computed from a flag read at construction and from the
 * service's disableGoBack, and MenuFrameComponent receives it. Running an entry goes through
 * beforeRoute of the profile's service, which may load data before it navigates.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslateService } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { isTouched } from '@shared/flow/leaving';
import { MenuFrame, MenuFrameComponent } from '@shared/flow/menu-frame.component';
import { MyProfileService } from './my-profile.service';
import { UpdateProfileDraft } from './update-profile/update-profile-draft';

/** The family of each page's texts, and its address. */
const MY_PROFILE_MODULES = [
  ['UPDATE_PROFILE', RouteConstant.SECURE_MY_PROFILE_UPDATE_PROFILE],
  ['CHANGE_PASSWORD', RouteConstant.SECURE_MY_PROFILE_CHANGE_PASSWORD],
  ['CHANGE_SECURE_IMAGE', RouteConstant.SECURE_MY_PROFILE_CHANGE_SECURITY_IMAGE],
  ['CHANGE_DAILY_LIMITS', RouteConstant.SECURE_MY_PROFILE_DAILY_LIMITS_MAINTENANCE],
  ['ALERTS', RouteConstant.SECURE_MY_PROFILE_ALERTS],
] as const;

/** The profile's menu and the frame of its pages. A change that the server forces leaves no way back to the menu. */
@Component({
  selector: 'kx-my-profile',
  imports: [MenuFrameComponent],
  template: `<kx-menu-frame [frame]="frame()" />`,
})
export class MyProfileComponent {
  private readonly drafts = inject(Drafts);
  private readonly service = inject(MyProfileService);
  private readonly shared = inject(SharedService);
  private readonly translate = inject(TranslateService);

  /**
   * Read once, so a later change of the status has no effect on this instance.
   */
  private readonly forceUpdateProfile = !!this.shared.hajjStatus().forceUpdateProfile;
  /**
   * The subject replays nothing: a value emitted before this component subscribes is missed, and
   * until one comes this stays false.
   */
  private readonly cannotGoBack = toSignal(this.service.disableGoBack, { initialValue: false });

  protected readonly frame = computed((): MenuFrame => ({
    address: RouteConstant.SECURE_MY_PROFILE,
    title: 'SECURE.MY_PROFILE.TITLE',
    back:
      this.forceUpdateProfile || this.cannotGoBack()
        ? undefined
        : 'SECURE.MY_PROFILE.BACK_TO_MY_PROFILE',
    needsMobileNumber: this.forceUpdateProfile ? undefined : 'error',
    leaving: [
      {
        addresses: [RouteConstant.SECURE_MY_PROFILE_UPDATE_PROFILE + RouteConstant.VALIDATION],
        question: 'SECURE.MY_PROFILE.CONFIRMATION_MESSAGE',
      },
      {
        addresses: [RouteConstant.SECURE_MY_PROFILE_UPDATE_PROFILE],
        // A resumed draft counts as changed even while no field has been touched.
        when: () => isTouched() || this.drafts.of(UpdateProfileDraft).isResumed,
        question: 'SECURE.MY_PROFILE.CONFIRMATION_MESSAGE',
      },
    ],
    entries: MY_PROFILE_MODULES.map(([family, href]) => {
      const name = `SECURE.MY_PROFILE.${family}.TITLE`;
      // Translates the title when the entry is run, because beforeRoute compares it with the title
      // in the language of that moment.
      return { name, run: () => this.service.beforeRoute(this.translate.text(name), href) };
    }),
  }));
}
