/*
 * Takes a visitor without login through the opening of an account, from captcha and identity to
 * particulars, branch, acknowledgement and receipt. The first step needs a captcha generated
 * before it and uses it up. Validation and acknowledgement ask the same `objection`, but only the
 * acknowledgement stores the application. From then on a second one with the same `nricNo` meets
 * an objection.
 */
import { type Application, checkIdentity, incompleteness } from '../applications.ts';
import { branchesByState } from '../branches.ts';
import { newCaptcha } from '../captcha.ts';
import { type Call, type FirstData, type Operations, anyone } from '../operation.ts';
import { type Option, options, particularsLists } from '../options.ts';
import { receipt } from '../receipt.ts';
import { newReference, newToken } from '../world.ts';

declare module '../world.ts' {
  interface Facts {
    /** The answer to each captcha that has let nobody in yet, the newest last. */
    captchas: Record<string, string>;
    /** Visitors' applications, which wait for their visit to a branch. */
    accountApplications: Application[];
  }
}

export const firstData: FirstData = (world) => {
  world.captchas = {};
  world.accountApplications = [];
};

interface OwnApplication extends Application {
  captcha?: { captchaId?: string; enteredAnswer?: string };
  userTrxHist?: { refNo: string };
}

const AMOUNTS = [
  'salaryCommissionAmt',
  'businessIncomeAmt',
  'inheritanceIncomeAmt',
  'investmentAmt',
  'otherIncomeAmt',
];
/**
 * Splitting on white space also takes in the line break, which gives nine field names.
 */
const NEEDED = `email mobilePhoneNo permanentAddress1 permanentPostcode permanentState maritalStatus
  employmentSector employmentCode totalAnnualEstimationAmount`.split(/\s+/);

/**
 * Gives the first objection as a text, or undefined when there is none. Its callers put the text
 * into an ordinary reply instead of throwing it, so the app gets it as data.
 */
function objection(call: Call<OwnApplication>): string | undefined {
  const { requestBody: one, text, world } = call;
  if (world.accountApplications.some(({ nricNo }) => nricNo === one.nricNo))
    return text(
      'An application under this MyKad No. is already being processed.',
      'Permohonan untuk No. MyKad ini sedang diproses.',
    );
  if (one.spouseNRIC === one.nricNo)
    return text(
      "Your spouse's MyKad No. cannot be the same as your own.",
      'No. MyKad pasangan tidak boleh sama dengan No. MyKad anda.',
    );
  return incompleteness(call, one, NEEDED);
}

export default {
  'GET /v1/captcha/generate_captcha': anyone(({ world }) => {
    const [captchaId, { answer, picture }] = [newToken(), newCaptcha()];
    world.captchas[captchaId] = answer;
    return { captchaId, captchaImg: picture };
  }),

  'POST /v1/public/accountopening/step1': anyone<OwnApplication>((call) => {
    // Takes the captcha out of the body, so that it is neither checked as part of the identity nor
    // sent back.
    const { captcha: { captchaId = '', enteredAnswer = '' } = {}, ...identity } = call.requestBody;
    // Trimming and upper-casing let " ab3d " match a stored "AB3D". An id that isn't kept gives
    // undefined, which equals no text, so it is refused.
    if (call.world.captchas[captchaId] !== enteredAnswer.trim().toUpperCase())
      throw call.refusal(
        400,
        'CAPTCHA',
        'The characters do not match the picture.',
        'Aksara tidak sepadan dengan gambar.',
      );
    const dob = checkIdentity(call, identity, 'adult');
    // Comes after the identity check: if that throws, the visitor can correct his entries under
    // the same captcha. Once he is through, the captcha can't serve again.
    delete call.world.captchas[captchaId];
    return { ...identity, dob };
  }),

  'GET /v1/public/accountopening/step2': anyone(({ language }) => ({
    ...particularsLists(language),
    genderList: options('GENDER', language),
  })),

  'POST /v1/public/accountopening/branch': anyone<Option[]>(({ requestBody }) =>
    branchesByState(requestBody),
  ),

  'POST /v1/public/accountopening/validate': anyone<OwnApplication>((call) => {
    const rejectedErrorMessage = objection(call);
    if (rejectedErrorMessage) return { rejectedErrorMessage };
    const accepted = { ...call.requestBody };
    // Amounts come back as texts.
    for (const amount of AMOUNTS) accepted[amount] &&= String(Number(accepted[amount]));
    return accepted;
  }),

  'POST /v1/public/accountopening/acknowledgement': anyone<OwnApplication>((call) => {
    const { requestBody: one, world } = call;
    // Asked again, since another application for the same number may have been stored after the
    // validation. It has to come before the push, or the application would object to itself.
    const errorMsg = objection(call);
    if (!errorMsg) world.accountApplications.push(one);
    // A failed application also gets a new reference and a time, and differs by status "F" with
    // its message.
    return {
      ...one,
      transactionStatus: errorMsg
        ? { status: 'F', errorCode: 'VAO_0001', errorMsg }
        : { status: 'S' },
      userTrxHist: { refNo: newReference(), createdOn: new Date().toISOString() },
      // The fund looks twice at a taxpayer of the United States.
      kxAmlaSts: one.declaration === '01' ? '2' : '1',
    };
  }),

  'POST /v1/public/accountopening/download': anyone<OwnApplication>(({ requestBody: one }) =>
    receipt([
      'Opening KX Account',
      `Reference ${one.userTrxHist?.refNo}`,
      `${one.name}, ${one.nricNo}`,
      `Branch ${String(one.registeredBranchDesc)}`,
    ]),
  ),
} satisfies Operations;
