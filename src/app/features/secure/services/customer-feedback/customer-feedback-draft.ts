import { Injectable } from '@angular/core';
import { onNewLogin } from '@core/session/on-new-login';
import { CustomerFeedbackModel } from '../kx-services.service';

/** Keeps what the user wrote while a step-up login stands between him and the submit. */
@Injectable({ providedIn: 'root' })
export class CustomerFeedbackDraft {
  unsent?: { feedback: CustomerFeedbackModel; categoryKey?: string };

  constructor() {
    onNewLogin(() => (this.unsent = undefined));
  }
}
