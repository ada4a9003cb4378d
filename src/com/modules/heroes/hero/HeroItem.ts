import { ConfigManager } from '#core/config/ConfigManager';
import { numbersFrom } from '#core/config/cells';
import { p_hero, p_hero_profile, p_maze_hero } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { TweenUtil } from '#core/util/TweenUtil';
import { Tween } from '#engine/core/Tween';
import { HeroStarLevelItem } from '#modules/items/stars/HeroStarLevelItem';
import { HeroItemUI } from '#res/hero/HeroItemUI';
import type { CCAnimation } from '#ui/animation/CCAnimation';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroSkinDataCenter } from '../heroSkin/HeroSkinDataCenter.ts';
import { HeroDataCenter } from './HeroDataCenter.ts';
import { HeroDebrisDataCenter } from './HeroDebrisDataCenter.ts';
import { HeroGetBoxView } from './HeroGetBoxView.ts';

/** Whatever a screen knows a hero by: its record, that of another player's or the maze's hero, its type. */
export type HeroCardData = p_hero | p_hero_profile | p_maze_hero | ConfigManager.cfg_hero_base | number | null;

/** How a list wants its cards. */
export interface HeroCardLook {
  /** Whether the card is veiled. By default, it is for heroes that the player doesn't own. */
  readonly select?: boolean;
  /** Whether the card tells that the hero is in a line-up. */
  readonly state?: boolean;
}

const { COMMON_PATH } = UrlConfig;

/** What waits to be done with a hero, as the pictures of the card's button say it. */
export const HeroCall = { compose: 1, star: 2, awaken: 3 } as const;

const lineUpMarks: Readonly<Record<number, string>> = {
  [HeroDataCenter.LINE_UP_FIGHT]: `${COMMON_PATH}state_1.png`,
  [HeroDataCenter.LINE_UP_YUAN_JUN]: `${COMMON_PATH}state_2.png`,
};

const smallScale = 0.75;
/** How wide the frame of a card is: long names end before it. */
const frameWidth = 8;
const blinkMs = 1200;
/** Heroes that the player doesn't own yet can still be recognised. */
const missingVeil = 0.6;

/** The card of a hero, wherever heroes are listed. `HeroItemBig` is the same in full size. */
export class HeroItem extends HeroItemUI {
  /** The player's hero; null on the card of a type. */
  hero!: p_hero | null;
  cfg!: ConfigManager.cfg_hero_base | null;
  /** Whether chips and the upgrades that they allow are shown. */
  isShowGetBox!: boolean;
  /** Whether a dot tells that the hero can grow otherwise. */
  isShowUpdateRedPoint!: boolean;
  /** Whether the card may have red points and call the player at all. */
  isShowRed!: boolean;
  protected stars!: UIList<HeroStarLevelItem>;
  private chips?: HeroGetBoxView;
  private callEffect?: CCAnimation;

  protected override initData(): void {
    this.hero = null;
    this.cfg = null;
    this.isShowGetBox = true;
    this.isShowUpdateRedPoint = false;
    this.isShowRed = true;
  }

  protected override initUI(): void {
    this.stars = UIList.SetUIList(this, this.starBox, HeroStarLevelItem);
    // Nobody chooses stars: a tap on them is meant for the card.
    this.starBox.mouseEnabled = false;
    this.stars.SetRepeat(7, 1);
    this.stars.SetSpace(-2);
    this.stars.isBoxCenter = true;
    this.setSmallItemMode(true);
  }

  /** Small cards are drawn smaller, but not their texts. */
  setSmallItemMode(isSmall: boolean): void {
    const scale = isSmall ? smallScale : 1;
    this.size(this.boby.width * scale, this.boby.height * scale);
    this.boby.scale(scale);
    for (const part of [this.nameTxt, this.levelTxt, this.starBox]) part.scale(1 / scale);
    this.nameTxt.maxWidth = (this.boby.width - 2 * frameWidth) * scale;
  }

  // ---- which hero ----

  get isNotActHero(): boolean {
    return this.cfg !== null && this.hero === null;
  }

  get color(): number {
    const shown = this.hero ?? this.cfg;
    return shown ? HeroDataCenter.getColorByHeroOrCfgHero(shown) : ColorUtil.QUALITY_PURPLE;
  }

