/** A rank list. */
export class RankVO {
  // Keys of lists that code names.
  static readonly RANK_KEY_MAIN_BATTLE = 2;
  static readonly RANK_KEY_ARENA = 101;
}
