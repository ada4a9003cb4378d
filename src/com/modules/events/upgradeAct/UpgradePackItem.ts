import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { buyPack } from '#modules/shop/payment/buyPack';
import type { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { priceText, showCurrency } from '#modules/shop/payment/packPrice';
import { UpgradePackItemUI } from '#res/upgradeAct/UpgradePackItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';

export interface UpgradePack {
  readonly pack: PaymentItemVO;
  readonly title: string;
  readonly note?: string;
  /** Pictures of the pack, and of what is to be said of it. */
  readonly picture?: string;
  readonly caption?: string;
  /** The word on the button of a pack that can't be bought any more. */
  readonly over: string;
  /** Why the pack can't be bought yet; left out if it can. */
  readonly lock?: string;
}

/** Where the contents of a pack begin. */
const atEdge = 20;
const besidePicture = 140;

/** A pack of an activity: free ones call, others cost money or an item. */
export class UpgradePackItem extends UpgradePackItemUI {
  private shown!: UpgradePack;
  private contents!: UIGoodsListViewH;

  protected override initUI(): void {
    this.contents = UIGoodsListViewH.setListView(this, this.listBox, 'left', GoodsItem, 0.84);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () => {
      const { lock, pack, title } = this.shown;
      if (lock) TipsUtil.showTips(lock);
      else buyPack(pack, title);
    });
  }

  UpdateItem({ data }: UIListItemData<UpgradePack>): void {
    this.shown = data;
    const { pack, title, note = '', picture = '', caption = '', over, lock } = data;
    const { isOnSale } = pack;
    this.packImg.skin = picture;
    this.packBox.left = picture ? besidePicture : atEdge;
    this.descImg.skin = caption;
    this.txtTitle.text = title;
    this.txtLimite.innerHTML = note;
    this.contents.array = GoodsVO.GetPItemToVos(pack.item_list);
    this.btn.label = isOnSale ? priceText(pack, '领取') : over;
    this.btn.disabled = !isOnSale;
    this.btn.gray = !isOnSale || Boolean(lock);
    showCurrency(this.btn, this.imgBtnIcon, pack);
    this.SetRedPoint(this.btn, !lock && pack.isFree);
  }
}
