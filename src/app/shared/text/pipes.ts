import { Pipe, PipeTransform } from '@angular/core';
import { SentDate, showDate, showDateTime } from '@core/text/dates';
import { amountText } from './format';

/** The one way to show a date: never throws, and leaves what it can't read as it came. */
@Pipe({ name: 'kxDate' })
export class DatePipe implements PipeTransform {
  transform(value: SentDate): string {
    return showDate(value);
  }
}

@Pipe({ name: 'kxDateTime' })
export class DateTimePipe implements PipeTransform {
  transform(value: SentDate): string {
    return showDateTime(value);
  }
}

@Pipe({ name: 'amount' })
export class AmountPipe implements PipeTransform {
  transform(value: string | number | null | undefined): string {
    return amountText(value);
  }
}
