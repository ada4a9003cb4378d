/*
 * Lists the wardrobe beside a figure that wears the chosen fashion. Refresh fills the list and
 * selects an entry, and choose then shows its name, power and attributes and decides between the
 * button to wear it and the one that leads to where it is found. The field chosen links the two,
 * as the buttons and the next Refresh read it.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { HeroFigure } from '#modules/heroes/hero/HeroFigure';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { wear } from '#modules/people/role/looks';
import { FashionDialogUI } from '#res/fashionActivity/FashionDialogUI';
import { UIList } from '#ui/lists/UIList';
import { attributesOf, type Fashion, isOwned, isWorn, powerOf, wardrobe } from '../fashions.ts';
import { FashionItem } from '../view/FashionItem.ts';

/** The wardrobe: the player looks at fashions and wears those that are his. */
export class FashionDialog extends FashionDialogUI {
  private fashions!: UIList<FashionItem>;
  private figure!: HeroFigure;
  private chosen: Fashion | null = null;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('events', 'stage_wardrobe.jpg');
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.figure = new HeroFigure(this.roleBox, 0.9);
    this.fashions = UIList.SetUIList(this, this.taskbox, FashionItem, ({ data }) => this.choose(data), false);
    this.fashions.SetSpace(10, 10);
    this.fashions.isBoxCenter = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.attrbtn, () => this.dispatchEvent(ModuleCommand.OPEN_FASHION_ACTIVITY_ATTR_DIALOG));
    this.addOnClick(this, this.changebtn, () => {
      // Nothing chosen looks up id 0; without a row for the look, nothing is worn.
      const look = ConfigManager.cfg_profileCache.get(this.chosen?.fashion_id ?? 0);
      if (look) wear(look);
    });
    this.addOnClick(this, this.goBtn, () => {
      const item = GoodsVO.GetVoByTypeId(this.chosen?.path_id ?? 0, 1);
      this.dispatchEvent(ModuleCommand.OPEN_GOODS_PATH_DIALOG, item);
    });
  }

  protected override Refresh(): void {
    const shown = wardrobe();
    const { chosen } = this;
    this.fashions.array = shown;
    // An earlier choice goes before the fashion that is worn. Both searches give −1 when they find
    // nothing, which becomes 0, the first entry. The choice is found by identity, so it must be
    // the very row that the wardrobe lists.
    this.fashions.choose(Math.max(0, chosen ? shown.indexOf(chosen) : shown.findIndex(isWorn)));
  }

  private choose(fashion: Fashion): void {
    this.chosen = fashion;
    this.figure.show(fashion.skeleton_id);
    this.nameTxt.text = fashion.name;
    this.txtPower.text = String(Math.floor(powerOf(fashion)));
    this.desctxt.innerHTML = fashion.desc;
    const lines = attributesOf(fashion).map(
      ({ name, valString }) => `${name} ${ColorUtil.GetColorHtml(`+${valString}`, textColor.goodOnNight)}`,
    );
    this.infotxt.innerHTML = lines.join('<br/>') || '无属性加成';
    const worn = isWorn(fashion);
    // Wearing and finding exclude each other, so exactly one of the two buttons shows.
    this.changebtn.visible = isOwned(fashion);
    this.goBtn.visible = !isOwned(fashion);
    this.changebtn.label = worn ? '使用中' : '更换';
    this.changebtn.gray = worn;
    // The button is also closed to the mouse, so that a fashion in use isn't put on again.
    this.changebtn.mouseEnabled = !worn;
  }
}
