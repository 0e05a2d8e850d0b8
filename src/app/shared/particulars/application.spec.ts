/*
 * Checks the rules on an application's number, screening status and reply with plain values.
 */
import { beginsWithBirthDate, checkedReply, isUnderScreening } from './application';

describe('An application', () => {
  // 5/3/2005 is padded to 050305. 83022 fails because it is one digit short of 830223.
  it.each([
    ['830223105512', '23/02/1983', true],
    ['050305', '5/3/2005', true],
    ['830224105512', '23/02/1983', false],
    ['83022', '23/02/1983', false],
  ])('with the number %s was born on %s: %s', (number, date, fits) =>
    expect(beginsWithBirthDate(number, date.split('/'))).toBe(fits),
  );

  it('is screened by the status 2, as text or as number', () => {
    // The comparison is one of text, so the number 2 passes and "02" doesn't.
    const screened = ['2', 2, '02', '1', '', undefined].filter((kxAmlaSts) =>
      isUnderScreening({ kxAmlaSts }),
    );
    expect(screened).toEqual(['2', 2]);
  });

  it('is not replaced by a reply that is neither one nor a refusal', () => {
    expect(() => checkedReply({ rejectedErrorMessage: '' })).toThrow();
    expect(checkedReply({ rejectedErrorMessage: '', nricNo: '1' }).nricNo).toBe('1');
  });
});
