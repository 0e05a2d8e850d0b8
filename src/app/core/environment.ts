import values from '../../environment.json';

/**
 * The deployment's settings, compiled into the app. Each build writes them into a file from what it is
 * given (tools/environment.ts); they are never kept in the repository.
 */
export interface EnvironmentModel {
  /** Base address of the mobile gateway. */
  mbgwUrl: string;
  /** Base address of the API: the gateway's, followed by "/api". */
  apiUrl: string;
  /** The app's own credential at the API, as the whole "Authorization" header. */
  authorization: string;
  /** SHA-256 fingerprints of the accepted server certificates: hex pairs joined by ":". */
  oldFingerprint: string;
  newFingerprint: string;
  f5Fingerprint: string;
  /** Server whose certificate is checked before anything else is sent. */
  pinningServer: string;
  /** Web page that the login screen's registration link opens. */
  registerUrl: string;
  /** The server's RSA public key, modulus and exponent as hex text. */
  nvalue: string;
  evalue: string;
  surveyUrl: string;
  resourceUrl: string;
  /** The FPX network's seller receiver page. */
  fpxArAdMessageUrl: string;
  /** The FPX network's terms and conditions. */
  fpxTermsUrl: string;
  /** The gateway's RSA public key: Base64 of its SubjectPublicKeyInfo. */
  gatewayPublicKey: string;
  /** The app's page in the iOS store. */
  iosStoreUrl: string;
  biometricClientSecret: string;
  prayerTimesUrl: string;
}

export const Environment: Readonly<EnvironmentModel> = values;
