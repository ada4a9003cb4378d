/*
 * Offers those of the player's heroes whom the activity is about and stores the one he confirms.
 * The picker reports each choice through onChoose, which only notes it; the button then saves the
 * type, announces it and closes. Closing without a confirmation leaves the followed hero
 * unchanged.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroPickerView } from '#modules/heroes/hero/HeroPickerView';
import { HeroUpActSelectHeroDialog2UI } from '#res/heroUpAct/HeroUpActSelectHeroDialog2UI';
import { HeroUpActDataCenter } from '../HeroUpActDataCenter.ts';

/** Lets the player choose which of the activity's heroes he follows. */
export class HeroUpActSelectHeroDialog2 extends HeroUpActSelectHeroDialog2UI {
  private picker!: HeroPickerView;
  /**
   * The hero last reported by the picker, or null when there is none to confirm.
   */
  private _currSelectHero: p_hero | null = null;

  protected override initData(): void {
    this.resName = [UrlConfig.HERO_INHERIT_RES, UrlConfig.HERO_RES];
  }

  protected override initUI(): void {
    this.emptyView.UpdateInfo('暂未获得所选国家的武将');
    this.picker = this.heroBox.addChild(new HeroPickerView());
    // The callback is set while the UI is built, before onOpen fills the picker, so a choice
    // reported during show is caught too.
    this.picker.onChoose = (hero) => {
      this._currSelectHero = hero;
      // One condition drives both: without a hero the hint for an empty list appears and the
      // button turns gray.
      this.emptyView.visible = this.btnOk.gray = hero === null;
    };
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnOk, () => {
      const typeId = this._currSelectHero?.type_id;
      // The handler checks for itself that there is a hero, so it doesn't rely on the gray button
      // to keep taps away.
      if (!typeId) return;
      // The choice is stored before the command goes out, as listeners that call getSelectHero
      // must already get the new hero.
      HeroUpActDataCenter.instance.setLocalStorageSelectHero(typeId);
      this.dispatchEvent(ModuleCommand.ON_HERO_UP_ACT_SELECT_HERO, typeId);
      this.close();
    });
  }

  override onOpen(): void {
    const { instance: activity } = HeroUpActDataCenter;
    // Without the activity's config row there are no hero types to offer, so the dialog closes at
    // once.
    if (!activity.getMiscCfg()) {
      this.close();
      return;
    }
    const { heroTypes } = activity;
    const heroes = HeroDataCenter.instance.hero_list.filter(({ type_id }) => heroTypes.includes(type_id));
    const followed = HeroDataCenter.instance.getHeroByTypeId(activity.getSelectHero());
    // The picker is told which hero is followed now. An id of 0 says that the player owns none of
    // that type.
    this.picker.show(heroes, followed?.hero_id ?? 0);
  }
}
