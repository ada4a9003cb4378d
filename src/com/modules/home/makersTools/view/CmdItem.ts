/*
 * Shows one command with an optional input field and carries it out when the button is clicked.
 * UpdateItem stores the command that run reads later, so it has to come before the first click.
 * Three orders are handled here in the client; the others go out through requestGmCmd.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { CmdItemUI } from '#res/cmd/CmdItemUI';
import { UIButton } from '#ui/controls/UIButton';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CmdDataCenter } from '../CmdDataCenter.ts';

const { CMD_GM_SHOP, CMD_GM_REPEAT_CLICK, ACCEPT_GUIDE_MISS } = CmdDataCenter;

const nameWidths = { besideField: 190, alone: 360 };

/** A command with its parameter. Some the client carries out by itself. */
export class CmdItem extends CmdItemUI {
  private command!: ConfigManager.cfg_cmd;

  protected override addClick(): void {
    this.addOnClick(this, this.btnAdd, this.run);
  }

  UpdateItem({ data }: UIListItemData<ConfigManager.cfg_cmd>): void {
    this.command = data;
    this.txtName.text = data.desc;
    // Text typed for an earlier command would otherwise be sent with this one.
    this.valueInput.text = '';
    this.valueInput.prompt = data.inputTxt;
    const hasField = data.isShowInput === 1;
    this.valueInput.parent!.visible = hasField;
    this.txtName.width = hasField ? nameWidths.besideField : nameWidths.alone;
  }

  private run(): void {
    const { order, value } = this.command;
    // An empty field falls back to the command's own value, while a typed "0" is a non-empty
    // string and is kept.
    const parameter = this.valueInput.text || value;
    if (order === CMD_GM_SHOP) this.dispatchEvent(ModuleCommand.OPEN_GM_SHOP_DIALOG);
    else if (order === CMD_GM_REPEAT_CLICK) UIButton.butClickCount = Number(parameter) || 0;
    else if (order === GuideMgr.closedKey) switchGuides();
    else {
      // Both ids are reset before the request, which is still sent.
      if (order === ACCEPT_GUIDE_MISS) GuideMgr.ins.curGuideId = GuideMgr.ins.serverGuideId = 0;
      CmdDataCenter.instance.requestGmCmd(order, parameter);
    }
  }
}

function switchGuides(): void {
  // Flips the stored flag: a falsy one becomes true, which closes the guides.
  const isClosed = !LocalStorageUtil.CheckLocalStorage(GuideMgr.closedKey);
  LocalStorageUtil.SetLocalStorage(GuideMgr.closedKey, isClosed);
  GuideMgr.ins.cmdCloseGuide = isClosed;
  TipsUtil.showTips(isClosed ? '关闭指引' : '开启指引');
}
