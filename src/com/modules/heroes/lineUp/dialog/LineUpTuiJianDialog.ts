/*
 * Shows up to two recommended line-ups of the chosen nation. Picking a nation sorts its line-ups,
 * labels the two buttons and selects the first; picking a button redraws the formation, the gains
 * and the text from that line-up. A position in the sorted list serves as the number of its
 * button, so both steps have to work on the same list.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { LineUpTuiJianPanelUI } from '#res/lineUp/LineUpTuiJianPanelUI';
import { emphasize } from '#ui/controls/emphasize';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { nationTabs } from '../../hero/nationTabs.ts';
import { rolesIn, typesIn } from '../recommendation.ts';
import { type Formation, formationOn } from '../view/Formation.ts';

type Recommendation = ConfigManager.cfg_tui_jian_lineup;

/** Kinds of texts about a recommended line-up. */
const TextKind = { Advice: 1, CoreHeroes: 2 } as const;

/** Shows line-ups that have proved themselves, with their heroes at their best. */
export class LineUpTuiJianDialog extends LineUpTuiJianPanelUI {
  private formation!: Formation;
  /**
   * Sorted by index: entry 0 belongs to the first button, entry 1 to the second.
   */
  private lines!: readonly Recommendation[];

  protected override initData(): void {
    this.isTopDialog = true;
    this.isFullScreen = true;
  }

  protected override initUI(): void {
    this.formation = formationOn(this);
    // These heroes are only an example: they have neither equipment nor halos.
    this.gains.huanshow.visible = this.gains.imgMasterHalo.visible = false;
    // The formation is made before the tabs, because showing a nation ends in drawing on it.
    nationTabs(this, this.nationBox, (nation) => this.showNation(nation), 1);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.tabBtn1, () => this.choose(0));
    this.addOnClick(this, this.tabBtn2, () => this.choose(1));
    for (const card of this.formation.cards) {
      this.addOnClick(this, card, () => {
        // Cards of free places have no hero, and a click on them does nothing.
        if (card.hero) TipsUtil.OpenHeroInfoDialog(null, card.hero.type_id, 0, true);
      });
    }
  }

  private showNation(nation: number): void {
    const lines = ConfigManager.cfg_tui_jian_lineupCache.get(nation) ?? [];
    // Sorting works in place, so a copy is sorted and the cached array keeps its order.
    this.lines = [...lines].sort((a, b) => a.index - b.index);
    [this.tabBtn1, this.tabBtn2].forEach((button, place) => {
      // With a single line-up, 0 < 1 shows the first button and 1 < 1 hides the second.
      button.visible = place < lines.length;
      button.label = this.lines[place]?.name ?? '';
    });
    this.choose(0);
  }

  private choose(place: number): void {
    emphasize(this.tabBtn1, place === 0);
    emphasize(this.tabBtn2, place === 1);
    // Undefined when the nation has no line-ups: formation, gains and text are then emptied
    // instead of keeping those of the nation before.
    const line = this.lines[place];
    // A line-up may leave places free.
    const heroes = (line ? typesIn(line) : []).map((typeId) =>
      typeId > 0 ? HeroDataCenter.instance.getFullLevelHero(typeId) : null,
    );
    this.formation.show(heroes);
    // The formation needs the nulls, since an index is a place there; the gains get only the
    // heroes.
    this.gains.show(heroes.filter((hero) => hero !== null));
    this.textTxt.innerHTML = line ? textOf(line) : '';
    this.panel.refresh();
    this.panel.vScrollBar.value = 0;
  }
}

function textOf(line: Recommendation): string {
  const texts = ConfigManager.cfg_tui_jian_lineup_descCache.get(line.lienup_id) ?? [];
  const textsOf = (kind: number) => texts.filter(({ desc_type }) => desc_type === kind).map(({ desc }) => desc);
  const sections: [title: string, text: string][] = [
    [line.name, textsOf(TextKind.Advice).join('<br/>')],
    ['核心武将', textsOf(TextKind.CoreHeroes).join('<br/>')],
    ['武将解析', rolesIn(line)],
  ];
  // A section without text is dropped together with its title.
  return sections
    .filter(([, text]) => text)
    .map(([title, text]) => `${ColorUtil.GetColorHtml(`<b>${title}</b>`, ColorUtil.BLACK, 24)}<br/>${text}`)
    .join('<br/><br/>');
}
