import type { p_hero } from '#core/net/sharedRecords';
import type { LineUpDraft } from '#modules/heroes/lineUp/LineUpDraft';
import { LineUpHeroSelectView } from '#modules/heroes/lineUp/LineUpHeroSelectView';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ChaosDataCenter } from '../ChaosDataCenter.ts';

/** Heroes for the chaos copy, which chooses them by its rule. */
export class LineUpChaosSelectView extends LineUpHeroSelectView {
  /** The heroes that the view has lined up by itself, as the saved line-up didn't keep the rule; null if it did. */
  proposal!: readonly number[] | null;

  protected override initData(draft: LineUpDraft): void {
    super.initData(draft);
    this.proposal = null;
  }

  /** Lines up heroes who keep the rule, unless the right ones stand there already. Nobody is moved or asked then. */
  propose(): void {
    const chosen = this.chooseByRule();
    const isNewcomer = ({ hero_id }: p_hero) => !this.draft.has(hero_id);
    if (chosen?.length === this.draft.fielded.length && !chosen.some(isNewcomer)) return;
    this.proposal = chosen?.map(({ hero_id }) => hero_id) ?? null;
    this.autoLineUp();
  }

  override autoLineUp(): void {
    if (!ChaosDataCenter.instance.rule) return;
    if (this.chooseByRule()) super.autoLineUp();
    else TipsUtil.showTips('符合规则的武将数量不足!');
  }

  /** Strongest first. */
  protected override chooseHeroes(): p_hero[] {
    return this.chooseByRule() ?? [];
  }

  private chooseByRule(): p_hero[] | null {
    const isAllowed = (hero: p_hero, chosen: readonly p_hero[]) => this.isAllowLineUp(hero, chosen);
    return ChaosDataCenter.instance.chooseByRule(this.strongestFirst(), this.maxLineUpCount, isAllowed);
  }
}
