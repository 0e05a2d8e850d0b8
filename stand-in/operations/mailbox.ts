/*
 * Seeds a mailbox of letters for some depositors and serves it: the unread count, a paged list, a
 * single message, the read flag and removal. The state is the mail array on the depositor, and the
 * handlers work on the caller's own array alone. Titles and bodies are kept in both languages, and
 * the call's text function picks one when an answer is built. Marking as read changes a stored
 * letter in place, while removal puts a new, shorter array on the depositor.
 */
import { type DepositorCall, type FirstData, type Operations, loggedIn } from '../operation.ts';
import { daysAgo } from '../world.ts';

type Words = [english: string, malay: string];

export interface Mail {
  id: number;
  at: string;
  isNew: boolean;
  title: Words;
  /** Markup. */
  body: Words;
  picture?: string;
  link?: string;
}

declare module '../world.ts' {
  interface Depositor {
    /** The newest first. */
    mail: Mail[];
  }
}

/**
 * Ages in days stand in place of dates, so the letters keep their distance from the day on which
 * they are seeded. The ages must rise down the list, because mailWith keeps this order and the
 * mailbox has the newest first.
 */
const LETTERS: (Pick<Mail, 'title' | 'body' | 'picture' | 'link'> & { days: number })[] = [
  {
    days: 0,
    title: ['Hajj courses are open for registration', 'Pendaftaran kursus haji kini dibuka'],
    body: [
      '<p>Dear depositor,</p><p>The <b>basic hajj course</b> begins next month in every state. Attendance is free of charge.</p>',
      '<p>Pendeposit yang dihormati,</p><p><b>Kursus asas haji</b> bermula bulan depan di setiap negeri. Penyertaan adalah percuma.</p>',
    ],
    picture: 'assets/img/kx-nav-image.png',
    link: 'https://velmora.example/kursus-haji',
  },
  {
    days: 1,
    title: ['Never share your TAC', 'Jangan kongsi TAC anda'],
    body: [
      '<p>We will never ask for your password or TAC. Read our <a href="https://velmora.example/keselamatan">advice on safety</a>.</p>',
      '<p>Kami tidak akan meminta kata laluan atau TAC anda. Baca <a href="https://velmora.example/keselamatan">nasihat keselamatan</a> kami.</p>',
    ],
  },
  {
    days: 4,
    title: ['Your statement is ready', 'Penyata anda telah sedia'],
    body: [
      'You can read and download it under <i>Account Overview</i>.',
      'Anda boleh membaca dan memuat turunnya di <i>Ringkasan Akaun</i>.',
    ],
  },
  {
    days: 280,
    title: ['Profit distribution', 'Agihan keuntungan'],
    body: [
      'The profit for last year has been credited to your account.',
      'Keuntungan bagi tahun lepas telah dikreditkan ke akaun anda.',
    ],
  },
];

/**
 * Builds new objects on every call, so a letter marked as read for one depositor stays unread for
 * another. With unread = 1 the ids run from 101 to 104 and only 101 is new.
 */
const mailWith = (unread: number): Mail[] =>
  LETTERS.map(({ days, ...letter }, index) => ({
    ...letter,
    id: 101 + index,
    at: daysAgo(days),
    isNew: index < unread,
  }));

export const firstData: FirstData = ({ depositors }, everybody) => {
  // Everybody gets an array first, since the handlers filter and slice it without testing for its
  // presence.
  for (const depositor of everybody) depositor.mail = [];
  depositors.aminah.mail = mailWith(3);
  depositors.rosnah.mail = mailWith(1);
};

const PAGE_SIZE = 20;

/**
 * Returns the stored letter itself, not a copy, which the two changing operations depend on. An id
 * that isn't a number becomes NaN, equals no id and is refused like an unknown one.
 */
function find({ depositor, refusal }: DepositorCall, id: number): Mail {
  const mail = depositor.mail.find((one) => one.id === id);
  if (!mail)
    throw refusal(400, 'MAIL', 'This message is no longer there.', 'Mesej ini tidak lagi wujud.');
  return mail;
}

const conversation = (mail: Mail, { text }: DepositorCall) => ({
  conversationId: mail.id,
  messageHeader: text(...mail.title),
  from: 'Velmora',
  date: mail.at,
  newFlag: mail.isNew,
});

export default {
  'GET /v1/enquiry/mailbox/count': loggedIn(({ depositor }) => ({
    unreadCount: depositor.mail.filter(({ isNew }) => isNew).length,
  })),

  'GET /v1/enquiry/mailbox': loggedIn((call) => {
    // Pages count from 1: page 2 gives end = 40 and so letters 20 to 39 by index. A page past the
    // last letter comes back empty.
    const end = Number(call.query.get('page')) * PAGE_SIZE;
    const page = call.depositor.mail.slice(end - PAGE_SIZE, end);
    return { mailboxMessages: { content: page.map((mail) => conversation(mail, call)) } };
  }),

  'GET /v1/enquiry/mailbox/:id/messages': loggedIn((call) => {
    // Opening a message leaves isNew as it is; the flag changes only through updateReadFlagTrx.
    const mail = find(call, Number(call.path.id));
    return {
      ...conversation(mail, call),
      message: call.text(...mail.body),
      linkUrl: mail.picture,
      url: mail.link,
    };
  }),

  'POST /v1/enquiry/mailbox/updateReadFlagTrx': loggedIn((call) => {
    find(call, Number(call.query.get('conversationId'))).isNew = false;
  }),

  'POST /v1/enquiry/mailbox/removeConversationTrx': loggedIn<{ conversationIds: number[] }>(
    (call) => {
      // All ids are looked up before anything is removed, so one unknown id refuses the whole
      // request and the mailbox stays whole. An id given twice does no harm.
      const gone = call.requestBody.conversationIds.map((id) => find(call, id));
      // Compares by object identity, which works because find hands out the array's own elements.
      call.depositor.mail = call.depositor.mail.filter((mail) => !gone.includes(mail));
    },
  ),
} satisfies Operations;
