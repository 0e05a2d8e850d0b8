import { inject } from '@angular/core';
import { FileService } from '@core/file.service';
import { CommonModalService } from '@core/popups/common-modal.service';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { TranslateService } from '@core/text/translate.service';
import { UNEXPECTED } from '@core/transport/request-failure';
import { outcomeOf } from '@shared/flow/outcome';
import { SubmitOnce, submitOnce } from '@shared/submit-once';
import { HajjEnquiryModel, HajjTaggingModel } from './hajj-services.records';

/** A letter whose first download the server records. */
export interface TaggedLetter<R> {
  service: ServiceCode;
  /** Key of the question before the first download. */
  question: string;
  check: (tagging: HajjTaggingModel) => Promise<HajjTaggingModel>;
  perform: (tagging: HajjTaggingModel) => Promise<HajjTaggingModel>;
  pdf: (holder: R) => string | undefined;
  fileName: string;
}

const isSuccess = (status?: string): boolean => outcomeOf(status) === 'success';

/**
 * Gives what a letter's button does. A letter that the user has had before is shared at once; the first time he
 * confirms, and the server records it. Call it where the component is constructed.
 */
export function taggedLetter<R extends HajjEnquiryModel>(letter: TaggedLetter<R>): SubmitOnce<[R]> {
  const file = inject(FileService);
  const modal = inject(CommonModalService);
  const shared = inject(SharedService);
  const translate = inject(TranslateService);

  const share = (holder: R) => file.sharePdf(letter.pdf(holder), letter.fileName);

  async function tagAndShare(tagging: HajjTaggingModel, holder: R): Promise<void> {
    const { status, errorCode, errorMsg } = (await letter.perform(tagging)).transactionStatus ?? {};
    if (isSuccess(status)) return share(holder);
    modal.showErrorPopup(
      errorCode || errorMsg ? { error: errorCode, error_description: errorMsg } : UNEXPECTED,
    );
  }

  return submitOnce(async (holder: R) => {
    const tagging: HajjTaggingModel = {
      transactionStatus: {},
      idNo: holder.idNo,
      accountNo: holder.accNo,
      hijriYear: shared.hajjStatus().currHijriYear,
      service: letter.service,
    };
    const { tag, status } = await letter.check(tagging);
    if (String(tag) === '1' && isSuccess(status)) return share(holder);
    modal.showConfirmPopup({
      content: translate.text(letter.question),
      callback: { primary: () => void tagAndShare(tagging, holder) },
    });
  });
}
