/**
 * Turns fixed terms in two languages into one string of markup, built once when the module is
 * loaded. Each piece of wording is a pair with the English first, and both sets the two side by
 * side. The opening paragraphs come first, then the sections, numbered by their position, and
 * everything is joined without a separator. The texts go into the markup as they stand, so an
 * ampersand or an angle bracket in one must be written as an entity.
 */
type Words = readonly [english: string, malay: string];

/**
 * One numbered block of the terms: a heading, a paragraph and, where needed, a bulleted list after
 * it.
 */
interface Section {
  /**
   * Written without its number, which the section function puts in front.
   */
  heading: Words;
  /**
   * Becomes one paragraph with the Malay on a new line below the English. Where points follow, it
   * ends in a colon and leads into them.
   */
  text: Words;
  /**
   * Leave it out when there are none. An empty array is truthy and would put an empty list element
   * into the document.
   */
  points?: readonly Words[];
}

/**
 * Paragraphs above the first heading. They carry no number, so adding or removing one leaves the
 * section numbers as they are.
 */
const OPENING: readonly Words[] = [
  [
    'These terms govern the Direct Debit service, by which the Account Holder authorises the Bank, through FPX, to debit his bank account every month in favour of a KX account.',
    'Terma ini mengawal perkhidmatan Direct Debit, yang melaluinya Pemegang Akaun memberi kuasa kepada Bank, menerusi FPX, untuk mendebit akaun banknya setiap bulan bagi dikreditkan ke akaun KX.',
  ],
  [
    'By registering, changing or terminating a Mandate, the Account Holder confirms that he has read and understood these terms and agrees to be bound by them.',
    'Dengan mendaftar, meminda atau menamatkan Mandat, Pemegang Akaun mengesahkan bahawa beliau telah membaca dan memahami terma ini serta bersetuju untuk terikat dengannya.',
  ],
];

/**
 * The order here is the numbering: Definitions is 1 and Prevailing Version is 13. A section put in
 * between moves up the number of each one after it; no text refers to another section by its
 * number, so only the headings change. The capitalised words that the first section defines are
 * used throughout, the opening included, so a renamed term has to be changed everywhere and in
 * both languages. Wording must be changed in both halves of a pair, as the last section lets the
 * English prevail where they differ.
 */
