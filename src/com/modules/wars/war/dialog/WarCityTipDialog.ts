import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameUtil } from '#core/GameUtil';
import { LocalStorageUtil } from '#core/LocalStorageUtil';
import { UrlConfig } from '#core/UrlConfig';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { WarCityTipDialogUI } from '#res/war/WarCityTipDialogUI';
import { UIList } from '#ui/UIList';
import type { UIListItemData } from '#ui/UIListItemData';
import { WarCityTipItem } from '../view/WarCityTipItem.ts';
import { WarDataCenter } from '../WarDataCenter.ts';
import { WarFightHelpVO } from '../WarFightHelpVO.ts';
import type { m_war_fight_help_toc } from '../warMessages.ts';

const { WAR, WAR_ENEMY_ATTACK } = PanelEventConstants;

/** The cities where the player's legion attacks or is attacked, and its orders. */
export class WarCityTipDialog extends WarCityTipDialogUI {
  private entries!: readonly WarFightHelpVO[];
  private rows!: UIList<WarCityTipItem>;

  protected override initData(): void {
    this.resName = UrlConfig.WAR_RES;
    this.entries = [];
  }

  protected override initUI(): void {
    this.rows = UIList.SetUIList(this, this.list, WarCityTipItem, this.showCity, false);
    this.rows.SetRepeat(1, 6);
    this.rows.SetSpace(0, 8);
    this.emptyTips.UpdateInfo('当前没有发生大型战役');
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGo, () =>
      this.dispatchEvent(this.isEngaged ? ModuleCommand.OPEN_WAR_TROOPS_DIALOG : ModuleCommand.OPEN_WAR_AUTO_DIALOG),
    );
    this.addOnClick(this, this.cbox, () => {
      LocalStorageUtil.setUserLocalStorage('hide_war_path', this.cbox.selected || null);
      this.dispatchEvent(ModuleCommand.HIDE_WAR_PATH);
    });
    this.addOnClick(this, this.selectBox, () =>
      LocalStorageUtil.setUserLocalStorage('WarCityTipDialog', this.selectBox.selected || null, 1),
    );
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.WAR_FIGHT_HELP_TOC, this, this.setData);
    // Who sends a team somewhere finds that city first.
    this.addEventListener(ModuleCommand.WAR_ROLE_TEAM_UPDATE, this, this.ask);
  }

  override onOpen(): void {
    this.cbox.selected = LocalStorageUtil.CheckUserLocalStorage('hide_war_path');
    this.selectBox.selected = LocalStorageUtil.CheckUserLocalStorage('WarCityTipDialog', 1);
    this.Refresh();
    this.ask();
  }

  private ask(): void {
    WarDataCenter.instance.m_war_fight_help_tos_req();
  }

  private setData(help: m_war_fight_help_toc): void {
    this.entries = WarFightHelpVO.listOf(help);
    this.emptyTips.visible = this.entries.length === 0;
    if (this.entries.length === 0) MenuDataCenter.instance.delTipsIcon(WAR_ENEMY_ATTACK);
    this.Refresh();
  }

  private get isEngaged(): boolean {
    return this.entries.some(({ isJoined }) => isJoined);
  }

  protected override Refresh(): void {
    this.rows.array = this.entries;
    this.btnGo.label = this.isEngaged ? '我的部队' : '托管作战';
    this.btnGo.visible = this.isEngaged || GameUtil.isSysOpen(WAR, WarDataCenter.TYPE_CITY_WAR, false);
  }

  private showCity({ data }: UIListItemData<WarFightHelpVO>): void {
    if (!WarDataCenter.instance.checkWar()) return;
    this.dispatchEvent(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, data.cfg.id);
  }
}
