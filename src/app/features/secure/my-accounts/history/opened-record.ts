import {
  AccountTransactionHistoryDetailsResModel as Details,
  SiTxnModel,
  SiTxnReqResModel,
  TransactionHistoryRowModel,
} from '../accounts.records';

/** A row of the history, in full. */
export interface OpenedRecord {
  row: TransactionHistoryRowModel;
  /** The status that its list was searched for. */
  status: string;
  details: Details;
  /** Of a scheduled transfer: the reply as received, which goes back to stop it. */
  scheduled?: SiTxnReqResModel;
}

/** A qurban goes to no account. Its receipt names the recipient as the screen does. */
export function withQurbanRecipient(details: Details): Details {
  if (!details.qurbanHistory) return details;
  const toAccNumber = `Qurban (${details.qurbanHistory.qurbanName ?? ''})`;
  return {
    ...details,
    transactionHistory: { ...details.transactionHistory, toAccName: 'Quorvald', toAccNumber },
  };
}

/** A scheduled transfer in the form of a transaction that has run. */
export const transformSiTxnToHist = (transfer: SiTxnModel): Details => ({
  transactionHistory: {
    status: transfer.status,
    fromAccNumber: transfer.fromAccountNo,
    fromAccType: transfer.fromAccountType,
    fromAccName: transfer.fromAccountName,
    amount: transfer.amount?.amount ?? undefined,
    toAccName: transfer.toAccountName,
    toAccNumber: transfer.toAccountNo,
    toType: transfer.toAccountType,
    transactionDateTime: transfer.instructionDate,
    transactionReference: transfer.recordId,
    channel: transfer.channel,
    transactionDesc: transfer.transactionTypeDesc,
    schedule: {
      startDate: transfer.firstProcessDate,
      repeatType: transfer.frequency,
      occurrence: transfer.totalNumberOfTransfers,
      totalRemainTransaction: transfer.numberOfTransfersRemain,
      endDate: transfer.endDate,
      nextProcessDate: transfer.nextProcessDate,
      encRecurId: transfer.recurringTransactionId,
      cancelledBy: transfer.cancelledBy,
      cancelledOn: transfer.cancelledOn,
      cancelledType: transfer.cancelledType,
      isCancelledAll: transfer.isCancelledAll,
    },
  },
  sendMoneyHistory: {
    remarks: transfer.remarks,
    recipientReference: transfer.beneficiaryReference,
    beneEmailNotification: transfer.beneEmailNotification,
  },
});
