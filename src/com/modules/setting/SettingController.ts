/*
 * Copies role settings from the server into SettingDataCenter. Single values and the full list
 * take the same way through store, so a key has the same effect however it arrives.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GuaJiDataCenter } from '../guaJi/GuaJiDataCenter.ts';
import { SocketCommand } from '../SocketCommand.ts';
import { SettingDataCenter } from './SettingDataCenter.ts';

export class SettingController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.ROLE_SETTING, ({ key, val }) => this.store(key, val));
    this.addSocketListener(SocketCommand.ROLE_SETTING2, ({ key, val }) => this.store(key, val));
    this.addSocketListener(SocketCommand.ROLE_SETTING_LIST, ({ settings }) => {
      for (const { key, val } of settings) this.store(key, val);
    });
  }

  private store(key: string, val: string | number): void {
    SettingDataCenter.instance.updateSetting(key, val);
    // This compares the start of the key, so longer keys with this prefix also ask for the icon
    // check. The value is stored before the event, and listeners find it up to date.
    if (!key.startsWith(GuaJiDataCenter.GUAJI_AUTO_PASS)) return;
    this.dispatchEvent(ModuleCommand.CHECK_ICON_TIP_VIEW, PanelEventConstants.GUAJI_AUTO_PASS);
  }
}
