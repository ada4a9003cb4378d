import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { CheckBox } from '#engine/ui/CheckBox';
import { SettingDataCenter } from '#modules/start/setting/SettingDataCenter';
import { HeroDebrisSelectFilterDialogUI } from '#res/hero/HeroDebrisSelectFilterDialogUI';

const { ITEM_KIND_HERO_CHIP, COST_DEBRIS_STAR } = ItemConst;

export const chipStars = [1, 2, 3] as const;

/** The role's setting that lets chips of a kind and star be chosen by themselves. */
export const pickSetting = (kind: number, star: number) =>
  `${kind === ITEM_KIND_HERO_CHIP ? 'hero' : 'common'}_debris_star${star}`;

/** Chooses which chips may be spent on stars without being asked about. */
export class HeroDebrisSelectFilterDialog extends HeroDebrisSelectFilterDialogUI {
  /** Each setting with its check box. */
  private get boxes(): [setting: string, box: CheckBox][] {
    return chipStars.flatMap((star) => [
      [pickSetting(ITEM_KIND_HERO_CHIP, star), this[`cbHeroDebris${star}`]],
      [pickSetting(COST_DEBRIS_STAR, star), this[`cbCommonDebris${star}`]],
    ]);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.keep);
  }

  override onOpen(): void {
    for (const [setting, box] of this.boxes) box.selected = SettingDataCenter.instance.isSelect(setting, false);
    // The most usual chips are ticked each time that the dialog opens.
    this.cbCommonDebris2.selected = true;
  }

  private keep(): void {
    for (const [setting, { selected }] of this.boxes) {
      SettingDataCenter.instance.m_role_setting_tos(setting, Number(selected));
      SettingDataCenter.instance.updateSetting(setting, Number(selected));
    }
    this.dispatchEvent(ModuleCommand.HERO_DEBRIS_FILTER);
    this.close();
  }
}
