/*
 * Connects the commander's equipment with the rest of the game: it opens the dialogs on command,
 * lets the shared gear code wear and sell pieces through `wearers`, and keeps the red points up to
 * date. When the server reports a raised or exchanged piece, it compares the gains before and
 * after and lets the differences fly over the screen.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { changesBetween, type Gain, gainsOf } from '#modules/gear/equip/commanderGains';
import { wearers } from '#modules/gear/equip/wearers';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { FlyFontVo } from '#ui/flyText/FlyFontVo';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { keepCounted } from '#ui/redPoints/keepCounted';
import type { m_csm_war_equip_load_toc, m_csm_war_equip_up_toc, p_war_equip } from '../csgdWar/csgdWarMessages.ts';
import { WarEquipDataCenter } from './WarEquipDataCenter.ts';

const { CsgdWarBuffDialog, CsgdWarEquipAllAttrDialog, CsgdWarEquipDialog, CsgdWarEquipUpDialog } = lateDialogs(
  () => import('./dialogs.ts'),
);

/**
 * Looked up at each use, as there is one instance per role.
 */
const equipment = () => WarEquipDataCenter.instance;

/** What makes the player's teams stronger in the wars between servers: a commander's equipment, buffs and totems. */
export class WarEquipController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    wearers.commander = {
      // An empty place has put_kind 0. A place that the server hasn't named counts as empty too,
      // since slotOf() makes up a blank one.
      isWearing: (kind) => equipment().slotOf(kind).put_kind > 0,
      load: (goodsId, kind) => equipment().m_cross_war_equip_load_tos(goodsId, kind),
      sell: (goodsIds) => equipment().m_cross_war_equip_decompose_tos(goodsIds),
    };
    this.registerDialog(CsgdWarEquipDialog, command.OPEN_CROSSREALM_WAR_EQUIP_DIALOG);
    this.registerDialog(CsgdWarEquipUpDialog, command.OPEN_CROSSREALM_WAR_EQUIP_UP_DIALOG);
    this.registerDialog(CsgdWarEquipAllAttrDialog, command.OPEN_CROSSREALM_WAR_EQUIP_ALL_ATTR_DIALOG);
    this.registerDialog(CsgdWarBuffDialog, command.OPEN_CSGD_WAR_BUFF_DIALOG);
    // The gains are those of the legion.
    this.addEventListener(command.ON_QUIT_FAMILY, this, this.closeDialog, [CsgdWarBuffDialog]);
    this.addEventListener(command.OPEN_CROSSREALM_WAR_EQUIP_SHOP_DIALOG, this, () =>
      this.dispatchEvent(command.OPEN_SHOP_SHOW_DIALOG, ShopVO.CSGD_EQUIP_SHOP),
    );
    this.addEventListener(command.CROSSREALM_WAR_UPDATE_EQUIP_UP, this, this.onRaised);
    this.addEventListener(command.CROSSREALM_WAR_UPDATE_EQUIP_LOAD, this, this.onChanged);
    keepCounted(this, () => equipment().isCrossWarEquipRed());
  }

  // ---- what a change brings ----

  private onRaised({ equip_info: { put_kind, color } }: m_csm_war_equip_up_toc): void {
    // The message only has the new colour, and a raise is one step: a piece that is now of colour
    // 4 is compared with its own kind at colour 3.
    showChanges(gainsOf(put_kind, color - 1), gainsOf(put_kind, color));
  }

  /**
   * Both pieces come with the message, so nothing has to be remembered from before the exchange.
   */
  private onChanged({ load_equip, unload_equip }: m_csm_war_equip_load_toc): void {
    const gains = ({ put_kind, color }: p_war_equip) => gainsOf(put_kind, color);
    showChanges(gains(unload_equip), gains(load_equip));
  }
}

function showChanges(before: readonly Gain[], after: readonly Gain[]): void {
  const changes = new FlyFontVo();
  for (const { whose, attribute } of changesBetween(before, after)) {
    const { code, val, valString } = attribute;
    changes.addAttrVo({ code, val, valString, whose });
  }
  // Two pieces with equal gains leave the list empty, and then nothing is shown.
  if (changes.listData.length > 0) FlyTexts.showFlyAttr(changes);
}
