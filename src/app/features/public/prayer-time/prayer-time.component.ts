/*
 * A clock signal ticks once a second and the rest follows from it: the current day, whether the
 * times held by the service are still of that day, and the next prayer among them. At the start
 * and on each change of day an effect runs reload, which asks for the position first and the times
 * after it. The position reaches the compass before the times are requested, so the qibla doesn't
 * wait for them. A failure is kept as a code that picks the text to show.
 */
import { Component, DestroyRef, computed, effect, inject, signal, untracked } from '@angular/core';
import { location } from '@core/platform/later-abilities';
import { Coordinates, LocationRefusal } from '@core/platform/types';
import { TranslatePipe } from '@core/text/translate.service';
import { pageTitle } from '@shared/nav/page-title';
import { CompassComponent } from './compass.component';
import { PRAYERS, PrayerName, nextPrayer } from './next-prayer';
import { PrayerTimesService, dayOfTimes } from './prayer-times.service';

/**
 * Each code is also the end of a dictionary key under PUBLIC.PRAYER_TIME, so a new one needs its
 * text there.
 */
type Problem = LocationRefusal | 'NO_PLACE' | 'NO_TIMES';

/**
 * The texts of these are marked as English whatever language the page has, so that a screen reader
 * pronounces them rightly.
 */
const ENGLISH: readonly Problem[] = ['GPS_IS_OFF', 'NO_TIMES'];
/**
 * These give way when today's times are on the screen; NO_PLACE and NO_TIMES show even beside
 * them.
 */
const REFUSALS: readonly (Problem | null)[] = ['GPS_IS_OFF', 'NOT_ALLOWED'];

/** Today's prayer times where the phone is, and the way to the qibla. */
@Component({
  selector: 'kx-prayer-time',
  imports: [CompassComponent, TranslatePipe],
  template: `
    @let times = prayerTimes();
    @let next = nextPrayer();
    <div class="page">
      <h1>{{ 'PUBLIC.PRAYER_TIME.TITLE' | translate }}</h1>
      <kx-compass [place]="place()" />
      @if (times) {
        <p class="caption">
          @if (next) {
            <b>{{ labels[next] }} {{ clock(times.moments[next]) }}</b>
          }
          <span class="soft">{{ times.place }}</span>
        </p>
      }
      @if (isFarAway()) {
        <p class="caption" role="status">{{ 'PUBLIC.PRAYER_TIME.FAR_AWAY' | translate }}</p>
      } @else if (problem(); as problem) {
        <p class="failed" role="alert" [attr.lang]="english.includes(problem) ? 'en' : null">
          {{ 'PUBLIC.PRAYER_TIME.' + problem | translate }}
        </p>
        <button type="button" class="secondary" (click)="reload()">
          {{ 'COMMON.BUTTON.TRY_AGAIN' | translate }}
        </button>
      } @else if (!times) {
        <div
          class="progress"
          role="progressbar"
          [attr.aria-label]="'COMMON.LABEL.PLEASE_WAIT' | translate"
        ></div>
      }
      @if (times) {
        <section class="card entries">
          <h2 lang="en">Today</h2>
          @for (prayer of prayers; track prayer) {
            <p [attr.aria-current]="prayer === next ? 'time' : null">
              <span>{{ labels[prayer] }}</span>
              <span>{{ clock(times.moments[prayer]) }}</span>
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
export class PrayerTimeComponent {
  private readonly PTServices = inject(PrayerTimesService);

  protected readonly english = ENGLISH;
  protected readonly labels = PRAYERS;
  protected readonly prayers = Object.keys(PRAYERS) as PrayerName[];
  private readonly now = signal(new Date());
  /**
   * A computed value tells its readers only when it changes. The day stays the same string through
   * a whole day of ticks, so the effect below doesn't run every second.
   */
  private readonly today = computed(() => dayOfTimes(this.now()));
  /**
   * The service outlives this screen and may still hold an earlier day: times of 2025-03-01 turn
   * to null here as soon as today reads 2025-03-02.
   */
  protected readonly prayerTimes = computed(() => {
    const times = this.PTServices.prayerTimes();
    return times?.day === this.today() ? times : null;
  });
  /**
   * Null without times, and also after the last prayer of the day; the template then marks no row
   * and leaves out the bold line.
   */
  protected readonly nextPrayer = computed(() => {
    const times = this.prayerTimes();
    return times && nextPrayer(times.moments, this.now());
  });

  /**
   * Keeps the last position when a later attempt fails.
   */
  protected readonly place = signal<Coordinates | null>(null);
  /** No prayer times are given for the place; the qibla is. */
  protected readonly isFarAway = signal(false);
  private readonly failure = signal<Problem | null>(null);
  /** Times that are here already need no place. */
  protected readonly problem = computed(() =>
    REFUSALS.includes(this.failure()) && this.prayerTimes() ? null : this.failure(),
  );

  constructor() {
    pageTitle('PUBLIC.PRAYER_TIME.TITLE');
    // The interval would go on after the screen is gone, hence the clean-up when it is destroyed.
    const clock = setInterval(() => this.now.set(new Date()), 1000);
    inject(DestroyRef).onDestroy(() => clearInterval(clock));
    // A screen that stays open overnight asks for the new day's times.
    effect(() => {
      // Read only to make the day a trigger of this effect.
      this.today();
      // Signals that reload reads before its first await would otherwise become triggers too.
      untracked(() => void this.reload());
    });
  }

  /** By the phone's clock. */
  protected clock(moment?: Date): string {
    // A missing moment and an invalid date (its time is NaN) both give an empty text. Otherwise
    // "13:15:00 GMT+0800" is cut to "13:15".
    return moment?.getTime() ? moment.toTimeString().slice(0, 5) : '';
  }

  /** Asks the phone once: it may be indoors for long, and who keeps his position to himself has answered. */
  protected async reload(): Promise<void> {
    this.failure.set(null);
    // If the check itself fails, the position is tried all the same.
    const isOn = await location.isOn().catch(() => true);
    const place = isOn
      ? await location.current().catch((error: unknown) => {
          console.info('The position did not arrive', error);
          return 'NO_PLACE' as const;
        })
      : 'GPS_IS_OFF';
    // A string is a problem code, a position is an object. No times are requested without a
    // position.
    if (typeof place === 'string') return this.failure.set(place);
    this.place.set(place);
    try {
      // False means that no zone fits the place; the service has then emptied its times, and the
      // screen says so instead of reporting a failure.
      this.isFarAway.set(!(await this.PTServices.reloadPrayerTimes(place)));
    } catch (error) {
      console.info('The prayer times did not arrive', error);
      this.failure.set('NO_TIMES');
    }
  }
}
