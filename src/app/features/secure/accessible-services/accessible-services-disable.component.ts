import { Component, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { AccessibleService } from '@shared/flow/accessible.service';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { askBeforeLeaving } from '@shared/flow/leaving';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { SwitchComponent } from '@shared/form/switch.component';
import { IconComponent } from '@shared/icon.component';
import { NavService } from '@shared/nav/nav.service';
import { pageTitle } from '@shared/nav/page-title';
import { PopupsService } from '@shared/popups.service';
import { accessRows, readAccessList, withoutServices } from './access-list';
import { AccessibleServicesService } from './accessible-services.service';

class AccessDraft {
  /** What the user has switched off here, by `accessFunctionId`. */
  readonly switchedOff = signal<ReadonlySet<string>>(new Set());
}

/** Here the user switches services off. Only the contact centre switches them on again. */
@Component({
  selector: 'kx-accessible-services-disable',
  imports: [FormFootComponent, IconComponent, SwitchComponent, TranslatePipe],
  templateUrl: './accessible-services-disable.component.html',
  styles: `
    @use 'pieces/back';
  `,
})
export class AccessibleServicesDisableComponent {
  private readonly accessible = inject(AccessibleService);
  private readonly nav = inject(NavService);
  private readonly service = inject(AccessibleServicesService);
  private readonly shared = inject(SharedService);
  protected readonly popups = inject(PopupsService);

  private readonly accessList = readAccessList(
    this.accessible.accessibleServicesModel.accessibleFunctions,
  );
  protected readonly rows = accessRows(this.accessList);
  protected readonly canDisable = this.rows.some(({ enableFlag }) => enableFlag);
  protected readonly switchedOff = inject(Drafts).open(AccessDraft).switchedOff;

  constructor() {
    pageTitle('SECURE.ACCESSIBLE_FUNCTIONS.DISABLE_MONETARY_TITLE');
    askBeforeLeaving(() => [
      {
        addresses: [RouteConstant.SECURE_ACCESSIBLE_SERVICES_DISABLE],
        question: 'SECURE.ACCESSIBLE_FUNCTIONS.CONFIRMATION_MESSAGE',
      },
    ]);
  }

  protected toggle(accessFunctionId: string): void {
    const switchedOff = new Set(this.switchedOff());
    if (!switchedOff.delete(accessFunctionId)) switchedOff.add(accessFunctionId);
    this.switchedOff.set(switchedOff);
  }

  protected disable(): void {
    this.popups.ask(
      'SECURE.ACCESSIBLE_FUNCTIONS.UPDATE_CONFIRMATION_MESSAGE',
      () => void this.submit(),
    );
  }

  private readonly submit = finalSubmit({
    send: () =>
      this.service.updateAccessibleServices(
        JSON.stringify(withoutServices(this.accessList, this.switchedOff())),
      ),
    done: (reply) => (this.accessible.accessibleServicesModel = reply),
    acknowledgement: RouteConstant.SECURE_ACCESSIBLE_SERVICES,
  });

  protected goBack(): void {
    this.nav.leave(() => this.shared.navigate(RouteConstant.SECURE_ACCESSIBLE_SERVICES));
  }
}
