/** The player's legion. */
export class FamilyDataCenter {
  // Places of the legion: sub ids in panel links, opening rules and red points.
  static readonly SUB_ID_FAMILY_HALL = 1;
  static readonly SUB_ID_FAMILY_MISSION = 2;
  static readonly SUB_ID_FAMILY_SHOP = 3;
  static readonly SUB_ID_FAMILY_COPY = 4;
  static readonly SUB_ID_FAMILY_TRIAL = 5;
  static readonly SUB_ID_FAMILY_CAST = 6;
  static readonly SUB_ID_FAMILY_FIGHT = 7;
}