  setDataSource(data: HeroCardData, _index: number, parameter: unknown): void {
    this.Clean();
    this.setItemData(data, parameter as HeroCardLook | null);
  }

  UpdateItem({ data, parameter }: UIListItemData<HeroCardData, HeroCardLook | null>): void {
    this.Clean();
    this.setItemData(data, parameter);
  }

  setItemData(data: HeroCardData, look: HeroCardLook | null = null): void {
    this.emptyBg.visible = data === null;
    this.boby.visible = data !== null;
    this.hero = heroOf(data);
    this.cfg = typeOf(this.hero?.type_id ?? data);
    if (!this.cfg) return;
    if (this.hero) this.showOwned(this.hero, this.cfg);
    else this.showMissing(this.cfg);
    const isOthers = data instanceof p_hero_profile;
    const tellsLineUp = look === null || look.state === true;
    if (this.hero && !isOthers && tellsLineUp) this._setStateImage(this.hero);
    this.veil(look?.select);
  }

  /** A type with the values that the screen gives, and nothing of the player's. */
  setSimpleInfoByCfg(cfg: ConfigManager.cfg_hero_base, star = 0, color = cfg.color, level = 0, name = cfg.name): void {
    this.Clean();
    this.cfg = cfg;
    this._setCfg(cfg, color);
    this.setStarLv(star);
    this.nameTxt.text = name;
    this.nameTxt.color = ColorUtil.WHITE;
    this.levelTxt.text = level ? `Lv.${level}` : '';
  }

  /**
   * Shows how the hero has grown since the card was filled. A card that calls the player to raise the hero stays as it
   * is.
   */
  protected override Refresh(): void {
    if (!this.hero || !this.cfg || this.updteBtn.visible) return;
    this._setCfg(this.cfg, this.color);
    this.showGrowth(this.hero, this.cfg);
    if (this.isShowUpdateRedPoint) this.OnRefreshRedPoint();
  }

  private showGrowth(hero: p_hero, { name }: ConfigManager.cfg_hero_base): void {
    const bigStage = HeroDataCenter.getHeroBigStage(hero);
    this.showName(bigStage > 0 ? `${name}+${bigStage}` : name);
    this.showLevel(hero.level, HeroDataCenter.checkIsInTemple(hero) ? ColorUtil.TOTAL_GREEN : ColorUtil.FONT_WHITE);
    this.setStarLv(hero.star);
  }

  /** Heroes that the maze lends come without a level. */
  private showLevel(level: number, color: string = ColorUtil.FONT_WHITE): void {
    this.levelTxt.text = level > 0 ? `Lv.${level}` : '';
    this.levelTxt.color = color;
  }

  private showOwned(hero: p_hero, type: ConfigManager.cfg_hero_base): void {
    this.drawAnew();
    if (this.isShowGetBox && HeroDataCenter.instance.isCanStarOrColorUpdate(hero)) {
      this.call(HeroDataCenter.isCanAwaken(type.type_id, hero.star) ? HeroCall.awaken : HeroCall.star);
    }
  }

  private showMissing(type: ConfigManager.cfg_hero_base): void {
    this._setCfg(type, this.color);
    this.showName(type.name);
    this.setStarLv(type.init_star);
    if (HeroDataCenter.instance.IsCanCompose(type.type_id)) {
      this.call(HeroCall.compose);
      if (this.isShowRed) this.showLevel(1);
    } else if (roleState.serverOpenedDay < type.open_day) {
      this.willshow.visible = true;
      this.openDescTxt.text = type.open_desc;
    } else if (this.isShowGetBox) {
      this.getBox.show(type, HeroDebrisDataCenter.instance.getHasDebrisNumByHero(type));
    }
  }

  // ---- looks ----

  private showName(name: string): void {
    this.nameTxt.text = name;
    this.nameTxt.color = ColorUtil.qualityOnPicture(this.color);
  }

