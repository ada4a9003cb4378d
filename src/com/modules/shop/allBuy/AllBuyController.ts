/*
 * Connects the messages about the combined offers with AllBuyDataCenter. An info message replaces
 * the whole state, while update and fetch answers change only the fields they carry. Each of them
 * ends in UPDATE_ALL_BUY_INFO, after the data has changed.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { AllBuyDataCenter } from './AllBuyDataCenter.ts';
import type { m_combination_fetch_toc, m_combination_info_toc, m_combination_update_toc } from './allBuyMessages.ts';

/**
 * The dynamic import keeps the dialog's code out of this module's static imports.
 */
const { AllBuyDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Keeps the offers of different shops that count together, as the server tells them. */
export class AllBuyController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(AllBuyDialog, ModuleCommand.OPEN_ALL_BUY_DIALOG);
    this.addEventListener(ModuleCommand.ASK_FOR_STATE, this, () => AllBuyDataCenter.instance.m_combination_info_tos());
    keepCounted(this, () => AllBuyDataCenter.instance.CheckRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.COMBINATION_INFO, (info: m_combination_info_toc) => {
      AllBuyDataCenter.instance.setInfo(info);
      this.dispatchEvent(ModuleCommand.UPDATE_ALL_BUY_INFO);
    });
    this.addSocketListener(SocketCommand.COMBINATION_UPDATE, this.onUpdate);
    this.addSocketListener(SocketCommand.COMBINATION_FETCH, this.onUpdate);
  }

  /**
   * Until the first info message there is no state to merge into, so the data center drops the
   * news; the event is sent all the same.
   */
  private onUpdate(news: m_combination_update_toc | m_combination_fetch_toc): void {
    AllBuyDataCenter.instance.update(news);
    this.dispatchEvent(ModuleCommand.UPDATE_ALL_BUY_INFO);
  }
}
