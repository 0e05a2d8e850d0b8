import { Component, computed, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { LabelledComponent } from './labelled.component';
import { JOINS_FORM, RecordField } from './record-field';

/** A tick box before its words; a required one must be ticked. What it holds goes on after the label: a link. */
@Component({
  selector: 'kx-tick-field',
  imports: [FormsModule, LabelledComponent],
  viewProviders: [JOINS_FORM],
  template: `
    <kx-labelled [field]="this" beside>
      <input
        type="checkbox"
        [name]="name"
        [ngModel]="shown()"
        (ngModelChange)="write($event)"
        [disabled]="disabled()"
        [required]="required()"
      />
      <ng-container words>&ngsp;<ng-content /></ng-container>
    </kx-labelled>
  `,
})
export class TickFieldComponent<R extends object> extends RecordField<R, boolean> {
  override readonly hasMark = computed(() => !!this.mark());
  protected override readonly ownMessages = signal({ required: 'TICK_TO_GO_ON' });
}
