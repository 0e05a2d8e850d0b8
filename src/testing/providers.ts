import { provideCheckNoChangesConfig } from '@angular/core';
import { Introduction } from '@core/start/introduction';

export default [
  /** A view that a change did not reach fails its test. */
  provideCheckNoChangesConfig({ exhaustive: true }),
  {
    provide: Introduction,
    /** The server knows this run, so that a test sees only the calls that it is about. */
    useFactory: () => {
      const introduction = new Introduction();
      introduction.note('known');
      return introduction;
    },
  },
];
