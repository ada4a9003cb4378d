/*
 * Takes the server's answers about the biographies into LieZhuanDataCenter and opens the windows
 * that belong to them. A full list makes all groups anew, while the answer to a raise changes one
 * group in place, and an event follows once the data is stored. After a raise the player sees the
 * gain: a success window for a skill, floating numbers for anything else. Both success windows are
 * opened by events that carry the raised skill or hero itself.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { lateDialogs } from '#core/lateDialogs';
import { p_kv } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { comparison, GrowthSuccessDialog, GrowthTitle } from '#modules/items/common/GrowthSuccessDialog';
import { SocketCommand } from '#modules/SocketCommand';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { FlyFontVo } from '#ui/flyText/FlyFontVo';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { BookWork, LieZhuanDataCenter } from './LieZhuanDataCenter.ts';
import type { LieZhuanRoleVo, LieZhuanSkillVo } from './LieZhuanVo.ts';
import type { m_hero_book_info_toc, m_hero_book_operate_toc } from './lieZhuanMessages.ts';
import { skillPicture } from './skillPicture.ts';

const {
  LieZhuanAttrTipsDialog,
  LieZhuanDialog,
  LieZhuanRoleUpdateDialog,
  LieZhuanSkillShowDialog,
  LieZhuanSkillUpdateDialog,
  LieZhuanUpdateDialog,
} = lateDialogs(() => import('./dialogs.ts'));

/** The picture before the number of levels that float by. */
const levelsPicture = 3;

/** Keeps the biographies as the server tells of them, and shows what has grown. */
export class LieZhuanController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(LieZhuanDialog, ModuleCommand.OPEN_LIE_ZHUAN_DIALOG);
    this.registerDialog(LieZhuanAttrTipsDialog, ModuleCommand.OPEN_LIE_ZHUAN_ATTR_TIPS_DIALOG);
    this.registerDialog(LieZhuanUpdateDialog, ModuleCommand.OPEN_LIE_ZHUAN_UPDATE_DIALOG);
    this.registerDialog(LieZhuanRoleUpdateDialog, ModuleCommand.OPEN_LIE_ZHUAN_ROLE_UPDATE_DIALOG);
    this.registerDialog(LieZhuanSkillUpdateDialog, ModuleCommand.OPEN_LIE_ZHUAN_SKILL_UPDATE_DIALOG);
    this.registerDialog(LieZhuanSkillShowDialog, ModuleCommand.OPEN_LIE_ZHUAN_SKILL_SHOW_DIALOG);
    this.addEventListener(ModuleCommand.OPEN_LIE_ZHUAN_SKILL_SUCCESS_DIALOG, this, this.celebrate);
    this.addEventListener(ModuleCommand.OPEN_LIE_ZHUAN_ROLE_SUCCESS_DIALOG, this, this.celebrateHero);
    // updateRed sets the number of groups that call, and 0 while the biographies are closed to the
    // player.
    keepCounted(this, () => LieZhuanDataCenter.instance.updateRed());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.HERO_BOOK_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.HERO_BOOK_OPERATE, this.onWork);
  }

  private onInfo(answer: m_hero_book_info_toc): void {
    // This replaces every group object, so a group, hero or skill kept from before no longer
    // follows the server.
    LieZhuanDataCenter.instance.setList(answer.list);
    this.dispatchEvent(ModuleCommand.LIE_ZHUAN_INFO, answer);
  }

  private onWork(answer: m_hero_book_operate_toc): void {
    const group = LieZhuanDataCenter.instance.showList.get(answer.group_id);
    // Before the first list has come, or for an unknown group, the answer is dropped and no event
    // goes out.
    if (!group) return;
    // Both are getters that add up the present levels, so they must be read before setData.
    // Afterwards they would give the new sums, and no gain could be shown.
    const { attr: before, totalLv: levelsBefore } = group;
    group.setData(answer.update_list);
    if (answer.op_type === BookWork.skill) {
      const skill = group.getSkill(answer.id);
      // The skill itself is handed on, not a copy: celebrate reads its star when it runs.
      if (skill) PopUpWindows.showInTurn(ModuleCommand.OPEN_LIE_ZHUAN_SKILL_SUCCESS_DIALOG, skill);
    } else {
      // If the levels of the group's heroes add up to 12 before and 15 after, 3 floats by. Raising
      // one hero and raising the whole group both come through here.
      const levels = new p_kv({ key: levelsPicture, val: group.totalLv - levelsBefore });
      FlyTexts.showFlyAttr2(FlyFontVo.TYPE_LIE_ZHUAN_ROLE, group.attr, before, [levels]);
    }
    this.dispatchEvent(ModuleCommand.LIE_ZHUAN_UPDATE, answer);
  }

  private celebrate({ cfg, lv, rows }: LieZhuanSkillVo): void {
    // Without a config row there is no picture or attribute to show, so the pop-ups are cleared
    // and no window opens.
    if (!cfg) {
      PopUpWindows.clearPopUpWindows();
      return;
    }
    // `cfg` is already the row of the new star. At star 3 the window goes from 2 to 3 and compares
    // rows 2 and 3; at star 1 the picture before is grey.
    const icon = skillPicture(cfg);
    const isNew = lv === 1;
    this.openDialog(GrowthSuccessDialog, {
      title: GrowthTitle.Achieved,
      before: { icon, name: isNew ? '未激活' : `${lv - 1}星`, isGray: isNew },
      after: { icon, name: `${lv}星` },
      rows: comparison(rows.get(lv - 1), cfg),
      note: `技能解锁：${GameValues.getSkillIdToDesc(cfg.skill_id)}`,
    });
  }

  /**
   * Takes the hero after his level has been raised: with lv 5 it compares rows 4 and 5. At lv 1 it
   * asks for row 0 directly, because `cfg` would give the first row there and hide the gain.
   */
  private celebrateHero(role: LieZhuanRoleVo): void {
    const { herobase, lv } = role;
    const head = { icon: UrlConfig.getHeroHeadByCfg(herobase), quality: herobase?.color };
    this.openDialog(GrowthSuccessDialog, {
      title: GrowthTitle.Achieved,
      before: { ...head, name: `Lv.${lv - 1}` },
      after: { ...head, name: `Lv.${lv}` },
      rows: comparison(role.rowOf(lv - 1), role.rowOf(lv)),
    });
  }
}
