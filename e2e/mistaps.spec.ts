import type { Page } from '@playwright/test';
import { fillIndemnity, fillNomination } from './support/eform-steps.ts';
import { QURBAN, fillTermedForm, fillTransferForm } from './support/entry-steps.ts';
import { type ChoosingForm, testMistaps } from './support/mistaps.ts';
import { openFromProfile } from './support/steps.ts';

const agreement = (page: Page) => page.getByRole('radio', { name: 'hereby agree' });

const FORMS: ChoosingForm[] = [
  {
    name: 'a transfer',
    enter: fillTransferForm,
    request: '/fund-transfer/f-sendMoney',
  },
  {
    name: 'an update of the particulars',
    enter: (page) => openFromProfile(page, 'Update Particular'),
    agree: (page) => agreement(page).check(),
    request: '/user-contact/update',
  },
  {
    name: 'a qurban',
    enter: (page) => fillTermedForm(page, QURBAN),
    request: '/transaction/qurban',
  },
  {
    name: 'an indemnity for another account',
    enter: fillIndemnity,
    isPublic: true,
    request: '/jp025/step1',
  },
  {
    name: 'a nomination',
    enter: fillNomination,
    isPublic: true,
    request: '/penamaanwaris/step1',
  },
];

for (const form of FORMS) testMistaps(form);
