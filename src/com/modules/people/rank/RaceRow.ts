/*
 * Shows one place of a race, taken or free, with its rewards. UpdateItem sets what both kinds of
 * place share and hides the hero and the legion; for a taken place showHolder then fills in the
 * holder and shows those two again if the race asks for them. The ids of the holder and his hero
 * are kept in fields, which the tap handlers read when a tap comes.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { RaceRowUI } from '#res/rank/RaceRowUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { openInfoOf } from '../role/openInfoOf.ts';
import { CommonPrefixItem } from '../title/CommonPrefixItem.ts';
import { captionOf } from './figures.ts';
import { medalOf, medals } from './places.ts';
import { RaceReward } from './RaceReward.ts';
import { RankDataCenter } from './RankDataCenter.ts';
import type { RankItemVO } from './RankItemVO.ts';
import { type RaceBands, rewardsOfPlace } from './raceRewards.ts';

/** The player's own place, and what the places bring. */
interface Race {
  readonly ownRank: number;
  readonly bands: RaceBands;
  /** Whether players are ranked by a hero of theirs, who stands beside them. */
  readonly showsHeroes?: boolean;
  readonly showsLegions?: boolean;
}

/** A place of a race, with the player or the legion that holds it, and what it brings. */
export class RaceRow extends RaceRowUI {
  private leader!: number;
  private heroType!: number;
  private rewards!: UIGoodsListViewH<RaceReward>;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'left', RaceReward, 0.8);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.head, () => openInfoOf(this.leader));
    // The request is sent only if both ids are other than 0.
    this.addOnClick(this, this.hero, () => RankDataCenter.instance.m_role_best_hero_tos(this.leader, this.heroType));
  }

  UpdateItem({ data: row, parameter: race }: UIListItemData<RankItemVO, Race>): void {
    const { order_id: rank, isFree } = row;
    const hasMedal = rank <= medals;
    this.leader = isFree ? 0 : row.role_id;
    this.rankTxt.text = hasMedal ? '' : String(rank);
    this.rankImg.skin = medalOf(rank);
    // Each rank with a medal needs a background of its own: rank 2 takes item_bg2.png.
    this.bgImg.skin = hasMedal ? `familyRankActivity/item_bg${rank}.png` : 'common/content_bg2.png';
    // A free place is never marked as the player's own, even if its rank equals ownRank.
    this.selfImg.visible = !isFree && rank === race.ownRank;
    this.head.visible = this.nameTxt.visible = this.valueTxt.visible = !isFree;
    this.emptyTxt.visible = isFree;
    this.rewards.array = rewardsOfPlace(race.bands, rank);
    // This must come before showHolder, which may show them again. A free place skips that call,
    // so without this line it would keep the hero and legion of the row's last holder.
    this.hero.visible = this.legionTxt.visible = false;
    if (!isFree) this.showHolder(row, race);
  }

  /** The player or the legion that holds the place. */
  private showHolder(row: RankItemVO, { showsHeroes = false, showsLegions = false }: Race): void {
    this.head.UpdateRoleInfo(row.role_head, row.role_headFrame, row.role_level, row.role_vip);
    this.nameTxt.text = row.entity_name;
    // A legion's row passes null, as the name above is then the legion's and not a player's.
    CommonPrefixItem.showFor(this.nameTxt, row.isFamily ? null : row);
    if (showsHeroes) this.showHero(row);
    this.legionTxt.visible = showsLegions;
    this.legionTxt.text = `军团：${row.secnd_name || '无'}`;
    const caption = captionOf(row.rank_type);
    this.valueTxt.text = caption ? `${caption}：\n${row.sort_val}` : String(row.sort_val);
  }

  private showHero(row: RankItemVO): void {
    // For lists ranked by heroes the extra values start with the hero's type, and the third holds
    // his stars. A missing value reads as 0.
    this.heroType = row.getEntityExt(0);
    const hero = ConfigManager.cfg_hero_baseCache.get(this.heroType);
    this.hero.visible = hero !== undefined;
    this.hero.setInfoByCfg(hero, row.getEntityExt(1));
    this.hero.SetStarLevel(row.getEntityExt(2));
  }
}
