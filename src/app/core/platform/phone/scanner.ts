/*
 * Reads QR codes from a camera preview behind the page. `scan` leaves the two ends of its promise
 * in `succeed` and `fail`, where the listeners that `show` has added find them; `release` ends
 * both scan and preview.
 */
import { Scanner } from '../types';

let preview: Promise<void> | undefined;
/**
 * Until the first `scan` these do nothing: a code seen earlier is dropped.
 */
let succeed: (text: string) => void = () => {};
let fail: (error: Error) => void = () => {};

const plugin = () => import('@capacitor-mlkit/barcode-scanning');

/** The camera's picture lies behind the web view and shows where the page has no ground of its own. */
function clearPage(clear: boolean): void {
  for (const { style } of [document.documentElement, document.body])
    if (clear) style.setProperty('background', 'transparent', 'important');
    else style.removeProperty('background');
}

async function startPreview(): Promise<void> {
  const { BarcodeFormat, BarcodeScanner } = await plugin();
  await BarcodeScanner.addListener('barcodesScanned', ({ barcodes }) =>
    succeed(barcodes[0].rawValue ?? barcodes[0].displayValue),
  );
  await BarcodeScanner.addListener('scanError', ({ message }) => fail(new Error(message)));
  await BarcodeScanner.startScan({ formats: [BarcodeFormat.QrCode] });
  // Only once the camera runs: a failed start leaves the page its background.
  clearPage(true);
}

export const scanner: Scanner = {
  async prepare() {
    const { BarcodeScanner } = await plugin();
    const { camera } = await BarcodeScanner.requestPermissions();
    if (camera === 'granted' || camera === 'limited') return 'authorized';
    return camera === 'denied' ? 'denied' : 'other';
  },

  show() {
    preview = startPreview();
    // A waiting scan fails with the preview; the caller still gets the rejection from the promise
    // returned.
    preview.catch(fail);
    return preview;
  },

  scan() {
    return new Promise((resolve, reject) => {
      succeed = resolve;
      fail = reject;
    });
  },

  async release() {
    // Does nothing to a scan that has already settled.
    fail(new Error('The scan was ended.'));
    // A preview that is still opening would stay on after an early stop.
    await preview?.catch(() => {});
    const { BarcodeScanner } = await plugin();
    await BarcodeScanner.removeAllListeners();
    await BarcodeScanner.stopScan();
    clearPage(false);
  },
};
