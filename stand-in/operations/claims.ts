/** Claims on the savings of the deceased: a nominee's (pusaka) and a hibah beneficiary's. */
import { createHash } from 'node:crypto';
import { branchesByState, branchesOf } from '../branches.ts';
import {
  type DepositorCall,
  type FirstData,
  type Operations,
  fullyLoggedIn,
  loggedIn,
} from '../operation.ts';
import type { Option } from '../options.ts';
import { receipt } from '../receipt.ts';

/**
 * What differs between the two kinds: `path` and `update` go into the operations' paths, `service`
 * is the type of the recorded transaction, and `name` appears in texts.
 */
const kinds = {
  pusaka: { path: 'pusaka', update: 'nomination', service: 's-nomination-claim', name: 'Pusaka' },
  hibah: {
    path: 'hibah-amanah',
    update: 'hibah',
    service: 's-hibah-amanah-claim',
    name: 'Hibah Amanah',
  },
};
/**
 * A further kind needs an entry in the table and its own `operationsOf` in the export.
 */
type Kind = keyof typeof kinds;

/** What is kept of a document: enough to tell that it arrived whole. */
interface Kept {
  name: string;
  /**
   * Hex digest of the decoded bytes; the contents themselves aren't stored.
   */
  sha256: string;
}

/** The savings of somebody who has died, and the claim on them. */
interface Estate {
  /**
   * An estate is found only by the operations of its own kind.
   */
  kind: Kind;
  name: string;
  account: string;
  /** Identity number of the one who was named. */
  heir: string;
  /**
   * In the order that `text` takes, so the pair can be spread into it.
   */
  relationship: [english: string, malay: string];
  /**
   * Absent until a claim is made. Its presence makes `findUnclaimed` refuse a second one.
   */
  claim?: {
    /** In process, waiting for documents, paid, rejected. */
    status: '01' | '02' | '03' | '04';
    dateOfDeath: string;
    certificate: string;
    email: string;
    /**
     * One entry for each of the five slots once documents have been sent, null for an empty slot.
     * The first data starts with an empty list.
     */
    documents: (Kept | null)[];
  };
}

declare module '../world.ts' {
  interface Facts {
    /** By the identity number of the deceased. */
    estates: Record<string, Estate>;
  }
}

/** Whom Aminah has outlived. A number ends in the status of her claim, and in 00 where she has made none yet. */
const deceased: [Kind, identityNumber: string, name: string, ...Estate['relationship']][] = [
  ['pusaka', '520101105100', 'Haji Abdul Rahman bin Haji Mohamed Yusof Al-Bakri', 'Child', 'Anak'],
  ['pusaka', '300405105101', 'Mohamed Yusof bin Awang', 'Grandchild', 'Cucu'],
  ['pusaka', '330812105102', 'Halimah binti Salleh', 'Grandchild', 'Cucu'],
  ['pusaka', '550223105103', 'Ismail bin Mohamed Yusof', 'Niece', 'Anak Saudara'],
  ['pusaka', '581130105104', 'Zaharah binti Mohamed Yusof', 'Niece', 'Anak Saudara'],
  ['hibah', '400707105200', 'Hajah Khadijah binti Haji Ahmad', 'Grandchild', 'Cucu'],
  ['hibah', '370919105201', 'Osman bin Jaafar', 'Grandchild', 'Cucu'],
  ['hibah', '630514105202', 'Rokiah binti Osman', 'Niece', 'Anak Saudara'],
  ['hibah', '591003105203', 'Kamaruddin bin Hassan', 'Daughter-in-law', 'Menantu'],
  ['hibah', '620126105204', 'Normah binti Idris', 'Daughter-in-law', 'Menantu'],
];

export const firstData: FirstData = (world) => {
  // The depositor `aminah` must exist in the world already; she is the heir of each estate here.
  const { identityNumber: heir, email } = world.depositors.aminah;
  world.estates = {};
  for (const [kind, number, name, ...relationship] of deceased) {
    // 300405105101 ends in "01" and gets that status. 520101105100 ends in "00", matches no code
    // and so gets no claim.
    const status = (['01', '02', '03', '04'] as const).find((code) => number.endsWith(code));
    // 300405105101 gives "MT00510124": ten characters, the most that `checkFirstStep` accepts.
    const certificate = `MT00${number.slice(-4)}24`;
    const claim = status && {
      status,
      dateOfDeath: '2024-03-05',
      certificate,
      email,
      documents: [],
    };
    world.estates[number] = {
      kind,
      name,
      account: `10020030049${number.slice(-4)}`,
      heir,
      relationship,
      claim,
    };
  }
};

