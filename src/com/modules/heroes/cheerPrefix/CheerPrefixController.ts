/*
 * Connects the server's answers on titles and tactics with the data center and the screens. An
 * answer with data is stored first and announced by a module event afterwards, so that listeners
 * read the new state. It also registers the dialogs, asks for the tactics when state is called
 * for, has the red points recounted and shows a new title beside the one below it.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { comparison, GrowthSuccessDialog, GrowthTitle } from '#modules/items/common/GrowthSuccessDialog';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CheerPrefixDataCenter } from './CheerPrefixDataCenter.ts';
import type { m_prefix_skill_info_toc, m_prefix_skill_reset_toc } from './cheerPrefixMessages.ts';
import { titlePicture } from './titlePicture.ts';

/**
 * The import stands inside a function, so loading this controller doesn't load the dialogs along
 * with it.
 */
const { CheerPrefixDialog, CheerSkillFullDialog, CheerSkillTipsDialog, CheerSkillUpDialog } = lateDialogs(
  () => import('./dialogs.ts'),
);

/** How high the pictures of titles are for their width. */
const flatness = 0.4;

/** Keeps titles and tactics as the server tells of them. */
export class CheerPrefixController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(CheerPrefixDialog, command.OPEN_CHEER_PREFIX_DIALOG);
    this.registerDialog(CheerSkillUpDialog, command.OPEN_CHEER_PREFIX_SKILL_UP_DIALOG);
    this.registerDialog(CheerSkillFullDialog, command.OPEN_CHEER_PREFIX_SKILL_FULL_DIALOG);
    this.registerDialog(CheerSkillTipsDialog, command.OPEN_CHEER_PREFIX_SKILL_TIPS_DIALOG);
    this.addEventListener(command.OPEN_CHEER_PREFIX_CHANGE_DIALOG, this, this.celebrate);
    this.addEventListener(command.ATTR_CHANGE_PREFIX, this, this.celebrate);
    // Asks directly instead of through `GetSkillInfo`, which would send nothing once the pages are
    // known.
    this.addEventListener(command.ASK_FOR_STATE, this, () => CheerPrefixDataCenter.instance.m_prefix_skill_info_tos());
    keepCounted(this, () => CheerPrefixDataCenter.instance.updateRed());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.PREFIX_UPGRADE, this.onTitle);
    this.addSocketListener(SocketCommand.PREFIX_SKILL_INFO, this.onTactics);
    this.addSocketListener(SocketCommand.PREFIX_SKILL_UPGRADE, this.onRaised);
    this.addSocketListener(SocketCommand.PREFIX_SKILL_RESET, this.onReset);
  }

  /**
   * The answer has no fields, so there is nothing to store: the data center reads the title from
   * `roleState.prefix`.
   */
  private onTitle(): void {
    TipsUtil.showTips('升级成功');
    this.dispatchEvent(ModuleCommand.CHEER_PREFIX_UPDATE);
  }

  private onTactics(info: m_prefix_skill_info_toc): void {
    CheerPrefixDataCenter.instance.setSkillInfo(info);
    this.dispatchEvent(ModuleCommand.CHEER_PREFIX_SKILL_UPDATE);
  }

  /** Only tells of the success: the new level comes with the next `m_prefix_skill_info_toc`. */
  private onRaised(): void {
    TipsUtil.showTips('升级成功');
    this.dispatchEvent(ModuleCommand.CHEER_PREFIX_SKILL_UPGRADE);
  }

  /**
   * Puts new tactics in place of the old ones, but leaves `curPoints` as it is until the next
   * `m_prefix_skill_info_toc`.
   */
  private onReset(answer: m_prefix_skill_reset_toc): void {
    CheerPrefixDataCenter.instance.resetSkillInfo(answer);
    this.dispatchEvent(ModuleCommand.CHEER_PREFIX_SKILL_UPDATE);
  }

  /**
   * Compares the present title with the row one level lower, not with a remembered one. Title 5 is
   * set against 4; title 1 is set against row 0, which shows as 【无】. Without a title there is
   * nothing to show.
   */
  private celebrate(): void {
    const { title } = CheerPrefixDataCenter.instance;
    if (!title || title.id === 0) return;
    const before = CheerPrefixDataCenter.titleAt(title.id - 1);
    this.openDialog(GrowthSuccessDialog, {
      title: GrowthTitle.Achieved,
      before: { icon: titlePicture(before), flatness, name: before?.id ? '原头衔' : '【无】' },
      after: { icon: titlePicture(title), flatness, name: '新头衔' },
      rows: comparison(before, title, '全体'),
    });
  }
}
