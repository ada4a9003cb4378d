/*
 * Shows one switch for music and one for sound effects. Opening reads both from
 * `SettingDataCenter`; a tap on a row asks the server to store the opposite state.
 */
import type { Box } from '#engine/ui/Box';
import type { CheckBox } from '#engine/ui/CheckBox';
import { SettingDialogUI } from '#res/setting/SettingDialogUI';
import { SettingDataCenter } from '../SettingDataCenter.ts';

/** Music and sounds, on or off. They follow when the server has stored the choice. */
export class SettingDialog extends SettingDialogUI {
  private get switches(): [key: string, box: CheckBox, row: Box][] {
    return [
      [SettingDataCenter.TYPE_MUSIC, this.cbMusic, this.cbMusicRow],
      [SettingDataCenter.TYPE_SOUND_EFFECT, this.cbSoundEffect, this.cbSoundEffectRow],
    ];
  }

  protected override addClick(): void {
    for (const [key, box, row] of this.switches) {
      this.addOnClick(this, row, () => {
        // Sends 1 or 0, as `isSelect` takes "0" for off. The box turns only if the request reports
        // success.
        const isTold = SettingDataCenter.instance.m_role_setting_tos(key, Number(!box.selected));
        if (isTold) box.selected = !box.selected;
      });
    }
  }

  override onOpen(): void {
    // A key that has no value yet counts as on.
    for (const [key, box] of this.switches) box.selected = SettingDataCenter.instance.isSelect(key, true);
  }
}
