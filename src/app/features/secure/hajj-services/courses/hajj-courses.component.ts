import { Component, OnInit, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';
import { Environment } from '@core/environment';
import { FileService } from '@core/file.service';
import { ServiceCode } from '@core/tables/codes';
import { OptionModel } from '@core/tables/models';
import { TranslatePipe } from '@core/text/translate.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { TakeFocusDirective } from '@shared/take-focus.directive';
import { HajjServicesService } from '../hajj-services.service';
import { CourseLocationsComponent } from './course-locations.component';
import { CourseModuleModel, HajjCourseFormModel, HajjCourseListModel } from './courses.records';

type Choice = OptionModel | null | undefined;

interface Place {
  state?: Choice;
  district?: Choice;
}

/** The server tells the course types apart by their names only. */
const isCalled = (name: string, type: Choice): boolean => type?.label.toLowerCase() === name;

/** Finds the fund's hajj courses, and the modules of the basic one. */
@Component({
  selector: 'kx-hajj-courses',
  imports: [CourseLocationsComponent, FORM_KIT, TakeFocusDirective, TranslatePipe],
  templateUrl: './hajj-courses.component.html',
  styles: `
    @use 'pieces/table';

    .module {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      column-gap: var(--space-2);

      p {
        flex: 1 1 6rem;
      }
    }
  `,
})
export class HajjCoursesComponent implements OnInit {
  private readonly file = inject(FileService);
  private readonly service = inject(HajjServicesService);

  /** Each type has a place of its own, and each state its district. */
  protected readonly choice: { courseType?: Choice; place: Place } = { place: {} };
  protected readonly lists = signal<HajjCourseFormModel>({});
  /** The type that is held for a whole state, not by district. */
  protected readonly isPerdana = signal(false);
  /** The last search was for the type that has modules. */
  protected readonly isBasic = signal(false);
  protected readonly found = signal<HajjCourseListModel | undefined>(undefined);
  protected readonly opening = new Opening(async (ask) => {
    if (!this.lists().courseTypeList) this.offer(await ask(this.service.getHajjForm('A', '')));
    const { courseType: type, place } = this.choice;
    if (type && !this.lists().stateList)
      this.offer(await ask(this.service.getHajjForm('S', type.label)));
    if (place.state && !this.lists().districtList)
      this.offer(await ask(this.service.getHajjForm('D', place.state.key)));
  });

  constructor() {
    pageTitle('SECURE.HAJJ_SERVICES.COURSES');
  }

  ngOnInit(): void {
    void this.opening.run(this.service.enter(ServiceCode.HAJJ_COURSE));
  }

  protected mapState(type: Choice): void {
    this.choice.place ??= {};
    if (type) {
      this.isPerdana.set(isCalled('perdana', type));
      this.offer({ stateList: undefined });
    }
    this.mapDistrict();
  }

  protected mapDistrict(): void {
    this.found.set(undefined);
    this.offer({ districtList: undefined });
    void this.opening.run();
  }

  private offer(lists: HajjCourseFormModel): void {
    this.lists.update((former) => ({ ...former, ...lists }));
  }

  protected readonly searchCourses = onTap(async () => {
    const { courseType, place } = this.choice;
    this.isBasic.set(isCalled('asas', courseType));
    const search = {
      courseType: courseType?.key,
      state: place.state?.key,
      district: place.district?.key,
    };
    this.found.set(await this.service.retrieveHajjCourseList(search));
  });

  protected clear(form: NgForm): void {
    form.resetForm();
    this.found.set(undefined);
  }

  protected readonly downloadPdf = onTap(async ({ pdfFile }: CourseModuleModel) => {
    const folder = `${Environment.resourceUrl}/resource.web/hajj.course.module/`;
    const bytes = await this.service.downloadHajjCourse(folder + encodeURIComponent(pdfFile));
    await this.file.sharePdf(bytes, 'hajj-course.pdf', true);
  });
}
