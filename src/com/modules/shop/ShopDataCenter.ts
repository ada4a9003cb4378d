/** The shops that sell for the game's own currencies. */
export class ShopDataCenter {
  /** The red point of floor n of the city's shop has this sub id and n. */
  static readonly FLOOR_RED_ID = 10_000;
}
