/*
 * Runs the sharing of documents against stubbed file abilities that write their calls into one
 * list, so that a test compares order and content at once. A step taken while the loader holds the
 * page is marked as such.
 */
import { TestBed } from '@angular/core/testing';
import { FileService } from './file.service';
import { files } from './platform/later-abilities';
import { PageHold } from './taps/page-hold';

describe('FileService', () => {
  let steps: string[];
  const note = (step: string) => async (): Promise<void> => {
    steps.push(TestBed.inject(PageHold).isLoading() ? `${step} under the loader` : step);
  };

  beforeEach(() => {
    steps = [];
    vi.spyOn(files, 'writeToCache').mockImplementation(async (name, content) => {
      await note(`write ${name}: ${await content.text()}`)();
      return 'address';
    });
    vi.spyOn(files, 'share').mockImplementation(note('share'));
    vi.spyOn(files, 'clearCache').mockImplementation(note('clear'));
  });

  it('shares a PDF, and keeps it for whatever reads it late', async () => {
    // The text arrives as "JVBE", a line break and "Rg==", since Base64 may come wrapped.
    await TestBed.inject(FileService).sharePdf(
      btoa('%PDF').slice(0, 4) + '\n' + btoa('%PDF').slice(4),
      'receipt.pdf',
    );
    expect(steps).toEqual(['clear', 'write receipt.pdf: %PDF', 'share']);
  });

  it.each([undefined, null, '', 'not Base64!', btoa('<html>Sorry</html>'), new Blob(['Sorry'])])(
    'fails on what is no PDF, such as %j, and shares nothing',
    async (content) => {
      const shared = TestBed.inject(FileService).sharePdf(content, 'receipt.pdf');
      await expect(shared).rejects.toThrow();
      // The look for "%PDF" comes before the cache is cleared, so a bad document leaves an earlier
      // one in place.
      expect(steps).toEqual([]);
    },
  );

  it('covers the page while it writes, if asked, and tells nobody that a file could not be shared', async () => {
    vi.mocked(files.share).mockImplementation(async () => {
      await note('share')();
      throw new Error('no app');
    });
    await TestBed.inject(FileService).resolveLocalFileSystem(new Blob(['a']), 'a.pdf', true);
    // Only the writing is covered: the share sheet needs a free page.
    expect(steps).toEqual(['clear', 'write a.pdf: a under the loader', 'share']);
  });
});
