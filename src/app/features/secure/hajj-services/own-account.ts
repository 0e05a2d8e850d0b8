import { inject, signal } from '@angular/core';
import { ServiceCode } from '@core/tables/codes';
import { hajjEntry } from './hajj-entry';
import { HajjEnquiryModel, HajjInitModel } from './hajj-services.records';
import { HajjServicesService } from './hajj-services.service';

/** The user's own numbers, for a screen that enquires about him. Make it where the component is constructed. */
export class OwnAccount {
  private readonly service = inject(HajjServicesService);
  private readonly enter: () => Promise<void>;

  readonly init = signal<HajjInitModel | undefined>(undefined);

  constructor(
    downtime: ServiceCode,
    private readonly part: keyof HajjInitModel = 'kxAccNo',
  ) {
    this.enter = hajjEntry(downtime);
  }

  async open(): Promise<HajjInitModel> {
    await this.enter();
    const init = await this.service.getHajjInit(this.part);
    this.init.set(init);
    return init;
  }

  /** An opening that has failed is tried again, so that no enquiry goes out without its numbers. */
  async enquiry(): Promise<HajjEnquiryModel> {
    const { kxAccNo, idNo } = this.init() ?? (await this.open());
    return { accNo: kxAccNo, idNo };
  }
}
