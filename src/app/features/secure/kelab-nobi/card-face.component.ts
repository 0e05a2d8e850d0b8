/*
 * Draws a membership card from a single input. The member's education picks the artwork, and
 * through a class on the host also the positions and colours of the text; the length of the name
 * picks its size. Font sizes are in cqw, a share of the card's own width, so text and artwork grow
 * together: on a card 500px wide a normal name is 22px high and a long one 18px.
 */
import { Component, computed, input } from '@angular/core';
import { KelabNobiMembershipModel } from './kelab-nobi.records';
import { isStudent } from './membership/membership-rules';

/** A member's card: his name and number on the artwork of his level. Like a picture, it scales as a whole. */
@Component({
  selector: 'kx-card-face',
  host: { '[class.tertiary]': 'isTertiary()' },
  template: `
    <p class="name" [class.long]="hasLongName()">{{ member().name }}</p>
    <p class="number">{{ member().memberShipNo }}</p>
  `,
  styles: `
    :host {
      --left: 5%;
      --name: 18%;
      --number: 8%;

      position: relative;
      display: block;
      container-type: inline-size;
      aspect-ratio: 7 / 4;
      border-radius: var(--radius-large);
      background: #fff6dc url('/assets/img/card-nobi.png') center / cover;
      box-shadow: var(--shadow-high);
      color: #000;
    }

    :host(.tertiary) {
      --left: 30%;
      --name: 25%;
      --number: 15%;

      background-color: var(--brand-dark);
      background-image: url('/assets/img/card-nobiu-new.png');
      color: #fff;
    }

    @media (width >= 768px) {
      :host {
        --number: 10%;
      }

      :host(.tertiary) {
        --number: 17%;
      }
    }

    p {
      position: absolute;
      right: 5%;
      left: var(--left);
      line-height: 1.15;
    }

    /* A long name grows upwards, where the artwork leaves it room. */
    .name {
      bottom: var(--name);
      font-size: 4.4cqw;
      font-weight: 700;

      &.long {
        font-size: 3.6cqw;
      }
    }

    .number {
      bottom: var(--number);
      font-size: 3.8cqw;
      letter-spacing: 0.08em;
    }
  `,
})
export class CardFaceComponent {
  readonly member = input.required<KelabNobiMembershipModel>();
  /**
   * Sets the host's `tertiary` class, which changes the custom properties that the name and the
   * number take their places from. A new level of card needs its own set of these.
   */
  protected readonly isTertiary = computed(() => isStudent(this.member().education));
  /**
   * Spaces count too. A name of 40 characters keeps the normal size, one of 41 gets the smaller; a
   * missing name counts as empty.
   */
  protected readonly hasLongName = computed(() => (this.member().name ?? '').length > 40);
}
