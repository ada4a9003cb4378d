import { numbersFrom } from '#core/config/cells';
import { RankKeys } from '#core/constants/RankKeys';
import { StringUtil } from '#core/util/StringUtil';
import { RankContentView } from '../RankContentView.ts';
import { RankDataCenter } from '../RankDataCenter.ts';
import { RankItemVO } from '../RankItemVO.ts';
import type { RankVO } from '../RankVO.ts';
import { WorldBossRankListItem } from './WorldBossRankListItem.ts';

/** How many places are shown with their rewards, also if nobody has taken them yet. */
const shownPlaces = 20;

/** The damage to the world boss, by players or by legions. */
export class WorldBossRankRewardView extends RankContentView {
  protected override get rowType(): typeof WorldBossRankListItem {
    return WorldBossRankListItem;
  }

  /** Damage changes by the minute: each look asks anew, and shows what came last until then. */
  override showList(key: number): void {
    this.setKey(key);
    this.updateView(RankDataCenter.instance.getRankVoByID(key) ?? null);
    RankDataCenter.instance.m_ranking_list_tos(key);
  }

  override updateView(list: RankVO | null): void {
    const { key } = this;
    if (list && list.rank_key !== key) return;
    const free = numbersFrom(1, shownPlaces).map((place) => RankItemVO.freePlace(place, key));
    this.rows.array = list ? [...list.item_list, ...free.slice(list.item_list.length)] : [];
    if (list) this.showOwnPlace(key, RankKeys.isFamily(key));
    else this.indexTxt.text = '';
    this.showOwnValue('伤害', list ? StringUtil.powerFormat(list.self_progress) : '');
    this.countDown(key);
  }
}
