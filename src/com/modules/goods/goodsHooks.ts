import type { GoodsVO } from './GoodsVO.ts';

/** What tips and boxes ask about features that items belong to. Each feature puts its own answer here at start-up. */
export const goodsHooks = {
  /** The chapter of formations that are composed from charts. */
  isSpecialChartOpen: (): boolean => false,
  /** A payment would still be doubled. */
  hasDoubleRecharge: (): boolean => false,
  /** Gems in the bag, or in a setting. */
  canComposeGem: (_gem: GoodsVO, _isSet: boolean): boolean => false,
  canComposeLordEquip: (_kind: number): boolean => false,
  /** The legion weapon whose gems are shown. */
  selectedSymbol: (): number => 0,
  /** Equipment of the cross-server wars gives more in an older world. */
  worldLevel: (): number => 0,
  /** Warns of a skill that a hero would lose with a piece, and then runs the action itself; answers whether it does. */
  warnsOfLostSkill: (_heroId: number, _takeOff: () => void): boolean => false,
};
