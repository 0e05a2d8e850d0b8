import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { CLAIM_KIND, NOMINATION } from './claim-kinds';
import { FileUploadComponent } from './file-upload.component';

/** A read that ends when the test says so. */
class SlowReader {
  /**
   * Reads in the order they began. A refused file starts none, so it takes no index.
   */
  static all: SlowReader[] = [];
  result = '';
  isAborted = false;
  onload?: () => void;
  onerror?: () => void;

  readAsDataURL({ name, type }: File): void {
    // The name serves as the content, so a test can tell files apart. The window keeps what
    // follows the comma, which for "newest" is `btoa('newest')`.
    this.result = `data:${type};base64,${btoa(name)}`;
    SlowReader.all.push(this);
  }

  abort(): void {
    this.isAborted = true;
  }

  /**
   * An aborted read calls neither handler, as with a real reader; the tests of late reads rest on
   * this.
   */
  end(how: 'onload' | 'onerror' = 'onload'): void {
    if (!this.isAborted) this[how]?.();
  }
}

describe('The window for a document', () => {
  async function open() {
    // The test and the class share this new array, so reads of an earlier test do not shift the
    // indexes.
    const reads = (SlowReader.all = [] as SlowReader[]);
    vi.stubGlobal('FileReader', SlowReader);
    TestBed.configureTestingModule({
      providers: [provideRouter([]), { provide: CLAIM_KIND, useValue: NOMINATION }],
    });
    const fixture = TestBed.createComponent(FileUploadComponent);
    const [uploaded, closed] = [vi.fn(), vi.fn()];
    fixture.componentInstance.uploaded.subscribe(uploaded);
    fixture.componentInstance.closed.subscribe(closed);
    fixture.componentRef.setInput('wanted', 'MYKAD');
    await fixture.whenStable();

    const window = fixture.nativeElement as HTMLElement;
    const picker = window.querySelector('input') as HTMLInputElement;
    const pick = (name: string, type = 'application/pdf') => {
      // Without `configurable`, a second pick in the same test would throw on redefining the
      // property.
      Object.defineProperty(picker, 'files', {
        value: [new File([], name, { type })],
        configurable: true,
      });
      picker.dispatchEvent(new Event('change'));
    };
    const tap = async (button: '.primary' | '.icon-button') => {
      // The button must be redrawn first, as a click on one that is still disabled does nothing.
      await fixture.whenStable();
      window.querySelector<HTMLElement>(button)?.click();
    };
    return { closed, fixture, pick, picker, reads, tap, uploaded, window };
  }

  it('hands over the newest pick, and nothing while that is being read', async () => {
    const { pick, reads, tap, uploaded } = await open();
    pick('first');
    reads[0].end();
    pick('slow');
    pick('newest');
    // "first" is already read, but the button is disabled as long as a newer file is being read.
    await tap('.primary');
    expect(uploaded).not.toHaveBeenCalled();
    reads[2].end();
    // "slow" was aborted when "newest" was picked, so its late end must not replace the newer
    // file.
    reads[1].end();
    await tap('.primary');
    expect(uploaded).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ fileName: 'newest', base64Data: btoa('newest') }),
    );
  });

  it('does not read a refused file, nor hand over an earlier one under its name', async () => {
    const { pick, reads, tap, uploaded } = await open();
    pick('slow');
    pick('film', 'video/mp4');
    // The refused film also stopped the read of "slow", so this end changes nothing.
    reads[0].end();
    await tap('.primary');
    expect(reads).toHaveLength(1);
    expect(uploaded).not.toHaveBeenCalled();
  });

  it('keeps nothing for the next slot of a read that outlasts it', async () => {
    const { pick, reads, tap, uploaded } = await open();
    pick('slow');
    await tap('.icon-button');
    reads[0].end();
    await tap('.primary');
    expect(uploaded).not.toHaveBeenCalled();
  });

  it('tells of a file that the phone would not give, and keeps the earlier one', async () => {
    const { fixture, pick, reads, tap, uploaded, window } = await open();
    pick('first');
    reads[0].end();
    pick('in the cloud');
    // A failed read keeps the earlier document and only adds the name of the file that could not
    // be read.
    reads[1].end('onerror');
    await fixture.whenStable();
    expect(window.textContent).toContain('UNREADABLE_FILE');
    await tap('.primary');
    expect(uploaded).toHaveBeenCalledWith(expect.objectContaining({ fileName: 'first' }));
  });

  it('stays open when the picker is left without a file', async () => {
    const { closed, picker } = await open();
    // It has to bubble: otherwise the test would pass even if the input let the event through to
    // the window.
    picker.dispatchEvent(new Event('cancel', { bubbles: true }));
    expect(closed).not.toHaveBeenCalled();
  });
});
