/*
 * Renders a small component with QuickSanitizer in place of Angular's own, and reads back what
 * reached the page. A text without "<" or "&" skips the framework's cleaning only as HTML; other
 * values and contexts must still go through it.
 */
import { Component, Sanitizer, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { QuickSanitizer } from './quick-sanitizer';

@Component({ template: '<p [innerHTML]="text()"></p><a [href]="text()">Link</a>' })
class ShownComponent {
  readonly text = signal<unknown>('');
}

describe('QuickSanitizer', () => {
  function show(text: unknown): HTMLElement {
    vi.spyOn(console, 'warn').mockReturnValue();
    TestBed.configureTestingModule({
      providers: [{ provide: Sanitizer, useClass: QuickSanitizer }],
    });
    const fixture = TestBed.createComponent(ShownComponent);
    fixture.componentInstance.text.set(text);
    fixture.detectChanges();
    return fixture.nativeElement as HTMLElement;
  }

  it.each([
    ['Baki > "RM 1"', 'Baki &gt; "RM 1"'],
    ['<b>KX</b> &copy;', '<b>KX</b> ©'],
    ['<img src="x" onerror="steal()"><script>steal()</script>', '<img src="x">'],
    [['<u onclick="steal()">list</u>'], '<u>list</u>'],
    [undefined, ''],
  ])('shows %j as %j', (text, shown) => {
    expect(show(text).querySelector('p')?.innerHTML).toBe(shown);
  });

  // This text has neither "<" nor "&", yet a link is a URL context and is not let through.
  it('spares no address', () => {
    expect(show('javascript:steal()').querySelector('a')?.protocol).toBe('unsafe:');
  });
});
