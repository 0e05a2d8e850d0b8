import { TestBed } from '@angular/core/testing';
import { SessionService } from '@core/session/session.service';
import { SessionItemsService } from './session-items.service';

describe('SessionItemsService', () => {
  const filled = () => {
    const items = TestBed.inject(SessionItemsService);
    items.setSessionItem('form', {
      a: { b: { c: { d: 'deep' } } },
      json: '{"x":7}',
      text: 'no',
      none: 0,
    });
    items.setSessionItem('list', []);
    return items;
  };

  it.each([
    ['form.a.b.c.d', 'deep'],
    ['form.a.b.c.d.e', null],
    ['form.json', '{"x":7}'],
    ['form.json.x', 7],
    ['form.text.x', null],
    ['form.none', null],
    ['form.gone.x', null],
    ['gone', null],
    ['gone.x', null],
    ['list', []],
  ])('%s holds %j', (path, value) => {
    expect(filled().getSessionItem(path)).toEqual(value);
  });

  it('hands out copies, and nothing of an earlier login', () => {
    const items = filled();
    (items.getSessionItem('list') as string[]).push('x');
    expect(items.getSessionItem('list')).toEqual([]);
    TestBed.inject(SessionService).newLogin.next();
    expect(items.getSessionItem('list')).toBeNull();
  });
});
