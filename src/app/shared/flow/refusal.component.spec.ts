/*
 * Checks that markup in a refusal appears as literal characters, and that showing the same text
 * again still focuses the box and scrolls to it.
 */
import { TestBed } from '@angular/core/testing';
import { RefusalComponent } from './refusal.component';

it('A refusal is plain text, and fetches the user each time', async () => {
  const scroll = vi.spyOn(window, 'scrollTo');
  const fixture = TestBed.createComponent(RefusalComponent);
  const box = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
  expect(box.hidden).toBe(true);
  for (const times of [1, 2]) {
    // Otherwise the focus left from the first round would satisfy the second.
    box.blur();
    fixture.componentInstance.show('<b>Too young</b>');
    await fixture.whenStable();
    expect([box.hidden, box.textContent]).toEqual([false, '<b>Too young</b>']);
    expect(document.activeElement).toBe(box);
    expect(scroll).toHaveBeenCalledTimes(times);
  }
});