const SECTIONS: readonly Section[] = [
  {
    heading: ['Definitions', 'Takrif'],
    text: ['In these terms:', 'Dalam terma ini:'],
    points: [
      [
        '"Account Holder" means the person whose bank account is debited.',
        '"Pemegang Akaun" bermaksud orang yang akaun banknya didebit.',
      ],
      [
        '"Bank" means the participating bank that keeps that account.',
        '"Bank" bermaksud bank peserta yang menyelenggara akaun tersebut.',
      ],
      [
        '"Mandate" means the authorisation that the Account Holder gives under these terms.',
        '"Mandat" bermaksud kebenaran yang diberikan oleh Pemegang Akaun di bawah terma ini.',
      ],
      [
        '"Operator" means the operator of the FPX network.',
        '"Pengendali" bermaksud pengendali rangkaian FPX.',
      ],
    ],
  },
  {
    heading: ["Account Holder's Declaration", 'Perakuan Pemegang Akaun'],
    text: ['The Account Holder declares that:', 'Pemegang Akaun memperakui bahawa:'],
    points: [
      [
        'the particulars that he has given are true and complete;',
        'butiran yang diberikannya adalah benar dan lengkap;',
      ],
      [
        'he is entitled to operate the bank account and to give the Mandate;',
        'beliau berhak mengendalikan akaun bank tersebut dan memberikan Mandat;',
      ],
      [
        'the money comes from a lawful source.',
        'wang tersebut diperoleh daripada sumber yang sah.',
      ],
    ],
  },
  {
    heading: ["Account Holder's Obligations", 'Kewajipan Pemegang Akaun'],
    text: ['The Account Holder shall:', 'Pemegang Akaun hendaklah:'],
    points: [
      [
        'keep sufficient funds in the bank account on each day of debit;',
        'memastikan dana yang mencukupi dalam akaun bank pada setiap hari pendebitan;',
      ],
      [
        'check his statements and report a wrong or unauthorised debit without delay;',
        'menyemak penyatanya dan melaporkan pendebitan yang salah atau tanpa kebenaran dengan segera;',
      ],
      [
        'inform KX when his particulars change or the bank account is closed.',
        'memaklumkan KX apabila butirannya berubah atau akaun bank tersebut ditutup.',
      ],
    ],
  },
  {
    heading: ["Bank's Obligations", 'Kewajipan Bank'],
    text: [
      'The Bank debits the account as the Mandate instructs. It may decline a debit where:',
      'Bank mendebit akaun mengikut arahan Mandat. Bank boleh menolak pendebitan sekiranya:',
    ],
    points: [
      ['the funds are insufficient;', 'dana tidak mencukupi;'],
      ['the account is closed, dormant or frozen;', 'akaun telah ditutup, dorman atau dibekukan;'],
      [
        'the debit exceeds the amount or the frequency of the Mandate.',
        'pendebitan melebihi amaun atau kekerapan dalam Mandat.',
      ],
    ],
  },
  {
    heading: ['Charges', 'Caj'],
    text: [
      'RM1.00 is debited with each application to ensure that the bank account is active, and is refunded by KX. The Bank may levy its own charges as it has published them.',
      'RM1.00 didebit bagi setiap permohonan untuk memastikan akaun bank adalah aktif, dan akan dikembalikan oleh KX. Bank boleh mengenakan cajnya sendiri seperti yang telah disiarkan.',
    ],
  },
  {
    heading: ['Liability', 'Liabiliti'],
    text: [
      'KX, the Bank and the Operator are not liable for a loss that arises from wrong particulars, insufficient funds or events beyond their reasonable control, unless it was caused by their negligence, fraud or wilful default.',
      'KX, Bank dan Pengendali tidak bertanggungan atas kerugian yang timbul daripada butiran yang salah, dana yang tidak mencukupi atau kejadian di luar kawalan munasabah mereka, melainkan ia disebabkan oleh kecuaian, penipuan atau keingkaran sengaja mereka.',
    ],
  },
  {
    heading: ['Indemnity', 'Tanggung Rugi'],
    text: [
      'The Account Holder shall indemnify KX, the Bank and the Operator against claims and losses that result directly from his breach of these terms.',
      'Pemegang Akaun hendaklah menanggung rugi KX, Bank dan Pengendali terhadap tuntutan dan kerugian yang berpunca secara langsung daripada pelanggaran terma ini olehnya.',
    ],
  },
  {
    heading: ['Termination', 'Penamatan'],
    text: [
      'The Account Holder may terminate the Mandate at any time. The termination takes effect once the Bank has confirmed it and does not affect debits that are already being processed.',
      'Pemegang Akaun boleh menamatkan Mandat pada bila-bila masa. Penamatan berkuat kuasa setelah disahkan oleh Bank dan tidak menjejaskan pendebitan yang sedang diproses.',
    ],
  },
  {
    heading: ['Amendments', 'Pindaan'],
    text: [
      'These terms may be amended with prior notice. An Account Holder who keeps his Mandate after an amendment takes effect is deemed to have accepted it.',
      'Terma ini boleh dipinda dengan notis awal. Pemegang Akaun yang mengekalkan Mandatnya selepas pindaan berkuat kuasa dianggap telah menerima pindaan tersebut.',
    ],
  },
  {
    heading: ['Discontinuance of the Service', 'Pemberhentian Perkhidmatan'],
    text: [
      'KX, the Bank or the Operator may suspend or discontinue the service with reasonable notice, or at once where the law or security requires it.',
      'KX, Bank atau Pengendali boleh menggantung atau memberhentikan perkhidmatan ini dengan notis yang munasabah, atau serta-merta sekiranya dikehendaki oleh undang-undang atau atas sebab keselamatan.',
    ],
  },
  {
    heading: ['Confidentiality and Personal Data', 'Kerahsiaan dan Data Peribadi'],
    text: [
      'The Account Holder consents to his personal data being processed by, and disclosed among, KX, the Bank and the Operator as far as the service or the law requires. They shall otherwise keep it confidential.',
      'Pemegang Akaun bersetuju data peribadinya diproses oleh, dan didedahkan antara, KX, Bank dan Pengendali setakat yang diperlukan oleh perkhidmatan ini atau undang-undang. Selain itu, data tersebut hendaklah dirahsiakan.',
    ],
  },
  {
    heading: ['Governing Law', 'Undang-undang yang Terpakai'],
    text: [
      'These terms are governed by the laws of Malaysia and are subject to the jurisdiction of its courts.',
      'Terma ini tertakluk pada undang-undang Malaysia dan bidang kuasa mahkamahnya.',
    ],
  },
  {
    heading: ['Prevailing Version', 'Versi yang Diguna Pakai'],
    text: [
      'Where the English and the Malay version of these terms differ, the English version prevails.',
      'Sekiranya terdapat percanggahan antara versi bahasa Inggeris dengan versi bahasa Melayu terma ini, versi bahasa Inggeris hendaklah diguna pakai.',
    ],
  },
];

/**
 * Marks each half with its language, so that a screen reader can switch its pronunciation, and
 * sets the English in italics and the Malay in bold to tell them apart. The halves stand on
 * separate lines unless another joint is given; a heading passes a slash to stay on one line, as
 * in Charges / Caj. Don't hand this function to map directly: the index would arrive as the joint.
 */
const both = ([english, malay]: Words, joint = '<br>'): string =>
  `<i lang="en">${english}</i>${joint}<b lang="ms">${malay}</b>`;

/**
 * Works as a bare callback of map because its two parameters are the element and its index; a
 * third one would receive the whole array. The index counts from zero, hence the + 1: Charges
 * stands at index 4 and is headed 5. Charges / Caj. It has no points, so an empty string is added
 * instead of a list, whereas Definitions gets a list of four items. The items are joined with an
 * empty string, since an array put into a template would otherwise show commas between them.
 */
const section = ({ heading, text, points }: Section, index: number): string =>
  `<p><u>${index + 1}. ${both(heading, ' / ')}</u></p><p>${both(text)}</p>` +
  (points ? `<ul>${points.map((point) => `<li>${both(point)}</li>`).join('')}</ul>` : '');

/** One document in both languages, as markup. It is no dictionary text, so that the first screen need not load it. */
export const DIRECT_DEBIT_TERMS = [
  `<h3>${both(['Direct Debit Terms and Conditions', 'Terma dan Syarat Direct Debit'])}</h3>`,
  ...OPENING.map((words) => `<p>${both(words)}</p>`),
  ...SECTIONS.map(section),
].join('');
