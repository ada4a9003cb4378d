/*
 * Fills one row of a city's ranking from a place, the member who holds it and the city's id. The
 * goods follow from the place alone, through the band it falls into in that city's reward table,
 * so a place nobody has yet still shows what it would bring. The icon list is made once, and each
 * update only replaces its contents.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { StringUtil } from '#core/util/StringUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { bandOf, showPlace } from '#modules/people/rank/places';
import type { RankItemVO } from '#modules/people/rank/RankItemVO';
import { openInfoOf } from '#modules/people/role/openInfoOf';
import { FamilyTrialWarRankItemUI } from '#res/familytrialwar/FamilyTrialWarRankItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

const goodsScale = 0.7;

interface Place {
  readonly place: number;
  /** Null for a place that nobody has yet. */
  readonly member: RankItemVO | null;
}

/** A place in the ranking of a city, and what it brings. */
export class FamilyTrialWarRankItem extends FamilyTrialWarRankItemUI {
  private goods!: UIGoodsListViewH;
  /**
   * Kept from the last update, since the tap handler is set up apart from the data and looks the
   * member up only when the tap comes.
   */
  private member!: RankItemVO | null;

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, goodsScale);
    this.goods.isBoxRight = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.headItem, () => openInfoOf(this.member?.role_id));
  }

  UpdateItem({ data: { place, member }, parameter: cityId }: UIListItemData<Place, number>): void {
    this.member = member;
    showPlace(this, place);
    this.emptyTxt.visible = member === null;
    this.headItem.visible = this.nameTxt.visible = this.scoreTxt.visible = member !== null;
    if (member) {
      this.headItem.UpdateRoleInfo(member.role_head, member.role_headFrame, member.role_level, member.role_vip);
      this.nameTxt.text = member.entity_name;
      this.scoreTxt.text = `杀敌积分:${StringUtil.powerFormat(member.sort_val)}`;
    }
    const bands = ConfigManager.cfg_fmlwar_fb_rank_rewardsCache.get(cityId) ?? [];
    const band = bandOf(bands, place);
    // The empty list clears the icons of an earlier update when the city has no bands or none
    // covers this place.
    this.goods.array = band ? GoodsVO.parseRewards(band) : [];
  }
}
