import { inject } from '@angular/core';
import { FileService } from '@core/file.service';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { outcomeOf } from '@shared/flow/outcome';
import { Tap, onTap } from '@shared/on-tap';
import { PopupsService } from '@shared/popups.service';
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
export function taggedLetter<R extends HajjEnquiryModel>(letter: TaggedLetter<R>): Tap<[R]> {
  const file = inject(FileService);
  const popups = inject(PopupsService);
  const shared = inject(SharedService);

  const share = (holder: R) => file.sharePdf(letter.pdf(holder), letter.fileName);

  async function tagAndShare(tagging: HajjTaggingModel, holder: R): Promise<void> {
    const { transactionStatus } = await letter.perform(tagging);
    if (isSuccess(transactionStatus?.status)) return share(holder);
    popups.showRefusal(transactionStatus ?? {});
  }

  return onTap(async (holder: R) => {
    const tagging: HajjTaggingModel = {
      transactionStatus: {},
      idNo: holder.idNo,
      accountNo: holder.accNo,
      hijriYear: (await shared.getSeason()).currHijriYear,
      service: letter.service,
    };
    const { tag, status } = await letter.check(tagging);
    if (String(tag) === '1' && isSuccess(status)) return share(holder);
    popups.ask(letter.question, () => void tagAndShare(tagging, holder));
  });
}
