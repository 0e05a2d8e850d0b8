import { OptionModel } from '@core/tables/models';

export interface HajjCourseFormModel {
  courseTypeList?: OptionModel[];
  stateList?: OptionModel[];
  districtList?: OptionModel[];
}

/** Keys of the chosen entries. */
export interface HajjCourseSearchModel {
  courseType?: string;
  state?: string;
  district?: string;
}

export interface CourseLocationModel {
  eventDateStart?: string;
  eventDateEnd?: string;
  venue?: string;
  address?: string;
  kxBranch?: string;
  kxPhoneNo?: string;
}

export interface CourseModuleModel {
  week?: string;
  module?: string;
  /** Name of the file on the resource server. */
  pdfFile: string;
}

export interface HajjCourseListModel {
  hajjLocationBO?: CourseLocationModel[];
  hajjCourseBO?: CourseModuleModel[];
}
