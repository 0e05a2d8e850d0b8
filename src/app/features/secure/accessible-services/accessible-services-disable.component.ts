/*
 * Lets the user mark open services and sends his access list back with the marked ones shut. The
 * opening loads the list and drops marks that no longer fit; toggle changes the marks; disable
 * loads once more, asks for confirmation and only then submits. List and marks are kept apart
 * until withoutServices joins them for sending, so taking a mark away needs no undoing in the
 * list.
 */
import { Component, OnInit, computed, inject, signal } from '@angular/core';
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
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { PopupsService } from '@shared/popups.service';
import { AccessRecord, accessRows, readAccessList, withoutServices } from './access-list';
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
export class AccessibleServicesDisableComponent implements OnInit {
  private readonly accessible = inject(AccessibleService);
  private readonly nav = inject(NavService);
  private readonly service = inject(AccessibleServicesService);
  private readonly shared = inject(SharedService);
  protected readonly popups = inject(PopupsService);

  private readonly accessList = signal<readonly AccessRecord[]>([]);
  /**
   * Holds only services that the screen knows. What is sent is built from accessList instead, so a
   * service without a row is not lost for want of one.
   */
  protected readonly rows = computed(() => accessRows(this.accessList()));
  /**
   * Goes by the flags as loaded, not by the marks: it stays true when each open service is marked
   * but nothing has been sent yet.
   */
  protected readonly canDisable = computed(() => this.rows().some(({ enableFlag }) => enableFlag));
  /**
   * Comes from Drafts and not from a field made here, so the opening must reckon with marks that
   * are already there.
   */
  protected readonly switchedOff = inject(Drafts).open(AccessDraft).switchedOff;
  protected readonly opening = new Opening(async (ask) => {
    await ask(this.accessible.loadUserInfo());
    const { accessibleFunctions } = this.accessible.accessibleServicesModel;
    // Must come before the rows are read: they are computed from accessList and would otherwise
    // still give the old list.
    this.accessList.set(readAccessList(accessibleFunctions));
    // What the contact centre has shut meanwhile is no longer the user's to switch off.
    const open = this.rows().filter(({ enableFlag }) => enableFlag);
    const ids = open.map(({ accessFunctionId }) => accessFunctionId);
    // Keeps the marks whose service is still open. With the marks a and b and the open ids b and
    // c, only b is left.
    this.switchedOff.update((off) => new Set(ids.filter((id) => off.has(id))));
  });

  constructor() {
    pageTitle('SECURE.ACCESSIBLE_FUNCTIONS.DISABLE_MONETARY_TITLE');
    askBeforeLeaving(() => [
      {
        addresses: [RouteConstant.SECURE_ACCESSIBLE_SERVICES_DISABLE],
        question: 'SECURE.ACCESSIBLE_FUNCTIONS.CONFIRMATION_MESSAGE',
      },
    ]);
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  protected toggle(accessFunctionId: string): void {
    // Works on a copy, because a signal compares by identity: the same set, changed and set again,
    // would not update its readers.
    const switchedOff = new Set(this.switchedOff());
    // The result of delete tells whether the id was marked. If it was, the mark is now gone; if
    // not, the id is added.
    if (!switchedOff.delete(accessFunctionId)) switchedOff.add(accessFunctionId);
    this.switchedOff.set(switchedOff);
  }

  /** The whole list goes back, so it is loaded anew: the user may have called the contact centre from here. */
  protected readonly disable = onTap(async () => {
    await this.opening.run();
    // Read after the reload, which may have dropped the last mark. Then there is nothing to send
    // and no question is asked.
    if (!this.switchedOff().size) return;
    this.popups.ask(
      'SECURE.ACCESSIBLE_FUNCTIONS.UPDATE_CONFIRMATION_MESSAGE',
      () => void this.submit(),
    );
  });

  /**
   * The list and the marks are read when send is called, so it takes the state that the reload in
   * disable has left, not that of the first opening.
   */
  private readonly submit = finalSubmit({
    send: () =>
      this.service.updateAccessibleServices(
        JSON.stringify(withoutServices(this.accessList(), this.switchedOff())),
      ),
    // The reply replaces the shared record, so whoever reads the model afterwards finds the new
    // flags.
    done: (reply) => (this.accessible.accessibleServicesModel = reply),
    acknowledgement: RouteConstant.SECURE_ACCESSIBLE_SERVICES,
  });

  protected goBack(): void {
    this.nav.leave(() => this.shared.navigate(RouteConstant.SECURE_ACCESSIBLE_SERVICES));
  }
}
