import { reasonOf } from '../core/faults.ts';

/** The connection broke, or there was none: the same request may do better in a moment. A refusal is an answer. */
export class NoAnswer extends Error {
  /** To catch what goes wrong between a request and its last byte. */
  static readonly fail = (cause: unknown): never => {
    throw new NoAnswer(`no answer: ${reasonOf(cause)}`);
  };
}

/** What an answer without the file means: a server that is busy may have it in a moment, one that hasn't got it won't. */
export const refusal = (status: number): Error => new (status >= 500 ? NoAnswer : Error)(`answer ${status}`);
