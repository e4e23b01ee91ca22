/**
 * Ends a transaction with its last request, not with the answer, which a page that is left never gets: WebKit keeps such a
 * page for "Back", and what it has begun would lock the database for every later one. Resolves with the answer once all is
 * stored. A browser that clears its storage meanwhile gives none, and only closes the database.
 */
export function commitAtOnce<Answer>(
  transaction: IDBTransaction,
  answer: Answer | PromiseLike<Answer>,
): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const listening = new AbortController();
    const fail = () => {
      listening.abort();
      reject(transaction.error ?? new Error('The browser has closed the database'));
    };
    transaction.addEventListener('abort', fail);
    transaction.db.addEventListener('close', fail, { signal: listening.signal });
    transaction.addEventListener('complete', () => {
      listening.abort();
      resolve(answer);
    });
    Promise.resolve(answer).catch(reject);
    transaction.commit();
  });
}
