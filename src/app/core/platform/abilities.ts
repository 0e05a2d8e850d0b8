// The set of the phone build is abilities.phone.ts: angular.json puts it in the place of this file.
export * from './desk/abilities';
