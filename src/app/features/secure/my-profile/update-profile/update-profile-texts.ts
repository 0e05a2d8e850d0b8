import { Translate } from '@shared/flow/rows.component';
import { PARTICULARS } from '@shared/particulars/particulars.records';

const ORDINARY = {
  title: `${PARTICULARS}.TITLE`,
  description: `${PARTICULARS}.CONFIRM_PARTICULAR`,
  success: `${PARTICULARS}.SUCCESS`,
  failed: `${PARTICULARS}.FAILED`,
  unanswered: undefined,
};

const FORCED = {
  title: `${PARTICULARS}.FORCE_UPDATE_TITLE`,
  description: `${PARTICULARS}.FORCE_UPDATE_DESC`,
  success: `${PARTICULARS}.FORCE_UPDATE_SUCCESS`,
  failed: `${PARTICULARS}.FORCE_UPDATE_FAILED`,
  unanswered: `${PARTICULARS}.FORCE_UPDATE_UNANSWERED`,
};

/** An update that the server forces differs in its words alone. */
export const modeTexts = (isForced: boolean | undefined) => (isForced ? FORCED : ORDINARY);

/** "Your information at Section A, Section B and Section H is not completed." */
export function constructErrorMessage(sections: readonly string[], text: Translate): string {
  const word = (name: string) => text(`${PARTICULARS}.ERROR_SENTENCE_${name}`);
  const names = sections.map((section) => text(section));
  const list = [names.slice(0, -1).join(', '), names.at(-1)]
    .filter(Boolean)
    .join(` ${word('AND')} `);
  return `${word('START')} ${list} ${word('END')}`;
}
