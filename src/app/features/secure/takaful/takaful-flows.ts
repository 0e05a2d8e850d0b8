import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TakafulTransactionType } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TermsCode } from '@shared/flow/tnc.service';

/** What differs between joining a plan and changing its beneficiary, beyond their first three screens. */
export interface TakafulFlow {
  type: TakafulTransactionType;
  title: string;
  /** Key of what the user is told before the terms. */
  notice: string;
  terms: TermsCode;
  input1: string;
  input2: string;
  input3: string;
  confirmation: string;
  acknowledgement: string;
}

export const REGISTRATION: TakafulFlow = {
  type: TakafulTransactionType.REGISTRATION,
  title: 'SECURE.TAKAFUL.REGISTRATION',
  notice: 'SECURE.TAKAFUL.INFO_POP_UP_REG',
  terms: 'termsConditions.ISR',
  input1: RouteConstant.SECURE_TAKAFUL_REGISTRATION_INPUT1,
  input2: RouteConstant.SECURE_TAKAFUL_REGISTRATION_INPUT2,
  input3: RouteConstant.SECURE_TAKAFUL_REGISTRATION_INPUT3,
  confirmation: RouteConstant.SECURE_TAKAFUL_REGISTRATION_CONFIRMATION,
  acknowledgement: RouteConstant.SECURE_TAKAFUL_REGISTRATION_ACKNOWLEDGEMENT,
};

export const MAINTENANCE: TakafulFlow = {
  type: TakafulTransactionType.MAINTENANCE,
  title: 'SECURE.TAKAFUL.MAINTENANCE',
  notice: 'SECURE.TAKAFUL.INFO_POP_UP_MAINT',
  terms: 'termsConditions.ISM',
  input1: RouteConstant.SECURE_TAKAFUL_MAINTENANCE_INPUT1,
  input2: RouteConstant.SECURE_TAKAFUL_MAINTENANCE_INPUT2,
  input3: RouteConstant.SECURE_TAKAFUL_MAINTENANCE_INPUT3,
  confirmation: RouteConstant.SECURE_TAKAFUL_MAINTENANCE_CONFIRMATION,
  acknowledgement: RouteConstant.SECURE_TAKAFUL_MAINTENANCE_ACKNOWLEDGEMENT,
};

/** The flow in which a screen that serves both was opened. Ask while the screen is being constructed. */
export const openedFlow = (): TakafulFlow =>
  inject(ActivatedRoute).snapshot.data['flow'] as TakafulFlow;
