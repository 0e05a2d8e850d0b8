import { AlertRow, UserAlertModel } from '../my-profile.records';

/** The alerts about transactions, and those about other events. */
export const categorizeAlerts = ({ userAlertDetailBO: rows }: UserAlertModel) => ({
  transactions: rows.filter((row) => row.isTransaction),
  others: rows.filter((row) => !row.isTransaction),
});

const isOn = (row: AlertRow): boolean => !!row.isEnabled;

/**
 * The alerts while they are edited. The fields write the user's choice; what follows from it is done here. An alert
 * that is off loses its amount with the amount's field.
 */
export class AlertsForm {
  readonly transactions: AlertRow[];
  readonly others: AlertRow[];
  /** The pair "Successful" and "Failed" is asked for. */
  showAlertCheckboxes: boolean;
  /** How the pair stood with alerts about transactions, and without any. */
  private readonly pairs = new Map<boolean, Partial<UserAlertModel>>();

  constructor(
    readonly userAlertModel: UserAlertModel,
    showsPair?: boolean,
  ) {
    ({ transactions: this.transactions, others: this.others } = categorizeAlerts(userAlertModel));
    this.showAlertCheckboxes = showsPair ?? this.transactions.some(isOn);
  }

  /** The form after Clear. A pair that shows stays. */
  restored(loaded: UserAlertModel): AlertsForm {
    return new AlertsForm(loaded, this.showAlertCheckboxes || loaded.userAlertDetailBO.some(isOn));
  }

  /** Goes on from the alerts as they were validated. */
  amend({ userAlertDetailBO: rows, ...validated }: UserAlertModel): void {
    Object.assign(this.userAlertModel, validated);
    this.userAlertModel.userAlertDetailBO.forEach((row, index) => Object.assign(row, rows[index]));
    this.showAlertCheckboxes = true;
  }

  /** An alert about transactions was turned on or off. */
  setAlertMe(row: AlertRow): void {
    if (this.transactions.every((other) => other === row || !isOn(other))) this.followPair(row);
    if (isOn(row) && !this.hasOutcome()) this.setPair(true);
    this.showAlertCheckboxes = this.userAlertModel.userAlertDetailBO.some(isOn);
    if (!this.showAlertCheckboxes) this.setPair(false);
  }

  /**
   * One of the pair was ticked or unticked. Without both there is nothing left to alert of; but while no transaction is
   * alerted of, the pair says nothing.
   */
  toggleTransactionAlert(): void {
    if (this.hasOutcome() || !this.transactions.some(isOn)) return;
    for (const row of this.userAlertModel.userAlertDetailBO.filter(isOn)) row.isEnabled = false;
    this.showAlertCheckboxes = false;
  }

  /** Another alert was ticked or unticked; rows of the same service go with it. */
  toggleAlertMe(row: AlertRow): void {
    for (const other of this.userAlertModel.userAlertDetailBO)
      if (other !== row && other.serviceId === row.serviceId) other.isEnabled = !other.isEnabled;
  }

  /** With the first alert about transactions, and without the last, the pair is again as it stood so before. */
  private followPair(row: AlertRow): void {
    const { isSuccessChecked, isFailChecked } = this.userAlertModel;
    this.pairs.set(!isOn(row), { isSuccessChecked, isFailChecked });
    Object.assign(this.userAlertModel, this.pairs.get(isOn(row)));
  }

  private hasOutcome(): boolean {
    return !!(this.userAlertModel.isSuccessChecked || this.userAlertModel.isFailChecked);
  }

  private setPair(isTicked: boolean): void {
    this.userAlertModel.isSuccessChecked = this.userAlertModel.isFailChecked = isTicked;
  }
}
