import { owedBy } from '#core/owed';
import type { GoodsVO } from './GoodsVO.ts';

/** What tips and boxes ask about features that items belong to. */
export const goodsHooks = {
  /** The chapter of formations that are composed from charts. */
  isSpecialChartOpen: owedBy('zhenTu', (): boolean => false),
  /** A payment would still be doubled. */
  hasDoubleRecharge: owedBy('payment', (): boolean => false),
  /** Gems in the bag, or in a setting. */
  canComposeGem: owedBy('familySymbol', (_gem: GoodsVO, _isSet: boolean): boolean => false),
  canComposeLordEquip: owedBy('master', (_kind: number): boolean => false),
  /** The legion weapon whose gems are shown. */
  selectedSymbol: owedBy('familySymbol', (): number => 0),
  /** Whether the player may enter the national war; tells what is missing. */
  checkWar: owedBy('war', (): boolean => true),
  /** Equipment of the cross-server wars gives more in an older world. */
  worldLevel: owedBy('csgdWar', (): number => 0),
  /** Shares the values of another hero: what he wears can't be worked on. */
  isInTemple: owedBy('hero', (_heroId: number): boolean => false),
  /** Warns of a skill that a hero would lose with a piece, and then runs the action itself; answers whether it does. */
  warnsOfLostSkill: owedBy('skill', (_heroId: number, _takeOff: () => void): boolean => false),
};
