import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class DashboardService {
  /** The depositor has been offered to bind this phone. */
  bindDevicePopUp = false;
  /** The server has been asked whether this phone can be bound. */
  validateBindDevice = false;
}
