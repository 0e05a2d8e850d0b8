export { files } from './phone/files';
export { location } from './phone/location';
export { maps } from './phone/maps';
export { nativeHttp } from './phone/native-http';
export { scanner } from './phone/scanner';
