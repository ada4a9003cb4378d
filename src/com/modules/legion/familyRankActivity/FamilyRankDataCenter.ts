import { ModuleCommand } from '#core/constants/ModuleCommand';
import { perRole } from '#core/perRole';
import { entryOf } from '#engine/core/entryOf';
import { type RankListInfo, RankVO } from '#modules/people/rank/RankVO';

/** The ranking lists that only members of the legion see, by their keys. */
export class FamilyRankDataCenter {
  static readonly news = [ModuleCommand.UPDATE_FAMILY_RANKING_DIALOG];

  static get instance(): FamilyRankDataCenter {
    return perRole(FamilyRankDataCenter);
  }

  private readonly rankVOMap = new Map<number, RankVO>();

  getRankVoByID(key: number): RankVO | undefined {
    return this.rankVOMap.get(key);
  }

  /** Takes a newer ranking. The list object stays the same, as open screens hold it. */
  setRankVOInfo(key: number, info: RankListInfo): RankVO {
    const list = entryOf(this.rankVOMap, key, () => new RankVO());
    list.setInfo(info);
    return list;
  }
}
