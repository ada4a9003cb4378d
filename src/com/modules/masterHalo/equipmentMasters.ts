import { ConfigManager } from '#core/config/ConfigManager';
import { ForgeDataCenter } from '../forge/ForgeDataCenter.ts';
import type { GoodsVO } from '../goods/GoodsVO.ts';
import { HeroEquipManager } from '../hero/HeroEquipManager.ts';

const { TYPE_FORGE, TYPE_REFINE, TYPE_ENCHANT } = ForgeDataCenter;

/** Kinds of masters by the work on equipment that they reward. */
export const masterKinds: ReadonlyMap<number, { name: string; levelOf(piece: GoodsVO): number }> = new Map([
  [TYPE_FORGE, { name: '强化大师', levelOf: (piece: GoodsVO) => piece.strength }],
  [TYPE_REFINE, { name: '精炼大师', levelOf: (piece: GoodsVO) => piece.refine }],
  [TYPE_ENCHANT, { name: '附魔大师', levelOf: (piece: GoodsVO) => piece.enchant }],
]);

const wholeSet = 4;

/** What a hero gains as a master: the least forged piece of a whole set counts. */
export function masterOf(kind: number, heroId: number): ConfigManager.cfg_equip_reinforce_suit | undefined {
  const { levelOf } = masterKinds.get(kind)!;
  const pieces = HeroEquipManager.instance.getEquips(heroId);
  const level = pieces.length < wholeSet ? 0 : Math.min(...pieces.map(levelOf));
  const rows = ConfigManager.cfg_equip_reinforce_suitTypeCache.get(kind) ?? [];
  return rows.find(({ min_level, max_level }) => min_level <= level && level <= max_level);
}
