import { Injectable, Sanitizer, SecurityContext, inject } from '@angular/core';
import { DomSanitizer, SafeValue } from '@angular/platform-browser';

/**
 * The framework's sanitizer, spared the texts that can't hold markup. It reads each text into two documents of its
 * own; a screen has up to eighty that may have markup, and few do.
 */
@Injectable()
export class QuickSanitizer implements Sanitizer {
  private readonly framework = inject(DomSanitizer);

  sanitize(context: SecurityContext, value: SafeValue | string | null): string | null {
    if (context === SecurityContext.HTML && typeof value === 'string' && !/[<&]/.test(value))
      return value;
    return this.framework.sanitize(context, value);
  }
}
