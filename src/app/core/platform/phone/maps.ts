import { AppLauncher } from '@capacitor/app-launcher';
import { Capacitor } from '@capacitor/core';
import { Maps } from '../types';

type Choice = [app: string, address: string];

/**
 * iOS has no list of map apps of its own, and tells whether one is there only when Info.plist names its scheme.
 * Apple's web address opens its map app, or the browser where that was removed.
 */
async function iosApps(latitude: number, longitude: number, name: string): Promise<Choice[]> {
  const place = `${latitude},${longitude}`;
  const others: Choice[] = [
    ['Google Maps', `comgooglemaps://?daddr=${place}`],
    ['Waze', `waze://?ll=${place}&navigate=yes`],
  ];
  const found = await Promise.all(others.map(([, url]) => AppLauncher.canOpenUrl({ url })));
  const apple = `https://maps.apple.com/?ll=${place}&q=${encodeURIComponent(name)}`;
  return [['Apple Maps', apple], ...others.filter((_, at) => found[at].value)];
}

/** Gives the chosen address, or "" when the user closes the list. */
function choose(choices: Choice[]): Promise<string> {
  const dialog = document.createElement('dialog');
  dialog.style.cssText = 'border: 0; border-radius: 12px; padding: 16px; min-width: 240px';
  const form = document.createElement('form');
  form.method = 'dialog';
  for (const [label, value] of [...choices, ['✕', '']]) {
    const button = document.createElement('button');
    button.value = value;
    button.textContent = label;
    button.style.cssText = 'display: block; width: 100%; min-height: 48px';
    form.append(button);
  }
  dialog.append(form);
  document.body.append(dialog);
  dialog.showModal();
  return new Promise((resolve) =>
    dialog.addEventListener('close', () => {
      dialog.remove();
      resolve(dialog.returnValue);
    }),
  );
}

export const maps: Maps = {
  async open({ latitude, longitude, name }) {
    const place = `${latitude},${longitude}`;
    let url = `geo:${place}?q=${place}(${encodeURIComponent(name)})`;
    if (Capacitor.getPlatform() === 'ios') {
      const choices = await iosApps(latitude, longitude, name);
      url = choices.length > 1 ? await choose(choices) : choices[0][1];
      if (!url) return;
    }
    const { completed } = await AppLauncher.openUrl({ url });
    if (!completed) throw new Error('No app opens the map.');
  },
};
