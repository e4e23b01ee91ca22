/**
 * For what is read again and again: call it with each request, and what that gives once the answer is there. It is false
 * for an answer that a newer one has overtaken; then drop it. After a failure of the newer one, the older one counts.
 */
export function trackAnswers(): () => () => boolean {
  let [asked, shown] = [0, 0];
  return () => {
    const request = ++asked;
    return () => {
      if (request < shown) return false;
      shown = request;
      return true;
    };
  };
}
