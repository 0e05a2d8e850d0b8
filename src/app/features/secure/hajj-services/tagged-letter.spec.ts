/*
 * Tests what taggedLetter does on a tap, with plain functions in place of the server calls and a
 * spy for sharePdf. The helper builds the letter, taps it once and gives back the spy and the
 * modal service, so each test sees both ways out: shared at once, or a question first.
 */
import { TestBed } from '@angular/core/testing';
import { FileService } from '@core/file.service';
import { CommonModalService } from '@core/popups/common-modal.service';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { unexpected } from '@core/transport/request-failure';
import { HajjTaggingModel } from './hajj-services.records';
import { taggedLetter } from './tagged-letter';

async function ask(status: HajjTaggingModel, performed: HajjTaggingModel = {}) {
  const sharePdf = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: FileService, useValue: { sharePdf } }] });
  TestBed.inject(SharedService).hajjStatus.set({ currHijriYear: '1448', currModernYear: '2027' });
  // Only the building of the letter needs the injection context, because taggedLetter calls
  // inject. The tap it returns is then called with an empty holder and awaited.
  await TestBed.runInInjectionContext(() =>
    taggedLetter({
      service: ServiceCode.HAJJ_OFFER,
      question: 'First time?',
      check: async () => status,
      perform: async () => performed,
      pdf: () => 'text',
      fileName: 'letter.pdf',
    }),
  )({});
  return { sharePdf, modal: TestBed.inject(CommonModalService) };
}

describe('a tagged letter', () => {
  // The tag counts as number or text, since it is compared as String(tag). Tag 1 with 'F' and tag
  // 0 with 'S' each fail one half of the condition.
  it.each([
    [{ tag: 1, status: 'S' }, true],
    [{ tag: '1', status: 'S' }, true],
    [{ tag: 1, status: 'F' }, false],
    [{ tag: 0, status: 'S' }, false],
    [{}, false],
  ])('is shared at once after %j: %s', async (status, isAtOnce) => {
    const { sharePdf, modal } = await ask(status);
    expect(sharePdf).toHaveBeenCalledTimes(Number(isAtOnce));
    expect(modal.popupIsShown()).toBe(isAtOnce ? null : 'confirm');
  });

  it('is not shared when the tagging answers nothing', async () => {
    const { sharePdf, modal } = await ask({});
    modal.answer('primary');
    // The confirmed callback runs unawaited, so the test has to wait for the refusal. An answer
    // without transactionStatus is refused with an empty status, which shows the general text.
    await vi.waitFor(() => expect(modal.popup()?.body).toBe(unexpected()));
    expect(sharePdf).not.toHaveBeenCalled();
  });
});
