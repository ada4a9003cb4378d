/*
 * Turns pieces of one type into whole items, in a number that the player picks. Opening finds the
 * recipe by the type of the pieces, fills both cells and the rule text, and listens for changes of
 * that type in the bag. Refresh then works out from the owned pieces how many items can be made,
 * and that limit bounds the counter and goes to composeOf with the chosen count.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { GoodsCompareDialogUI } from '#res/bag/GoodsCompareDialogUI';
import { UIUtil } from '#ui/UIUtil';
import { GoodsVO } from '../../goods/GoodsVO.ts';
import { composeOf } from '../composeOf.ts';
import { GoodsChangeManager } from '../GoodsChangeManager.ts';
import { GoodsManager } from '../GoodsManager.ts';

const rule = '消耗&nbsp;{0}&nbsp;个道具可合成&nbsp;{1}&nbsp;个指定道具，请选择需要合成的数量';

/** Makes whole items out of pieces. */
export class GoodsComposeDialog extends GoodsCompareDialogUI {
  private pieces!: GoodsVO;
  private recipe!: ConfigManager.cfg_item_compose;
  /** How many items can be made. */
  private most!: number;

  protected override initUI(): void {
    this.countBox.fullTip = '已达上限';
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnCancel, () => this.close());
    this.addOnClick(this, this.btnOk, this.compose);
  }

  override onOpen(pieces: GoodsVO): void {
    const recipe = ConfigManager.cfg_item_composeCache.get(pieces.typeId);
    // Without a recipe the dialog closes before any field is set, and Refresh, which reads both
    // fields, isn't reached.
    if (!recipe) {
      this.close();
      return;
    }
    this.pieces = pieces;
    this.recipe = recipe;
    const whole = GoodsVO.GetVoByTypeId(recipe.target_item_id);
    this.debrisItem.SetData(pieces);
    this.debrisItem.HideGoodsNum();
    this.goodItem.SetData(whole);
    UIUtil.showName(this.debrisTxt, pieces);
    UIUtil.showName(this.txtName, whole);
    const numbers = [recipe.need_num, 1].map((count) => ColorUtil.GetColorHtml(count, ColorUtil.FONT_GREEN));
    this.descTxt.innerHTML = StringUtil.Format(rule, ...numbers);
    GoodsChangeManager.ins.addItemChangeListener(pieces.typeId, this, this.ApplyRefresh);
    this.Refresh();
  }

  protected override Refresh(): void {
    const owned = GoodsManager.instance.GetGoodsNumByTypeId(this.pieces.typeId);
    // A remainder makes nothing: with 10 pieces needed, 25 owned give 2 items, and 9 give 0, which
    // greys the button.
    this.most = Math.floor(owned / this.recipe.need_num);
    this.countBox.setRange(this.most, this.countBox.count);
    this.debrisCountTxt.text = `拥有：${owned}`;
    this.txtHasNum.text = `可合成：${this.most}`;
    this.btnOk.gray = this.most === 0;
  }

  private compose(): void {
    // If composeOf returns nothing truthy, the dialog stays open with the chosen count.
    if (composeOf(this.pieces, this.countBox.count, this.most)) this.close();
  }
}
