/*
 * Answers three kinds of question by code: the terms of a document, whether a service is open, and
 * the entries of an option list. Anyone can ask the first two, but the lists need a login. The
 * terms come from a constant table, the closed services from `world.downtime`, and the lists from
 * `options`. An unknown document or list gives a 404, whereas a service without an entry counts as
 * open.
 */
import { type FirstData, type Operations, anyone, loggedIn } from '../operation.ts';
import { options } from '../options.ts';

declare module '../world.ts' {
  interface Facts {
    /** Services that are closed, by service code. A global downtime closes the whole app. */
    downtime: Record<string, { global: boolean }>;
  }
}

export const firstData: FirstData = (world) => {
  // An empty record means that every service is open at the start.
  world.downtime = {};
};

/** Documents that a user agrees to, by code: what he agrees to do, in English and in Malay. */
const terms: Record<string, [string, string]> = {
  'termsConditions.HJR': ['registering for hajj', 'pendaftaran haji'],
  'termsConditions.HOAPDPA': ['accepting a hajj offer', 'penerimaan tawaran haji'],
  'termsConditions.hajjAppeal': ['a hajj appeal', 'rayuan haji'],
  'termsConditions.DAM': ['a dam payment', 'bayaran dam'],
  'termsConditions.QURBAN': ['a qurban order', 'tempahan qurban'],
  'termsConditions.TTA': ['a telegraphic transfer', 'pindahan telegraf'],
  'termsConditions.ISR': ['joining a takaful plan', 'penyertaan pelan takaful'],
  'termsConditions.ISM': ['changing a takaful plan', 'penyelenggaraan pelan takaful'],
  'termsConditions.NCA': ["a nominee's claim", 'tuntutan penama'],
  'termsConditions.HACA': ["a hibah beneficiary's claim", 'tuntutan benefisiari hibah'],
  'termsConditions.KXR': [
    "joining the children's savings club",
    'pendaftaran kelab simpanan kanak-kanak',
  ],
};

export default {
  'GET /v1/tnc/general/:code': anyone(({ path, text, refusal }) => {
    // `hasOwn` keeps out names that every object inherits. Without it the code `constructor` would
    // find a function in `terms` and give a document about "undefined" instead of a 404.
    const subject = Object.hasOwn(terms, path.code) && terms[path.code];
    if (!subject) throw refusal(404, 'DOCUMENT', 'There is no such document.');
    return {
      title: text('Terms & Conditions', 'Terma & Syarat'),
      content: text(
        `<p>These terms apply to <b>${subject[0]}</b>.</p><ol><li>The particulars that you give are true and complete.</li><li>The fund may ask for further documents.</li><li>What was confirmed can't be taken back in the app.</li></ol>`,
        `<p>Terma ini terpakai untuk <b>${subject[1]}</b>.</p><ol><li>Butiran yang anda berikan adalah benar dan lengkap.</li><li>Pihak tabung boleh meminta dokumen tambahan.</li><li>Perkara yang telah disahkan tidak boleh dibatalkan melalui aplikasi.</li></ol>`,
      ),
    };
  }),

  /** Asked before a service is entered: success means that it is open. */
  'GET /v1/downtime/validate/:level': anyone(({ query, world, refusal }) => {
    const service = query.get('t') ?? '';
    // The service is chosen by `t` alone, whatever the `:level` in the path.
    const downtime = Object.hasOwn(world.downtime, service) && world.downtime[service];
    // The presence of an entry closes the service. One with `global: false` is refused as well;
    // the flag only tells the app how far the closure reaches.
    if (downtime)
      throw refusal(
        503,
        'DOWNTIME',
        'This service is closed for maintenance. Please try again later.',
        'Perkhidmatan ini ditutup untuk penyelenggaraan. Sila cuba sebentar lagi.',
        { downTime: { globalFlag: downtime.global } },
      );
    return { status: 'OPEN' };
  }),

  'GET /v1/enquiry/options/:list': loggedIn(({ path, query, language, refusal }) => {
    const asked = query.get('lang');
    // Only `en` and `bm` override the language of the call. Another value, such as `fr`, or none
    // at all falls back to it.
    const list = options(path.list, asked === 'en' || asked === 'bm' ? asked : language);
    if (!list) throw refusal(404, 'LIST', 'There is no such list.');
    return list;
  }),
} satisfies Operations;
