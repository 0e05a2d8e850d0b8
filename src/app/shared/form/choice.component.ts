/*
 * Offers radio buttons, each followed by the amount and text boxes of its option, all of them
 * writing to one record. The record's chosen code decides which boxes are open; those of the other
 * options are disabled. A click also goes through `emptyBoxes`, so that what was typed for another
 * option doesn't stay in the record. The controls register with the `NgForm` around them, so this
 * has to stand inside a form.
 */
import { Component, input, model } from '@angular/core';
import { ControlContainer, FormsModule, NgForm } from '@angular/forms';
import { TranslatePipe } from '@core/text/translate.service';
import { AmountFieldComponent } from './amount-field.component';
import { Choice, ChoiceOption, FormRecord, emptied } from './form-items';
import { LabelledComponent } from './labelled.component';
import { TextFieldComponent } from './text-field.component';

/** Options to choose one of, each with the fields that belong to it. */
@Component({
  selector: 'kx-choice',
  imports: [
    AmountFieldComponent,
    FormsModule,
    LabelledComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  viewProviders: [{ provide: ControlContainer, useExisting: NgForm }],
  template: `
    @let choice = this.choice();
    <kx-labelled [label]="choice.label" group>
      @for (option of choice.options; track option.code) {
        <label class="choice">
          <input
            type="radio"
            [name]="choice.name"
            [attr.name]="choice.name"
            [value]="option.code"
            [(ngModel)]="record()[choice.name]"
            [required]="!!choice.required"
            (click)="emptyBoxes(option)"
          />
          <span [innerHTML]="option.text | translate"></span>
        </label>
        @let isClosed = record()[choice.name] !== option.code;
        @for (box of option.boxes; track box.name) {
          @if (box.kind === 'amount') {
            <kx-amount-field class="box" [field]="box" [record]="record()" [disabled]="isClosed" />
          } @else {
            <kx-text-field class="box" [field]="box" [record]="record()" [disabled]="isClosed" />
          }
        }
      }
    </kx-labelled>
  `,
  styleUrl: './form-items.scss',
})
export class ChoiceComponent {
  readonly choice = input.required<Choice>();
  /**
   * The radios write into this object itself, but `emptyBoxes` sets what `emptied` returns, so a
   * parent has to bind it both ways to receive that.
   */
  readonly record = model.required<FormRecord>();

  /**
   * The browser fires click before change, so the record still holds the former choice here and
   * the new one has to be passed in.
   */
  protected emptyBoxes(chosen: ChoiceOption): void {
    const { options, startsAfresh } = this.choice();
    // If A has box x and B has box y, choosing B empties x, or both x and y with `startsAfresh`.
    // An option without boxes adds nothing.
    const boxes = options
      .filter((option) => startsAfresh || option !== chosen)
      .flatMap((option) => option.boxes ?? []);
    this.record.update((record) => emptied(record, boxes));
  }
}
