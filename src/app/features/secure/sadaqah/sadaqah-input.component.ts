/*
 * Collects a donation and fetches what its confirmation needs. The form writes straight into the
 * draft's `entries`, so they are not tied to the life of this component. On "next" a copy of them
 * goes to the server, and the copy and the reply are put into the draft for the confirmation
 * screen. The lists of accounts and programmes come with the opening and live in a signal here.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';
import { openExternal } from '@core/external';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { RequestOptions } from '@core/transport/base.service';
import { AccessibleService } from '@shared/flow/accessible.service';
import { Drafts } from '@shared/flow/drafts';
import { OtpService } from '@shared/flow/otp.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { chosenAgain } from '@shared/form/account-field.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { amountOf } from '@shared/text/money';
import { AmountPipe } from '@shared/text/pipes';
import { SadaqahDraft } from './sadaqah-draft';
import { TRX_DATE } from './sadaqah-rows';
import { SadaqahInitModel, SadaqahModel } from './sadaqah.records';
import { SadaqahService } from './sadaqah.service';

/** From which account, to which programme, how much. */
@Component({
  selector: 'kx-sadaqah-input',
  imports: [AmountPipe, FORM_KIT, RowsComponent, TranslatePipe],
  templateUrl: './sadaqah-input.component.html',
  styles: `
    @use 'pieces/tappable';
  `,
})
export class SadaqahInputComponent implements OnInit {
  private readonly accessible = inject(AccessibleService);
  private readonly otp = inject(OtpService);
  private readonly service = inject(SadaqahService);
  private readonly shared = inject(SharedService);
  private readonly translate = inject(TranslateService);

  protected readonly sadaqahInitModel = signal<SadaqahInitModel>({});
  private readonly draft = inject(Drafts).open(SadaqahDraft);
  /**
   * The same object as the draft's `entries`, not a copy. Change its properties and never swap the
   * object, or the draft loses touch with the form.
   */
  protected readonly donation = this.draft.entries;
  protected readonly todayDate = new Date();
  protected readonly dateRows = TRX_DATE;
  protected readonly amountOf = amountOf;
  protected readonly opening = new Opening(async (ask) => {
    const lists = await ask(this.service.initSadaqah());
    // The account in the draft may stem from an earlier list, so it is looked up anew in the fresh
    // one before the lists are shown.
    this.donation.fromAccount = chosenAgain(lists.accounts, this.donation.fromAccount);
    this.sadaqahInitModel.set(lists);
  });
  /**
   * Hands back the accounts alone and leaves the signal as it is, so the programmes on the screen
   * stay the same.
   */
  protected readonly reload = async (options: RequestOptions) =>
    (await this.service.initSadaqah(options)).accounts;

  constructor() {
    pageTitle('SECURE.SADAQAH.TITLE');
  }

  ngOnInit(): void {
    void this.opening.run(
      this.accessible.enter({ needsMobileNumber: 'notice', downtime: ServiceCode.SADAQAH }),
    );
  }

  protected readonly next = onTap(async () => {
    // A shallow copy, so that later typing does not reach the donation to be confirmed. If 50 was
    // sent and the field is then changed to 80, `sadaqahModel` still says 50 until the next
    // successful call.
    const donation = { ...this.donation } as SadaqahModel;
    const reply = await this.service.getActiveTokenList(donation);
    // Nothing is stored until the reply is there, so a failed call leaves the draft as it was.
    // Both values must be set before the navigation, because the guard of the confirmation looks
    // for `sadaqahInputRes`.
    this.draft.sadaqahModel = donation;
    this.draft.sadaqahInputRes = reply;
    this.otp.setActiveTokenList(reply.activeTokenList);
    this.shared.navigate(RouteConstant.SECURE_SADAQAH_CONFIRMATION);
  });

  protected clear(form: NgForm): void {
    form.resetForm();
    // This has to follow the reset, which would otherwise empty the account again. Before the
    // lists have come there is no first account, and the field stays undefined.
    this.donation.fromAccount = this.sadaqahInitModel().accounts?.[0];
  }

  protected openInformation(): void {
    openExternal(this.translate.text('LINKS.SADAQAH_INFO'));
  }
}
