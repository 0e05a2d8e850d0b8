import { Injectable, inject, signal } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { onNewLogin } from '@core/session/on-new-login';
import { ApiConstant } from '@core/tables/api.constant';
import { BranchesByState, OptionModel } from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';
import { A_LIST, NOT_EMPTY } from '@core/transport/reply';
import { newestOnly } from '@shared/newest';
import { ClaimDraft, StatusCheck } from './claim/claim-drafts';
import { ClaimKind } from './claim/claim-kinds';
import {
  DisclaimerCategory,
  DisclaimerMessageModel,
  NominationClaimApplicationModel as Claim,
  NominationReqResModel,
} from './claim/claim.records';

/** The calls of both kinds of claim, and what their screens keep. Only one claim is under way at a time. */
@Injectable({ providedIn: 'root' })
export class NominationHibahService {
  private readonly base = inject(BaseService);
  private readonly newest = newestOnly();
  private readonly disclaimerArrayModel = signal<readonly DisclaimerMessageModel[] | undefined>(
    undefined,
  );

  draft = new ClaimDraft();
  statusCheck = new StatusCheck();

  constructor() {
    onNewLogin(() => this.initSession());
  }

  initSession(): void {
    this.draft = new ClaimDraft();
    this.statusCheck = new StatusCheck();
    this.disclaimerArrayModel.set(undefined);
  }

  /** The first step asks for them; a later one does where they have not arrived. */
  async loadDisclaimers(kind: ClaimKind): Promise<void> {
    if (this.disclaimerArrayModel()) return;
    this.disclaimerArrayModel.set(await this.newest(this.retrieveNominationDisclaimer(kind)));
  }

  /** Only its place in the list says what a disclaimer is for. */
  getDisclaimerMessageByCategoryID(
    category: DisclaimerCategory,
  ): DisclaimerMessageModel | undefined {
    return this.disclaimerArrayModel()?.[category === DisclaimerCategory.UPLOAD_FILE ? 0 : 1];
  }

  retrieveNominationDisclaimer({ api }: ClaimKind): Promise<DisclaimerMessageModel[]> {
    return this.base.get(api.disclaimer, { needs: A_LIST });
  }

  retrieveNomineeDetail({ api }: ClaimKind, query: Claim): Promise<Claim> {
    return this.base.post(api.find, query, { needs: ['depositorName', 'nomineeName'] });
  }

  /** The reply takes the place of what was typed, so it must bring that back. */
  validateNominationHostEmptyValue({ api }: ClaimKind, claim: Claim): Promise<Claim> {
    return this.base.post(api.validateInput1, claim, {
      needs: ['depositorDateOfDeath', 'depositorDeathCertNo'],
    });
  }

  getBranchByState(states: readonly OptionModel[]): Promise<BranchesByState> {
    return this.base.post(ApiConstant.NOMINATION_RETRIEVE_BRANCH, states, { needs: NOT_EMPTY });
  }

  validateNominationForm({ api }: ClaimKind, claim: Claim): Promise<unknown> {
    return this.base.post(api.validateForm, claim, { isLarge: true });
  }

  submitNominationClaim({ api }: ClaimKind, result: Claim): Promise<NominationReqResModel> {
    return this.base.put(api.submit, { result }, { isLarge: true });
  }

  downloadPdf({ api }: ClaimKind, filed: NominationReqResModel): Promise<PdfReply> {
    return this.base.post(api.receipt, filed, { isLarge: !!filed.result?.nominationFileModel });
  }

  retrieveStatusInfo({ api }: ClaimKind, query: Claim): Promise<Claim> {
    return this.base.post(api.status, query, { needs: ['status'] });
  }

  updateNominationInfo(
    { api }: ClaimKind,
    request: NominationReqResModel,
  ): Promise<NominationReqResModel> {
    return this.base.put(api.update, request, { isLarge: true });
  }
}
