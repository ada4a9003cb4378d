/*
 * Narrows the player's heroes in two steps: once on opening by the wish of the calling screen,
 * then by nation whenever a nation tab reports its choice. A tap is resolved against the result of
 * the second step, sent out as an event, and the dialog closes. The caller gets no return value
 * and has to listen for that event.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import { HeroChooseDialogUI } from '#res/hero/HeroChooseDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { isOfNation } from '../HeroRoster.ts';
import { nationTabs } from '../nationTabs.ts';
import { HeroChoiceItem } from '../view/HeroChoiceItem.ts';

/** What a screen wants a hero for. */
export interface HeroWish {
  /** Whether a hero can be chosen. */
  readonly filterHandler?: (candidate: { hero: p_hero; cfg: ConfigManager.cfg_hero_base }) => boolean;
  /** One or two lines that say what the hero is chosen for. */
  readonly panelTips?: string;
  readonly panelTips2?: string;
  readonly emptyTips?: string;
}

/** Lets the player choose one of his heroes. The choice is told by `HERO_CHOOSE`. */
export class HeroChooseDialog extends HeroChooseDialogUI {
  /**
   * Heroes that meet the wish, whatever their nation. Switching nations filters this list anew, so
   * no hero is lost by it.
   */
  private heroes: readonly p_hero[] = [];
  /**
   * Exactly what the list displays, in the same order, because choose looks up the tapped index
   * here.
   */
  private shown: readonly p_hero[] = [];
  private list!: UIList<HeroChoiceItem>;

  protected override initUI(): void {
    this.list = UIList.SetUIList(this, this.listBox, HeroChoiceItem, this.choose, false);
    this.list.SetSpace(10, 12);
    this.list.SetPadding(8);
  }

  override onOpen(wish: HeroWish | null): void {
    const { filterHandler = () => true, panelTips, panelTips2 = '', emptyTips = '还没有可选择的武将' } = wish ?? {};
    // Without a tip the label keeps the text it has, while the second line is emptied.
    if (panelTips) this.showtips.text = panelTips;
    this.showtips2.text = panelTips2;
    this.emptyTips.text = emptyTips;
    // Heroes without a configuration are dropped before the handler runs, so it can rely on cfg.
    const isWanted = (hero: p_hero) => {
      const cfg = ConfigManager.cfg_hero_baseCache.get(hero.type_id);
      return cfg !== undefined && filterHandler({ hero, cfg });
    };
    // The filter returns a new array, so sorting does not disturb the order of the shared
    // hero_list.
    this.heroes = HeroDataCenter.instance.hero_list.filter(isWanted).sort((a, b) => a.type_id - b.type_id);
    nationTabs(this, this.nationBox, (nation) => this.showNation(nation));
  }

  private showNation(nation: number): void {
    const isShown = ({ type_id }: p_hero) => isOfNation(ConfigManager.cfg_hero_baseCache.get(type_id), nation);
    this.shown = this.heroes.filter(isShown);
    this.list.array = this.shown;
    this.list.ScrollTo(0);
    this.emptyTips.visible = this.shown.length === 0;
  }

  private choose({ index }: UIListItemData): void {
    this.dispatchEvent(ModuleCommand.HERO_CHOOSE, this.shown[index]);
    this.close();
  }
}
