/*
 * Runs the takaful plans of depositors: registering one, changing its beneficiary, and listing or
 * printing it. The application travels in the request and reply bodies from step to step, so the
 * last step repeats the earlier checks before it stores anything. The stored state is takafulPlans
 * on the depositor, along with the payer's balance and the recorded transactions. Registration,
 * maintenance and status checking share the account list, the listing and the plan lookup, and a
 * plan is found by account and reference together.
 */
import { changeBalance } from '../accounts.ts';
import { branchesByState } from '../branches.ts';
import { ownAccount } from '../ledger.ts';
import {
  type DepositorCall,
  type FirstData,
  type Operations,
  anyone,
  fullyLoggedIn,
  loggedIn,
} from '../operation.ts';
import type { Option } from '../options.ts';
import { receipt } from '../receipt.ts';
import {
  type Account,
  type Depositor,
  type Person,
  type Transaction,
  daysAgo,
  newReference,
} from '../world.ts';

/**
 * Plans store the hostIndicator as their operator, and operatorOf finds the entry again by it, so
 * changing a code here cuts existing plans off from their operator's name.
 */
const operators = [
  { id: 1, hostIndicator: 'STMKB', takafulProvider: 'Syarikat Takaful Malaysia Keluarga Berhad' },
  { id: 2, hostIndicator: 'HLMT', takafulProvider: 'Hong Leong MSIG Takaful' },
];

/**
 * The annual payment is both the least balance that the payer needs and the amount taken on
 * registration.
 */
const product = {
  id: 1,
  takafulType: 'KX Solvane',
  annualPayment: 28,
  sumCovered: 12000,
  infaqOptAmount: 2000,
  infaqProviders: operators,
};

/**
 * The order matters: answers are matched to questions by position, in the application as well as
 * in a stored plan. Answer "Y" to one of them and the operator refuses.
 */
const questions = [
  {
    id: 1,
    questionEn:
      'Have you ever had, or been treated for, any of these?\na. Cancer\nb. Heart disease or stroke\nc. Kidney failure',
    questionBm:
      'Pernahkah anda menghidap atau dirawat untuk mana-mana penyakit ini?\na. Kanser\nb. Penyakit jantung atau strok\nc. Kegagalan buah pinggang',
  },
  {
    id: 2,
    questionEn: 'Have you been in hospital for more than 7 days in the last 2 years?',
    questionBm:
      'Pernahkah anda dirawat di hospital melebihi 7 hari dalam tempoh 2 tahun yang lalu?',
  },
];

/**
 * placeOf compares against the key KX_STATE_OFFICE, so the two must change together.
 */
const offices: Option[] = [
  { key: 'HQ', label: 'Ibu Pejabat' },
  { key: 'KX_STATE_OFFICE', label: 'Pejabat KX Negeri' },
  { key: 'KB', label: 'Kaunter Bergerak' },
];

interface Beneficiary {
  beneIcNo: string;
  beneAccNo: string;
  beneName: string;
}

/**
 * The beneficiary's three fields are a copy made when the plan is stored or changed; later changes
 * to that person don't reach the plan. A plan without a policy number or effective date is one
 * that has not come into effect.
 */
interface Plan extends Beneficiary {
  refNo: string;
  accNo: string;
  operator: string;
  /** Pending, registered, renewed, terminated, refused, not renewed. */
  status: '01' | '02' | '03' | '04' | '05' | '06';
  policyNo?: string;
  effDate?: string;
  state?: string;
  branch?: string;
  refCode?: string;
  infaqOptFlag?: string;
  answers: (string | undefined)[];
}

/**
 * Adds the list to the shared Depositor type. The compiler then takes it as present, which is why
 * the first data gives an empty list to everybody before plans are added.
 */
declare module '../world.ts' {
  interface Depositor {
    /** The newest first. */
    takafulPlans: Plan[];
  }
}

/** Travels to and fro, and grows with every step. */
interface Application extends Partial<Beneficiary> {
  accNo: string;
  primaryAccNo?: string;
  kxRefNo?: string;
  kxBranchCategoryCode?: string;
  registeredStateDesc?: string;
  registeredBranchDesc?: string;
  registeredKXOffice?: string;
  registeredKXOfficeDesc?: string;
  introducerNumber?: string;
  takafulProviderModel?: { hostIndicator?: string };
  infaqOptFlag?: string;
  questionList?: { answer?: string }[];
  tncContent?: string;
  termConditions?: boolean;
  dataProtectionAct?: boolean;
}

/**
 * What a final update is sent. The downloads read the same shape, taking the plan's reference from
 * result and the transaction's from the history.
 */
