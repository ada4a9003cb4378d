/*
 * Shows the rewards for the day's damage as a list, with the player's place and his highest
 * damage. The ranking must come through onParameter before Refresh, which reads the place from it.
 * The rest is taken from heroActPassVO.
 */
import { StringUtil } from '#core/util/StringUtil';
import type { RankVO } from '#modules/people/rank/RankVO';
import { HeroActDailyMissionViewUI } from '#res/heroAct/HeroActDailyMissionViewUI';
import { UIList } from '#ui/lists/UIList';
import { HeroActDataCenter } from '../HeroActDataCenter.ts';
import { HeroActPassDailyMissionItem } from './HeroActPassDailyMissionItem.ts';

/** What the damage of the day brings. */
export class HeroActPassDailyMissionView extends HeroActDailyMissionViewUI {
  private rankVO!: RankVO;
  private missions!: UIList<HeroActPassDailyMissionItem>;

  onParameter(rankVO: RankVO): void {
    this.rankVO = rankVO;
  }

  protected override initUI(): void {
    this.missions = UIList.SetUIList(this, this.listBox, HeroActPassDailyMissionItem);
    this.missions.SetSpace(0, 10);
  }

  protected override Refresh(): void {
    const { fetch_status, max_hurt } = HeroActDataCenter.instance.heroActPassVO;
    // A place of 0 means that the player isn't ranked, so the words for that stand in its stead.
    this.indexTxt.text = `我的排名：${this.rankVO.self_ranking || '未上榜'}`;
    this.txtMaxHurt.text = `最高伤害：${StringUtil.numberToString(max_hurt)}`;
    // Sorting by id makes a new array, so the shared fetch_status keeps its own order.
    this.missions.array = fetch_status.toSorted((a, b) => a.id - b.id);
  }
}
