import { Environment } from '@core/environment';

/**
 * The fund's web site, as a link for a popup. It opens in the phone's own browser: inside the app it would close with the
 * login, while the user is busy there.
 */
export const WEBSITE = `<a href="${Environment.registerUrl}" target="_system">${Environment.registerUrl}</a>`;
