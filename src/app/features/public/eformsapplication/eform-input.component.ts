/*
 * Lets the user fill in whichever form the route's data names. The record belongs to a draft in
 * `FilledForms`, which the review screen reads too, so nothing entered is kept in the component.
 * Next has the server check the record, puts the reply in its place and moves on to the
 * confirmation.
 */
import { Component, DoCheck, OnInit, inject } from '@angular/core';
import { NgForm } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { SharedService } from '@core/shared.service';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { RestoredTicks } from '@shared/flow/restored-ticks';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { EForm, textsOf } from './eform';
import { EformApplicationService } from './eform-application.service';
import { FilledForms } from './filled-forms';
import { declarationsIn } from './items/form-items';
import { FormItemsComponent } from './items/form-items.component';

/** Any of the forms, to be filled in. */
@Component({
  selector: 'kx-eform-input',
  imports: [FORM_KIT, FormItemsComponent, TranslatePipe],
  template: `
    <form #ngForm="ngForm" class="page">
      <h1 class="always" [innerHTML]="'PUBLIC.EFORMS_APPLICATION.' + form.id | translate"></h1>
      <p class="tappable">
        {{ text('TITLE_SAMPLE_MESSAGE') | translate }}
        <button type="button" class="link" (click)="downloadSample()">
          {{ text('TITLE_SAMPLE_MESSAGE_HERE') | translate }}
        </button>
      </p>
      @for (section of form.sections; track $index) {
        <kx-form-section [heading]="section.title">
          <kx-form-items [items]="section.items" [record]="record()" />
        </kx-form-section>
      }
      <kx-form-foot
        [waitsFor]="opening"
        (pressed)="next()"
        quiet="COMMON.BUTTON.CLEAR"
        (quietPressed)="clear(ngForm)"
      />
    </form>
  `,
  styles: `
    @use 'pieces/tappable';
  `,
})
export class EformInputComponent implements OnInit, DoCheck {
  private readonly eforms = inject(EformApplicationService);
  private readonly shared = inject(SharedService);

  /**
   * The fields below read `form` while they are initialised, so it has to stay above them.
   */
  protected readonly form = inject(ActivatedRoute).snapshot.data['form'] as EForm;
  protected readonly text = textsOf(this.form.id);
  private readonly filled = inject(Drafts).of(FilledForms).of(this.form);
  protected readonly record = this.filled.record;
  private readonly declarations = new RestoredTicks(
    this.record(),
    declarationsIn(this.form.sections),
    () => this.filled.entries(),
  );
  /**
   * The reply is added, not taken: it fills in what the record lacks and leaves the user's entries
   * alone. A form without `init` makes no call.
   */
  protected readonly opening = new Opening(async (ask) => {
    const { init } = this.form;
    if (init) this.filled.add(await ask(this.eforms.init(init, this.record())));
  });

  constructor() {
    pageTitle(`PUBLIC.EFORMS_APPLICATION.${this.form.id}_CODE`);
  }

  /**
   * `opened` comes first, so that `init` sends the record with whatever it has set.
   */
  ngOnInit(): void {
    this.form.opened?.(this.record());
    void this.opening.run();
  }

  /**
   * Runs on every pass of change detection over the parent, so the check has to stay cheap.
   */
  ngDoCheck(): void {
    this.declarations.check();
  }

  protected readonly downloadSample = onTap(() => this.eforms.downloadSample(this.form));

  /**
   * A check that fails throws before the draft is touched, and the user stays here with his
   * entries.
   */
  protected readonly next = onTap(async () => {
    this.filled.take(await this.eforms.step1(this.form, this.record()));
    this.filled.isChecked = true;
    this.shared.navigate(this.form.confirmation);
  });

  /**
   * `cleared` comes after the reset, which would otherwise empty what it puts into the record.
   */
  protected clear(ngForm: NgForm): void {
    ngForm.resetForm();
    this.form.cleared?.(this.record());
  }
}
