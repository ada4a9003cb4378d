import { ConfigManager } from '#core/config/ConfigManager';
import { isCovered } from '#core/sight';
import { RaceRow } from '#modules/people/rank/RaceRow';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { RankItemVO } from '#modules/people/rank/RankItemVO';
import type { RankVO } from '#modules/people/rank/RankVO';
import { UpgradeRankViewUI } from '#res/upgradeAct/UpgradeRankViewUI';
import { UIList } from '#ui/lists/UIList';

interface Band {
  readonly from_rank: number;
  readonly end_rank: number;
}

const holds = ({ from_rank, end_rank }: Band, place: number) => from_rank <= place && place <= end_rank;

/** Everybody whose place brings something, then an empty place for each band that nobody has reached. */
export function rewardedPlaces(ranked: readonly RankItemVO[], bands: readonly Band[], key: number): RankItemVO[] {
  const winners = ranked.filter(({ order_id }) => bands.some((band) => holds(band, order_id)));
  const free = bands.filter((band) => !winners.some(({ order_id }) => holds(band, order_id)));
  return [...winners, ...free.map(({ from_rank }) => RankItemVO.freePlace(from_rank, key))];
}

/** The players by their power, and what their places bring. */
export abstract class UpgradeRankView extends UpgradeRankViewUI {
  private places!: UIList<RaceRow>;
  /** The list that was last asked for, with the player's power at that time. */
  private asked!: string;

  /** The key of the ranking list; 0 as long as it isn't known. */
  protected abstract readonly rankKey: number;
  /** The list by which places are rewarded. */
  protected abstract readonly rewardKey: number;
  protected abstract readonly power: number;
  /** Whether players are ranked by one of their heroes. */
  protected get showsHeroes(): boolean {
    return false;
  }

  protected override initData(): void {
    this.asked = '';
  }

  protected override initUI(): void {
    this.places = UIList.SetUIList(this, this.boxRankList, RaceRow, null, false);
    this.places.SetSpace(0, 5);
  }

  protected override Refresh(): void {
    this.ask();
    this.rankValLbl.text = `战力：${this.power}`;
    const list = RankDataCenter.instance.getRankVoByID(this.rankKey);
    if (list) this.showPlaces(list);
  }

  /**
   * Asks for the places if the player's power has changed, as he may stand elsewhere now; not while he looks at another
   * page.
   */
  private ask(): void {
    const { rankKey, power } = this;
    const wanted = `${rankKey} ${power}`;
    if (wanted === this.asked || rankKey === 0 || !this.visible || isCovered(this)) return;
    this.asked = wanted;
    RankDataCenter.instance.m_ranking_list_tos(rankKey);
  }

  private showPlaces({ rank_key, self_ranking, item_list }: RankVO): void {
    this.rankLbl.text = `我的排名：${self_ranking > 0 ? self_ranking : '未上榜'}`;
    const bands = (ConfigManager.cfg_rank_rewardsCache.get(this.rewardKey) ?? [])
      .map((row) => ({ ...row, from_rank: row.min_rank, end_rank: row.max_rank }))
      .sort((one, other) => one.from_rank - other.from_rank);
    this.places.parameter = { ownRank: self_ranking, bands, showsHeroes: this.showsHeroes };
    this.places.array = rewardedPlaces(item_list, bands, rank_key);
  }
}
