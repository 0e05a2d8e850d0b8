import { showDate } from '@core/text/dates';
import { Row } from '@shared/flow/rows.component';
import { HajjFlightModel } from '../hajj-services.records';

type Member = keyof HajjFlightModel;

const row = (label: string, member: Member): Row<HajjFlightModel> => ({
  label: `SECURE.HAJJ_SERVICES.${label}`,
  value: (flight) => flight[member],
});

const dateRow = (label: string, member: Member): Row<HajjFlightModel> => ({
  ...row(label, member),
  value: (flight) => showDate(flight[member]),
});

const checkIn = (leg: 'Away' | 'Return'): Row<HajjFlightModel>[] => [
  row('FLIGHT_NUMBER', `flightNo${leg}`),
  row('PLANE_NUMBER', `planeNo${leg}`),
  row('CHECK_IN_LOCATION', `checkInLocation${leg}`),
  dateRow('CHECK_IN_DATE', `checkInDate${leg}`),
  row('CHECK_IN_TIME', `checkInTime${leg}`),
];

export const FLIGHT_LEGS: readonly { heading: string; rows: readonly Row<HajjFlightModel>[] }[] = [
  {
    heading: 'SECURE.HAJJ_SERVICES.FLIGHT_AWAY',
    rows: [
      ...checkIn('Away'),
      {
        label: 'SECURE.HAJJ_SERVICES.DURATION_IN_HOLY_LAND',
        value: ({ durationAway }, text) =>
          durationAway && text('SECURE.HAJJ_SERVICES.DURATION_DAYS', durationAway),
      },
      row('FIRST_BROUGHT_TO', 'firstBroughtAway'),
      row('IHRAM_IN_MIQAT', 'ihramMiqatAway'),
    ],
  },
  {
    heading: 'SECURE.HAJJ_SERVICES.RETURN_FLIGHT',
    rows: [
      ...checkIn('Return'),
      dateRow('ARRIVAL_DATE', 'dateArrivalReturn'),
      row('ARRIVAL_TIME', 'timeArrivalReturn'),
      row('AIRPORT', 'airportReturn'),
    ],
  },
];
