// What the first screen does without, so that it need not wait for it. For the phone see later-abilities.phone.ts.
export { files } from './desk/files';
export { location } from './desk/location';
export { maps } from './desk/maps';
export { nativeHttp } from './desk/native-http';
export { scanner } from './desk/scanner';
