export interface HeroSellEvents {
  /** The kind of goods that is sold: always chips of heroes. */
  OPEN_HERO_SELL_DIALOG: number;
}
