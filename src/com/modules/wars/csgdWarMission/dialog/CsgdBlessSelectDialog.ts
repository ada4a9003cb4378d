/*
 * Offers one group of blessings as cards and sends the chosen one to the server after a question.
 * Sending doesn't close the dialog: Refresh does so once the data center holds a blessing, or when
 * a war that was running has stopped.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { CsgdBlessSelectDialogUI } from '#res/csgdwar/CsgdBlessSelectDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CsgdWarDataCenter } from '../../csgdWar/CsgdWarDataCenter.ts';
import type { WarTypeVO } from '../../wars/WarTypeVO.ts';
import { CsgdWarMissionDataCenter } from '../CsgdWarMissionDataCenter.ts';
import { CsgdBlessSelectItem } from '../view/CsgdBlessSelectItem.ts';

const offered = 1;

/** The player chooses the blessing without which nobody goes into the war. */
export class CsgdBlessSelectDialog extends CsgdBlessSelectDialogUI {
  private war!: WarTypeVO;
  private cards!: UIList<CsgdBlessSelectItem>;
  /**
   * The state of the war at the last Refresh, which tells a war that has ended from one that
   * hasn't begun.
   */
  private isFought = false;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.btnSure.gray = true;
    this.cards = UIList.SetUIList(this, this.list, CsgdBlessSelectItem, this.onSelect, false);
    this.cards.SetSpace(14, 0);
    // The chosen card grows and bobs.
    this.cards.SetItemOffset(20, 30);
    // Only blessings whose big_type equals the offered group become cards; the others in the table
    // are left out.
    this.cards.array = [...ConfigManager.cfg_csfjj_war_blessCache.values()].filter(
      ({ big_type }) => big_type === offered,
    );
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnSure, this.choose);
  }

  override onOpen(war: WarTypeVO): void {
    this.war = war;
    this.Refresh();
  }

  /** Closes once a blessing is chosen, or the war is over. */
  protected override Refresh(): void {
    const { warType } = this.war;
    const wasFought = this.isFought;
    this.isFought = CsgdWarDataCenter.instance.getIsStart(warType);
    const hasChosen = CsgdWarMissionDataCenter.instance.getBlessToc(warType).length > 0;
    // Not started before and not started now keeps the dialog open; started before and not started
    // now closes it.
    if (hasChosen || (wasFought && !this.isFought)) this.close();
  }

  /** A tap beside doesn't close the dialog: the player couldn't open it again. */
  override get isTapBesideIgnored(): boolean {
    return true;
  }

  private onSelect(): void {
    this.btnSure.gray = false;
  }

  private choose(): void {
    // Without a selected card this is undefined, and the player gets a tip instead of the
    // question.
    const chosen = this.cards.array.get(this.cards.selectedIndex)?.data;
    if (!chosen) {
      TipsUtil.showTips('请选择战场祝福');
      return;
    }
    const name = ColorUtil.GetColorHtml(chosen.name, ColorUtil.FONT_GREEN);
    const text = `是否选择${name}？<br/>"战场祝福"确认选择后,本次玩法期间无法进行更换`;
    const { warType } = this.war;
    // Nothing is sent before the callback runs. It uses the blessing and war type read above, so a
    // later change of selection doesn't alter the request.
    TipsUtil.showDialog(null, text, '提示', () =>
      CsgdWarMissionDataCenter.instance.sendSelectBless(warType, chosen.id),
    );
  }
}
