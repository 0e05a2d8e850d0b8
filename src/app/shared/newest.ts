import { DroppedCall } from '@core/transport/request-failure';

/** Gives the answer to a question, unless something later has overtaken it: then nothing that follows it runs. */
export type Ask = <T>(question: Promise<T>) => Promise<T>;

export const askWhile =
  (isCurrent: () => boolean): Ask =>
  async (question) => {
    try {
      const answer = await question;
      if (isCurrent()) return answer;
    } catch (failure) {
      if (isCurrent()) throw failure;
    }
    throw new DroppedCall();
  };

/** Outside an `Opening`: when a choice loads something, a later choice drops the earlier question. */
export function newestOnly(): Ask {
  let newest: Promise<unknown>;
  return (question) => {
    newest = question;
    return askWhile(() => newest === question)(question);
  };
}
