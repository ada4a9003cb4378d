import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { engine } from '#engine/Engine';
import { SocketCommand } from '#modules/SocketCommand';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { DataCenter } from '../login/DataCenter.ts';
import { ComplaintsDialog } from './dialog/ComplaintsDialog.ts';
import { SettingDialog } from './dialog/SettingDialog.ts';
import { SettingDataCenter } from './SettingDataCenter.ts';
import type { p_str_kv } from './settingMessages.ts';
import { TodayTipSetting } from './TodayTipSetting.ts';

/** How long the dialog stays after the answer: long enough to read that the complaint has arrived. */
const thanksMs = 1000;

/** Keeps the role's settings as the server tells them, and tells it where the client runs. */
export class SettingController extends BaseController {
  protected override initModuleListeners(): void {
    tipsHooks.today = TodayTipSetting;
    this.registerDialog(SettingDialog, ModuleCommand.OPEN_ROLE_SETTING_DIALOG);
    this.registerDialog(ComplaintsDialog, ModuleCommand.OPEN_COMPLAINTS_DIALOG);
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, this.sendClientExt);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.ROLE_SETTING, ({ key, val }) => this.store([{ key, val: String(val) }]));
    this.addSocketListener(SocketCommand.ROLE_SETTING2, (setting) => this.store([setting]));
    this.addSocketListener(SocketCommand.ROLE_SETTING_LIST, ({ settings }) => this.store(settings));
    this.addSocketListener(SocketCommand.SYSTEM_SETTING, ({ gold_ratio }) => {
      GameValues.goldRatio = gold_ratio || 1;
    });
    this.addSocketListener(SocketCommand.COMPLAINTS_INFO, this.thank);
  }

  private store(settings: readonly Pick<p_str_kv, 'key' | 'val'>[]): void {
    SettingDataCenter.instance.updateList(settings);
  }

  /** Tells the server where the client runs. What the channel says of itself wins over what the host has said. */
  private sendClientExt(): void {
    const { instance: settings } = SettingDataCenter;
    const known = { ...(GlobalConfig.jsonPhpParam ?? {}), ...Object.fromEntries(hooks.platform.clientExt() ?? []) };
    if (Object.keys(known).length > 0) {
      settings.m_role_setting2_tos(SettingDataCenter.TYPE_CLIENT_EXT, JSON.stringify(known));
    }
    const { lastLoginInfo } = DataCenter;
    if (lastLoginInfo) settings.m_role_setting_tos('server_time', Number(lastLoginInfo.time) || 0);
  }

  private thank(): void {
    TipsUtil.showTips('感谢您的支持,您的宝贵意见是我们前行的动力!');
    engine.timer.once(thanksMs, this, this.closeDialog, [ComplaintsDialog]);
  }
}
