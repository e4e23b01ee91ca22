/** Ends a request with this status and a message for the user. What the request has written is undone. */
export class Refusal extends Error {
  constructor(
    readonly statusCode: 400 | 401 | 403 | 404 | 409 | 410 | 501,
    message: string,
  ) {
    super(message);
  }
}
