/*
 * Checks the rules for a claim's files: which are refused, how new names replace old ones, and
 * when a declaration must be ticked again. The last group compares claims through `contentsOf`,
 * which sees a file's size and time but not its bytes.
 */
import { ClaimDraft } from './claim-drafts';
import { NominationClaimApplicationModel as Claim } from './claim.records';
import { contentsOf, fileFaults, withDocuments } from './documents';

describe("A claim's documents", () => {
  // The limit is 15 * 1024 * 1024 = 15728640 bytes and is itself allowed; one byte more is
  // refused. An unknown type arrives as empty text and is refused too.
  it.each([
    ['image/png', 15728640, []],
    ['application/pdf', 15728641, ['EXCEED_SIZE']],
    ['image/gif', 1, ['INVALID_FILE_TYPE']],
    ['', 15728641, ['INVALID_FILE_TYPE', 'EXCEED_SIZE']],
  ])('"%s" of %i bytes has the faults %j', (type, size, faults) => {
    expect(fileFaults({ type, size })).toEqual(faults);
  });

  it('take the place of those that the server named', () => {
    const file = { fileName: 'new.pdf', fileType: 'application/pdf', base64Data: 'AA==' };
    const claim = withDocuments({ fileName1: 'old.pdf', fileName3: 'older.pdf' }, [
      { ...file, file: new File([], 'new.pdf') },
      ...Array<null>(4).fill(null),
    ]);
    // The round trip through JSON shows what is sent: undefined names vanish and a `File` becomes
    // an empty record.
    expect(JSON.parse(JSON.stringify(claim))).toEqual({
      fileName1: 'new.pdf',
      nominationFileModel: [{ ...file, file: {} }, null, null, null, null],
    });
  });

  // The fixed time leaves only the size to tell scans apart: "two" has 3 bytes and "other" 5. With
  // the current time, an equal scan could count as changed.
  const scan = (text: string) => ({
    fileName: 'scan.pdf',
    fileType: 'application/pdf',
    base64Data: btoa(text),
    file: new File([text], 'scan.pdf', { lastModified: 1 }),
  });
  const claim = withDocuments({ nomineeEmail: 'a@b.my' }, [scan('one'), scan('two'), null]);

  it.each<[string, Claim, isStillTicked: boolean]>([
    ['the same claim', { ...claim }, true],
    ['another scan', withDocuments(claim, [scan('one'), scan('other'), null]), false],
    ['one more scan', withDocuments(claim, [scan('one'), scan('two'), scan('')]), false],
    ['another address', { ...claim, nomineeEmail: 'c@d.my' }, false],
    ['another branch', { ...claim, preferredBranch: '0603' }, false],
  ])('are declared anew unless it is %s', (_, changed, isStillTicked) => {
    const { declaration } = new ClaimDraft();
    declaration.about(contentsOf(claim)).termConditions = true;
    expect(!!declaration.about(contentsOf(changed)).termConditions).toBe(isStillTicked);
  });
});
