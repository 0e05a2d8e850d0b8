/*
 * Sends the calls of a claim through the shared transport. The caller passes the kind, whose api
 * table gives the address, so the service keeps no state about a claim and one instance serves
 * both kinds; only the list of branches has an address common to both. What a reply must contain
 * is named in needs beside the call.
 */
import { Injectable, inject } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { ApiConstant } from '@core/tables/api.constant';
import { BranchesByState, OptionModel } from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';
import { A_LIST, NOT_EMPTY } from '@core/transport/reply';
import { ClaimKind } from './claim/claim-kinds';
import {
  NominationClaimApplicationModel as Claim,
  DisclaimerMessageModel,
  NominationReqResModel,
} from './claim/claim.records';

/** The calls of both kinds of claim. */
@Injectable({ providedIn: 'root' })
export class NominationHibahService {
  private readonly base = inject(BaseService);

  retrieveNominationDisclaimer({ api }: ClaimKind): Promise<DisclaimerMessageModel[]> {
    return this.base.get(api.disclaimer, { needs: A_LIST });
  }

  retrieveNomineeDetail({ api }: ClaimKind, query: Claim): Promise<Claim> {
    return this.base.post(api.find, query, { needs: NOT_EMPTY });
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

  /**
   * The reply is typed unknown, so a caller can't take a claim from it, unlike
   * validateNominationHostEmptyValue, whose reply replaces what was typed.
   */
  validateNominationForm({ api }: ClaimKind, claim: Claim): Promise<unknown> {
    return this.base.post(api.validateForm, claim, { isLarge: true });
  }

  /**
   * The claim travels inside a result member, the same place from which downloadPdf reads it in
   * the filed record.
   */
  submitNominationClaim({ api }: ClaimKind, result: Claim): Promise<NominationReqResModel> {
    return this.base.put(api.submit, { result }, { isLarge: true });
  }

  downloadPdf({ api }: ClaimKind, filed: NominationReqResModel): Promise<PdfReply> {
    // Counts as large only if the filed record carries a nominationFileModel. Without one, or
    // without a result at all, the double negation turns undefined into a plain false.
    return this.base.post(api.receipt, filed, { isLarge: !!filed.result?.nominationFileModel });
  }

  retrieveStatusInfo({ api }: ClaimKind, query: Claim): Promise<Claim> {
    return this.base.post(api.status, query, { needs: NOT_EMPTY });
  }

  updateNominationInfo(
    { api }: ClaimKind,
    request: NominationReqResModel,
  ): Promise<NominationReqResModel> {
    return this.base.put(api.update, request, { isLarge: true });
  }
}
