/**
 * When a choice loads something, a later choice drops the earlier question: its promise never settles. The user
 * has been told of its failure by the transport.
 */
export function newestOnly(): <T>(question: Promise<T>) => Promise<T> {
  let newest: Promise<unknown>;
  return <T>(question: Promise<T>) => {
    newest = question;
    return new Promise<T>((resolve, reject) => {
      question.then(
        (reply) => newest === question && resolve(reply),
        (failure: Error) => newest === question && reject(failure),
      );
    });
  };
}
