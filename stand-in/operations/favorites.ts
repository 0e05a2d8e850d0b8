/*
 * Keeps each depositor's list of other people's accounts and lets him read it, add to it and
 * delete from it. Adding takes two requests: the POST checks the account and passes the
 * particulars to `validated`, then the PUT gets them from `confirmed`, checks them again and
 * stores the entry. Nothing is stored before that second check. The list operation and the
 * deletion both answer through `list`, so the app gets the same shape from either.
 */
import { creditedAccount, findAccount } from '../accounts.ts';
import {
  type DepositorCall,
  type FirstData,
  type Operations,
  fullyLoggedIn,
  loggedIn,
} from '../operation.ts';
import { type Submit, confirmed, validated } from '../tac.ts';
import { newReference } from '../world.ts';

declare module '../world.ts' {
  interface Depositor {
    /** Other people's accounts. */
    favourites: { id: string; number: string; nickname: string }[];
  }
}

export const firstData: FirstData = ({ depositors }, everybody) => {
  // Everybody needs an array, if only an empty one, because `list` maps it and `check` spreads it
  // without testing for undefined.
  for (const depositor of everybody) depositor.favourites = [];
  depositors.aminah.favourites = [
    { id: 'FAV1', number: '100200300400601', nickname: 'Rosnah' },
    { id: 'FAV2', number: '100200300400701', nickname: 'Farid' },
  ];
};

interface Favourite {
  holderAccNo: string;
  accNickName: string;
  favType: string;
}

const INTRABANK = 'INTRABANK';
const typeName = ({ text }: DepositorCall) => text('KX Fund Transfer', 'Pindahan Simpanan KX');

/**
 * The holder's name isn't kept with the favourite but looked up at every call. If the account
 * isn't found, `name` is undefined and the entry is still listed.
 */
const list = ({ depositor, world }: DepositorCall) => ({
  listFavouriteAccount: depositor.favourites.map(({ id, number, nickname }) => ({
    favId: id,
    favorNickname: nickname,
    name: findAccount(world, number)?.account.holder,
    accNumber: number,
  })),
});

/** Gives the name of the account's holder, unless the account can't become a favourite. */
function check(call: DepositorCall, { holderAccNo, favType }: Favourite): string {
  const { accounts, favourites } = call.depositor;
  if (favType !== INTRABANK) throw call.refusal(400, 'TYPE', 'There is no such type.');
  // The depositor's own accounts and his favourites both have a `number`, so one search covers
  // both cases.
  if ([...accounts, ...favourites].some(({ number }) => number === holderAccNo))
    throw call.refusal(
      400,
      'FAVOURITE',
      'This account is your own, or is already in your Favourites.',
      'Akaun ini milik anda, atau sudah ada dalam senarai Kegemaran anda.',
    );
  return creditedAccount(call, holderAccNo).holder;
}

export default {
  'POST /v1/enquiry/favourite-maint/list': loggedIn(list),

  'GET /v1/enquiry/favourite-maint/list-add': loggedIn((call) => ({
    favTrxType: [{ key: INTRABANK, label: typeName(call) }],
  })),

  'POST /v1/enquiry/favourite-maint/intrabank': fullyLoggedIn<Favourite>((call) =>
    validated(call, 'ADD_FAVOURITE', {
      ...call.requestBody,
      holderName: check(call, call.requestBody),
      favTypeDesc: typeName(call),
    }),
  ),

  'PUT /v1/enquiry/favourite-maint/intrabank': fullyLoggedIn<Submit<Favourite>>((call) => {
    const favourite = confirmed(call);
    // The list can change between the two requests. Without this second check, two confirmations
    // for one account could store it twice.
    const toName = check(call, favourite);
    const { holderAccNo: number, accNickName: nickname } = favourite;
    call.depositor.favourites.push({ id: newReference(), number, nickname });
    call.record({
      type: 's-favourite-add',
      description: call.text('Add To Favourites', 'Tambah ke Kegemaran'),
      status: 'S',
      amount: 0,
      toName,
      details: { nickName: nickname, toAccountNo: number },
    });
  }),

  'POST /v1/enquiry/favourite-maint/intrabank/delete': fullyLoggedIn<{ favorFTAccOtherId: string }>(
    (call) => {
      const { depositor, requestBody } = call;
      // An unknown id removes nothing and is no error: the reply is then the unchanged list.
      depositor.favourites = depositor.favourites.filter(
        ({ id }) => id !== requestBody.favorFTAccOtherId,
      );
      return list(call);
    },
  ),
} satisfies Operations;
