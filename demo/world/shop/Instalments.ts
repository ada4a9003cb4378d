import { midnight, today } from '../time.ts';

/**
 * Something that is bought once and pays out each day from then on, such as a month card. Days on which the player
 * didn't come are paid with the next one.
 */
export class Instalments {
  /** The number of the first day that isn't paid any more. */
  private endDate = 0;
  private lastPaid = 0;

  begin(days: number, isPaidToday = false): void {
    this.endDate = today() + days;
    this.lastPaid = today() - Number(!isPaidToday);
  }

  /** When it ends, in server seconds; 0 if nothing runs. */
  get end(): number {
    return this.isRunning ? midnight(this.endDate) : 0;
  }

  get isRunning(): boolean {
    return today() < this.endDate;
  }

  get isPaidToday(): boolean {
    return this.lastPaid === today();
  }

  /** Returns for how many days the player gets his share now, and counts them as paid. */
  payOut(): number {
    const last = Math.min(today(), this.endDate - 1);
    const days = Math.max(0, last - this.lastPaid);
    this.lastPaid = Math.max(this.lastPaid, last);
    return days;
  }
}