interface Reply {
  result: Application;
  userTransactionHistory: { refNo: string };
}

/**
 * Needs at least one account, as it takes the first one's number; beneficiaryOf checks this before
 * calling.
 */
const asBeneficiary = ({ identityNumber, accounts, fullName }: Person): Beneficiary => ({
  beneIcNo: identityNumber,
  beneAccNo: accounts[0].number,
  beneName: fullName,
});

export const firstData: FirstData = ({ depositors }, everybody) => {
  const { aminah, rosnah, salmah } = depositors;
  for (const depositor of everybody) depositor.takafulPlans = [];
  // The reference ends in the status, so it stays unique for an owner as long as a status is added
  // once: "02" gives SLV2600002. Without days the spread adds nothing, and the plan has neither
  // policy number nor effective date.
  const add = (owner: Depositor, status: Plan['status'], operator: string, days?: number) =>
    owner.takafulPlans.push({
      refNo: `SLV26000${status}`,
      accNo: owner.accounts[0].number,
      operator,
      status,
      ...(days && { policyNo: `GT-${operator}-48${status}`, effDate: daysAgo(days) }),
      state: 'Selangor',
      branch: operator === 'HLMT' ? 'KX_STATE_OFFICE' : 'Shah Alam',
      refCode: operator === 'HLMT' ? '' : '204518',
      infaqOptFlag: 'Y',
      answers: questions.map(() => 'N'),
      ...asBeneficiary(salmah),
    });
  add(rosnah, '01', 'STMKB');
  // The plans are pushed in the order in which they are to be listed, the newest first.
  add(aminah, '02', 'HLMT', 40);
  add(aminah, '03', 'STMKB', 200);
  add(aminah, '05', 'HLMT');
  add(aminah, '06', 'HLMT', 900);
  add(aminah, '04', 'STMKB', 1500);
};

/**
 * A pending plan counts as well, so it blocks a second application with the same operator and can
 * have its beneficiary changed. Terminated, refused and not renewed plans do neither.
 */
const isInForce = ({ status }: Plan): boolean => ['01', '02', '03'].includes(status);

/**
 * Gives undefined for an unknown or absent code, which payerOf turns into a refusal of the
 * application.
 */
const operatorOf = (code: string | undefined) =>
  operators.find(({ hostIndicator }) => hostIndicator === code);

/** A child's number is made up from its account. */
const identityOf = ({ identityNumber }: Depositor, { type, number }: Account): string =>
  type === 'PA' ? identityNumber : `150612${number.slice(-6)}`;

/**
 * Searches the caller's own plans, and both the account and the reference must match. The plan
 * returned is the stored object itself, so changing it changes the depositor's list.
 */
function planOf({ depositor, refusal }: DepositorCall, accNo?: string, refNo?: string): Plan {
  const plan = depositor.takafulPlans.find((one) => one.accNo === accNo && one.refNo === refNo);
  if (!plan) throw refusal(400, 'PLAN', 'The plan was not found.', 'Pelan tidak ditemui.');
  return plan;
}

function particulars(call: DepositorCall<Application>) {
  const { depositor } = call;
  const account = ownAccount(call, call.requestBody.accNo);
  // Cuts the number into pairs, of which the first three are year, month and day. A made-up
  // child's number starting 150612 gives 2015-06-12, while one starting 850101 gives 1985-01-01;
  // years up to 30 fall in this century.
  const [year, month, day] = identityOf(depositor, account).match(/\d\d/g) ?? [];
  return {
    dob: `${Number(year) > 30 ? 19 : 20}${year}-${month}-${day}`,
    address1: 'No. 12, Jalan Kenanga 3/7',
    address2: 'Taman Seri Kenanga',
    address3: '',
    postalCode: '40000',
    stateDesc: 'Selangor',
    mobileNo: depositor.mobileNumber,
    primaryEmail: depositor.email,
    trusteeEmail: account.type === 'TA' ? depositor.email : undefined,
  };
}

function beneficiaryOf(call: DepositorCall, { accNo, beneIcNo }: Application): Beneficiary {
  const { world, refusal } = call;
  const person = Object.values(world.depositors).find((one) => one.identityNumber === beneIcNo);
  // A depositor without accounts is refused like an unknown one, since a beneficiary needs an
  // account number.
  if (!person?.accounts.length)
    throw refusal(
      400,
      'BENEFICIARY',
      'No depositor has this MyKad number.',
      'Tiada pendeposit dengan nombor MyKad ini.',
    );
  // The applicant is the holder that identityOf gives for the account. For a child's account that
  // is the made-up number, so the guardian can be the beneficiary there.
  if (beneIcNo === identityOf(call.depositor, ownAccount(call, accNo)))
    throw refusal(
      400,
      'BENEFICIARY',
      'The applicant cannot be the beneficiary.',
      'Pemohon tidak boleh menjadi benefisiari.',
    );
  return asBeneficiary(person);
}

