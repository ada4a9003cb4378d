import { ConfigManager } from '#core/config/ConfigManager';
import { RankKeys } from '#core/constants/RankKeys';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RankSingleListItemUI } from '#res/rank/RankSingleListItemUI';
import type { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { openInfoOf } from '../../role/openInfoOf.ts';
import { CommonPrefixItem } from '../../title/CommonPrefixItem.ts';
import { figuresOf } from '../figures.ts';
import { bandOf, showPlace } from '../places.ts';
import type { RankItemVO } from '../RankItemVO.ts';
import { RankBestHeroView } from './RankBestHeroView.ts';

/** Lists of players that name their legions. */
const withLegion: readonly number[] = [
  RankKeys.RANK_KEY_MATCH,
  RankKeys.RANK_KEY_FAMILY_INTERIOR_BOSS_SCORE,
  RankKeys.RANK_KEY_WORLD_BOSS_HURT_MAX,
  RankKeys.RANK_KEY_FAMILY_ACTIVITY,
];
/** Lists whose rows show what the place brings. */
const withRewards: readonly number[] = [RankKeys.RANK_KEY_WORLD_BOSS_HURT_MAX, RankKeys.RANK_KEY_WORLD_BOSS_HURT_ACC];

const goodsScale = 0.64;
/** How wide the names of players and legions may be: less where rewards stand beside them. */
const nameWidths = { usual: [250, 280], besideRewards: [214, 214] } as const;

/** A row of any ranking list: a player, or a legion with its leader. */
export class RankListItem extends RankSingleListItemUI {
  private info!: RankItemVO | null;
  private goodsitemList!: UIList<GoodsItem>;
  private best?: RankBestHeroView;

  protected override initData(): void {
    this.info = null;
  }

  protected override initUI(): void {
    this.goodsitemList = UIGoodsListViewH.setListView(this, this.goodsList, 'center', GoodsItem, goodsScale);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.headItem, this.onClickHead);
  }

  UpdateItem({ data: info }: UIListItemData<RankItemVO>): void {
    this.info = info;
    const hasRewards = RankKeys.isRankAll(info.rank_type) || withRewards.includes(info.rank_type);
    const [player, legion] = nameWidths[hasRewards ? 'besideRewards' : 'usual'];
    this.nameTxt.width = player;
    this.familyTxt.maxWidth = legion;
    showPlace(this, info.order_id);
    this.imgMyPos.visible = isOwn(info);
    this.headItem.UpdateRoleInfo(info.role_head, info.role_headFrame, info.role_level, info.role_vip);
    this.normalBox.visible = !info.isFamily;
    this.familyBox.visible = info.isFamily;
    if (info.isFamily) this.showLegion(info);
    else this.showPlayer(info);
    this.showFigures(info);
    this.goodsList.visible = hasRewards;
    if (hasRewards) this.rewardUpdade(RankKeys.isRankId(info.rank_type), info.order_id);
  }

  private showPlayer(info: RankItemVO): void {
    const isOfWar = RankKeys.isRankSoloAll(info.rank_type);
    const namesLegion = isOfWar || withLegion.includes(info.rank_type);
    const title = namesLegion ? '' : UrlConfig.getRoleTitle(info.role_title);
    this.nameTxt.text = info.role_name;
    CommonPrefixItem.showFor(this.nameTxt, info);
    this.titleImg.visible = title !== '';
    this.titleImg.skin = title;
    this.rolefamilyTxt.visible = namesLegion;
    this.rolefamilyTxt.text = `军团：${info.secnd_name || '无'}${isOfWar ? `\n积分：${info.sort_val}` : ''}`;
  }

  private showLegion(info: RankItemVO): void {
    this.familyTxt.text = `军团：${info.entity_name}`;
    this.familyLvTxt.text = `${info.family_level}级`;
    this.parentTxt.text = `团长：${info.role_name}`;
    const members = info.familyMemberStr('/');
    // Not all lists count the members.
    const size = members && `成员：${members}`;
    this.membersTxt.text = RankKeys.isRankFamilyAll(info.rank_type) ? `积分：${info.sort_val}` : size;
  }

  private showFigures(info: RankItemVO): void {
    const isBestHero = info.rank_type === RankKeys.RANK_KEY_BEST_HERO;
    const [caption, value] = figuresOf(info);
    this.posNameTxt.text = caption;
    this.posVauleTxt.text = String(value);
    this.posBox.visible = !isBestHero && !RankKeys.isRankAll(info.rank_type);
    this.bestBox.visible = isBestHero;
    if (isBestHero) this.bestItem.setData(info.role_id, info.max_hero_typeId, info.sort_val);
  }

  /** Made when it is first needed, as only one list is about heroes. */
  private get bestItem(): RankBestHeroView {
    this.best ??= this.bestBox.addChild(new RankBestHeroView());
    return this.best;
  }

  /** Shows what a list brings at a place. */
  private rewardUpdade(key: number, place: number): void {
    const bands = ConfigManager.cfg_rank_rewardsCache.get(key) ?? [];
    const band = bandOf(bands, place);
    this.goodsitemList.array = band ? GoodsVO.parseRewards(band) : [];
  }

  /** Opens the page of the player. For one of another server, the server is asked for by its key. */
  private onClickHead(): void {
    const { role_id, server_key } = this.info ?? {};
    openInfoOf(role_id, server_key === DataCenter.server_key ? 0 : server_key);
  }
}

/** Whether the row is the player's own, or that of his legion. */
function isOwn({ isFree, isFamily, family_id, role_id }: RankItemVO): boolean {
  return !isFree && (isFamily ? family_id === DataCenter.myFamilyId : role_id === DataCenter.myRoleID);
}