/**
 * The open member at the end lets `checkDocuments` read `fileName1` to `fileName5` by a computed
 * name.
 */
interface Claim {
  transactionType?: string;
  depositorIc: string;
  depositorName: string;
  depositorDateOfDeath: string;
  depositorDeathCertNo: string;
  nomineeName: string;
  nomineeEmail: string;
  preferredBranchState?: string;
  preferredBranch?: string;
  nominationFileModel?: ({ fileName: string; fileType: string; base64Data: string } | null)[];
  disclaimerMessage?: unknown;
  termConditions?: boolean;
  [member: string]: unknown;
}

/**
 * The app sends the history back with the result for the download, which takes the reference from
 * it.
 */
interface Filing {
  result: Claim;
  userTransactionHistory?: { refNo: string; createdOn: string };
}

const disclaimers = [
  {
    disclaimerEn:
      'A <b>PDF, PNG or JPEG</b> file of up to <b>15 MB</b>.\nThe whole document must be clear to read.',
    disclaimerBm:
      'Fail <b>PDF, PNG atau JPEG</b> sehingga <b>15 MB</b>.\nSeluruh dokumen mesti jelas dibaca.',
  },
  {
    disclaimerEn:
      'I declare that these particulars and documents are true.\nI will repay whatever is paid to me on a false statement.',
    disclaimerBm:
      'Saya mengaku bahawa maklumat dan dokumen ini adalah benar.\nSaya akan memulangkan apa-apa bayaran yang dibuat atas kenyataan palsu.',
  },
];

/** How each kind of file begins. */
const signatures: Record<string, string> = {
  'application/pdf': '%PDF',
  'image/png': '\x89PNG',
  'image/jpeg': '\xff\xd8\xff',
};
/**
 * 15,728,640 bytes, compared with the decoded file and not with its longer base64 text.
 */
const largestFile = 15 * 1024 * 1024;

/**
 * An unknown number, an estate of the other kind and one with another heir all get the same
 * refusal. So 520101105100, a pusaka estate, isn't found by a hibah operation.
 */
function findEstate(
  kind: Kind,
  { world, depositor, refusal }: DepositorCall,
  { depositorIc }: Claim,
): Estate {
  // `hasOwn` keeps a text such as "constructor" from reaching a member that each object inherits.
  const estate = Object.hasOwn(world.estates, depositorIc) ? world.estates[depositorIc] : undefined;
  if (estate?.kind !== kind || estate.heir !== depositor.identityNumber)
    throw refusal(
      400,
      'ESTATE',
      'You are not named by a depositor with this MyKad number.',
      'Anda tidak dinamakan oleh pendeposit dengan nombor MyKad ini.',
    );
  return estate;
}

/**
 * For a first claim only. The status check and the later documents need an existing claim, so they
 * call `findEstate` directly.
 */
function findUnclaimed(kind: Kind, call: DepositorCall, claim: Claim): Estate {
  const estate = findEstate(kind, call, claim);
  if (estate.claim)
    throw call.refusal(
      400,
      'CLAIMED',
      'You have made this claim already. Please check its status.',
      'Anda telah membuat tuntutan ini. Sila semak statusnya.',
    );
  return estate;
}

/**
 * The first account serves as the nominee's and as the credited one, so the depositor must have at
 * least one. Spreading false adds nothing, which leaves a pusaka claim without a percentage.
 */
const particulars = ({ kind, name, relationship }: Estate, { depositor, text }: DepositorCall) => ({
  depositorName: name,
  nomineeName: depositor.fullName,
  nomineeIc: depositor.identityNumber,
  nomineeAccNo: depositor.accounts[0].number,
  nomineeEmail: depositor.email,
  relationshipDesc: text(...relationship),
  creditedAccNo: depositor.accounts[0].number,
  ...(kind === 'hibah' && { percentageAllocate: '40.00' }),
});

