import { ConfigManager } from '#core/config/ConfigManager';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { HeroInheritDialogUI } from '#res/hero/HeroInheritDialogUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroSoulDataCenter } from '../../heroSoul/HeroSoulDataCenter.ts';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { HeroInheritDataCenter, HeroInheritSuccVo } from '../HeroInheritDataCenter.ts';
import { lineUpsOf } from '../lineUpWarning.ts';
import { HeroCarousel } from '../view/HeroCarousel.ts';
import { HeroShowDialog } from './HeroShowDialog.ts';

/** Lets a fresh hero take over the level and stage of another one, which begins anew. */
export class HeroInheritDialog extends HeroInheritDialogUI {
  private heir: p_hero | null = null;
  private giver: p_hero | null = null;
  /** The id of the giver whom the player has chosen. He stays chosen when the list is filled anew. */
  private wantedGiver = 0;
  /** Whether a guide has brought the player, and leads on to somewhere else. */
  private readonly isLed = heroesOfGuide().length > 0;
  /** What the heir was when the request went out. */
  private pending: HeroInheritSuccVo | null = null;
  private heirs!: HeroCarousel;
  private givers!: HeroCarousel;

  protected override initData(): void {
    this.resName = [UrlConfig.HERO_INHERIT_RES, UrlConfig.HERO_RES];
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    const { boxHerosDest, btnDestLeft, btnDestRight, boxHerosSrc, btnSrcLeft, btnSrcRight } = this;
    const chooseHeir = (hero: p_hero | null) => this.chooseHeir(hero);
    const chooseGiver = (hero: p_hero | null) => this.chooseGiver(hero);
    this.givers = new HeroCarousel(this, boxHerosSrc, btnSrcLeft, btnSrcRight, chooseGiver, true);
    this.heirs = new HeroCarousel(this, boxHerosDest, btnDestLeft, btnDestRight, chooseHeir, true);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btbInherit, this.onClickInherit);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_HERO_INHERIT_SUCC, this, this.onHeroInheritSucc);
  }

  // ---- heroes to choose ----

  protected override Refresh(): void {
    const heirs = getDestHeroList();
    this.lbNoDest.visible = heirs.length === 0;
    this.heirs.show(heirs, (this.heir ?? namedAmong(heirs))?.hero_id);
  }

  private chooseHeir(hero: p_hero | null): void {
    this.heir = hero;
    const givers = hero ? getSrcHeroList(hero) : [];
    this.lbNoSrc.visible = givers.length === 0;
    const chosen =
      givers.find(({ hero_id }) => hero_id === this.wantedGiver) ?? namedAmong(givers) ?? leastMissedOf(givers);
    this.givers.show(givers, chosen?.hero_id);
  }

  private chooseGiver(hero: p_hero | null): void {
    this.giver = hero;
    if (hero) this.wantedGiver = hero.hero_id;
  }

  // ---- inheritance ----

  private onClickInherit(): void {
    const { heir, giver } = this;
    if (!heir || !giver) {
      TipsUtil.showTips((heir ? this.lbNoSrc : this.lbNoDest).text);
      return;
    }
    const places = lineUpsOf(giver);
    const name = ConfigManager.cfg_hero_baseCache.get(giver.type_id)?.name ?? '';
    const text = places
      ? `${places}，继承操作将初始化武将等级和阶位，是否确定继承？`
      : `继承操作将初始化${ColorUtil.GetColorHtml(name, ColorUtil.RED)}的等级和阶位，是否确定继承？`;
    // The request names these two heroes, even if others stand in the middle by the time the player confirms.
    const inherit = () => this.sendInherit(heir, giver);
    // If an earlier press has already raised the heir, the answer to this question does nothing.
    TipsUtil.showDialog(this, text, '提示', inherit, { okName: '继续继承', about: () => heir.level });
  }

  private sendInherit(heir: p_hero, giver: p_hero): void {
    this.pending = new HeroInheritSuccVo(heir);
    HeroInheritDataCenter.instance.m_hero_inherit_tos(heir.hero_id, giver.hero_id);
  }

  private onHeroInheritSucc(): void {
    const { pending } = this;
    this.pending = null;
    const heir = HeroDataCenter.instance.getHero(pending?.heroId ?? 0);
    if (heir) TipsUtil.showHeroGainDialog(heir.type_id, HeroShowDialog.TYPE_HERO_INHERIT, pending, heir.hero_id);
    // Closes when nobody is left who could inherit. The list of heroes lies behind this dialog, and the heir has a new
    // place in it.
    if (!this.isLed && getDestHeroList().some((one) => getSrcHeroList(one).length > 0)) this.Refresh();
    else this.close();
  }
}

const bestFirst = (a: p_hero, b: p_hero) =>
  HeroDataCenter.getColorByHeroOrCfgHero(b) - HeroDataCenter.getColorByHeroOrCfgHero(a) || b.star - a.star;

/** The types of heroes for which a guide has led the player here. */
const heroesOfGuide = () => GuideConst.heroesNamedFor('HeroInheritDialog');

function namedAmong(heroes: readonly p_hero[]): p_hero | undefined {
  const named = heroesOfGuide();
  return heroes.find(({ type_id }) => named.includes(type_id));
}

/** Heroes that nobody has trained yet, not even by a war soul. */
function getDestHeroList(): p_hero[] {
  const isFresh = (hero: p_hero) =>
    hero.level === 1 &&
    hero.stage === 0 &&
    !HeroSoulDataCenter.instance.hasSoul(hero.hero_id) &&
    !HeroDataCenter.checkIsInTemple(hero);
  return HeroDataCenter.instance.hero_list.filter(isFresh).sort(bestFirst);
}

/** Heroes who can give their level away: it is their own, and high enough, and the heir has at least their star. */
function getSrcHeroList(heir: p_hero): p_hero[] {
  const { inherit_level_limit: leastLevel } = MiscConst;
  const canGive = (hero: p_hero) =>
    hero !== heir && hero.level >= leastLevel && hero.star <= heir.star && !HeroDataCenter.checkIsInTemple(hero);
  return HeroDataCenter.instance.hero_list.filter(canGive).sort(bestFirst);
}

/** Who is offered first as the giver, who has to begin anew: the least rare of the heroes with a high level. */
function leastMissedOf(givers: readonly p_hero[]): p_hero | undefined {
  const highest = Math.max(...givers.map(({ level }) => level));
  const grown = givers.filter(({ level }) => level >= highest / 2);
  return grown.sort((a, b) => bestFirst(b, a) || b.level - a.level)[0];
}
