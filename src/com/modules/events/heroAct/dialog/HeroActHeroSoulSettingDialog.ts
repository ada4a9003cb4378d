import { HeroActHeroSoulSettingDialogUI } from '#res/heroAct/HeroActHeroSoulSettingDialogUI';
import { UIList } from '#ui/UIList';
import type { HeroActHeroLineUpVO } from '../HeroActHeroLineUpVO.ts';
import { HeroActHeroSoulSettingItem } from '../view/HeroActHeroSoulSettingItem.ts';

type Param = { line_up: readonly HeroActHeroLineUpVO[] };

declare module '#core/EventData' {
  interface EventData {
    OPEN_HERO_ACT_HERO_SOUL_SETTING_DIALOG: Param;
  }
}

/** With which war souls the heroes of the line-up fight. */
export class HeroActHeroSoulSettingDialog extends HeroActHeroSoulSettingDialogUI {
  private heroes!: UIList<HeroActHeroSoulSettingItem>;

  protected override initUI(): void {
    this.heroes = UIList.SetUIList(this, this.listBox, HeroActHeroSoulSettingItem);
    this.heroes.SetRepeat(1, 6);
    this.heroes.SetSpace(0, 10);
  }

  override onOpen({ line_up }: Param): void {
    this.heroes.array = line_up;
  }
}
