import { Component, OnInit, inject, signal } from '@angular/core';
import { maps } from '@core/platform/later-abilities';
import { OptionModel } from '@core/tables/models';
import { TranslatePipe } from '@core/text/translate.service';
import {
  KxLocationVenue,
  KxServicesService,
  LocateUsFormModel,
} from '@features/secure/services/kx-services.service';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { IconComponent } from '@shared/icon.component';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';

/** Finds the fund's branches and shows the way to them. */
@Component({
  selector: 'kx-locate-us',
  imports: [FORM_KIT, IconComponent, RowsComponent, TranslatePipe],
  host: { class: 'page' },
  template: `
    <form class="page">
      <h1>{{ 'COMMON.LOCATE_US.TITLE' | translate }}</h1>
      <section class="card">
        @for (choice of choices; track choice.name) {
          <kx-select-field
            [label]="choice.label"
            [record]="selected"
            [member]="choice.name"
            [items]="locateUsForm()?.[choice.list]"
            (changed)="kxLocationVenueList.set(null)"
            [mark]="false"
            required
          />
        }
      </section>
      <kx-form-foot label="COMMON.BUTTON.CHECK" [waitsFor]="opening" (pressed)="check()" />
    </form>

    @for (venue of kxLocationVenueList(); track $index) {
      <section class="card">
        <h2>{{ venue.venueName }}</h2>
        <kx-rows [rows]="rows" [record]="venue" />
        <button type="button" class="secondary" (click)="navigate(venue)">
          <kx-icon name="map" />
          {{ 'COMMON.LOCATE_US.LOCATION_MAP' | translate }}
        </button>
      </section>
    } @empty {
      @if (kxLocationVenueList()) {
        <p class="card soft">{{ 'COMMON.LOCATE_US.NO_RECORDS_FOUND' | translate }}</p>
      }
    }
  `,
  styles: `
    /* Hundreds of branches: only those in sight are drawn. */
    :host > section {
      content-visibility: auto;
      contain-intrinsic-block-size: auto 16rem;
    }
  `,
})
export class LocateUsComponent implements OnInit {
  private readonly kxservicesService = inject(KxServicesService);

  protected readonly choices = [
    { name: 'directory', label: 'COMMON.LOCATE_US.DIRECTORY_TYPE', list: 'directoryTypeList' },
    { name: 'state', label: 'COMMON.LOCATE_US.STATE', list: 'stateList' },
    {
      name: 'branchCategor',
      label: 'COMMON.LOCATE_US.BRANCH_CATEGORY',
      list: 'branchCategoryList',
    },
  ] as const;
  protected readonly rows: readonly Row<KxLocationVenue>[] = [
    { label: 'COMMON.LOCATE_US.VENUE_ADDRESS', value: (venue) => venue.venueAddress, dash: true },
    { label: 'COMMON.LOCATE_US.TELEPHONE_NUMBER', value: (venue) => venue.telephoneNo, dash: true },
    { label: 'COMMON.LOCATE_US.FAX_NUMBER', value: (venue) => venue.faxNo, dash: true },
  ];

  protected readonly locateUsForm = signal<LocateUsFormModel | null>(null);
  protected readonly opening = new Opening(async (ask) =>
    this.locateUsForm.set(await ask(this.kxservicesService.getLocateUsForm())),
  );
  protected readonly selected: Partial<
    Record<(typeof this.choices)[number]['name'], OptionModel | null>
  > = {};
  /** The venues of the choices that stand there, once they were asked for. */
  protected readonly kxLocationVenueList = signal<KxLocationVenue[] | null>(null);

  constructor() {
    pageTitle('COMMON.LOCATE_US.TITLE');
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  protected readonly check = onTap(async () => {
    const { branchCategor, directory, state } = this.selected;
    if (!branchCategor || !directory || !state) return;
    const reply = await this.kxservicesService.submitLocateUsList({
      branchCategor: branchCategor.key,
      directory: directory.key,
      state: state.key,
    });
    this.kxLocationVenueList.set(reply.kxLocationVenueList);
  });

  protected navigate({ latitude, longitude, venueName: name }: KxLocationVenue): void {
    maps
      .open({ latitude, longitude, name })
      .catch((error: unknown) => console.info('No map was opened', error));
  }
}
