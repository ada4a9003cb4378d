/*
 * Offers the gems for one setting of the selected weapon, with shortcuts for the best gem and for
 * composing this kind. Setting a gem, by the shortcut or from the list, doesn't close the dialog
 * at once: it waits for the server's answer first. The weapon comes from the data centre, the
 * setting from the opening parameter.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { SocketCommand } from '#modules/SocketCommand';
import { SymbolGemSettingDialogUI } from '#res/familySymbol/SymbolGemSettingDialogUI';
import { closeWhenDone } from '#ui/dialogs/awaitAnswer';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilySymbolDataCenter, GemOperation } from '../FamilySymbolDataCenter.ts';
import type { m_bingfu_operate_toc } from '../familySymbolMessages.ts';
import { SymbolGemSettingItem } from '../view/SymbolGemSettingItem.ts';
import { composeAll, goToGemShop } from '../view/SymbolGemView.ts';

const symbols = () => FamilySymbolDataCenter.instance;

/** The gems that fit into a setting of the selected weapon. */
export class SymbolGemSettingDialog extends SymbolGemSettingDialogUI {
  /**
   * Serves both as the place on the weapon and as the kind of gem that fits there.
   */
  private slot!: number;
  private gems!: UIList<SymbolGemSettingItem>;

  protected override initUI(): void {
    this.gems = UIList.SetUIList(this, this.listBox, SymbolGemSettingItem);
    this.gems.SetSpace(0, 8);
    this.emptyView.UpdateInfo('主公,还没有宝石哦~', GlobalConfig.showRecharge, '前往获取', this, goToGemShop);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnBest, () => {
      const { selectKindId } = symbols();
      // The list with a single slot limits the search to this setting; an empty result sends no
      // request and leaves the dialog open.
      const best = symbols().getOneEquipGem(selectKindId, [this.slot]);
      if (best.length === 0) {
        TipsUtil.showTips('当前兵器暂无可镶嵌宝石');
        return;
      }
      symbols().setGems(selectKindId, best);
      this.closeOnceSet();
    });
    this.addOnClick(this, this.btnCompose, () => composeAll(this, this.slot));
  }

  protected override addEvent(): void {
    // Announces that a gem is being set from elsewhere, so that this dialog waits for the answer
    // in that case too.
    this.addEventListener(ModuleCommand.REQUEST_SYMBOL_GEM_CHANGE, this, this.closeOnceSet);
  }

  /**
   * Answers to other gem operations come under the same command, so the type is compared and they
   * don't close the dialog.
   */
  private closeOnceSet(): void {
    const isSet = ({ op_type }: m_bingfu_operate_toc) => op_type === GemOperation.Set;
    closeWhenDone(this, SocketCommand.BINGFU_OPERATE, isSet);
  }

  override onOpen(slot: number): void {
    this.slot = slot;
    this.Refresh();
  }

  protected override Refresh(): void {
    const gems = symbols().getGemByType(this.slot);
    this.gems.array = gems;
    this.emptyView.visible = gems.length === 0;
    // Judged for this kind of gem alone, matching what the button composes.
    this.btnCompose.gray = !symbols().canComposeAll(this.slot);
  }
}
