/*
 * Lets the player choose a card he wants and a card he gives, and publishes the pair as an offer.
 * Two lists feed the two chosen ids, and each choice updates the button through showReadiness. The
 * two cards must differ, and the given one must be in the bag. An earlier offer of the same card
 * is replaced only after a question, and both choices are cleared once publishing is through.
 */
import { onceHeard } from '#core/net/onceHeard';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import type { Box } from '#engine/ui/Box';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { BrandReqDealDialogUI } from '#res/brand/BrandReqDealDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { BrandDataCenter, characterOf, SwapOperation } from '../BrandDataCenter.ts';
import { BrandGoodsItem, type Card } from '../view/BrandGoodsItem.ts';

/**
 * The index that leaves a list without a selection.
 */
const none = -1;
const columns = 4;
const rowGap = 24;
/** How much higher a second row of cards makes the dialog. */
const rowHeight = 96 + rowGap;
const colored = (card: number) => ColorUtil.GetColorHtml(characterOf(card), textColor.good);

/** Offers one of the player's cards for another one. */
export class BrandReqDealDialog extends BrandReqDealDialogUI {
  private wishes!: UIList<BrandGoodsItem>;
  private own!: UIList<BrandGoodsItem>;
  /** The cards wanted and given; 0 for none. */
  private tarTypeId = 0;
  private haveTypeId = 0;

  protected override initUI(): void {
    // Done before the lists are made, so that they are built on boxes of the final height.
    if (BrandDataCenter.instance.cards.length > columns) this.makeRoomForTwoRows();
    this.wishes = this.cardList(this.brandList, ({ data }) => this.wish(data.typeId));
    this.own = this.cardList(this.myGoodList, ({ data }) => this.give(data));
    this.wishes.array = BrandDataCenter.instance.cards.map((typeId) => ({ typeId }));
  }

  /**
   * With eight cards each list needs 96 + 24 = 120 more. The lower box moves down by the growth of
   * the upper one and grows by as much itself, so the dialog gains 240.
   */
  private makeRoomForTwoRows(): void {
    this.brandList.height += rowHeight;
    this.ownBox.y += rowHeight;
    this.ownBox.height += rowHeight;
    this.fitHeight(this.height + 2 * rowHeight);
  }

  private cardList(box: Box, onSelect: (item: UIListItemData<Card>) => void) {
    const cards = UIList.SetUIList(this, box, BrandGoodsItem, onSelect, false);
    cards.SetSpace(30, rowGap);
    cards.isBoxCenter = true;
    return cards;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, this.offer);
    this.addOnClick(this, this.cancelBtn, () => this.close());
  }

  protected override Refresh(): void {
    const owned = (typeId: number) => GoodsManager.instance.GetGoodsNumByTypeId(typeId);
    // All characters are listed, even those not held; the count lets give refuse them.
    this.own.array = BrandDataCenter.instance.cards.map((typeId) => ({ typeId, owned: owned(typeId) }));
    this.showReadiness();
  }

  private showReadiness(): void {
    this.okBtn.gray = this.tarTypeId === 0 || this.haveTypeId === 0;
  }

  /**
   * The wish wins over the given card: wishing for the card already chosen to be given drops that
   * choice, so the pair can never be equal.
   */
  private wish(card: number): void {
    this.tarTypeId = card;
    if (card === this.haveTypeId) this.keepCards();
    this.showReadiness();
  }

  private give(card: Card): void {
    const reason = this.reasonAgainst(card);
    if (reason) {
      TipsUtil.showTips(reason);
      // A refused card also takes back an earlier valid choice, as the selection has already moved
      // away from it.
      this.keepCards();
    } else this.haveTypeId = card.typeId;
    this.showReadiness();
  }

  /** Why the player can't give a card; empty if he can. */
  private reasonAgainst({ typeId, owned = 0 }: Card): string {
    // The count is checked first, so a card that is both missing and wished for is reported as
    // missing.
    if (owned === 0) return '您未拥有该字';
    return typeId === this.tarTypeId ? '不能选择相同的字' : '';
  }

  private keepCards(): void {
    this.own.SetIndex(none);
    this.haveTypeId = 0;
  }

  /**
   * The gray button still gets here, so missing choices are answered with a tip, the wish first.
   */
  private offer(): void {
    const { tarTypeId, haveTypeId } = this;
    if (tarTypeId === 0) TipsUtil.showTips('选择需要交换的字');
    else if (haveTypeId === 0) TipsUtil.showTips('选择给予好友的字');
    else {
      // Offers are told apart by the given card: someone who offers card 11 for 12 is asked when
      // he offers 11 for 13, but not when he offers 14.
      const earlier = BrandDataCenter.instance.swap_list.find(
        ({ role_id, item_id }) => role_id === roleState.myRoleID && item_id === haveTypeId,
      );
      if (!earlier) {
        this.publish();
        return;
      }
      const former = `${colored(haveTypeId)}换${colored(earlier.target_id)}`;
      const question = `主公之前发布的${former}请求尚未完成，发布新请求会覆盖之前的请求，是否发布新请求？`;
      TipsUtil.showDialog(this, question, '', () => this.publish());
    }
  }

  /** Publishes the offer. For the next one the player chooses both cards anew. */
  private publish(): void {
    // Owner 0 marks an offer of the player's own. The choices are cleared in the callback and not
    // right after sending, so the form keeps them until then.
    const { haveTypeId, tarTypeId } = this;
    BrandDataCenter.instance.m_gather_activity_swap_op_tos_req(SwapOperation.Publish, 0, haveTypeId, tarTypeId);
    onceHeard(() => {
      this.keepCards();
      this.wishes.SetIndex(none);
      this.tarTypeId = 0;
      this.showReadiness();
    }, this);
  }
}
