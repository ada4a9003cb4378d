import { p_kv } from '#core/net/sharedRecords';

/** The gift that a role's level has earned it. */
export class LevelGiftDataCenter {
  static readonly instance = new LevelGiftDataCenter();

  private gift: p_kv | null = null;

  /** The gift's id and its status. */
  getGiftInfo(): p_kv | null {
    return this.gift;
  }

  setGiftInfo(giftId: number, status: number): void {
    this.gift = new p_kv({ key: giftId, val: status });
  }

  removeGiftInfo(giftId: number): void {
    if (this.gift?.key === giftId) this.gift = null;
  }
}
