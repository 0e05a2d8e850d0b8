import { ServiceCode } from '@core/tables/codes';

/** A service in the user's access list. Sent back as received, unknown members included. */
export interface AccessRecord {
  accessFunctionId: string;
  serviceId: ServiceCode;
  /** The service is open. */
  enableFlag: boolean;
}

/** The services that a user may switch off himself, as they stand on the screen, with the keys of their names. */
const SERVICES: readonly (readonly [ServiceCode, string])[] = [
  [ServiceCode.TRANSFER_KX_TO_KX_OWN_ACC, 'TRANSFER_OWN_ACCOUNT'],
  [ServiceCode.TRANSFER_KX_TO_KX_THIRD_PARTY_ACC, 'TRANSFER_THIRD_PARTY'],
  [ServiceCode.TRANSFER_BANK_TO_KX, 'TRANSFER_FROM_BANK'],
  [ServiceCode.EMANDATE_REGISTRATION, 'EMANDATE_REGISTRATION'],
  [ServiceCode.EMANDATE_MAINTENANCE, 'EMANDATE_MAINTENANCE'],
  [ServiceCode.FAVOURITES, 'FAVOURITES'],
  [ServiceCode.TTEAPP, 'TTEAPP'],
  [ServiceCode.HAJJ_REGISTRATION, 'HAJJ_SERVICES'],
];

export interface AccessRow extends AccessRecord {
  /** Dictionary key; its text holds markup. */
  label: string;
}

export const readAccessList = (accessibleFunctions: string | undefined): AccessRecord[] =>
  accessibleFunctions ? (JSON.parse(accessibleFunctions) as AccessRecord[]) : [];

const find = (list: readonly AccessRecord[], service: ServiceCode) =>
  list.find(({ serviceId }) => serviceId === service);

/** The rows of the screen; a service that the user's list lacks has none. */
export const accessRows = (list: readonly AccessRecord[]): AccessRow[] =>
  SERVICES.flatMap(([service, name]) => {
    const record = find(list, service);
    return record ? { ...record, label: `SECURE.ACCESSIBLE_FUNCTIONS.SERVICES.${name}` } : [];
  });

/** The list to send when the user has switched some services off, by their `accessFunctionId`. */
export function withoutServices(
  list: readonly AccessRecord[],
  switchedOff: ReadonlySet<string>,
): AccessRecord[] {
  const changed = list
    .filter(({ serviceId }) => serviceId !== ServiceCode.DAM)
    .map((record) =>
      switchedOff.has(record.accessFunctionId) ? { ...record, enableFlag: false } : record,
    );
  // Without either kind of transfer there is none at all.
  const kinds = [
    ServiceCode.TRANSFER_KX_TO_KX_OWN_ACC,
    ServiceCode.TRANSFER_KX_TO_KX_THIRD_PARTY_ACC,
  ];
  if (!kinds.every((kind) => find(changed, kind)?.enableFlag === false)) return changed;
  return changed.map((record) =>
    record.serviceId === ServiceCode.TRANSFER_KX_TO_KX ? { ...record, enableFlag: false } : record,
  );
}
