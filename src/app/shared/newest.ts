import { DroppedCall } from '@core/transport/request-failure';

/** Gives the answer to a question, unless something later has overtaken it: then nothing that follows it runs. */
export type Ask = <T>(question: Promise<T>) => Promise<T>;

/** Outside an `Opening`: when a choice loads something, a later choice drops the earlier question. */
export function newestOnly(): Ask {
  let newest: Promise<unknown>;
  return async (question) => {
    newest = question;
    const isNewest = () => newest === question;
    try {
      const answer = await question;
      if (isNewest()) return answer;
    } catch (failure) {
      if (isNewest()) throw failure;
    }
    throw new DroppedCall();
  };
}
