import { engine } from '#engine/Engine';
import { ESdkSubmitType } from './sdkNames.ts';
import { type RoleReport, roleReport } from './sdkRecords.ts';

const everyMs = 20_000;

/** Tells a channel again and again that the role is still playing. */
export class Heartbeat {
  private readonly submit: (role: RoleReport) => void;

  constructor(submit: (role: RoleReport) => void) {
    this.submit = submit;
  }

  /** Begins with each login; one that runs already only begins anew. */
  start(): void {
    engine.timer.loop(everyMs, this, this.beat);
  }

  private beat(): void {
    const role = roleReport(ESdkSubmitType.HEART_BEAT);
    if (role) this.submit(role);
  }
}
