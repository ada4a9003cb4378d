/*
 * Lists the player's own heroes and the missing ones through a HeroGallery, which gets the two
 * sort functions from here. The buttons around it only raise commands that open other dialogs. The
 * gallery is created in initUI and opened in onOpen, so it has to exist before the view opens.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { p_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { loader, Priority } from '#engine/io/Loader';
import { HeroActListViewUI } from '#res/hero/HeroActListViewUI';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { lineUpDot } from '../lineUpDots.ts';
import { HeroActListItemHelper } from './galleryEntries.ts';
import { HeroGallery } from './HeroGallery.ts';

/** The player's heroes and those still to come, with the ways to line-up, inheritance and rebirth. */
export class HeroActListView extends HeroActListViewUI {
  private gallery!: HeroGallery;

  protected override initUI(): void {
    this.gallery = new HeroGallery(this, {
      entry: HeroActListItemHelper,
      sortOwned: fightersFirst,
      sortMissing: HeroDataCenter.instance.SortCfgHeroByColor,
    });
  }

  protected override addClick(): void {
    // Returns a handler, so the command is raised at the tap and not while the buttons are being
    // bound.
    const raise = (event: Parameters<HeroActListView['dispatchEvent']>[0]) => () => this.dispatchEvent(event);
    this.addOnClick(this, this.btnline, raise(ModuleCommand.OPEN_LINE_UP_MULTI_TYPE_VIEW));
    this.addOnClick(this, this.btnYuanJun, raise(ModuleCommand.OPEN_YUAN_JUN_DIALOG));
    this.addOnClick(this, this.btnInherit, raise(ModuleCommand.OPEN_HERO_INHERIT_DIALOG));
    this.addOnClick(this, this.recyclebtn, raise(ModuleCommand.OPEN_HERO_RECYCLE_DIALOG));
  }

  override onOpen(): void {
    this.gallery.open();
    this.drawAnew();
    // Many players go on to the line-up from here: its ground is loaded ahead.
    loader.load(UrlConfig.getResUIUrl('lineup', 'field.jpg'), null, null, null, Priority.Ahead);
  }

  protected override Refresh(): void {
    // Without a record for this dot the button shows no red point.
    const dot = RedPointMgr.ins.getRedVo(PanelEventConstants.ACT_HERO_LIST, lineUpDot);
    this.SetRedPoint(this.btnline, dot?.isRedState ?? false);
  }
}

/**
 * More than any level adds below 10,000: level 95 comes to 9.5e9.
 */
const canRiseBonus = 1e12;

/** Sorts the main line-up first, by position, then the heroes who can rise, then the strongest. */
function fightersFirst(heroes: p_hero[]): void {
  const lineUp = HeroDataCenter.instance.getLineUpListByType(HeroDataCenter.LINE_UP_FIGHT);
  // Heroes outside the line-up share the place behind its last one: with five in it they get 5,
  // after 0 to 4.
  const placeOf = ({ hero_id }: p_hero) => (lineUp.includes(hero_id) ? lineUp.indexOf(hero_id) : lineUp.length);
  // Packs the criteria into one number, the weightier ones in higher digits. Level 95, colour 5,
  // star 8 and stage 3 give 9,505,080,300. The order holds while stars and stages stay below 100.
  const scoreOf = (hero: p_hero) =>
    (HeroDataCenter.instance.isCanStarOrColorUpdate(hero) ? canRiseBonus : 0) +
    hero.level * 1e8 +
    HeroDataCenter.getColorByHeroOrCfgHero(hero) * 1e6 +
    hero.star * 1e4 +
    hero.stage * 100;
  // Scores are worked out once for each hero, not again at each comparison. Equal ones are settled
  // by power, then by the lower type id.
  const scores = new Map(heroes.map((hero) => [hero, scoreOf(hero)]));
  heroes.sort(
    (a, b) => placeOf(a) - placeOf(b) || scores.get(b)! - scores.get(a)! || b.power - a.power || a.type_id - b.type_id,
  );
}
