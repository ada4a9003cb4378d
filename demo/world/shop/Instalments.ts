import { midnight, today } from '../time.ts';

/** What is bought once and pays out each day from then on. Days on which nobody has come are paid with the next one. */
export class Instalments {
  /** The first day that isn't paid any more. */
  private endDate = 0;
  private lastPaid = 0;

  begin(days: number, isPaidToday = false): void {
    this.endDate = today() + days;
    this.lastPaid = today() - Number(!isPaidToday);
  }

  /** In server seconds; 0 when nothing runs. */
  get end(): number {
    return this.isRunning ? midnight(this.endDate) : 0;
  }

  get isRunning(): boolean {
    return today() < this.endDate;
  }

  get isPaidToday(): boolean {
    return this.lastPaid === today();
  }

  /** For how many days the player is to be paid now. */
  payOut(): number {
    const last = Math.min(today(), this.endDate - 1);
    const days = Math.max(0, last - this.lastPaid);
    this.lastPaid = Math.max(this.lastPaid, last);
    return days;
  }
}
