import { HajjOfferModel } from '../hajj-services.records';

/** The last offer that was checked: the details of its acceptance give out its letter. */
export class CheckedOffer {
  hajjOfferModel?: HajjOfferModel;
}
