import {
  ErrorHandler,
  Sanitizer,
  provideBrowserGlobalErrorListeners,
  provideCheckNoChangesConfig,
} from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import {
  provideRouter,
  withDisabledInitialNavigation,
  withInMemoryScrolling,
} from '@angular/router';
import { GlobalErrorHandler } from '@core/global-error-handler';
import { QuickSanitizer } from '@core/text/quick-sanitizer';
import { RootComponent } from './app/root.component';
import { routes } from './app/routes';

/** Set by the build: false in production, so that what hangs on it is left out. */
declare const ngDevMode: unknown;

bootstrapApplication(RootComponent, {
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useClass: GlobalErrorHandler },
    { provide: Sanitizer, useClass: QuickSanitizer },
    // The start-up opens the first screen; the address that the page was loaded with has no say.
    provideRouter(
      routes,
      withDisabledInitialNavigation(),
      withInMemoryScrolling({ scrollPositionRestoration: 'enabled' }),
    ),
    // Reports every view that a change did not reach.
    ngDevMode ? provideCheckNoChangesConfig({ exhaustive: true, interval: 300 }) : [],
  ],
}).catch((error: unknown) => console.error(error));
