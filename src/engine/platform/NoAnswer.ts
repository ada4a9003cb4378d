import { reasonOf } from '../core/faults.ts';

/** The connection broke, or there was none: the same request may do better in a moment. A refusal is an answer. */
export class NoAnswer extends Error {
  /** To catch what goes wrong between a request and its last byte. */
  static readonly fail = (cause: unknown): never => {
    throw new NoAnswer(`no answer: ${reasonOf(cause)}`);
  };
}
