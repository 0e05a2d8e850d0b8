/** Codes that the server defines and that several features share. Compared as text, never padded or converted. */

/** Marital status in the particulars forms. */
export enum MaritalStatusCode {
  KAHWIN = '01',
}

/** Relationship of the spouse in the particulars forms. */
export enum SpouseRelationshipCode {
  SUAMI = '12',
  ISTERI = '13',
}

/** Employment sectors that change the particulars forms; every other sector counts as employed. */
export enum EmploymentStatusCode {
  UNEMPLOYED = '05',
  OTHERS = '09',
}

/** States of Malaysia that a screen treats apart. */
export enum StateCode {
  WILAYAH_PERSEKUTUAN = '07',
}

/** What the particulars are validated for. */
export enum ParticularsTransactionType {
  PROFILE_UPDATE = '01',
  VAO = '02',
}

/** Service ids of the downtime check, of the access check and of transactions in replies. */
export enum ServiceCode {
  SEND_MONEY = 's-sm',
  HAJJ_STATUS = 's-hajj-status',
  HAJJ_REGISTRATION = 's-hajj',
  HAJJ_OFFER = 's-hajj-offer',
  HAJJ_FLIGHT = 's-hajj-flight',
  HAJJ_COURSE = 's-hajj-course',
  HAJJ_APPEAL = 's-hajj-appeal',
  KELAB_NOBI_MEMBERSHIP = 's-kelabNobi-member',
  KELAB_NOBI_REGISTRATION = 's-kelabNobi',
  KELAB_NOBI_MAINTENANCE = 's-kelabNobi-maintenance',
  KELAB_NOBI_ACTIVITY = 's-kelabNobi-activity',
  QURBAN = 's-qurban',
  DAM = 's-dam',
  EMANDATE_REGISTRATION = 's-emandate-registration',
  EMANDATE_MAINTENANCE = 's-emandate-maintenance',
  TRUSTEE_ACCOUNT_OPENING = 's-trustee-acc-open',
  SADAQAH = 's-sadaqah',
  DISTRIBUTION = 's-distribution',
  TTEAPP = 's-tteapp',
  TRANSFER_KX_TO_KX = 's-sendMoney',
  TRANSFER_KX_TO_KX_OWN_ACC = 's-sendMoney-own-acc',
  TRANSFER_KX_TO_KX_THIRD_PARTY_ACC = 's-sendMoney-third-party-acc',
  TRANSFER_BANK_TO_KX = 's-fpx',
  FAVOURITES = 's-favourite-list',
  TAKAFUL_REGISTRATION = 's-takaful-registration',
  NOMINATION = 's-nomination-claim',
  HIBAH_AMANAH = 's-hibah-amanah-claim',
}

/** Level of a downtime check, the last step of its path. */
export enum DowntimeLevel {
  SERVICE = 'SERV',
}

/** How often a scheduled transfer repeats. */
export enum RepeatFrequency {
  WEEKLY = 'w',
  FORTNIGHTLY = 'f',
  MONTHLY = 'm',
}

/** Where the user stands with his own pilgrimage. */
export enum HajjStatusCode {
  NOT_REGISTERED = '00',
  REGISTERED = '01',
  DONE = '90',
}

/** Status of a nominee's claim or of a hibah claim. */
export enum ClaimStatusCode {
  IN_PROCESS = '01',
  IN_PROCESS_ADDITIONAL = '02',
  SUCCESSFUL = '03',
  REJECTED = '04',
}

/** Status of a takaful plan record. */
export enum TakafulStatusCode {
  SUBMITTED = '01',
  REGISTERED = '02',
  RENEWED = '03',
  TERMINATED = '04',
  UNSUCCESSFUL_REGISTRATION = '05',
  UNSUCCESSFUL_RENEWAL = '06',
}

/** Mode of the takaful flow. */
export enum TakafulTransactionType {
  REGISTRATION = 'N',
  MAINTENANCE = 'M',
  STATUS_CHECKING = 'S',
}

/** Whether a place of a takaful record is a branch or an office. */
export enum BranchCategory {
  BRANCH = 'B',
  OFFICE = 'O',
}

/** Membership type of the children's savings club. */
export enum EducationType {
  SECONDARY_EDUCATION = 'SE',
  TERTIARY_EDUCATION = 'TE',
}

/** Statuses by which the transport routes a failed request. */
export enum HttpStatus {
  UNAUTHORIZED = 401,
  NOT_FOUND = 404,
  PERMANENT_REDIRECT = 308,
  INTERNAL_ERROR = 500,
  SERVICE_UNAVAILABLE = 503,
  PERMISSION_DENIED = 403,
}

/** Names of the entries in the phone's secure storage. */
export enum KeystoreKey {
  DEVICE_SECRET = 'deviceSecret',
  USER_IDENTIFIER = 'useridentifier',
  DEVICE_BINDED = 'deviceBinded',
  /** While the window of his bank is open: the dictionary key of what is true as long as no result is known. */
  UNTOLD = 'untold',
}

/** Status of a transaction. */
export enum TransactionStatusType {
  ALL = '*',
  SUCCESS = 'S',
  FAILED = 'F',
  UPCOMING = 'E',
  CANCELLED = 'C',
  PROCESSING = 'P',
}

/** Kinds of recipient of a transfer. The small "a" in the third is the server's own. */
export enum PaymentType {
  FAVORITE = 'FAVORITE_ACCOUNT',
  KX_CHILD = 'KX_CHILD_ACCOUNT',
  THIRD_PARTY = 'THIRD_PARTY_aCCOUNT',
  OWN_ACCOUNT = 'OWN_ACCOUNT',
}
