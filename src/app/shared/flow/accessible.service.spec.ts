import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { stubNetwork } from '../../../testing/network';
import { ServiceCode } from '../../core/tables/codes';
import { AccessibleService } from './accessible.service';

it.each([
  ['is refused', 400, '/secure/kx-transfer'],
  ['can not be asked', 0, '/secure/kx-transfer'],
  ['is down', 503, '/secure/my-accounts'],
  ['needs another login', 401, '/public/login'],
  ['is forbidden', 403, '/secure/kx-transfer/transfer'],
])('A service that %s (%i) leaves the user at %s', async (_, status, address) => {
  const sent = stubNetwork(() => (status ? new Response('{}', { status }) : null));
  TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', children: [] }])] });
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/secure/kx-transfer/transfer');
  const service = TestBed.inject(AccessibleService);
  service.accessibleServicesModel = { accessibleFunctions: '[]' };
  const entry = service.enter(ServiceCode.TRANSFER_KX_TO_KX, '/secure/kx-transfer');
  await expect(entry).rejects.toMatchObject({ status });
  expect(JSON.parse(sent[0].text)).toMatchObject({
    requestBody: { accessibleFunctions: '[]', serviceId: 's-sendMoney' },
  });
  await TestBed.inject(ApplicationRef).whenStable();
  expect(router.url).toBe(address);
});
