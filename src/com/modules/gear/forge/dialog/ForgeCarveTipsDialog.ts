/*
 * Sets a freshly carved piece beside its state one level lower, and names the growth of its first
 * attribute. The piece is built from the server's answer and kept in a field, since closing needs
 * it to decide whether the dialog of the suits comes next.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Image } from '#engine/ui/Image';
import type { RichText } from '#engine/ui/RichText';
import { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForgeCarveTipsDialogUI } from '#res/forge/ForgeCarveTipsDialogUI';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import type { m_equip_reinforce_toc } from '../../equip/equipMessages.ts';
import { carvedTo, carvingAttributes, carvingName } from '../carvings.ts';
import { ForgeDataCenter } from '../ForgeDataCenter.ts';

/** A piece has got another carving. The suits that it has made or enlarged follow. */
export class ForgeCarveTipsDialog extends ForgeCarveTipsDialogUI {
  private piece!: GoodsVO;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.mouseThrough = true;
    this.topIns.setTitleIcon('reward_title_138.png');
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen({ reinforce_goods: [carved], hero_id }: m_equip_reinforce_toc): void {
    this.piece = GoodsVO.getVoByEquip(carved, hero_id);
    const { carve } = this.piece;
    this.showCarving(carve - 1, this.upNameTxt, this.upIcon, this.upArrTxt);
    this.showCarving(carve, this.curName, this.curIcon, this.curArrTxt);
    // Just the first attribute of either level is compared. Where the lower level has none, 0
    // stands in, so a first carving that gives 100 reads as a gain of 100.
    const [[before], [now]] = [carvingAttributes(this.piece, carve - 1), carvingAttributes(this.piece, carve)] as const;
    this.addTxt.text = now ? FightAttrVO.formatVal(now.val - (before?.val ?? 0), now.val_type) : '';
  }

  private showCarving(level: number, name: RichText, icon: Image, attributes: RichText): void {
    name.innerHTML = carvingName(level);
    icon.skin = `forge/carve_${level}.png`;
    attributes.innerHTML = carvingAttributes(this.piece, level)
      .map(({ line }) => line)
      .join('<br/>');
  }

  override close(type?: string): void {
    // The suits are asked for before the dialog goes. One that is destroyed, or was never opened
    // with a piece, asks for nothing.
    if (!this.destroyed && this.piece) this.showSuits();
    super.close(type);
  }

  private showSuits(): void {
    const { carve, hero_id } = this.piece;
    // Pieces carved beyond this level count too: with carvings of 3, 1 and 1, level 1 has three. A
    // piece that stands alone at its level is no suit yet.
    const hasSuit = carvedTo(ForgeDataCenter.instance.GetEquips(hero_id), carve) > 1;
    if (hasSuit) PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_FORGE_CARVE_JI_HUO_DIALOG, this.piece);
  }
}