/** An account has one plan with each operator at most. */
function checkLimit({ depositor, refusal }: DepositorCall, accNo?: string, code?: string): void {
  // Plans no longer in force are left out, so an account may apply again after a refusal or a
  // termination.
  const inForce = depositor.takafulPlans.filter(isInForce);
  if (inForce.some((plan) => plan.accNo === accNo && plan.operator === code))
    throw refusal(
      400,
      'LIMIT',
      'This account already has a plan with this operator.',
      'Akaun ini sudah mempunyai pelan dengan pengendali ini.',
    );
}

/**
 * Refuses on the first falsy value, be it undefined, an empty string, false or 0. An answer of "N"
 * is a non-empty string and passes.
 */
function checkComplete({ refusal }: DepositorCall, ...needed: unknown[]): void {
  if (!needed.every(Boolean))
    throw refusal(400, 'FORM', 'The application is not complete.', 'Permohonan tidak lengkap.');
}

/** A ward's plan is paid by the guardian. Refuses an application that lacks anything. */
function payerOf(call: DepositorCall, application: Application): Account {
  const { accNo, primaryAccNo = '', questionList = [], takafulProviderModel } = application;
  // One value is demanded per question, so a questionList that is too short is refused like one
  // with a blank answer. The operator must be one of those known here.
  checkComplete(
    call,
    operatorOf(takafulProviderModel?.hostIndicator),
    application.infaqOptFlag,
    ...questions.map((_, index) => questionList[index]?.answer),
  );
  checkLimit(call, accNo, takafulProviderModel?.hostIndicator);
  const account = ownAccount(call, accNo);
  // The plan still belongs to accNo; what changes is the account that pays.
  return account.type === 'TA' ? ownAccount(call, primaryAccNo) : account;
}

/** Why an operator turns a complete application down. */
function failureOf({ text }: DepositorCall, { questionList }: Application, payer: Account) {
  // The answers are looked at before the balance, so an application failing on both reports TK21.
  // The reason is returned and not thrown, because a refused application is still stored and
  // recorded.
  if (questionList?.some(({ answer }) => answer === 'Y'))
    return {
      exceptionId: 'TK21',
      exceptionMsg: text(
        'The operator cannot offer cover on these answers.',
        'Pengendali tidak dapat menawarkan perlindungan berdasarkan jawapan ini.',
      ),
    };
  // With a payment of 28, a balance of 27.99 fails and one of exactly 28 passes.
  if (payer.balance < product.annualPayment)
    return {
      exceptionId: 'TK51',
      exceptionMsg: text('The balance is too low.', 'Baki tidak mencukupi.'),
    };
  return undefined;
}

/**
 * Category B is placed at a branch, by its description. Otherwise the state office goes by its key
 * and the other offices by their description. The result is undefined if the field was not filled
 * in, which validate-input-1 refuses.
 */
function placeOf(application: Application): string | undefined {
  if (application.kxBranchCategoryCode === 'B') return application.registeredBranchDesc;
  const isStateOffice = application.registeredKXOffice === 'KX_STATE_OFFICE';
  return isStateOffice ? application.registeredKXOffice : application.registeredKXOfficeDesc;
}

/**
 * Renames the fields of a recorded transaction to those of the reply; registration adds the reason
 * of a failure to them.
 */
const historyOf = ({ status, reference, at }: Transaction) => ({
  status,
  refNo: reference,
  createdOn: at,
});

/**
 * Prints what the plan holds at the time of the call, so a receipt fetched after a change of
 * beneficiary shows the new name.
 */
const planReceipt = (title: string, plan: Plan, ...more: string[]) =>
  receipt([
    `${product.takafulType}: ${title}`,
    `Plan ${plan.refNo}`,
    `Account ${plan.accNo}`,
    `Operator ${operatorOf(plan.operator)?.takafulProvider}`,
    `Beneficiary ${plan.beneName}`,
    ...more,
  ]);

/**
 * One handler for the account lists of registration, maintenance and status checking. A child's
 * account shows the made-up number from identityOf, the same one that beneficiaryOf compares with.
 */
