import { DebitingAccountModel } from '@core/tables/models';
import { Answers } from '@shared/flow/answers';
import { Units } from './qurban-order';
import { QurbanModel, QurbanTypeModel } from './qurban.records';

/** An order, from its first entry to its confirmation. */
export class QurbanDraft {
  readonly entries: {
    fromAccount?: DebitingAccountModel | null;
    qurbanType?: QurbanTypeModel | null;
    /** Each type has its own. */
    units?: Units;
  } = {};
  /** Each order, with its price, is consented to by itself. */
  readonly consents = new Answers(() => ({ akadChecked: false }), this.entries);
  /** The order as the server has validated and priced it. */
  qurbanModel?: QurbanModel;
}
