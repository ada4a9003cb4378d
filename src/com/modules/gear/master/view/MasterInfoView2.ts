/*
 * Sets up the lord's figure once, when the view is built, and fills in the numbers at each Refresh
 * from MasterDataCenter's data, which may be absent.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { growWithScreen } from '#modules/heroes/hero/growWithScreen';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { MasterInfoView2UI } from '#res/master/MasterInfoView2UI';
import { UIList } from '#ui/lists/UIList';
import { MasterDataCenter } from '../MasterDataCenter.ts';
import { showLord } from './lordFigure.ts';
import { MasterSumAttrItem } from './MasterSumAttrItem.ts';

const figureScale = 1.1;

/** The lord himself, his power and his attributes. */
export class MasterInfoView2 extends MasterInfoView2UI {
  private attributes!: UIList<MasterSumAttrItem>;

  protected override initUI(): void {
    showLord(this.roleIcon, figureScale);
    growWithScreen(this, this.roleIcon, { height: 1076, room: 600 });
    this.attributes = UIList.SetUIList(this, this.attrList, MasterSumAttrItem);
    this.attributes.isBoxSpread = true;
    this.attributes.bindSlideSprite(null, this.upImg);
  }

  protected override Refresh(): void {
    const { data } = MasterDataCenter.instance;
    // Without data the parser gets null instead of a list. The order on screen comes from
    // ItemConst.SortAttr, not from the data.
    this.attributes.array = FightAttrMgr.instance.parseAttrKV(data?.master_attrs ?? null).sort(ItemConst.SortAttr);
    // Without data the power text stays as it was, unlike the list above, which is set anew each
    // time.
    if (data) this.txtPower.text = String(data.power);
  }
}