const accounts = loggedIn(({ depositor }) => ({
  accounts: depositor.accounts.map((account) => ({
    accNo: account.number,
    icNo: identityOf(depositor, account),
    accType: account.type,
    accHolderName: account.holder,
    accLabel: account.nickname || 'KX-i',
  })),
}));

/** For maintenance the operator goes by its code, elsewhere by its name. */
const listing = (operatorBy: 'hostIndicator' | 'takafulProvider') =>
  loggedIn<{ accNo: string }>(({ depositor, requestBody }) => ({
    ...requestBody,
    takafulRecordList: depositor.takafulPlans
      .filter(({ accNo }) => accNo === requestBody.accNo)
      .map(({ accNo, refNo, policyNo, branch, state, refCode, status, effDate, operator }) => ({
        ...{ accNo, refNo, policyNo, branch, state, refCode, status, effDate },
        takafulType: product.takafulType,
        takafulProvider: operatorOf(operator)?.[operatorBy],
        takafulProviderName: operatorOf(operator)?.takafulProvider,
      })),
  }));

/**
 * The person found is spread last, so the account number and name on record replace those in the
 * request.
 */
const withBeneficiary = loggedIn<Application>((call) => ({
  ...call.requestBody,
  ...beneficiaryOf(call, call.requestBody),
}));

/**
 * The plan is looked up again for the caller, and its details come from there; the transaction's
 * reference is printed as it was sent back.
 */
const download = (title: string) =>
  loggedIn<Reply>((call) => {
    const { result, userTransactionHistory } = call.requestBody;
    const plan = planOf(call, result.accNo, result.kxRefNo);
    return planReceipt(title, plan, `Reference ${userTransactionHistory.refNo}`);
  });

