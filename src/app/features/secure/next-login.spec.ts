/*
 * Checks that the end of a login clears what the listed services hold. Each member that is not a
 * tool is overwritten with a marker, the session is ended, and the members that still carry the
 * marker must be exactly those listed as kept.
 */
import { Type, WritableSignal, isSignal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SessionService } from '@core/session/session.service';
import { SharedService } from '@core/shared.service';
import { NavService } from '@shared/nav/nav.service';
import { TransferService } from './kx-transfer/transfer/transfer.service';

/** Every service that knows something of a depositor, with the members that outlast a login: none is his. */
const SERVICES: [Type<object>, string[]][] = [
  [TransferService, ['transferEventTypeList']],
  [SharedService, ['fpxTxnId']],
  [NavService, ['navTitle', 'look', 'address', 'menuIsOpen', 'leaveQuestions']],
];

/**
 * A computed signal passes `isSignal` too, but has no `set`; such a member counts as a tool and is
 * left alone.
 */
const isWritable = (member: unknown): member is WritableSignal<unknown> =>
  isSignal(member) && 'set' in member;

/** Other services and functions are no records. */
const isTool = (member: unknown): boolean =>
  typeof member === 'function' ? !isWritable(member) : 'ɵprov' in (member?.constructor ?? {});

it.each(SERVICES.map(([type, kept]) => ({ name: type.name, type, kept })))(
  '$name keeps nothing for the next login',
  ({ type, kept }) => {
    const service = TestBed.inject(type) as Record<string, unknown>;
    const members = Object.keys(service).filter((key) => !isTool(service[key]));
    // Without this, a service with no members to mark and an empty kept list would pass untested.
    expect(members).not.toEqual([]);
    for (const key of members) {
      const member = service[key];
      if (isWritable(member)) member.set('left over');
      else service[key] = 'left over';
    }

    TestBed.inject(SessionService).endLogin();
    const valueOf = (member: unknown) => (isSignal(member) ? member() : member);
    // `toEqual` compares order as well, so the kept names must be listed in the order in which the
    // service creates its members.
    expect(members.filter((key) => valueOf(service[key]) === 'left over')).toEqual(kept);
  },
);
