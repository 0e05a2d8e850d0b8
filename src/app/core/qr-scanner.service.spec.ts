/*
 * Runs activateQrScanner through the cases in which no code is read: a refused or failing camera,
 * and a preview that breaks off after permission was given. Spies stand in for the platform's
 * scanner, and the modal service shows which error popup, if there was one, the user got.
 */
import { TestBed } from '@angular/core/testing';
import { scanner } from './platform/later-abilities';
import { CommonModalService } from './popups/common-modal.service';
import { QrScannerService } from './qr-scanner.service';

describe('QrScannerService', () => {
  const denied = 'CAMERA_DENIED';

  // Only 'denied' or a rejection with code 1 counts as a refusal for good; 'other' ends the
  // attempt without a popup.
  it.each<[string, () => Promise<'denied' | 'other'>, string | undefined]>([
    ['refused for good', async () => 'denied', denied],
    ['refused this time', async () => 'other', undefined],
    ['refused with an error', () => Promise.reject({ code: 1 }), denied],
    ['missing', () => Promise.reject(new Error('No camera')), 'NO_CAMERA'],
  ])('reads nothing when the camera is %s, and says so', async (_, answer, words) => {
    vi.spyOn(scanner, 'prepare').mockImplementation(answer as typeof scanner.prepare);
    expect(await TestBed.inject(QrScannerService).activateQrScanner()).toBeUndefined();
    const body = TestBed.inject(CommonModalService).popup()?.body;
    if (words) expect(body).toContain(words);
    else expect(body).toBeUndefined();
  });

  it('gives the page back when the preview fails, even if it can not be ended', async () => {
    vi.spyOn(scanner, 'prepare').mockResolvedValue('authorized');
    vi.spyOn(scanner, 'show').mockResolvedValue();
    vi.spyOn(scanner, 'scan').mockRejectedValue(new Error('The camera is gone.'));
    // This rejection leaves deactivateQrScanner only after its finally has set the signal to
    // false, and it replaces the undefined from the catch, so the call below needs its own catch.
    vi.spyOn(scanner, 'release').mockRejectedValue(new Error('The camera is gone.'));
    const service = TestBed.inject(QrScannerService);
    await service.activateQrScanner().catch(() => undefined);
    expect(service.cameraOn()).toBe(false);
  });
});
