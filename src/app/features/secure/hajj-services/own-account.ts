import { inject, signal } from '@angular/core';
import { ServiceCode } from '@core/tables/codes';
import { Opening } from '@shared/form/opening';
import { hajjEntry } from './hajj-entry';
import { HajjEnquiryModel, HajjInitModel } from './hajj-services.records';
import { HajjServicesService } from './hajj-services.service';

/** The user's own numbers, for a screen that enquires about him. Make it where the component is constructed. */
export class OwnAccount {
  private readonly service = inject(HajjServicesService);
  private readonly enter: () => Promise<void>;

  readonly init = signal<HajjInitModel | undefined>(undefined);

  readonly opening = new Opening(async () => {
    await this.enter();
    this.init.set(await this.service.getHajjInit(this.part));
  });

  constructor(
    downtime: ServiceCode,
    private readonly part: keyof HajjInitModel = 'kxAccNo',
  ) {
    this.enter = hajjEntry(downtime);
  }

  /** An opening that has failed is tried again, so that no enquiry goes out without its numbers. */
  async enquiry(): Promise<HajjEnquiryModel> {
    if (!this.init()) await this.opening.run();
    return { accNo: this.init()?.kxAccNo, idNo: this.init()?.idNo };
  }
}
