import {
  Application,
  beginsWithBirthDate,
  checkedReply,
  isUnderScreening,
  takeAccepted,
} from './application';

describe('An application', () => {
  it.each([
    ['830223105512', '23/02/1983', true],
    ['050305', '5/3/2005', true],
    ['830224105512', '23/02/1983', false],
    ['83022', '23/02/1983', false],
  ])('with the number %s was born on %s: %s', (number, date, fits) =>
    expect(beginsWithBirthDate(number, date.split('/'))).toBe(fits),
  );

  it('is screened by the status 2, as text or as number', () => {
    const screened = ['2', 2, '02', '1', '', undefined].filter((kxAmlaSts) =>
      isUnderScreening({ kxAmlaSts }),
    );
    expect(screened).toEqual(['2', 2]);
  });

  it.each([
    [true, undefined],
    [false, 'Lot 7'],
  ])(
    'goes on as accepted; where the mailing address was copied (%s), without it',
    (isCopied, line) => {
      const entries: Application = { name: 'siti', gender: 'P' };
      takeAccepted(entries, { name: 'SITI', mailingAddress1: 'Lot 7' }, isCopied);
      expect(entries).toMatchObject({ name: 'SITI', gender: 'P', mailingAddress1: line });
    },
  );

  it('is not replaced by a reply that is neither one nor a refusal', () => {
    expect(() => checkedReply({ rejectedErrorMessage: '' })).toThrow();
    expect(checkedReply({ rejectedErrorMessage: '', nricNo: '1' }).nricNo).toBe('1');
  });
});
