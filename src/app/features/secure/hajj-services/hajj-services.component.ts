/*
 * Describes the whole menu as one `MenuFrame` object and leaves its display to `kx-menu-frame`.
 * The entries from `ENTRIES` carry an address to go to, while the mobility entry carries a `run`
 * function and stays on the screen. That function enters the service, asks in a popup and, on the
 * primary button, starts the download of a PDF guide.
 */
import { Component, inject } from '@angular/core';
import { CommonModalService } from '@core/popups/common-modal.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslateService } from '@core/text/translate.service';
import { MenuFrame, MenuFrameComponent } from '@shared/flow/menu-frame.component';
import { pdfDownload } from '@shared/flow/pdf-download';
import { HajjServicesService } from './hajj-services.service';

/**
 * Pairs of text name and address, in the order of the menu. `as const` keeps each pair a tuple, so
 * the `map` below can take it apart with exact types: 'DAM' becomes the key
 * 'SECURE.HAJJ_SERVICES.DAM'.
 */
const ENTRIES = [
  ['REGISTRATION', RouteConstant.SECURE_HAJJ_SERVICES_HAJJ_REISTRATION_INDEX],
  ['CHECK_REGISTRATION_STATUS', RouteConstant.SECURE_HAJJ_SERVICES_CHECK_STATUS],
  ['CHECK_OFFER', RouteConstant.SECURE_HAJJ_SERVICES_CHECK_OFFER],
  ['FLIGHT_SCHEDULE_LETTER', RouteConstant.SECURE_HAJJ_SERVICES_FLIGHT_SCHEDULE],
  ['COURSES', RouteConstant.SECURE_HAJJ_SERVICES_COURSES],
  ['HAJJ_APPEAL', RouteConstant.SECURE_HAJJ_SERVICES_APPEAL],
  ['DAM', RouteConstant.SECURE_HAJJ_SERVICES_DAM],
] as const;

/** The hajj services: their menu, and the frame of their screens. */
@Component({
  selector: 'kx-hajj-services',
  imports: [MenuFrameComponent],
  template: `<kx-menu-frame [frame]="frame" />`,
})
export class HajjServicesComponent {
  private readonly modal = inject(CommonModalService);
  private readonly service = inject(HajjServicesService);
  private readonly translate = inject(TranslateService);

  protected readonly frame: MenuFrame = {
    address: RouteConstant.SECURE_HAJJ_SERVICES,
    title: 'SECURE.HAJJ_SERVICES.TITLE',
    back: 'SECURE.HAJJ_SERVICES.BACK_TO_HAJJ_SERVICES',
    needsMobileNumber: 'error',
    entries: [
      ...ENTRIES.map(([name, address]) => ({ name: `SECURE.HAJJ_SERVICES.${name}`, address })),
      {
        name: 'SECURE.HAJJ_SERVICES.HAJJ_MOBILITY',
        info: 'SECURE.HAJJ_SERVICES.HAJJ_MOBILITY_TOOLTIPS',
        // The arrow function puts off the call until the entry is chosen and keeps `this` bound to
        // the component.
        run: () => this.popUpMobility(),
      },
    ],
    leaving: [
      {
        addresses: [RouteConstant.SECURE_HAJJ_SERVICES_REGISTRATION + RouteConstant.VALIDATION],
        question: 'SECURE.HAJJ_SERVICES.CONFIRMATION_MESSAGE',
      },
    ],
  };

  /** Offers the guide to the fund's app for pilgrims. */
  private async popUpMobility(): Promise<void> {
    // Awaited first: if `enter` rejects, the method ends here and no popup opens.
    await this.service.enter();
    // Translated piece by piece because the brand gets its own markup between the two halves of
    // the sentence.
    const [start, brand, end] = [
      'SECURE.HAJJ_SERVICES.MOBILITY_CONFIRMATION_MESSAGE_1',
      'SECURE.HAJJ_SERVICES.MOBILITY_KX',
      'SECURE.HAJJ_SERVICES.MOBILITY_CONFIRMATION_MESSAGE_2',
    ].map((key) => this.translate.text(key));
    this.modal.showConfirmPopup({
      content: `${start}<i><b>${brand}</b></i>${end}`,
      buttons: { primary: 'SECURE.HAJJ_SERVICES.OK' },
      callback: { primary: () => void this.downloadPDF() },
    });
  }

  /**
   * The service call is handed over as a function, so it is `pdfDownload` that decides when the
   * request goes out.
   */
  private readonly downloadPDF = pdfDownload(
    'Panduan_Muat_Turun_dan_Log_Masuk_ke_Aplikasi_Pelsaro.pdf',
    () => this.service.downloadHajjMobilityPdf(),
  );
}
