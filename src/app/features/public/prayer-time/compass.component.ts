import { Component, DestroyRef, OnInit, computed, inject, input, signal } from '@angular/core';
import { location } from '@core/platform/later-abilities';
import { Coordinates } from '@core/platform/types';
import { TranslatePipe } from '@core/text/translate.service';
import { qiblaDirection } from './geography';

/** Turns with the phone. The arrow shows only while it points to the qibla: many phones have no compass. */
@Component({
  selector: 'kx-compass',
  imports: [TranslatePipe],
  template: `
    @let turn = this.turn();
    <img
      src="./assets/img/compass-body.svg"
      alt=""
      width="154"
      height="154"
      [style.rotate.deg]="turn?.body"
    />
    <img src="./assets/img/compass-needle.svg" alt="" width="90" height="90" />
    @if (turn) {
      <img
        src="./assets/img/compass-qibla.svg"
        [alt]="'PUBLIC.PRAYER_TIME.QIBLA' | translate"
        width="180"
        height="180"
        [style.rotate.deg]="turn.arrow"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      width: 180px;
      height: 180px;
    }

    img {
      grid-area: 1 / 1;
      /* Each lies over the one before, turned or not. */
      position: relative;
      transition: rotate 0.1s linear;
    }
  `,
})
export class CompassComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);

  /** Where the phone is. */
  readonly place = input<Coordinates | null>(null);
  /** Counts on past 360 and below 0, so that the compass never swings round when the phone passes north. */
  private readonly heading = signal<number | undefined>(undefined);

  protected readonly turn = computed(() => {
    const place = this.place();
    const heading = this.heading();
    const qibla = place && qiblaDirection(place);
    // At the Kaaba itself no direction is the right one.
    return qibla && heading !== undefined ? { body: -heading, arrow: qibla - heading } : undefined;
  });

  ngOnInit(): void {
    const stop = location.watchHeading(
      (degrees) =>
        this.heading.update((last = 0) => last + ((((degrees - last) % 360) + 540) % 360) - 180),
      (error) => console.info('unable to get current device heading', error),
    );
    this.destroyRef.onDestroy(stop);
  }
}
