import { provideCheckNoChangesConfig } from '@angular/core';

/** A view that a change did not reach fails its test. */
export default [provideCheckNoChangesConfig({ exhaustive: true })];
