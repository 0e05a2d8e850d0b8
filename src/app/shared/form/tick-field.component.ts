import { Component, computed, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { FieldFrameComponent } from './field-frame.component';
import { JOINS_FORM, RecordField } from './record-field';

/** A tick box before its words; a required one must be ticked. What it holds goes on after the label: a link. */
@Component({
  selector: 'kx-tick-field',
  imports: [FormsModule, FieldFrameComponent],
  viewProviders: [JOINS_FORM],
  template: `
    <kx-field-frame [field]="this" beside>
      <input
        type="checkbox"
        [name]="name"
        [ngModel]="shown()"
        (ngModelChange)="write($event)"
        [disabled]="disabled()"
        [required]="required()"
      />
      <ng-container words>{{ ' ' }}<ng-content /></ng-container>
    </kx-field-frame>
  `,
  styles: `
    /* The server's texts keep their lines. */
    kx-field-frame {
      white-space: pre-line;
    }

    input {
      order: -1;
    }
  `,
})
export class TickFieldComponent<R extends object> extends RecordField<R, boolean> {
  override readonly hasMark = computed(() => !!this.mark());
  protected override readonly ownMessages = signal({ required: 'TICK_TO_GO_ON' });
}
