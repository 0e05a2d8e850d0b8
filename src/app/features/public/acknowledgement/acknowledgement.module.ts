/*
 * Routes to the FPX result page, behind a guard that asks for a transaction id or for the
 * hand-off's own text.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { needsRecord } from '@shared/flow/needs-record';
import { AcknowledgementPageComponent } from './acknowledgement-page.component';
import { untold } from './fpx-results';

/**
 * The id is compared with `undefined`, so any defined id counts.
 */
const needsHandOff = needsRecord(
  () => inject(SharedService).fpxTxnId !== undefined || untold(),
  RouteConstant.PUBLIC_LOGIN,
);

export class AcknowledgementModule {
  static readonly routes: Routes = [
    { path: '', component: AcknowledgementPageComponent, canActivate: [needsHandOff] },
  ];
}
