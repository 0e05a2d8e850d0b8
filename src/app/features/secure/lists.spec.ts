import { TestBed } from '@angular/core/testing';
import { SharedService } from '@core/shared.service';
import { TakafulTransactionType } from '@core/tables/codes';
import { RequestFailure } from '@core/transport/request-failure';
import { stubNetwork } from '@testing/network';
import { AddFavService } from './favorites/add-fav.service';
import { HajjServicesService } from './hajj-services/hajj-services.service';
import { KelabNobiService } from './kelab-nobi/kelab-nobi.service';
import { FpxService } from './kx-transfer/fpx/fpx.service';
import { TransferService } from './kx-transfer/transfer/transfer.service';
import { TteappService } from './kx-transfer/tteapp/tteapp.service';
import { AccountsService } from './my-accounts/accounts.service';
import { QurbanService } from './qurban/qurban.service';
import { SadaqahService } from './sadaqah/sadaqah.service';
import { TakafulService } from './takaful/takaful.service';
import { TransactionDashboardService } from './transaction-dashboard/transaction-dashboard.service';

const { inject } = TestBed;
const debiting = { debitingAccountList: [], fundTransferTrxType: [] };
const crediting = { creditingAccount: {} };

/** The server has two ways to write a list without entries. */
const withNull = (reply: object): object =>
  JSON.parse(
    JSON.stringify(reply, (name, value: unknown) => (name && Array.isArray(value) ? null : value)),
  ) as object;

/** What a depositor chooses from, with a reply that has nothing to choose. */
const LISTS: Record<string, [ask: () => Promise<unknown>, empty: object]> = {
  statements: [
    () => inject(AccountsService).getStatementList({ accNo: '1', accType: 'PA' }),
    { monthList: null },
  ],
  "an account's movements": [
    () => inject(TransactionDashboardService).getSummarizedData({ accNo: '1', icNo: '2' }),
    { currentBalance: 0 },
  ],
  favourites: [
    () => inject(AccountsService).getFavoriteAccountList({ page: null, pageSize: null }),
    { listFavouriteAccount: [] },
  ],
  'kinds of favourites': [() => inject(AddFavService).getAddFavTxnTypeList(), { favTrxType: [] }],
  'accounts to transfer from': [
    () => inject(TransferService).getDebitingAccountList({}, 'fundTransferTrxType'),
    debiting,
  ],
  'accounts to transfer to': [
    () => inject(TransferService).getCreditingAccountList(undefined),
    crediting,
  ],
  'accounts to pay into': [() => inject(FpxService).getCreditingAccountList(undefined), crediting],
  'banks of the telegraphic transfer': [
    () => inject(TteappService).initTteapp(),
    { accounts: [], bankList: [] },
  ],
  'kinds of qurban': [() => inject(QurbanService).initQurban(), { accounts: [], qurbanTypes: [] }],
  'kinds of sadaqah': [
    () => inject(SadaqahService).initSadaqah(),
    { accounts: [], sadaqahTypes: [] },
  ],
  'kinds of dam': [() => inject(HajjServicesService).getDamInit(), { damTypeList: [] }],
  'states with a hajj course': [
    () => inject(HajjServicesService).getHajjForm('S', 'Asas'),
    { stateList: [] },
  ],
  'accounts for takaful': [
    () => inject(TakafulService).getTakafulInit(TakafulTransactionType.REGISTRATION),
    { accounts: [] },
  ],
  "the club's branches": [() => inject(KelabNobiService).getKelabNobiBranch('01'), []],
  states: [() => inject(SharedService).getUserOption('STATE'), []],
};

it.each(Object.entries(LISTS))(
  '%s: none may be offered, but not no list',
  async (_, [ask, empty]) => {
    let reply = {};
    stubNetwork(() => reply);
    await expect(ask()).rejects.toBeInstanceOf(RequestFailure);
    for (const none of [empty, withNull(empty)]) {
      reply = none;
      await expect(ask()).resolves.toEqual(empty);
    }
  },
);
