import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { TransferAcknowledgementComponent } from './transfer-acknowledgement.component';
import { TransferInputComponent } from './transfer-input.component';
import { TransferValidationComponent } from './transfer-validation.component';
import { TransferService } from './transfer.service';

const INPUT = RouteConstant.SECURE_KXTRANSFER + RouteConstant.SECURE_TRANSFER;
const needsTransfer = needsRecord(() => inject(TransferService).transferModel, INPUT);

export class TransferModule {
  static readonly routes: Routes = [
    { path: '', component: TransferInputComponent },
    { path: 'validation', component: TransferValidationComponent, canActivate: [needsTransfer] },
    {
      path: 'acknowledgement',
      component: TransferAcknowledgementComponent,
      canActivate: [needsSubmit(INPUT)],
    },
  ];
}
