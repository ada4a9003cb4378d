/** Masters: who has forged a whole set of equipment to a level is a master of that kind of forging. */
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ForgeDataCenter } from './ForgeDataCenter.ts';

type MasterRow = ConfigManager.cfg_equip_reinforce_suit;

/** The `max_level` of the last level, which has no end. */
const endless = 9999;

/** The level that all pieces have to reach for the master's next one. */
export const goalOf = ({ min_level, max_level }: MasterRow): number => (max_level >= endless ? min_level : max_level);

export const nextMaster = ({ type, show_level }: MasterRow): MasterRow | undefined =>
  ConfigManager.getCfgEquipTeinforce(type, show_level + 1);

export const isWholeSet = (pieces: readonly unknown[]): boolean => pieces.length >= ItemConst.equip_kind_list.length;

export function tellOfMissingPieces(type: number): void {
  TipsUtil.showTips(`穿齐4件装备，即可开启${ForgeDataCenter.instance.masterName(type)}`);
}
