import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_kv } from '#core/net/sharedRecords';
import { SocketCommand } from '#modules/SocketCommand';
import { DataCenter } from '#modules/start/login/DataCenter';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { isElsewhere, TitleDataCenter } from './TitleDataCenter.ts';
import type { m_title_list_toc, m_title_load_toc, m_title_update_toc } from './titleMessages.ts';

const Wearing = { On: 1, Off: 2 } as const;

/** Keeps the player's titles as the server tells them. */
export class TitleController extends BaseController {
  protected override initModuleListeners(): void {
    // Asked for at the login: what a changed title adds can only be told if the former ones are known.
    this.addEventListener(ModuleCommand.ASK_FOR_STATE, this, () => TitleDataCenter.instance.m_title_list_tos());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.TITLE_LIST, this.onTitles);
    this.addSocketListener(SocketCommand.TITLE_LOAD, this.onWorn);
    this.addSocketListener(SocketCommand.TITLE_UPDATE, this.onChange);
  }

  private onTitles({ title_list }: m_title_list_toc): void {
    TitleDataCenter.instance.setTitleList(title_list);
    this.dispatchEvent(ModuleCommand.UPDATE_TITLE_VIEW);
  }

  private onWorn({ op_type, title }: m_title_load_toc): void {
    if (op_type === Wearing.On) this.wear(title, '穿戴成功！');
    else if (op_type === Wearing.Off) this.wear(new p_kv(), '称号已卸下');
    this.dispatchEvent(ModuleCommand.UPDATE_TITLE_VIEW);
  }

  private wear(title: p_kv, text: string): void {
    if (DataCenter.user) DataCenter.user.base.title = title;
    // The player is busy, and the title itself may still wait to be celebrated: he is told of both later.
    const titles = TitleDataCenter.instance;
    if (isElsewhere() || titles.isTellingLater) titles.tellLater(() => TipsUtil.showTips(text));
    else TipsUtil.showTips(text);
  }

  private onChange({ update_type, title }: m_title_update_toc): void {
    TitleDataCenter.instance.updateTitle(update_type, title);
    this.dispatchEvent(ModuleCommand.UPDATE_TITLE_VIEW);
  }
}
