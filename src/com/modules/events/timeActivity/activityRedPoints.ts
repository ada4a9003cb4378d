import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { TeHuiShopConst } from '#core/constants/TeHuiShopConst';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { BrandDataCenter } from '../brand/BrandDataCenter.ts';

/** Where the red points of a big type lie, and which of its activities have one that the server lights. */
interface ActivityRedPoints {
  readonly panels: readonly number[];
  subTypes(): readonly number[];
}

/** Activities whose red points the client counts itself. */
const ownCounts: readonly number[] = [
  ActSubType.EIGHT_DAYS,
  ActSubType.SEND_VIP,
  ActSubType.CONTINUE_LOTTERY_ACT,
  ActSubType.ICE_CAVE_TREASURE,
  ActSubType.LIMIT_TIME_LEVELUP,
];

const ofHub = () => [...ConfigManager.cfg_activity_clientCache.keys()].filter((key) => !ownCounts.includes(key));

const on = (panel: number, ...subTypes: number[]): ActivityRedPoints => ({
  panels: [panel],
  subTypes: () => subTypes,
});

/** The red points of each big type. Activities without a rule here count by themselves whatever waits. */
const rules: Readonly<Record<number, ActivityRedPoints>> = {
  [ActBigType.LIMIT_TIME]: { panels: [id.LIMIT_TIME_ACT], subTypes: ofHub },
  [ActBigType.LIMIT_TIME_RANK]: { panels: [id.LIMIT_TIME_RANK], subTypes: ofHub },
  [ActBigType.TOPS_ACT]: { panels: [id.TOPS_ACT], subTypes: () => [...ConfigManager.cfg_tops_activityCache.keys()] },
  [ActBigType.PREPARE]: on(
    id.PREPARE,
    ActSubType.PREPARE_SGIN,
    ActSubType.PREPARE_SACRIFICE,
    ActSubType.PREPARE_TASK,
    ActSubType.PREPARE_LOTTERY,
    ActSubType.PREPARE_GIFT,
  ),
  [ActBigType.CORNUCOPIA]: on(id.CORNUCOPIA, ActSubType.CORNUCOPIA),
  [ActBigType.HERO_UP_ACT]: on(id.HERO_UP_ACT, ActSubType.HERO_UP_ACT),
  [ActBigType.WAR_UP_ACT]: on(id.WAR_UP_ACT, ActSubType.WAR_UP_ACT),
  [ActBigType.GATHER]: on(id.BRAND, BrandDataCenter.DUI_HUAN),
};

/** Lights the red points of the activities that have something to take, and puts out those of the others. */
export function markActivities(bigType: number, claimable: readonly number[]): void {
  const rule = rules[bigType];
  for (const subType of rule?.subTypes() ?? []) mark(rule!.panels, subType, claimable.includes(subType));
}

/** Puts out the red points of activities that have ended, as nothing can be taken there any more. */
export function unmarkActivities(bigType: number, ended: readonly number[]): void {
  for (const subType of ended) mark(rules[bigType]?.panels ?? [], subType, false);
}

function mark(panels: readonly number[], subType: number, isLit: boolean): void {
  for (const panel of panels) {
    const shown = TeHuiShopConst.isInTeHuiShop(panel, subType) ? id.TE_HUI_SHOP : panel;
    RedPointMgr.ins.SetRedData(shown, subType, isLit);
  }
}
