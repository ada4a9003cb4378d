/*
 * Fills the panel for one recommended line-up: the config row is kept first and then read for the
 * title, the hero heads and the description, whose measured height sets that of the panel.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { LineUpInfoDescInsUI } from '#res/lineUp/LineUpInfoDescInsUI';
import { UIList } from '#ui/lists/UIList';
import { HeroHeadItem } from '../../hero/HeroHeadItem.ts';
import { rolesIn, typesIn } from '../recommendation.ts';

const edge = 24;

/** A recommended line-up with its heroes and what they do in it. */
export class LineUpInfoDescIns extends LineUpInfoDescInsUI {
  private line!: ConfigManager.cfg_tui_jian_lineup;

  protected override initData(line: ConfigManager.cfg_tui_jian_lineup): void {
    this.line = line;
  }

  protected override initUI(): void {
    this.titleNameTxt.text = this.line.name;
    const heads = UIList.SetUIList(this, this.headBox, HeroHeadItem);
    heads.parameter = { isShowName: true, isShowStarMax: true };
    // A type without a row in the hero table adds nothing, so there can be fewer heads than types.
    heads.array = typesIn(this.line).flatMap((typeId) => ConfigManager.cfg_hero_baseCache.get(typeId) ?? []);
    this.descTxt.innerHTML = rolesIn(this.line);
    // Measured only once the text is set: a text at y 200 with 60 of content gives 284.
    this.height = this.bg.height = this.descTxt.y + this.descTxt.contextHeight + edge;
  }
}