function checkFirstStep(kind: Kind, call: DepositorCall, claim: Claim): Estate {
  const estate = findUnclaimed(kind, call, claim);
  const day = claim.depositorDateOfDeath;
  // The day counts from midnight at UTC+8, so today passes and tomorrow doesn't. 2024-13-01 has
  // the right shape but parses to NaN, for which every comparison is false. That is why the test
  // negates `<=` and doesn't use `>`.
  if (!/^\d{4}-\d\d-\d\d$/.test(day) || !(Date.parse(`${day}T00:00+08:00`) <= Date.now()))
    throw call.refusal(
      400,
      'DATE',
      'The date of death is not valid.',
      'Tarikh kematian tidak sah.',
    );
  // The certificate number has one to ten letters or digits. An address with an asterisk, as in a
  // masked one, or with a second @ fails.
  if (
    !/^[a-z\d]{1,10}$/i.test(claim.depositorDeathCertNo ?? '') ||
    !/^[^*@]+@[^*@]+$/.test(claim.nomineeEmail)
  )
    throw call.refusal(400, 'CLAIM', 'The certificate number or the e-mail address is not valid.');
  return estate;
}

/** Five slots, the first two filled, each file under its name, complete, and what it says it is. */
function checkDocuments({ refusal }: DepositorCall, claim: Claim): (Kept | null)[] {
  // A missing list counts as empty and fails the test for five slots below.
  const files = claim.nominationFileModel ?? [];
  // The file in slot 0 must bear the name in `fileName1`, and so on. An empty slot passes only if
  // its name is absent too.
  const isNamed = files.every((file, slot) => file?.fileName === claim[`fileName${slot + 1}`]);
  if (files.length !== 5 || !files[0] || !files[1] || !isNamed)
    throw refusal(400, 'DOCUMENTS', 'The documents are not complete.', 'Dokumen tidak lengkap.');
  return files.map((file) => {
    if (!file) return null;
    const { fileName: name, fileType, base64Data } = file;
    const bytes = Buffer.from(base64Data, 'base64');
    // Node's decoder skips wrong characters and accepts a text that was cut short, so encoding the
    // bytes again shows the damage: "JVBERg" comes back as "JVBERg==" and is refused.
    const isWhole = bytes.toString('base64') === base64Data && bytes.length <= largestFile;
    // Latin-1 turns each byte into one character, which makes the four first bytes comparable with
    // the signatures. An unlisted type has no signature and is refused as well.
    if (!isWhole || !bytes.toString('latin1', 0, 4).startsWith(signatures[fileType]))
      throw refusal(400, 'DOCUMENTS', `${name} is damaged.`, `${name} rosak.`);
    return { name, sha256: createHash('sha256').update(bytes).digest('hex') };
  });
}

/**
 * Used by the validation of the form and again by the application, so nothing is filed on the word
 * of an earlier call. It changes nothing itself.
 */
function checkClaim(kind: Kind, call: DepositorCall, claim: Claim) {
  const estate = checkFirstStep(kind, call, claim);
  const hasBranch = branchesOf(claim.preferredBranchState ?? '').some(
    ({ key }) => key === claim.preferredBranch,
  );
  // A pusaka claim must name a branch of the chosen state, while a hibah claim passes only when no
  // branch matches.
  if (hasBranch !== (kind === 'pusaka'))
    throw call.refusal(400, 'BRANCH', 'The branch is not valid.', 'Cawangan tidak sah.');
  return { estate, documents: checkDocuments(call, claim) };
}

/** Keeps a filing for the history, and answers it without the files' contents. */
function filed(
  kind: Kind,
  { record, text, requestBody }: DepositorCall<Filing>,
  [english, malay]: [string, string],
) {
  const { service, name } = kinds[kind];
  // For a pusaka application this gives "Pusaka Claim Application" or "Permohonan Tuntutan
  // Pusaka".
  const description = text(`${name} Claim ${english}`, `${malay} Tuntutan ${name}`);
  const { status, at, reference } = record({ type: service, description, status: 'S', amount: 0 });
  // The two undefined members stand after the spread, so they replace what the request brought.
  return {
    result: { ...requestBody.result, nominationFileModel: undefined, tncContent: undefined },
    userTransactionHistory: { status, createdOn: at, refNo: reference },
  };
}

/**
 * Builds the paths from the table: for hibah, "PUT
 * /v1/transaction/hibah/hibah-amanah-claim-application" and "PUT
 * /v1/transaction/hibah/update-hibah-info". Both kinds share the handlers, and `kind` decides
 * which estates they can find.
 */
