import { Component, DestroyRef, OnInit, computed, inject, signal } from '@angular/core';
import { location } from '@core/platform/later-abilities';
import { Coordinates } from '@core/platform/types';
import { TranslatePipe } from '@core/text/translate.service';
import { pageTitle } from '@shared/nav/page-title';
import { CompassComponent } from './compass.component';
import { PRAYERS, PrayerName } from './next-prayer';
import { PrayerTimesService } from './prayer-times.service';

const GPS_IS_OFF =
  'Your GPS is currently off, to have full access to this function, please turn your GPS on.';
const NO_TIMES = 'Application was unable to get prayer times at the moment. please try again!';

/** Time until the next try. */
const PAUSE = 3000;

function logPositionFailure(error: unknown): undefined {
  console.info('The position did not arrive', error);
}

/** Today's prayer times where the phone is, and the way to the qibla. The failures read the same in both languages. */
@Component({
  selector: 'kx-prayer-time',
  imports: [CompassComponent, TranslatePipe],
  template: `
    @let times = prayerTimes();
    <div class="page">
      <h1>{{ 'PUBLIC.PRAYER_TIME.TITLE' | translate }}</h1>
      <kx-compass [place]="place()" />
      @if (times) {
        <p class="caption">
          @if (times.nextPrayer; as next) {
            <b>{{ labels[next] }} {{ times.prayer_times[next] }}</b>
          }
          <span class="soft">{{ times.locations?.[0] }}</span>
        </p>
      }
      @if (isFarAway()) {
        <p class="caption" role="status">{{ 'PUBLIC.PRAYER_TIME.FAR_AWAY' | translate }}</p>
      } @else if (errorMessage(); as message) {
        <p class="failed" role="alert">{{ message }}</p>
      } @else if (!times) {
        <div
          class="progress"
          role="progressbar"
          [attr.aria-label]="'COMMON.LABEL.PLEASE_WAIT' | translate"
        ></div>
      }
      @if (times) {
        <section class="card entries">
          <h2>Today</h2>
          @for (prayer of prayers; track prayer) {
            <p [attr.aria-current]="prayer === times.nextPrayer ? 'time' : null">
              <span>{{ labels[prayer] }}</span>
              <span>{{ times.prayer_times[prayer] }}</span>
            </p>
          }
        </section>
      }
    </div>
  `,
  styles: `
    @use 'pieces/note';

    kx-compass,
    .progress {
      align-self: center;
    }

    .caption {
      display: flex;
      flex-direction: column;
      text-align: center;
    }

    b {
      font-size: var(--text-title);
    }

    .entries > * {
      display: flex;
      justify-content: space-between;
      padding: var(--space-3) var(--space-2);
    }

    [aria-current] {
      background: var(--brand-tint);
      color: var(--brand-dark);
      font-weight: 700;
    }

    .failed {
      @include note.box;
    }

    .progress {
      width: 3rem;
      height: 3rem;
      border: 4px solid var(--brand-tint);
      border-top-color: var(--brand);
      border-radius: 50%;
      animation: turn 1s linear infinite;
    }

    @keyframes turn {
      to {
        rotate: 1turn;
      }
    }
  `,
})
export class PrayerTimeComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly PTServices = inject(PrayerTimesService);

  protected readonly labels = PRAYERS;
  protected readonly prayers = Object.keys(PRAYERS) as PrayerName[];
  protected readonly prayerTimes = this.PTServices.prayerTimes;
  protected readonly place = signal<Coordinates | null>(null);
  /** No prayer times are given for the place; the qibla is. */
  protected readonly isFarAway = signal(false);
  private readonly problem = signal<string | null>(null);
  /** Times that are here already need no GPS. */
  protected readonly errorMessage = computed(() =>
    this.problem() === GPS_IS_OFF && this.prayerTimes() ? null : this.problem(),
  );

  constructor() {
    pageTitle('PUBLIC.PRAYER_TIME.TITLE');
  }

  ngOnInit(): void {
    void this.reload();
  }

  /** Tries again until the times are here, the screen closes, or the user keeps his position to himself. */
  private async reload(): Promise<void> {
    if (this.destroyRef.destroyed) return;
    try {
      const place = await this.findPlace();
      if (place === null) return;
      if (place) {
        this.isFarAway.set(!(await this.PTServices.reloadPrayerTimes(place)));
        this.problem.set(null);
        return;
      }
    } catch (error) {
      console.info('The prayer times did not arrive', error);
      this.problem.set(NO_TIMES);
    }
    setTimeout(() => void this.reload(), PAUSE);
  }

  /** Null when the user refuses, nothing while it is not to be had. Indoors that may last, and is no failure. */
  private async findPlace(): Promise<Coordinates | null | undefined> {
    const isOn = await location.isOn().catch(() => true);
    const place = isOn ? await location.current().catch(logPositionFailure) : undefined;
    if (place) this.place.set(place);
    if (!isOn || place === null) this.problem.set(GPS_IS_OFF);
    else if (this.problem() === GPS_IS_OFF) this.problem.set(null);
    return place;
  }
}
