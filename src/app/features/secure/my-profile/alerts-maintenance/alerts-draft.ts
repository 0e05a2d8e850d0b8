import { signal } from '@angular/core';
import { UserAlertModel, UserAlertValidation } from '../my-profile.records';
import { AlertsForm } from './alerts-form';

/** A change of the alerts, from the first tick to its confirmation. */
export class AlertsDraft {
  readonly form = signal<AlertsForm | undefined>(undefined);
  /** The alerts as the server had them, for Clear. */
  loaded?: UserAlertModel;
  /** The alerts as they were validated. */
  userAlertModel?: UserAlertValidation;
}
