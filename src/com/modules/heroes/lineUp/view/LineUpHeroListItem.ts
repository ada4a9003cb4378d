import { ConfigManager } from '#core/config/ConfigManager';
import type { p_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { LineUpHeroListItemUI } from '#res/lineUp/LineUpHeroListItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';

const { LINE_UP_FIGHT, LINE_UP_YUAN_JUN } = HeroDataCenter;

const marks: Readonly<Record<number, string>> = {
  [LINE_UP_FIGHT]: 'lineup/mark_fight.png',
  [LINE_UP_YUAN_JUN]: 'lineup/mark_yuanjun.png',
};

/** The place that a hero is chosen for. */
export interface PlaceToFill {
  /** The hero who stands there now; 0 for nobody. */
  readonly heroId: number;
  choose(heroId: number): void;
  /** Whether a hero would be a better choice than the present one. */
  isWorthIt(hero: p_hero): boolean;
  /** Whether a hero who stays in the line-up keeps this one out. */
  isBarred(hero: p_hero): boolean;
}

/** A hero who may take a place, or leave it. */
export class LineUpHeroListItem extends LineUpHeroListItemUI {
  private hero!: p_hero;
  private vacancy!: PlaceToFill;

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () => this.vacancy.choose(this.isHere ? 0 : this.hero.hero_id));
  }

  private get isHere(): boolean {
    return this.hero.hero_id === this.vacancy.heroId;
  }

  UpdateItem({ data: hero, parameter: place }: UIListItemData<p_hero, PlaceToFill>): void {
    this.hero = hero;
    this.vacancy = place;
    const mark = marks[HeroDataCenter.instance.getHeroLineUpType(hero.hero_id)];
    this.bg.skin = `${UrlConfig.COMMON_PATH}item_bg_color_${HeroDataCenter.getColorByHeroOrCfgHero(hero)}.png`;
    this.head.SetInfo(hero);
    this.txtName.text = ConfigManager.cfg_hero_baseCache.get(hero.type_id)?.name ?? '';
    this.txtLevel.text = HeroDataCenter.getChsStage(hero.stage, '阶数：{0}阶{1}级');
    this.iconMark.visible = mark !== undefined;
    if (mark) this.iconMark.skin = mark;
    this.showButton(mark !== undefined);
  }

  /** A hero who stands elsewhere has to be taken off there first. */
  private showButton(isBusy: boolean): void {
    const isFree = this.isHere || !isBusy;
    const coming = isBusy ? '更 换' : '上 阵';
    this.btn.label = this.isHere ? '卸 下' : coming;
    // It stands where a free place has the button of the first choice.
    this.btn.skin = `common/${this.isHere ? 'btnRed' : 'btnBlue'}.png`;
    this.btn.gray = !isFree;
    this.btn.mouseEnabled = isFree;
    this.btn.greyFor(this, this.vacancy.isBarred(this.hero));
    this.lightButton(this.btn, isFree && this.vacancy.isWorthIt(this.hero));
  }
}
