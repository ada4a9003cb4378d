import type { p_hero } from '#core/net/sharedRecords';
import { LineUpVsView } from '#modules/heroes/lineUp/LineUpVsView';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { markBuffed } from '../markBuffed.ts';

interface Rules {
  /** How many heroes may fight. */
  readonly count: number;
  readonly onChange: () => void;
}

/** The line-up before a pass. It may have more heroes than are allowed to fight: the player chooses who stays back. */
export class ChaosLineUpView extends LineUpVsView {
  private rules!: Rules;
  private benched!: Set<number>;

  protected override initData(rules: Rules): void {
    this.rules = rules;
    this.benched = new Set();
  }

  protected override initUI(): void {
    super.initUI();
    markBuffed(this.own.places);
  }

  get fighterCount(): number {
    return this.fighterList.filter((heroId) => heroId !== 0).length;
  }

  /** The ids of those who fight, by place; 0 where nobody stands or the hero stays back. */
  get fighterList(): number[] {
    const heroIds = this.own.cards.map(({ hero }) => hero?.hero_id ?? 0);
    return heroIds.map((heroId) => (this.benched.has(heroId) ? 0 : heroId));
  }

  protected override get fighters(): (p_hero | null)[] {
    return super.fighters.map((hero) => (hero && !this.benched.has(hero.hero_id) ? hero : null));
  }

  choose(fighters: readonly p_hero[]): void {
    for (const { hero } of this.own.cards) if (hero && !fighters.includes(hero)) this.benched.add(hero.hero_id);
    this.showBenched();
  }

  private showBenched(): void {
    for (const card of this.own.cards) card.gray = this.benched.has(card.hero?.hero_id ?? 0);
    this.weigh();
  }

  protected override onPutBack(place: number): void {
    const { hero_id } = this.own.cards[place].hero!;
    if (!this.benched.has(hero_id)) this.benched.add(hero_id);
    else if (this.fighterCount < this.rules.count) this.benched.delete(hero_id);
    else TipsUtil.showTips('当前上阵人数已满');
    this.showBenched();
    this.rules.onChange();
  }
}
