/*
 * Checks that a change to a list handed out does not reach the stored one, and that a new login
 * leaves nothing of it.
 */
import { TestBed } from '@angular/core/testing';
import { SessionService } from '@core/session/session.service';
import { SessionItemsService } from './session-items.service';

it('Session items are handed out as copies, and end with their login', () => {
  const items = TestBed.inject(SessionItemsService);
  items.setSessionItem('list', []);
  (items.getSessionItem('list') as string[]).push('x');
  expect(items.getSessionItem('list')).toEqual([]);
  TestBed.inject(SessionService).newLogin.next();
  expect(items.getSessionItem('list')).toBeNull();
});
