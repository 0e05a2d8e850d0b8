import { Component, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { DatePipe } from '@shared/text/pipes';
import { CourseLocationModel } from './courses.records';

/** Where and when the courses are held: a table, whose cells stand one under the other on a phone. */
@Component({
  selector: 'kx-course-locations',
  imports: [DatePipe, TranslatePipe],
  template: `
    @let place = 'SECURE.HAJJ_SERVICES.LOCATION' | translate;
    @let branch = 'SECURE.HAJJ_SERVICES.BRANCH' | translate;
    @let phone = 'SECURE.HAJJ_SERVICES.PHONE_NUMBER' | translate;
    <table>
      <thead>
        <tr>
          <th>{{ 'SECURE.HAJJ_SERVICES.NO' | translate }}</th>
          <th>{{ 'SECURE.HAJJ_SERVICES.COURSE_DATE' | translate }}</th>
          <th class="web-only">{{ place }}</th>
          <th class="web-only">{{ branch }}</th>
          <th class="web-only">{{ phone }}</th>
        </tr>
      </thead>
      <tbody>
        @for (course of locations(); track $index) {
          <tr>
            <td>{{ $index + 1 }}</td>
            <td>{{ course.eventDateStart | kxDate }} to {{ course.eventDateEnd | kxDate }}</td>
            <td>
              <p class="mobile-only soft small">{{ place }}</p>
              <b>{{ course.venue }}</b>
              <p>{{ course.address }}</p>
            </td>
            <td>
              <p class="mobile-only soft small">{{ branch }}</p>
              {{ course.kxBranch }}
            </td>
            <td>
              <p class="mobile-only soft small">{{ phone }}</p>
              {{ course.kxPhoneNo }}
            </td>
          </tr>
        }
      </tbody>
    </table>
  `,
  styles: `
    @use 'pieces/table';

    @media (width < 768px) {
      tr {
        display: grid;
        grid-template-columns: 2.75rem minmax(0, 1fr);
      }

      td:nth-child(n + 3) {
        grid-column: 2;
        padding-top: 0;
      }
    }
  `,
})
export class CourseLocationsComponent {
  readonly locations = input.required<readonly CourseLocationModel[]>();
}
