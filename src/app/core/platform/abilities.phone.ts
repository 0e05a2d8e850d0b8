export * from './phone/abilities';
