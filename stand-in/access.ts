/*
 * Holds the services that can be closed and turns a depositor's access, a flag for each service
 * code, into the JSON list that travels; `readAccessList` parses such a list again. The key in
 * each record comes from `services`, so a code in `access` needs an entry there or `accessList`
 * throws.
 */
import type { Depositor } from './world.ts';

/**
 * One entry of the list. `serviceId` is the code used in `services`, and `enableFlag` is false
 * once the service is closed.
 */
interface AccessRecord {
  accessFunctionId: string;
  serviceId: string;
  enableFlag: boolean;
}

/** Every service that can be closed to a depositor, by service code: its key and its name. */
export const services: Record<string, [key: string, english: string, malay: string]> = {
  's-sendMoney': ['transfer.kx.to.kx', 'Fund Transfer', 'Pindahan'],
  's-sendMoney-own-acc': [
    'transfer.kx.to.kx.own.acc',
    'Transfer to own account',
    'Pindahan ke akaun sendiri',
  ],
  's-sendMoney-third-party-acc': [
    'transfer.kx.to.kx.third.party.acc',
    'Transfer to third party account',
    'Pindahan ke akaun pihak ketiga',
  ],
  's-fpx': ['transfer.bank.to.kx', 'Transfer from bank', 'Pindahan dari bank'],
  's-emandate-registration': [
    'direct.debit.registration.bank.to.kx',
    'Direct Debit Registration',
    'Pendaftaran Direct Debit',
  ],
  's-emandate-maintenance': [
    'direct.debit.maintenance.bank.to.kx',
    'Direct Debit Maintenance',
    'Penyelenggaraan Direct Debit',
  ],
  's-favourite-list': ['favourites', 'Favourites', 'Kegemaran'],
  's-tteapp': [
    'etelegraphic.transfer.application',
    'eTelegraphic Transfer',
    'Pindahan eTelegrafik',
  ],
  's-hajj': ['hajj.services', 'Hajj Services', 'Perkhidmatan Haji'],
  's-dam': ['dam.payment', 'Dam Payment', 'Bayaran Dam'],
};

/** A depositor's access list as it travels: JSON text. */
export const accessList = ({ access }: Depositor): string =>
  JSON.stringify(
    Object.entries(access).map(([serviceId, enableFlag]): AccessRecord => ({
      accessFunctionId: services[serviceId][0],
      serviceId,
      enableFlag,
    })),
  );

/**
 * An absent text counts as an empty list; text that is not JSON throws.
 */
export const readAccessList = (text: string | undefined): AccessRecord[] =>
  JSON.parse(text ?? '[]') as AccessRecord[];