  _setCfg(cfg: ConfigManager.cfg_hero_base, color: number): void {
    const { hero } = this;
    const look = hero && HeroDataCenter.getHeroCardFacade(cfg.type_id, hero.star, hero.stage);
    this.bg.skin = `${COMMON_PATH}${look?.card_frame || `hero_${color}`}.png`;
    this.infobg.skin = `${COMMON_PATH}${look?.card_info || `hero_info_${color}`}.png`;
    this.nationImg.skin = `${COMMON_PATH}hero_nation_${cfg.nation}.png`;
    this.careerImg.skin = `${COMMON_PATH}career_${cfg.career}.png`;
    this.imgQuality.skin = `${COMMON_PATH}hero_quality_${cfg.rare_type}.png`;
    this.headImg.skin = hero?.skin_id
      ? `${UrlConfig.HERO_RES_URL}halfBody/${hero.skin_id}.png`
      : UrlConfig.getHeroHalfBody(cfg);
  }

  private _setStateImage({ hero_id }: p_hero): void {
    const mark = lineUpMarks[HeroDataCenter.instance.getHeroLineUpType(hero_id)];
    this.stateImg.visible = mark !== undefined;
    if (mark) this.stateImg.skin = mark;
  }

  private veil(isSelected = this.isNotActHero): void {
    this.maskImg.visible = isSelected;
    this.maskImg.alpha = this.isNotActHero ? missingVeil : 1;
  }

  setStarLv(level = 0, glowing = 0): void {
    this.stars.parameter = { level, effect: glowing > 0 ? HeroDataCenter.getAwakenLevel(level) : 0 };
    this.stars.array = numbersFrom(1, HeroDataCenter.getAwakenLevel(level));
  }

  set headGray(value: boolean) {
    this.headImg.gray = this.nationImg.gray = value;
  }

  // ---- what can be done with it ----

  /** How far the chips of a hero go that the player doesn't own yet. */
  get getBox(): HeroGetBoxView {
    if (!this.chips) {
      this.chips = this.boby.addChild(new HeroGetBoxView());
      this.chips.centerX = 0;
      this.chips.bottom = 80;
    }
    return this.chips;
  }

  /** Shows on the card what can be done with the hero at once. */
  protected call(what: number): void {
    if (!this.isShowRed) return;
    this.updteBtn.visible = true;
    this.updteBtn.skin = UrlConfig.getResUIUrl('hero', `btn_${what}.png`);
    TweenUtil.onLight(this.updteBtn, blinkMs);
    this.callEffect ??= this.ShowEffectCenter('hero_hecheng', this.bg, true);
    this.callEffect.visible = true;
    this.SetRedPoint(this, true);
  }

  protected stopCall(): void {
    Tween.clearAll(this.updteBtn);
    this.updteBtn.alpha = 1;
    this.updteBtn.visible = false;
    if (this.callEffect) this.callEffect.visible = false;
  }

  /** Growth is worth a dot in the main line-up only, a new skin wherever the hero stands. */
  OnRefreshRedPoint(): void {
    if (!this.hero) return;
    const { hero_id, type_id } = this.hero;
    const heroes = HeroDataCenter.instance;
    const canGrow = heroes.isFighting(hero_id) && heroes.isCanUpdate(hero_id).bol;
    this.SetRedPoint(this, canGrow || HeroSkinDataCenter.instance.skin_activite_heroId === type_id);
  }

  override SetRedPoint(parent: HeroItem, isRed: boolean): void {
    super.SetRedPoint(parent, isRed && this.isShowRed, this.width - 15, -5);
  }

  /** Makes the card ready for another hero. */
  Clean(): void {
    this.hero = null;
    this.cfg = null;
    this.emptyBg.visible = false;
    this.boby.visible = true;
    this.headGray = false;
    this.stopCall();
    this.setStarLv();
    this.nameTxt.text = this.levelTxt.text = '';
    this.stateImg.visible = this.maskImg.visible = this.willshow.visible = false;
    if (this.chips) this.chips.visible = false;
    this.SetRedPoint(this, false);
  }
}

function heroOf(data: HeroCardData): p_hero | null {
  if (data instanceof p_hero) return data;
  if (data instanceof p_hero_profile) return data.hero_info;
  return data instanceof p_maze_hero ? data.hero : null;
}

function typeOf(data: HeroCardData): ConfigManager.cfg_hero_base | null {
  if (typeof data === 'number') return ConfigManager.cfg_hero_baseCache.get(data) ?? null;
  return data instanceof ConfigManager.cfg_hero_base ? data : null;
}
