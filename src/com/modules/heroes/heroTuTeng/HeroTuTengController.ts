/*
 * Links the server's totem messages, the stored totems and the windows that show them. Both
 * answers go into HeroTuTengDataCenter before an event announces them, so listeners read the new
 * state. An upgrade also tells the player what happened: a tip, and for a raised level a success
 * window, which is asked for through an event that comes back to this controller with the same
 * answer. The summary of attributes is built here from the stored totems.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { comparison, GrowthSuccessDialog, GrowthTitle } from '#modules/items/common/GrowthSuccessDialog';
import { SocketCommand } from '#modules/SocketCommand';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroTuTengDataCenter, TotemUpgrade } from './HeroTuTengDataCenter.ts';
import type { m_totem_info_toc, m_totem_upgrade_toc } from './heroTuTengMessages.ts';

const { HeroTuTengDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Keeps the totems as the server tells them. */
export class HeroTuTengController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(HeroTuTengDialog, ModuleCommand.OPEN_HERO_TUTENG_DIALOG);
    this.addEventListener(ModuleCommand.OPEN_HERO_TUTENG_ATTR_DIALOG, this, this.showAttributes);
    this.addEventListener(ModuleCommand.OPEN_HERO_TUTENG_LEVELUP_SUCCESS_DIALOG, this, this.celebrate);
    // isTuTengRed sets the red point itself besides returning a value, so the callback needs to do
    // no more.
    keepCounted(this, () => HeroTuTengDataCenter.instance.isTuTengRed());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.TOTEM_INFO, this.onTotems);
    this.addSocketListener(SocketCommand.TOTEM_UPGRADE, this.onUpgrade);
  }

  private onTotems(answer: m_totem_info_toc): void {
    HeroTuTengDataCenter.instance.setTuTengInfoList(answer);
    this.dispatchEvent(ModuleCommand.M_TOTEM_INFO_TOC);
  }

  private onUpgrade(answer: m_totem_upgrade_toc): void {
    const { instance: totems } = HeroTuTengDataCenter;
    const { totem_id, up_type, new_level, new_exp } = answer;
    if (up_type === TotemUpgrade.level) {
      TipsUtil.showTips(new_level === 1 ? '激活成功！' : '升级成功！');
      // celebrate works from the answer and the config rows alone, so it doesn't matter that the
      // stored totem still has its old level here.
      PopUpWindows.showInTurn(ModuleCommand.OPEN_HERO_TUTENG_LEVELUP_SUCCESS_DIALOG, answer);
    } else {
      // The answer has only the new total: the number of new fragments has to be told before that is taken over.
      const { level = 0, exp = 0 } = totems.getTutengInfoById(totem_id) ?? {};
      const name = totems.getTutengCfgByLv(totem_id, level)?.name ?? '';
      // With 3 fragments stored and a new_exp of 10, the tip tells of 7.
      TipsUtil.showTips(`本次合成${name}兽灵碎片${new_exp - exp}枚`);
    }
    totems.updateTuTengInfo(answer);
    this.dispatchEvent(ModuleCommand.M_TOTEM_UPGRADE_TOC);
  }

  private celebrate({ totem_id, new_level }: m_totem_upgrade_toc): void {
    const totems = HeroTuTengDataCenter.instance;
    // At new_level 5, rows 4 and 5 are compared. At 1 this row isn't compared, as a sleeping totem
    // gives nothing.
    const before = totems.getTutengCfgByLv(totem_id, new_level - 1);
    const now = totems.getTutengCfgByLv(totem_id, new_level);
    const icon = `heroTuTeng/img_${now?.skin}.png`;
    const isWoken = new_level === 1;
    this.openDialog(GrowthSuccessDialog, {
      title: isWoken ? GrowthTitle.Achieved : GrowthTitle.Raised,
      before: { icon, name: isWoken ? '未激活' : `${new_level - 1}级兽灵`, isGray: isWoken },
      after: { icon, name: `${new_level}级兽灵` },
      rows: comparison(isWoken ? undefined : before, now, '全体'),
    });
  }

  private showAttributes(): void {
    const { instance: totems } = HeroTuTengDataCenter;
    // A sleeping totem has a config row too, which holds the cost of waking it, so it has to be
    // left out by its level.
    const awake = totems.getTutengInfos.filter(({ level }) => level > 0);
    // A totem without a config row adds nothing, as flatMap drops the empty array.
    const rows = awake.flatMap(({ totem_id, level }) => totems.getTutengCfgByLv(totem_id, level) ?? []);
    if (rows.length === 0) TipsUtil.showTips('尚未激活兽灵');
    else TipsUtil.showCommonAttrTips(FightAttrMgr.instance.parseAttrVoList(rows), '属性总览');
  }
}