function operationsOf(kind: Kind): Operations {
  const { path, update, name } = kinds[kind];
  const family = `/v1/transaction/${kind}`;
  return {
    [`GET ${family}/retrieve-disclaimer`]: loggedIn(() => disclaimers),

    [`POST ${family}/${path}-claim-query`]: fullyLoggedIn<Claim>((call) => {
      // "N" stands for a first claim here, as "M" does for further documents below.
      if (call.requestBody.transactionType !== 'N')
        throw call.refusal(400, 'TYPE', 'This is no application.');
      return particulars(findUnclaimed(kind, call, call.requestBody), call);
    }),

    [`POST ${family}/validate-input-1`]: fullyLoggedIn<Claim>((call) => {
      checkFirstStep(kind, call, call.requestBody);
      return call.requestBody;
    }),

    [`POST ${family}/validate-form`]: fullyLoggedIn<Claim>((call) => {
      // Replies with nothing: the absence of a refusal tells the app that the form is fine.
      checkClaim(kind, call, call.requestBody);
    }),

    [`PUT ${family}/${path}-claim-application`]: fullyLoggedIn<Filing>((call) => {
      const claim = call.requestBody.result;
      const { estate, documents } = checkClaim(kind, call, claim);
      // The consent is asked for only when the claim carries a disclaimer.
      if (claim.disclaimerMessage && !claim.termConditions)
        throw call.refusal(
          400,
          'DECLARATION',
          'The declaration was not made.',
          'Perakuan belum dibuat.',
        );
      const {
        depositorDateOfDeath: dateOfDeath,
        depositorDeathCertNo: certificate,
        nomineeEmail: email,
      } = claim;
      // Changes the estate in the world, so it comes after all checks. From here on
      // `findUnclaimed` refuses this estate.
      estate.claim = { status: '01', dateOfDeath, certificate, email, documents };
      return filed(kind, call, ['Application', 'Permohonan']);
    }),

    [`POST ${family}/ack-download`]: fullyLoggedIn<Filing>(
      ({ requestBody: { result, userTransactionHistory }, text }) =>
        receipt([
          text(`${name} Claim Application`, `Permohonan Tuntutan ${name}`),
          `${text('Reference', 'Rujukan')}: ${userTransactionHistory?.refNo}`,
          `${text('The deceased', 'Simati')}: ${result.depositorName}`,
          `${text('Claimant', 'Penuntut')}: ${result.nomineeName}`,
        ]),
    ),

    [`POST ${family}/${path}-status-check`]: loggedIn<Claim>((call) => {
      const estate = findEstate(kind, call, call.requestBody);
      const { claim } = estate;
      if (!claim)
        throw call.refusal(
          400,
          'CLAIM',
          'You have not made this claim yet.',
          'Anda belum membuat tuntutan ini.',
        );
      // The e-mail address of the claim stands after the spread and so replaces the depositor's
      // present one.
      return {
        ...particulars(estate, call),
        status: claim.status,
        depositorIc: call.requestBody.depositorIc,
        depositorAccNo: estate.account,
        depositorDateOfDeath: claim.dateOfDeath,
        depositorDeathCertNo: claim.certificate,
        nomineeEmail: claim.email,
      };
    }),

    [`PUT ${family}/update-${update}-info`]: fullyLoggedIn<Filing>((call) => {
      const { result } = call.requestBody;
      const { claim } = findEstate(kind, call, result);
      // Only a claim that waits for documents takes them. No claim at all gives undefined and is
      // refused too.
      if (claim?.status !== '02' || result.transactionType !== 'M')
        throw call.refusal(
          400,
          'CLAIM',
          'No further documents are needed for this claim.',
          'Tiada dokumen tambahan diperlukan bagi tuntutan ini.',
        );
      // Replaces the earlier documents as a whole. If the check throws, they and the status stay
      // as they were.
      claim.documents = checkDocuments(call, result);
      // Puts the claim back in process, so a second sending is refused while that status lasts.
      claim.status = '01';
      return filed(kind, call, ['Documents', 'Dokumen']);
    }),
  };
}

/**
 * The kind is part of each path, so the two sets don't overwrite each other.
 */
export default {
  ...operationsOf('pusaka'),
  ...operationsOf('hibah'),
  'POST /v1/transaction/pusaka/branch': loggedIn<Option[]>(({ requestBody }) =>
    branchesByState(requestBody),
  ),
} satisfies Operations;
