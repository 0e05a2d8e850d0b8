/** What the page of the unit tests lacks of a browser's, and a clean start for each test. */

Object.assign(HTMLDialogElement.prototype, {
  showModal(this: HTMLDialogElement) {
    this.open = true;
    this.querySelector<HTMLElement>('[autofocus]')?.focus();
  },
  close(this: HTMLDialogElement, returnValue = '') {
    Object.assign(this, { open: false, returnValue });
  },
});
Object.assign(HTMLInputElement.prototype, { showPicker: () => undefined });
Object.assign(HTMLCanvasElement.prototype, { getContext: () => null });
Object.assign(window, { scrollTo: () => undefined });

// The start of the app alone does the sums of a whole hand-shake.
vi.setConfig({ testTimeout: 60_000 });

beforeEach(() => {
  // What the app notes there is for developers who look into a run.
  vi.spyOn(console, 'info').mockReturnValue();
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllEnvs();
  vi.unstubAllGlobals();
  localStorage.clear();
  sessionStorage.clear();
  // The tests of several files share one page.
  for (const element of [document.documentElement, document.body])
    for (const name of element.getAttributeNames()) element.removeAttribute(name);
});

// Nothing has a place on this page, so there is nowhere to scroll.
Element.prototype.scrollIntoView = () => undefined;
document.elementFromPoint = () => null;
