import { Pipe, PipeTransform } from '@angular/core';
import { showDate } from '@core/text/dates';
import { amountText } from './format';

/** The one way to show a date: never throws, and leaves what it can't read as it came. */
@Pipe({ name: 'kxDate' })
export class DatePipe implements PipeTransform {
  transform(value: Date | string | number | null | undefined, pattern = 'dd/MM/yyyy'): string {
    return showDate(value, pattern);
  }
}

@Pipe({ name: 'amount' })
export class AmountPipe implements PipeTransform {
  transform(value: string | number | null | undefined): string {
    return amountText(value);
  }
}
