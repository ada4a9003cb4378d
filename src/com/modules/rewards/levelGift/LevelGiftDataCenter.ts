import { ConfigManager } from '#core/config/ConfigManager';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import { p_kv } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_level_gift_fetch_tos } from './levelGiftMessages.ts';

/** Gifts for the levels of a role. The server offers one at a time. */
export class LevelGiftDataCenter {
  /** After a gift was taken, either the next one comes or the page closes: both events change what is shown. */
  static readonly news = [ModuleCommand.UPDATE_LEVEL_GIFT, ModuleCommand.CLOSE_LEVEL_GIFT_DIALOG];

  static get instance(): LevelGiftDataCenter {
    return perRole(LevelGiftDataCenter);
  }

  private gift: p_kv | null = null;

  /** The id of the offered gift, and its status. */
  getGiftInfo(): p_kv | null {
    return this.gift;
  }

  /** The row of the offered gift, if its day has come. */
  get offeredGift(): ConfigManager.cfg_level_gift | undefined {
    const row = ConfigManager.cfg_level_giftCache.get(this.gift?.key ?? 0);
    return row && row.openDay <= roleState.serverOpenedDay ? row : undefined;
  }

  /** The offered gift and all later ones. */
  get giftsToCome(): ConfigManager.cfg_level_gift[] {
    const { offeredGift } = this;
    if (!offeredGift) return [];
    const later = [...ConfigManager.cfg_level_giftCache.values()].filter(
      ({ min_level }) => min_level > offeredGift.min_level,
    );
    return [offeredGift, ...later.sort((a, b) => a.min_level - b.min_level)];
  }

  /** Whether the role has the level and the age for the offered gift. */
  get isReady(): boolean {
    const { offeredGift: gift } = this;
    return gift !== undefined && gift.min_level <= roleState.myLevel && gift.create_days <= DataCenter.roleCreateDay;
  }

  setGiftInfo(giftId: number, status: number): void {
    this.gift = new p_kv({ key: giftId, val: status });
  }

  removeGiftInfo(giftId: number): void {
    if (this.gift?.key === giftId) this.gift = null;
  }

  updateRedPoint(): void {
    const { LIMIT_TIME_ACT } = PanelEventConstants;
    RedPointMgr.ins.SetRedData(LIMIT_TIME_ACT, ActSubType.CONTINUE_LOTTERY_ACT, this.isReady);
  }

  readonly m_level_gift_fetch_tos = request(m_level_gift_fetch_tos, 'gift_id');
}
