import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { p_goods } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { HeroEquipManager } from '#modules/heroes/hero/HeroEquipManager';
import { SocketCommand } from '#modules/SocketCommand';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { TipsUtil } from '#ui/tips/TipsUtil';
import {
  type m_equip_auto_reinforce_toc,
  type m_equip_filter_info_toc,
  type m_equip_info_toc,
  m_equip_reinforce_toc,
  type m_equip_star_op_toc,
} from '../equip/equipMessages.ts';
import { ForgeCarveJiHuoDialog } from './dialog/ForgeCarveJiHuoDialog.ts';
import { ForgeCarveSuitDialog } from './dialog/ForgeCarveSuitDialog.ts';
import { ForgeCarveTipsDialog } from './dialog/ForgeCarveTipsDialog.ts';
import { ForgeDaChengDialog } from './dialog/ForgeDaChengDialog.ts';
import { ForgeDialog, type ForgeParam } from './dialog/ForgeDialog.ts';
import { ForgeStarDebrisDialog } from './dialog/ForgeStarDebrisDialog.ts';
import { ForgeStarSelectColorDialog } from './dialog/ForgeStarSelectColorDialog.ts';
import { ForgeStarSkillDialog } from './dialog/ForgeStarSkillDialog.ts';
import { ForgeStarTipsDialog } from './dialog/ForgeStarTipsDialog.ts';
import { ForgeSuitDialog } from './dialog/ForgeSuitDialog.ts';
import { ForgeDataCenter, StarOperation } from './ForgeDataCenter.ts';

/** Files what heroes wear and what the smithy has made of it, and opens everything about forging. */
export class ForgeController extends BaseController {
  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.OPEN_FORGE_DIALOG, this, this.openForge);
    this.addEventListener(ModuleCommand.CLOSE_FORGE_DIALOG, this, () => this.closeDialog(ForgeDialog));
    // A rise of another hero takes the place of one that still shows.
    this.addEventListener(ModuleCommand.OPEN_FORGE_DACHENG_DIALOG, this, (rises) =>
      this.floatDialog(ForgeDaChengDialog, rises),
    );
    this.registerDialog(ForgeSuitDialog, ModuleCommand.OPEN_FORGE_SUIT_DIALOG);
    this.registerDialog(ForgeCarveSuitDialog, ModuleCommand.OPEN_FORGE_CARVE_SUIT_DIALOG);
    this.registerDialog(ForgeCarveTipsDialog, ModuleCommand.OPEN_FORGE_CARVE_TIPS_DIALOG);
    this.registerDialog(ForgeCarveJiHuoDialog, ModuleCommand.OPEN_FORGE_CARVE_JI_HUO_DIALOG);
    this.registerDialog(ForgeStarDebrisDialog, ModuleCommand.OPEN_FORGE_STAR_DEBRIS_DIALOG);
    this.registerDialog(ForgeStarSelectColorDialog, ModuleCommand.OPEN_FORGESTAR_SELECTCOLOR_DIALOG);
    this.registerDialog(ForgeStarSkillDialog, ModuleCommand.OPEN_FORGE_STAR_SKILL_DIALOG);
    this.registerDialog(ForgeStarTipsDialog, ModuleCommand.OPEN_FORGE_STAR_TIPS_DIALOG);
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, this.askForFilters);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.EQUIP_INFO, this.onWorn);
    this.addSocketListener(SocketCommand.EQUIP_REINFORCE, this.onForged);
    this.addSocketListener(SocketCommand.EQUIP_AUTO_REINFORCE, this.onForged);
    this.addSocketListener(SocketCommand.EQUIP_STAR_OP, this.onStar);
    this.addSocketListener(SocketCommand.EQUIP_FILTER_INFO, this.onFilters);
  }

  // ---- dialogs ----

  /** Opens the forge. If it is open already, it turns to the new hero and piece. */
  private openForge(param?: ForgeParam): void {
    if (SystemAccess.isSysOpen(PanelEventConstants.FORGE)) this.showLatest(ForgeDialog, param ?? null);
  }

  // ---- what the server says ----

  private askForFilters(): void {
    ForgeDataCenter.instance.m_equip_filter_info_tos_req();
  }

  private onFilters({ filter_list }: m_equip_filter_info_toc): void {
    ForgeDataCenter.instance.filter_list = filter_list;
    this.dispatchEvent(ModuleCommand.UPDATE_EQUIP_FILTER_INFO_TOC);
  }

  private onWorn({ equip }: m_equip_info_toc): void {
    HeroEquipManager.instance.setHeroList(equip);
    this.tellOfForged();
  }

  private onForged(answer: m_equip_reinforce_toc | m_equip_auto_reinforce_toc): void {
    // Raised before the pieces are stored: the screens that celebrate the success compare it with what they were.
    this.dispatchEvent(ModuleCommand.EQUIP_REINFORCE_SUCC_TIPS, answer);
    this.store(answer.hero_id, answer.reinforce_goods);
    if (answer.reinforce_type === ForgeDataCenter.TYPE_JUE_XING) tellOfAwakened(answer.reinforce_goods);
  }

  /** Feeding a star is told like other forging; a break-through to the next one has a pop-up of its own. */
  private onStar(answer: m_equip_star_op_toc): void {
    const { type, hero_id, new_goods } = answer;
    if (type === StarOperation.BreakThrough) {
      this.store(hero_id, [new_goods]);
      PopUpWindows.showInTurn(ModuleCommand.OPEN_FORGE_STAR_TIPS_DIALOG, answer);
    } else {
      const { TYPE_STAR: reinforce_type } = ForgeDataCenter;
      this.onForged(new m_equip_reinforce_toc({ hero_id, reinforce_type, reinforce_goods: [new_goods] }));
    }
    this.dispatchEvent(ModuleCommand.EQUIP_STAR_OP, answer);
  }

  private store(heroId: number, pieces: p_goods[]): void {
    ForgeDataCenter.instance.UpdateEquipInfo(heroId, pieces);
    this.tellOfForged();
  }

  private tellOfForged(): void {
    this.dispatchEvent(ModuleCommand.UPDATE_FORGE_INFO);
  }
}

/** Names what a piece has become: after its last awakening the player wouldn't find it in the list any more. */
function tellOfAwakened([piece]: readonly p_goods[]): void {
  const name = ConfigManager.cfg_itemCache.get(piece?.type_id ?? 0)?.name;
  TipsUtil.showTips(name ? `觉醒成功，获得${name}！` : '觉醒成功！');
}
