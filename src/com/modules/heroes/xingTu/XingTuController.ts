import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { engine } from '#engine/Engine';
import { GoodsChangeManager } from '#modules/items/bag/GoodsChangeManager';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { SocketCommand } from '#modules/SocketCommand';
import { FlyFontVo } from '#ui/flyText/FlyFontVo';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { StarWork, XingTuDataCenter } from './XingTuDataCenter.ts';
import type { m_xingtu_info_toc, m_xingtu_upgrade_toc } from './xingTuMessages.ts';

const { XingTuDescDialog, XingTuDialog, XingTuPointDescDialog, XingTuTestEditorDialog } = lateDialogs(
  () => import('./dialogs.ts'),
);

/** Keeps the star charts as the server tells of them, and lets new stars flare up. */
export class XingTuController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(XingTuDialog, ModuleCommand.OPEN_XING_TU_DIALOG);
    this.registerDialog(XingTuDescDialog, ModuleCommand.OPEN_XING_TU_DESC_DIALOG);
    this.registerDialog(XingTuPointDescDialog, ModuleCommand.OPEN_XING_TU_POINT_DESC_DIALOG);
    this.registerDialog(XingTuTestEditorDialog, ModuleCommand.OPEN_XING_TU_TEST_EDITOR_DIALOG);
    this.addEventListener(ModuleCommand.ASK_FOR_STATE, this, () => XingTuDataCenter.instance.m_xingtu_info_tos());
    keepCounted(this, () => XingTuDataCenter.instance.updateRedPoint());
    // When the score of the collection books grows, the charts are asked for: only they tell how much of it can be
    // spent here. That waits for the end of the frame, when a price that was just paid is counted, too.
    GoodsChangeManager.ins.addItemChangeListener(ItemConst.ITEM_TU_JIAN_PING_FEN, this, () => {
      engine.later.add(this, this.askForScore);
    });
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.XINGTU_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.XINGTU_UPGRADE, this.onUpgrade);
  }

  private askForScore(): void {
    const { instance: stars } = XingTuDataCenter;
    const held = GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.ITEM_TU_JIAN_PING_FEN);
    if (stars.isKnown && held > stars.tuJianPingFen) stars.m_xingtu_info_tos();
  }

  private onInfo(info: m_xingtu_info_toc): void {
    XingTuDataCenter.instance.setInfo(info);
    this.dispatchEvent(ModuleCommand.UPDATE_XING_TU_VIEW);
  }

  private onUpgrade(answer: m_xingtu_upgrade_toc): void {
    const stars = XingTuDataCenter.instance;
    const { op_type, id, reset_cd, update_list } = answer;
    // New are the points that weren't lit before the answer is stored.
    const added = update_list.active_list.filter((point) => !stars.isXingTuPointAct(point));
    stars.updateXingTuInfo(update_list);
    if (op_type === StarWork.Reset) {
      stars.reset_cd = reset_cd;
      // Later charts may have gone out with this one, which only the whole information tells.
      stars.m_xingtu_info_tos();
      this.dispatchEvent(ModuleCommand.UPDATE_XING_TU_VIEW);
      return;
    }
    // The answer may be about another star than the one that the player looks at by now.
    const asked = this.openedDialog(XingTuPointDescDialog);
    if (asked?.pointId === id) asked.close();
    const gains = new FlyFontVo();
    gains.type = FlyFontVo.TYPE_ZEHNTU;
    for (const gain of stars.getXingTuAttrListByIdList(added)) gains.addAttrVo(gain);
    FlyTexts.showFlyAttr(gains);
    this.dispatchEvent(ModuleCommand.ON_XING_TU_UPGRADE, { actList: inOrder(id, added) });
  }
}

/** From the highest new point down to the one that the player chose. */
function inOrder(id: number, added: readonly number[]): number[] {
  const order = [id];
  for (;;) {
    const before = ConfigManager.cfg_xingtu_upgradeAllCache.get(order[0])?.pre_id ?? 0;
    if (!added.includes(before) || order.includes(before)) return order;
    order.unshift(before);
  }
}
