import { inject, signal } from '@angular/core';
import { Opening } from '@shared/opening';
import { HajjEnquiryModel, HajjInitModel } from './hajj-services.records';
import { HajjServicesService } from './hajj-services.service';

/** The user's own numbers, for a screen that enquires about him. Make it where the component is constructed. */
export class OwnAccount {
  private readonly service = inject(HajjServicesService);

  readonly init = signal<HajjInitModel | undefined>(undefined);

  readonly opening = new Opening(async (ask) => {
    this.init.set(await ask(this.service.getHajjInit(this.part)));
  });

  constructor(private readonly part: 'kxAccNo' | 'accounts[]' = 'kxAccNo') {}

  enquiry(): HajjEnquiryModel {
    return { accNo: this.init()?.kxAccNo, idNo: this.init()?.idNo };
  }
}
