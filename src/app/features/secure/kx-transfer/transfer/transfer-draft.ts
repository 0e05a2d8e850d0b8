import { TacDetails } from '@shared/flow/otp.service';
import { PayTransferModel, TransferValidationReply } from './transfer.records';

/** The transfer as it was validated, for the screens after its form. */
export class TransferDraft {
  transferModel?: PayTransferModel;
  validateTransferInputRes?: TransferValidationReply;
  otpInfo: TacDetails = {};
}
