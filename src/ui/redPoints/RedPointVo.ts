import { SystemAccess } from '#core/SystemAccess';

/** How many things wait for the player in one place of a panel. */
export class RedPointVo {
  /** The panel. */
  eventId = 0;
  /** The place in it, chosen by the feature; 0 is the panel itself. */
  redId = 0;
  redCount = 0;
  /** Once found open, a system isn't asked again. */
  isSysOpen = false;

  constructor(eventId = 0, redId = 0) {
    this.eventId = eventId;
    this.redId = redId;
  }

  /** Whether the dot shows: only for systems that the role may enter. */
  get isRedState(): boolean {
    this.isSysOpen ||= SystemAccess.isOpen(this.eventId) && SystemAccess.isOpen(this.eventId, this.redId);
    return this.isSysOpen && this.redCount > 0;
  }

  reset(): void {
    this.eventId = 0;
    this.redId = 0;
    this.redCount = 0;
    this.isSysOpen = false;
  }
}
