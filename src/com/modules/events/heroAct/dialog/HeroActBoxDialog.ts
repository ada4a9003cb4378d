/*
 * Shows the cards and the rewards they may hide, both taken from the data center's boxInfo.
 * Opening asks the server for the state and meanwhile draws what is known. A tap only sends a
 * request; a card counts as turned once a stored state has its is_fetch set and Refresh fills the
 * lists again.
 */
import { ActSubType } from '#core/constants/ActSubType';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { HeroActBoxDialogUI } from '#res/heroAct/HeroActBoxDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { countDown } from '../../activity/countDown.ts';
import { fillScreen } from '../fullScreen.ts';
import { HeroActDataCenter } from '../HeroActDataCenter.ts';
import type { p_hero_act_box } from '../heroActMessages.ts';
import { HeroActBoxCardItem } from '../view/HeroActBoxCardItem.ts';
import { rulesHtml } from '../view/rules.ts';

const { HERO_ACT_BOX } = ActSubType;

/** Cards that lie face down; the score of the draws turns them. */
export class HeroActBoxDialog extends HeroActBoxDialogUI {
  private offers!: UIGoodsListViewH;
  private cards!: UIList<HeroActBoxCardItem>;

  protected override initData(): void {
    fillScreen(this);
  }

  protected override initUI(): void {
    this.offers = UIGoodsListViewH.setListView(this, this.offerBox, 'center');
    this.offers.SetSpace(15);
    this.cards = UIList.SetUIList(this, this.cardBox, HeroActBoxCardItem, this.turn, false);
    this.cards.SetSpace(14, 8);
    this.cards.isBoxSpread = true;
  }

  override onOpen(): void {
    HeroActDataCenter.instance.askFor(HERO_ACT_BOX);
    this.Refresh();
  }

  private turn({ data: card }: UIListItemData<p_hero_act_box>): void {
    // Cards are tapped, not selected.
    this.cards.SetIndex(-1);
    // A card that is turned already sends nothing.
    if (!card.is_fetch) HeroActDataCenter.instance.m_hero_act_fetch_tos(HERO_ACT_BOX, card.id);
  }

  protected override Refresh(): void {
    this.rulesTxt.innerHTML = rulesHtml(HeroActDataCenter.instance.getCfgShow()?.desc ?? '');
    const { boxInfo } = HeroActDataCenter.instance;
    // Before the first state arrives, only the rules are filled in.
    if (!boxInfo) return;
    const { end_time, score, need_score, box_list, show_gains } = boxInfo;
    countDown(this, this.txtTime, end_time);
    const orange = ColorUtil.qualityOnPicture(ColorUtil.QUALITY_ORANGE);
    this.htmlScore.innerHTML = `剩余积分：${ColorUtil.GetColorHtml(score, orange)}/${need_score}`;
    this.cards.array = box_list;
    this.offers.array = markTurned(GoodsVO.GetPItemToVos(show_gains), box_list);
  }
}

/** Stamps the rewards that the player has turned up already: each card one of them, as the same may lie under several. */
function markTurned(offers: readonly GoodsVO[], cards: readonly p_hero_act_box[]): readonly GoodsVO[] {
  // Each turned reward marks one offer at most. With offers of 10, 10 and 20 of the same item and
  // one turned card of 10, the first offer is marked, the second finds no match and stays
  // unmarked.
  const turned = cards.filter(({ is_fetch }) => is_fetch).flatMap(({ rewards }) => rewards);
  for (const offer of offers) {
    const place = turned.findIndex(({ type_id, num }) => type_id === offer.typeId && num === offer.num);
    // Index 0 is a match as well; only -1 means none.
    offer.isShowReward = place >= 0;
    // Takes out the used reward. flatMap has built a new array, so the cards in boxInfo keep
    // theirs.
    if (place >= 0) turned.splice(place, 1);
  }
  return offers;
}
