import {
  ForgotidpwrdValReq,
  ForgotidpwrdValRes,
  ForgotidpwrdValTacRes,
} from './forgotidpwrd.service';

/** The recovery of a login, from the depositor's numbers to the new password. */
export class RecoveryDraft {
  readonly forgotidpwrdModel: ForgotidpwrdValReq = {};
  forgotidpwrdValRes?: ForgotidpwrdValRes;
  forgotidpwrdValTacRes?: ForgotidpwrdValTacRes;
  hasNewPassword = false;
}
