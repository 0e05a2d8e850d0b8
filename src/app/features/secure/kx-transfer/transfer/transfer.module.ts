import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { needsRecord } from '@shared/flow/needs-record';
import { TransferAcknowledgementComponent } from './transfer-acknowledgement.component';
import { TransferInputComponent } from './transfer-input.component';
import { TransferValidationComponent } from './transfer-validation.component';
import { TransferService } from './transfer.service';

const needsTransfer = needsRecord(
  () => inject(TransferService).transferModel,
  RouteConstant.SECURE_KXTRANSFER + RouteConstant.SECURE_TRANSFER,
);

export class TransferModule {
  static readonly routes: Routes = [
    { path: '', component: TransferInputComponent },
    { path: 'validation', component: TransferValidationComponent, canActivate: [needsTransfer] },
    {
      path: 'acknowledgement',
      component: TransferAcknowledgementComponent,
      canActivate: [needsTransfer],
    },
  ];
}
