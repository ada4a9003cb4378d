/*
 * Connects the formation charts' dialogs, server answers and red points. An answer first goes into
 * ZhenTuDataCenter, then an event tells the views, and only then is the player shown what came of
 * the step, so whatever is read at that stage is already new. An awakened skill takes a longer
 * way: it is queued with PopUpWindows, whose command comes back to celebrateSkill here.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import type { p_kv } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { comparison, GrowthSuccessDialog, GrowthTitle } from '#modules/items/common/GrowthSuccessDialog';
import { SocketCommand } from '#modules/SocketCommand';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { FlyFontVo } from '#ui/flyText/FlyFontVo';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { entryRow, skillRow } from './chartRows.ts';
import { skillText } from './gainText.ts';
import { ZhenTuDataCenter } from './ZhenTuDataCenter.ts';
import type { m_zhentu_info_toc, m_zhentu_upgrade_toc } from './zhenTuMessages.ts';

/**
 * A dynamic import, so that loading the controller doesn't load the dialogs with it.
 */
const dialogs = lateDialogs(() => import('./dialogs.ts'));

const { OP_TYPE_ACTIVE, OP_TYPE_ADD, OP_TYPE_RESET, OP_TYPE_UPDATE } = ZhenTuDataCenter;

/** Keeps the formation charts as the server tells of them, and says what came of each step. */
export class ZhenTuController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(dialogs.ZhenTuDialog, command.OPEN_ZHEN_TU_DIALOG);
    this.registerDialog(dialogs.ZhenTuAttrTipsDialog, command.OPEN_ZHEN_TU_ATTR_TIPS_SINGLE_DIALOG);
    this.registerDialog(dialogs.ZhenTuSkillShowDialog, command.OPEN_ZHEN_TU_SKILL_SHOW_DIALOG);
    this.registerDialog(dialogs.ZhenTuMissionAttrShowDialog, command.OPEN_ZHEN_TU_MISSION_ATTR_DIALOG);
    this.registerDialog(dialogs.ZhenTuSkillUpdateDialog, command.OPEN_ZHEN_TU_SKILL_UPDATE_DIALOG);
    this.registerDialog(dialogs.ZhenTuComposeDialog, command.OPEN_ZHEN_TU_COMPOSE_DIALOG);
    // A dialog that is open already turns to the new subject. These listeners have to come before `registerDialog`:
    // they would also find the dialogs that it has just opened.
    this.addEventListener(command.OPEN_ZHEN_TU_PATH_DIALOG, this, (chart) =>
      this.openedDialog(dialogs.ZhenTuPathDialog)?.onOpen(chart),
    );
    this.addEventListener(command.OPEN_ZHEN_TU_UPDATE_DIALOG, this, (target) =>
      this.openedDialog(dialogs.ZhenTuUpdateDialog)?.onOpen(target),
    );
    this.registerDialog(dialogs.ZhenTuPathDialog, command.OPEN_ZHEN_TU_PATH_DIALOG);
    this.registerDialog(dialogs.ZhenTuUpdateDialog, command.OPEN_ZHEN_TU_UPDATE_DIALOG);
    this.addEventListener(command.OPEN_ZHEN_TU_SKILL_UPDATE_SUCCESS_DIALOG, this, this.celebrateSkill);
    // Asks for the whole information when the game calls for its state; the answer arrives in
    // onInfo.
    this.addEventListener(command.ASK_FOR_STATE, this, () => ZhenTuDataCenter.instance.m_zhentu_info_tos());
    keepCounted(this, () => ZhenTuDataCenter.instance.CheckRedPoint());
    keepCounted(this, () => ZhenTuDataCenter.instance.copySoulRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.ZHENTU_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.ZHENTU_UPGRADE, this.onUpgrade);
  }

  private onInfo(info: m_zhentu_info_toc): void {
    ZhenTuDataCenter.instance.setInfo(info);
    this.dispatchEvent(ModuleCommand.UPDATE_ZHEN_TU_INFO);
  }

  private onUpgrade(answer: m_zhentu_upgrade_toc): void {
    const { op_type, id, update_list } = answer;
    // Has to come before the event and the branches below: the views and showGains read the levels
    // from the data center.
    ZhenTuDataCenter.instance.UpdateInfo(answer);
    this.dispatchEvent(ModuleCommand.UPDATE_ZHEN_TU_INFO);
    if (op_type === OP_TYPE_ACTIVE) this.showGains(answer);
    else if (op_type === OP_TYPE_UPDATE) this.onAwakened(answer);
    else if (op_type === OP_TYPE_ADD) {
      // Adding and removing share one operation, so the updated list decides: if it holds the id
      // now, the entry was added.
      TipsUtil.showTips(update_list.collect_list.includes(id) ? '成功加入心愿单' : '已从心愿单中移除');
    } else if (op_type === OP_TYPE_RESET) {
      TipsUtil.showTips('重置成功');
      // Later chapters may have closed, as the value that had opened them is lost. Only the whole information tells
      // that.
      if (id === 0) ZhenTuDataCenter.instance.m_zhentu_info_tos();
    }
  }

  private showGains({ chapter, id }: m_zhentu_upgrade_toc): void {
    // Reads the level after the update, so the gains shown are those of the new level. An unknown
    // chapter counts as level 0.
    const level = ZhenTuDataCenter.instance.getSingleinfo(chapter)?.levelOf(id) ?? 0;
    const gains = new FlyFontVo();
    gains.type = FlyFontVo.TYPE_ZEHNTU;
    for (const gain of FightAttrMgr.instance.parseAttrVo(entryRow(id, level))) {
      gains.addAttrVo(gain);
    }
    FlyTexts.showFlyAttr(gains);
  }

  private onAwakened({ chapter, id }: m_zhentu_upgrade_toc): void {
    // The player may have turned to another skill since.
    const asked = this.openedDialog(dialogs.ZhenTuSkillUpdateDialog);
    // Closes the dialog only if it still shows the skill that the answer is about.
    if (asked?.skillId === id) asked.close();
    const skill = ZhenTuDataCenter.instance.getSingleinfo(chapter)?.skillOf(id);
    // Queued instead of opened at once, so that several successes don't cover each other.
    if (skill) PopUpWindows.showInTurn(ModuleCommand.OPEN_ZHEN_TU_SKILL_UPDATE_SUCCESS_DIALOG, skill);
  }

  private celebrateSkill({ key, val }: p_kv): void {
    // The key is the skill and the value its new stage, so the stage before is one less: stage 3
    // is compared with 2, and stage 1 with 0.
    const before = skillRow(key, val - 1);
    const now = skillRow(key, val);
    // Without a row for the new stage there is nothing to show, and the queue of windows is
    // cleared.
    if (!now) {
      PopUpWindows.clearPopUpWindows();
      return;
    }
    // Both sides of the comparison use the icon of the new stage. At stage 1 the left one is grey
    // and named as not yet awakened; at stage 3 it reads 2阶.
    const icon = UrlConfig.getResUIUrl('zhenTu', `${now.skill_icon}.png`);
    const text = skillText(now.skill_id, val);
    this.openDialog(GrowthSuccessDialog, {
      title: GrowthTitle.Achieved,
      before: { icon, name: val > 1 ? `${val - 1}阶` : '未觉醒', isGray: val === 1 },
      after: { icon, name: `${val}阶` },
      rows: comparison(before, now),
      note: text && `技能解锁：${text}`,
    });
  }
}
