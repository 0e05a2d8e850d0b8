/*
 * Loads the takaful providers when the page opens and lists each as a button that opens the
 * provider's own address. The Opening asks the service and puts the reply into the model signal,
 * from which the template draws. A reply without providers gives the no-records text instead of
 * the list. The ask-again element at the foot is bound to the same Opening.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { openExternal } from '@core/external';
import { TranslatePipe } from '@core/text/translate.service';
import { TakafulProviderInitModel } from '@features/secure/takaful/takaful.records';
import { TakafulService } from '@features/secure/takaful/takaful.service';
import { AskAgainComponent } from '@shared/form/ask-again.component';
import { IconComponent } from '@shared/icon.component';
import { pageTitle } from '@shared/nav/page-title';
import { Opening } from '@shared/opening';

/** How a takaful claim is made, and each operator's form for it. */
@Component({
  selector: 'kx-takafulsavingplanclaims',
  imports: [AskAgainComponent, IconComponent, TranslatePipe],
  host: { class: 'page' },
  template: `
    <h1 [innerHTML]="'PUBLIC.TAKAFUL_SAVING_PLAN.TITLE' | translate"></h1>
    <div [innerHTML]="'PUBLIC.TAKAFUL_SAVING_PLAN.NOTE' | translate"></div>
    @if (model(); as model) {
      @if (model.providerList?.length) {
        <ul class="card entries">
          @for (provider of model.providerList; track $index) {
            <li>
              <button type="button" (click)="openForm(provider.url)">
                {{ provider.takafulProvider }}
                <kx-icon name="chevron-right" />
              </button>
            </li>
          }
        </ul>
      } @else {
        <p class="card soft">{{ 'COMMON.LABEL.NO_RECORDS_FOUND' | translate }}</p>
      }
    }
    <kx-ask-again [opening]="opening" />
  `,
  styles: `
    @use 'pieces/menu';
  `,
})
export class TakafulsavingplanclaimsComponent implements OnInit {
  private readonly service = inject(TakafulService);

  /**
   * Undefined until a reply has come, which keeps "not answered yet" apart from "answered with no
   * providers": only the second shows the no-records text.
   */
  protected readonly model = signal<TakafulProviderInitModel | undefined>(undefined);
  protected readonly opening = new Opening(async (ask) =>
    this.model.set(await ask(this.service.getTakafulProviderList())),
  );

  constructor() {
    pageTitle('PUBLIC.TAKAFUL_SAVING_PLAN.TITLE');
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  protected openForm(url: string | undefined): void {
    // A provider may come without an address; its button is still drawn, and a click on it then
    // does nothing.
    if (url) openExternal(url, '_blank');
  }
}
