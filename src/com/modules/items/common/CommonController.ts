import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { DataOf } from '#core/EventData';
import { engine } from '#engine/Engine';
import { HtmlImage } from '#engine/text/HtmlImage';
import { htmlElements } from '#engine/text/htmlElements';
import { FlyAttributeChangeDialog } from '#ui/flyText/FlyAttributeChangeDialog';
import { FlyFightingChangeDialog } from '#ui/flyText/FlyFightingChangeDialog';
import type { GoodsVO } from '../goods/GoodsVO.ts';
import { CommonAttrTipsDialog } from './CommonAttrTipsDialog.ts';
import { CommonRewardDialog, type RewardParam } from './CommonRewardDialog.ts';
import { CommonRewardEffDialog } from './CommonRewardEffDialog.ts';
import { PreviewRewardDialog } from './PreviewRewardDialog.ts';

/** Opens the pop-ups that every feature needs: rewards, their preview, attributes, and what has grown. */
export class CommonController extends BaseController {
  protected override initModuleListeners(): void {
    // Chat messages put a player's title before the text with it.
    htmlElements.register('html_prefix', HtmlImage);
    this.registerDialog(CommonRewardEffDialog, ModuleCommand.OPEN_COMMON_REWARD_EFF_TIP_DIALOG);
    this.registerDialog(CommonAttrTipsDialog, ModuleCommand.OPEN_COMMON_ATTR_TIPS_DIALOG);
    this.addEventListener(ModuleCommand.OPEN_PREVIEW_REWARD_DIALOG, this, this.openPreviewRewardDialog);
    this.addEventListener(ModuleCommand.OPEN_COMMON_REWARD_TIP_DIALOG, this, this.openCommonRewardDialog);
    this.addEventListener(ModuleCommand.OPEN_FLY_ATTRIBUTE_CHANGE_DIALOG, this, this.openFlyAttributeChangeDialog);
    this.addEventListener(ModuleCommand.OPEN_FLY_FIGHTING_CHANGE_DIALOG, this, this.openFlyFightingChangeDialog);
    // A line-up that is sent into a fight changes the power, too; nothing may lie over how the fight begins.
    this.addEventListener(ModuleCommand.OPEN_FIGHT_DIALOG, this, () => this.closeDialog(FlyFightingChangeDialog));
  }

  private openPreviewRewardDialog(goods: readonly GoodsVO[], isTaken = false): void {
    // The player is still tapping on: the tap before has taken what was in the box, and he needn't look what he could
    // have.
    if (engine.pointer.isReleasing && engine.pointer.isTappingOn) return;
    if (!this.hasOpen(PreviewRewardDialog)) this.openDialog(PreviewRewardDialog, { goods, isTaken });
  }

  /** Several may be open at once. */
  private openCommonRewardDialog(param: RewardParam): void {
    new CommonRewardDialog().open(false, param);
  }

  /**
   * A new change takes the place of the one that is shown; one that comes while the first is loading is dropped. The
   * power comes after the attributes that have raised it, also if it was still rolling for earlier ones.
   */
  private openFlyAttributeChangeDialog(param: DataOf<'OPEN_FLY_ATTRIBUTE_CHANGE_DIALOG'>): void {
    FlyFightingChangeDialog.putOff();
    if (this.hasOpen(FlyAttributeChangeDialog)) this.openedDialog(FlyAttributeChangeDialog)?.onOpen(param);
    else this.floatDialog(FlyAttributeChangeDialog, param);
  }

  private openFlyFightingChangeDialog(param: DataOf<'OPEN_FLY_FIGHTING_CHANGE_DIALOG'>): void {
    if (FlyAttributeChangeDialog.isTelling) return;
    // After a fight, both the role and the pop-up that has held it back tell of the same change.
    if (this.openedDialog(FlyFightingChangeDialog)?.isRollingTo(param.new)) return;
    this.closeDialog(FlyFightingChangeDialog);
    this.floatDialog(FlyFightingChangeDialog, param);
  }
}
