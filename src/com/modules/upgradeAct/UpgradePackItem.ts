import { UrlConfig } from '#core/UrlConfig';
import { UpgradePackItemUI } from '#res/upgradeAct/UpgradePackItemUI';
import { TipsUtil } from '#ui/TipsUtil';
import type { UIListItemData } from '#ui/UIListItemData';
import { GoodsItem } from '#widgets/GoodsItem';
import { UIGoodsListViewH } from '#widgets/UIGoodsListViewH';
import { GoodsVO } from '../goods/GoodsVO.ts';
import { PaymentDataCenter } from '../payment/PaymentDataCenter.ts';
import { PaymentItemVO } from '../payment/PaymentItemVO.ts';

export interface UpgradePack {
  readonly pack: PaymentItemVO;
  readonly title: string;
  readonly note?: string;
  /** On the button of a pack that can't be bought any more. */
  readonly over: string;
  /** Why it can't be bought yet, if so. */
  readonly lock?: string;
}

/** A pack of an activity: free ones call, others cost money or an item. */
export class UpgradePackItem extends UpgradePackItemUI {
  private shown!: UpgradePack;
  private contents!: UIGoodsListViewH;

  protected override initUI(): void {
    this.contents = UIGoodsListViewH.setListView(this, this.listBox, 'left', GoodsItem, 0.84);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () => {
      const { lock, pack } = this.shown;
      if (lock) TipsUtil.showTips(lock);
      else PaymentDataCenter.instance.m_payment_buy_tos(pack.key, pack.item_id);
    });
  }

  UpdateItem({ data }: UIListItemData<UpgradePack>): void {
    this.shown = data;
    const { pack, title, note = '', over, lock } = data;
    // Without a limit there is no end of it.
    const isOpen = pack.isCanBuy || pack.max_buy_num === 0;
    const isForItems = isOpen && pack.price > 0 && pack.price_type !== PaymentItemVO.YUAN;
    this.txtTitle.text = title;
    this.txtLimite.text = note;
    this.contents.array = GoodsVO.GetPItemToVos(pack.item_list);
    this.btn.label = isOpen ? priceText(pack) : over;
    this.btn.disabled = !isOpen;
    this.btn.gray = !isOpen || Boolean(lock);
    this.imgBtnIcon.skin = isForItems ? UrlConfig.getGoodsIconByTypeId(pack.price_type) : '';
    this.SetRedPoint(this.btn, isOpen && !lock && pack.price === 0);
  }
}

function priceText({ price, price_type }: PaymentItemVO): string {
  if (price === 0) return '领取';
  return price_type === PaymentItemVO.YUAN ? `${price}元` : String(price);
}
