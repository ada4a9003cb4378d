/** What the smithy does to equipment. */
export class ForgeDataCenter {
  // Kinds of forging; also the tabs of the forge and the sub ids of their red points.
  static readonly TYPE_FORGE = 1;
  static readonly TYPE_REFINE = 2;
  static readonly TYPE_CARVE = 3;
  static readonly TYPE_STAR = 4;
  static readonly TYPE_ENCHANT = 5;
}
