import { type Operations, loggedIn } from '../operation.ts';

export default {
  'GET /v1/eMandate/banklist': loggedIn(() => ({
    bankAccountList: [
      { bankId: 'BK01', bankName: 'Bank Seri' },
      { bankId: 'BK02', bankName: 'Bank Murni (Offline)' },
    ],
  })),
} satisfies Operations;
