/*
 * Hands the line-up it is opened with to a list, one item for a hero. The dialog itself chooses no
 * skill and sends nothing to the server, so look for both elsewhere.
 */
import { HeroActHeroSoulSettingDialogUI } from '#res/heroAct/HeroActHeroSoulSettingDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { SoulLineUp } from '../heroActEvents.ts';
import { HeroActHeroSoulSettingItem } from '../view/HeroActHeroSoulSettingItem.ts';

/** With which war souls the heroes of the line-up fight. */
export class HeroActHeroSoulSettingDialog extends HeroActHeroSoulSettingDialogUI {
  private heroes!: UIList<HeroActHeroSoulSettingItem>;

  protected override initUI(): void {
    this.heroes = UIList.SetUIList(this, this.listBox, HeroActHeroSoulSettingItem);
    this.heroes.SetSpace(0, 8);
  }

  override onOpen({ line_up }: SoulLineUp): void {
    this.heroes.array = line_up;
  }
}