export default {
  'GET /v1/public/takaful/retrieve-provider-list': anyone(() => ({
    providerList: operators.map(({ takafulProvider, hostIndicator }) => ({
      takafulProvider,
      url: `https://www.${hostIndicator.toLowerCase()}.example/claim-form`,
    })),
  })),

  'GET /v1/transaction/takaful/registration/retrieve-acc': accounts,
  'POST /v1/transaction/takaful/registration/branch': loggedIn<Option[]>(({ requestBody }) =>
    branchesByState(requestBody),
  ),
  'POST /v1/transaction/takaful/registration/infaq-query': loggedIn<Application>((call) => ({
    ...call.requestBody,
    ...particulars(call),
    kxOfficeList: offices,
  })),
  'POST /v1/transaction/takaful/registration/infaq-beneficiary-query': withBeneficiary,
  'POST /v1/transaction/takaful/registration/validate-input-1': loggedIn<Application>((call) => {
    const application = call.requestBody;
    // An empty state or place is refused here, before the beneficiary is looked up.
    checkComplete(call, application.registeredStateDesc, placeOf(application));
    beneficiaryOf(call, application);
    return application;
  }),
  'GET /v1/transaction/takaful/registration/retrieve-takaful-list': loggedIn(() => ({
    takafulList: [product],
  })),
  'POST /v1/transaction/takaful/registration/reg-limit': loggedIn<{
    accNo: string;
    takafulProvider: string;
  }>((call) => {
    // takafulProvider must carry the operator's code, as that is what plans store. payerOf makes
    // the same check again on submission.
    checkLimit(call, call.requestBody.accNo, call.requestBody.takafulProvider);
    return call.requestBody;
  }),
  'GET /v1/transaction/takaful/registration/retrieve-question-list': loggedIn(() => ({
    questionList: questions,
  })),
  'POST /v1/transaction/takaful/registration/validate-form': fullyLoggedIn<Application>((call) => {
    // Called for its refusals; the payer is worked out anew when the application is submitted.
    payerOf(call, call.requestBody);
    return { result: call.requestBody };
  }),
  'PUT /v1/transaction/takaful/registration/infaq-update': fullyLoggedIn<Reply>((call) => {
    const application = call.requestBody.result;
    checkComplete(call, application.termConditions, application.dataProtectionAct);
    // Repeats the checks of validate-form, since the application arrives from the phone again and
    // another plan may have been taken out since.
    const payer = payerOf(call, application);
    const failure = failureOf(call, application, payer);
    // beneficiaryOf and ownAccount run while the plan is being built, so if either refuses, no
    // plan has been stored and no money taken.
    const plan: Plan = {
      refNo: newReference().replace('KX', 'SLV'),
      accNo: ownAccount(call, application.accNo).number,
      operator: String(application.takafulProviderModel?.hostIndicator),
      status: failure ? '05' : '01',
      state: application.registeredStateDesc,
      branch: placeOf(application),
      refCode: application.introducerNumber,
      infaqOptFlag: application.infaqOptFlag,
      answers: questions.map((_, index) => application.questionList?.[index].answer),
      ...beneficiaryOf(call, application),
    };
    // Goes to the front to keep the list newest first. A failed application is stored too, with
    // status 05.
    call.depositor.takafulPlans.unshift(plan);
    // The payment is taken from the payer, which for a ward's plan is not the plan's own account.
    if (!failure) changeBalance(payer, -product.annualPayment);
    const transaction = call.record({
      type: 's-takaful-registration',
      description: call.text('KX Solvane Registration', 'Pendaftaran KX Solvane'),
      status: failure ? 'F' : 'S',
      amount: product.annualPayment,
      fromAccount: payer.number,
    });
    // The failure comes along as exceptionId and exceptionMsg in an otherwise normal reply; when
    // there is none, the spread adds nothing. kxRefNo is what the download later finds the plan
    // by.
    return {
      // The long texts don't travel back.
      result: { ...application, kxRefNo: plan.refNo, tncContent: null, questionList: null },
      userTransactionHistory: { ...historyOf(transaction), ...failure },
    };
  }),
  'POST /v1/transaction/takaful/registration/ack-download': download('Registration'),

  'GET /v1/transaction/takaful/maintenance/retrieve-acc': accounts,
  'POST /v1/transaction/takaful/maintenance/infaq-listing': listing('hostIndicator'),
  'POST /v1/transaction/takaful/maintenance/infaq-detail': loggedIn<Application>((call) => {
    // The stored plan's fields are spread after the request's, so they win over what the phone
    // sent. Answers are joined to the questions by position.
    const plan = planOf(call, call.requestBody.accNo, call.requestBody.kxRefNo);
    const { beneIcNo, beneAccNo, beneName, effDate, infaqOptFlag } = plan;
    return {
      ...call.requestBody,
      ...particulars(call),
      ...{ beneIcNo, beneAccNo, beneName, effDate, infaqOptFlag },
      policy: plan.policyNo,
      takafulTypeModel: product,
      takafulProviderModel: operatorOf(plan.operator),
      questionList: questions.map((question, at) => ({ ...question, answer: plan.answers[at] })),
    };
  }),
  'POST /v1/transaction/takaful/maintenance/infaq-beneficiary-query': withBeneficiary,
  'POST /v1/transaction/takaful/maintenance/validate-input-1': fullyLoggedIn<Application>(
    (call) => {
      // The beneficiary found is dropped and the request is echoed; the final update looks the
      // person up again.
      beneficiaryOf(call, call.requestBody);
      return call.requestBody;
    },
  ),
  'POST /v1/transaction/takaful/maintenance/validate-form': fullyLoggedIn<Application>((call) => {
    planOf(call, call.requestBody.accNo, call.requestBody.kxRefNo);
    return { result: call.requestBody };
  }),
  'PUT /v1/transaction/takaful/maintenance/infaq-update': fullyLoggedIn<Reply>((call) => {
    const application = call.requestBody.result;
    const plan = planOf(call, application.accNo, application.kxRefNo);
    // A plan that is no longer in force counts as a missing part, so it gets the same FORM refusal
    // as terms that were not accepted.
    checkComplete(call, application.termConditions, isInForce(plan));
    // Overwrites the three beneficiary fields of the stored plan and leaves its status, operator
    // and answers alone. It must come before the transaction is recorded, which takes toName from
    // the plan.
    Object.assign(plan, beneficiaryOf(call, application));
    const transaction = call.record({
      type: 's-takaful-maintenance',
      description: call.text('KX Solvane Maintenance', 'Kemas Kini KX Solvane'),
      status: 'S',
      amount: 0,
      fromAccount: plan.accNo,
      toName: plan.beneName,
    });
    return {
      result: { ...application, tncContent: null },
      userTransactionHistory: historyOf(transaction),
    };
  }),
  'POST /v1/transaction/takaful/maintenance/ack-download': download('Change of beneficiary'),

  'GET /v1/transaction/takaful/status-checking/retrieve-acc': accounts,
  'POST /v1/transaction/takaful/status-checking/infaq-listing': listing('takafulProvider'),
  'POST /v1/transaction/takaful/status-checking/ack-download': loggedIn<{
    accNo: string;
    refNo: string;
  }>((call) => {
    // Here the plan's reference comes as refNo, not kxRefNo, and plans of any status can be
    // printed.
    const plan = planOf(call, call.requestBody.accNo, call.requestBody.refNo);
    return planReceipt('Status', plan, `Status code ${plan.status}`);
  }),
} satisfies Operations;
