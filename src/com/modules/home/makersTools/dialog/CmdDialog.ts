import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { EventName } from '#core/EventData';
import { EventType } from '#engine/core/EventType';
import { storage } from '#engine/io/Storage';
import { CmdPanelUI } from '#res/cmd/CmdPanelUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { CmdDataCenter } from '../CmdDataCenter.ts';
import { quietGame } from '../quietGame.ts';
import { CmdItem } from '../view/CmdItem.ts';
import { CmdTabItem } from '../view/CmdTabItem.ts';

/** Tools with screens of their own, listed below the groups. */
const tools: Readonly<Record<string, EventName>> = {
  战斗编辑: ModuleCommand.OPEN_BATTLE_EDITOR_DIALOG,
  骨骼编辑: ModuleCommand.OPEN_SKELETON_EDITOR_DIALOG,
  GM商店: ModuleCommand.OPEN_GM_SHOP_DIALOG,
};
/** Where the device keeps what was sent last. */
const memory = { command: 'inputCstCmd', parameter: 'inputCstParam' };

/** Commands for the server, by groups, by a search, or typed by hand. */
export class CmdDialog extends CmdPanelUI {
  private commands!: UIList<CmdItem>;
  private tabs!: UIList<CmdTabItem>;
  private group = '';

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.commands = UIList.SetUIList(this, this.itemList, CmdItem);
    this.commands.SetSpace(0, 5);
    const groups = [...ConfigManager.cfg_cmdGroupCache.keys()];
    // Without any group, the first tool would open by itself.
    this.tabs = UIList.SetUIList(this, this.tabBox, CmdTabItem, this.choose, groups.length > 0);
    this.tabs.SetSpace(0, 5);
    this.tabs.array = [...groups, ...Object.keys(tools)];
    this.inputCstCmd.text = storage.getItem(memory.command) ?? '';
    this.inputCstParam.text = storage.getItem(memory.parameter) ?? '';
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnCstCmd, this.sendOwn);
    this.addOnClick(this, this.btnSearch, this.search);
    this.inputSearch.on(EventType.INPUT, this, () => {
      if (this.inputSearch.text === '') this.showGroup();
    });
  }

  override onOpen(): void {
    quietGame(this.name, true);
  }

  /**
   * Opens a group of commands, or a tool: then the group before stays chosen. Fights are edited without the commands in
   * the way.
   */
  private choose({ data }: UIListItemData<string>): void {
    const tool = tools[data];
    if (tool) {
      this.dispatchEvent(tool);
      if (tool === ModuleCommand.OPEN_BATTLE_EDITOR_DIALOG) {
        this.close();
        return;
      }
      this.tabs.SetIndex([...ConfigManager.cfg_cmdGroupCache.keys()].indexOf(this.group));
    } else {
      this.group = data;
      this.showGroup();
    }
  }

  private showGroup(): void {
    this.commands.array = CmdDataCenter.instance.getGmListByTab(this.group);
  }

  private search(): void {
    const { text } = this.inputSearch;
    if (text) this.commands.array = CmdDataCenter.instance.onGmSearch(text);
  }

  private sendOwn(): void {
    const command = this.inputCstCmd.text;
    const parameter = this.inputCstParam.text;
    storage.setItem(memory.command, command);
    storage.setItem(memory.parameter, parameter);
    CmdDataCenter.instance.requestGmCmd(command, parameter);
  }

  protected override onClose(): void {
    quietGame(this.name, false);
  }
}
