/*
 * Looks up a deceased depositor by number, lets the user complete the claim that comes back, and
 * has the server validate it before the second step. Everything entered lives in the ClaimDraft,
 * so it can be shared with the later steps. The lookup puts a FoundClaim into the draft, its
 * fields are edited in place, and the validated reply is kept beside them. The disclaimers are
 * loaded in the background meanwhile.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { MoreInfoComponent } from '../more-info.component';
import { NominationHibahService } from '../nomination-hibah.service';
import { ClaimDraft, Disclaimers, FoundClaim } from './claim-drafts';
import { CLAIM_KIND } from './claim-kinds';
import { rowsOf } from './claim-rows';
import { NominationClaimApplicationModel as Claim, ClaimTransactionType } from './claim.records';

/** A reply replaces the whole claim, which must not go on without the number of the deceased. */
const withNumber = (reply: Claim, asked: Claim): Claim =>
  reply.depositorIc ? reply : { ...reply, depositorIc: asked.depositorIc };

/** The first step: who has died and when, and who claims. */
@Component({
  selector: 'kx-claim-application-input1',
  imports: [FORM_KIT, MoreInfoComponent, RowsComponent, TranslatePipe],
  template: `
    @let draft = this.draft();
    @let found = draft.found.record();
    @let claim = found?.claim;
    <form #form="ngForm" class="page">
      <h1>{{ key('CLAIM_APPLICATION') | translate }}</h1>
      <kx-more-info [text]="key('FOR_MORE_INFO')" [address]="key('LINKS')" />
      <kx-form-section [heading]="key('TITLE_DEPOSITOR_INFO')">
        <kx-text-field
          #number
          [label]="key('DECEASED_MYKAD_NO')"
          [record]="draft"
          member="depositorIc"
          kind="number"
          [exactly]="12"
          required
        />
        <kx-find [found]="draft.found" [box]="number" (asked)="retrieveNomineeDetail()" />
        @if (claim) {
          <kx-rows role="status" [rows]="rows.deceased" [record]="claim" />
          <kx-date-boxes
            [label]="key('DATE_OF_DEATH')"
            [record]="claim"
            member="depositorDateOfDeath"
            [invalid]="key('DOD_INVALID')"
            stops
            required
          />
          <kx-text-field
            [label]="key('DEATH_CERT_NO')"
            [record]="claim"
            member="depositorDeathCertNo"
            [hint]="key('TOOLTIP_MESSAGE_DEATH_CERT')"
            keep="alphanumeric"
            pattern=".{0,10}"
            [messages]="{ pattern: key('TOOLTIP_MESSAGE_DEATH_CERT') }"
            required
          />
        }
      </kx-form-section>
      @if (found && claim) {
        <kx-form-section [heading]="key('TITLE_NOMINEE_INFO')">
          <kx-rows [rows]="rows.nominee" [record]="claim" />
          <kx-masked-field
            [label]="key('EMAIL')"
            [record]="claim"
            member="nomineeEmail"
            kind="email"
            [max]="40"
            [(edited)]="found.isEmailChanged"
            keepsRecord
            required
          />
          <kx-rows [rows]="rows.share" [record]="claim" />
        </kx-form-section>
        <kx-form-section [heading]="key('TITLE_PAYMENT_METHOD')">
          <kx-rows [rows]="rows.payment" [record]="claim" />
        </kx-form-section>
      }
      <kx-form-foot
        quiet="COMMON.BUTTON.CLEAR"
        (pressed)="found && gotoInput2(found)"
        (quietPressed)="clear(form)"
      />
    </form>
  `,
})
export class ClaimInput1Component implements OnInit {
  private readonly drafts = inject(Drafts);
  /**
   * Opened here, while the second step and the confirmation fetch the same class with `of`.
   */
  private readonly disclaimers = this.drafts.open(Disclaimers);
  private readonly kind = inject(CLAIM_KIND);
  private readonly service = inject(NominationHibahService);
  private readonly shared = inject(SharedService);

  protected readonly key = this.kind.key;
  /**
   * A signal, because `clear` exchanges the whole draft and the template must then bind to the new
   * one.
   */
  protected readonly draft = signal(this.drafts.open(ClaimDraft));
  /**
   * Split into groups because the template sets input fields between them: the date of death
   * follows `deceased`, and the email stands between `nominee` and `share`.
   */
  protected readonly rows = {
    deceased: rowsOf(this.kind, 'depositorName'),
    nominee: rowsOf(this.kind, 'name', 'ic', 'account', 'relationship'),
    share: rowsOf(this.kind, 'percentage'),
    payment: rowsOf(this.kind, 'credited'),
  };

  constructor() {
    pageTitle(this.key('CLAIM_APPLICATION'));
  }

  ngOnInit(): void {
    // Not awaited, so the form can be used at once. The second step calls `load` again, which
    // sends no request if the list has arrived by then.
    void this.disclaimers.load(this.kind);
  }

  /**
   * Asks the server for the claim that belongs to the number and wraps it in a FoundClaim. That
   * object starts with `isEmailChanged` true when the reply has no email, since there is then
   * nothing masked to replace.
   */
  protected readonly retrieveNomineeDetail = onTap(async () => {
    const { depositorIc, found } = this.draft();
    // The number is read once, so the one that `withNumber` may put back is the one that was asked
    // for, even if the box has changed since.
    const query = {
      depositorIc: depositorIc(),
      transactionType: ClaimTransactionType.APPLICATION,
    };
    await found.find(async () => {
      const reply = await this.service.retrieveNomineeDetail(this.kind, query);
      return new FoundClaim(withNumber(reply, query));
    });
  });

  /**
   * The template calls this only when a record has been found. If the validation throws, nothing
   * below it runs: `validated` keeps its former value and the user stays on this step.
   */
  protected readonly gotoInput2 = onTap(async (found: FoundClaim) => {
    // A shallow copy fixes what is sent, so typing during the request does not alter it.
    const claim = { ...found.claim };
    const reply = await this.service.validateNominationHostEmptyValue(this.kind, claim);
    // The reply takes the place of the claim instead of being merged. Sent { depositorIc: '1',
    // depositorDeathCertNo: 'A1' } and answered { depositorDeathCertNo: 'A2' }, `validated`
    // becomes { depositorDeathCertNo: 'A2', depositorIc: '1' }.
    found.validated = withNumber(reply, claim);
    // Written into the existing object, because the form is bound to it and `claim` is readonly.
    // Fields that the reply lacks keep what was entered, unlike in `validated`.
    Object.assign(found.claim, found.validated);
    this.shared.navigate(this.kind.routes.input2);
  });

  /**
   * Resets the state of the form, such as touched and submitted, and then swaps in the draft that
   * `begin` returns. The disclaimers are a separate draft and need not be loaded again.
   */
  protected clear(form: NgForm): void {
    form.resetForm();
    this.draft.set(this.drafts.begin(ClaimDraft));
  }
}
