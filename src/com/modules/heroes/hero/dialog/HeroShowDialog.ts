import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import { isInSuspense } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { TweenUtil } from '#core/util/TweenUtil';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { middleOf } from '#engine/display/middleOf';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { HeroStarBigItem } from '#modules/items/stars/HeroStarBigItem';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { HeroShowDialogUI } from '#res/hero/HeroShowDialogUI';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { GameUtil } from '#ui/GameUtil';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { Toast } from '#ui/tips/Toast';
import { SkillDataCenter } from '../../skill/SkillDataCenter.ts';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { landOf, nameOf, pageOf } from '../heroLands.ts';
import { type HeroGain, HeroGainItem } from '../view/HeroGainItem.ts';
import { SkillItemWithDesc } from '../view/SkillItemWithDesc.ts';

/**
 * Which hero steps forward and why. `args` depend on that: for a star, the new one; for a draw with more to come, a
 * function that passes over the rest.
 */
export interface HeroShowParam {
  readonly type_id: number;
  readonly show_type?: number;
  readonly args?: unknown;
  /** The hero's id, unless any hero of the type will do. */
  readonly hero_id?: number;
}

/** A part of the reveal: it takes so long to play, and rests so long before the next one follows by itself. */
interface Scene {
  readonly play: () => void;
  readonly ms: number;
  readonly restMs?: number;
}

const figureHeight = 600;
/** The height that the name and the quality take above the figure. */
const headRoom = 180;
/** The hero stands so much lower until there is something to read below him. */
const readingRoom = 340;
const beginMs = 1000;
/** Whatever happens, a tap closes it then. */
const mostMs = 4000;
/**
 * How much longer a hero who comes as a surprise can't be tapped away: the player needs a moment to see that there is
 * something else to tap on now.
 */
const surpriseMs = 600;
const slideMs = 500;
const strikeMs = 300;
/** When a new colour bursts out. */
const burstMs = 1000;

const mostGains = 4;
const gainSpace = 12;
const gainHeight = 58;

/**
 * How long taps are ignored after the reveal. A player who has hurried it taps on for a while, and what lies below may
 * cost him levels or chips.
 */
const calmMs = 1000;

/**
 * Celebrates a hero: won, or raised to another star or colour. It comes through the queue of pop-ups, which goes on
 * when it closes. Taps hurry it, and close it at its end.
 */
export class HeroShowDialog extends HeroShowDialogUI {
  static readonly TYPE_LOTTERY_GAIN = 1;
  static readonly TYPE_UPGRADE_STAR = 2;
  static readonly TYPE_UPGRADE_COLOR = 3;
  static readonly TYPE_HERO_INHERIT = 4;

  protected param!: HeroShowParam;
  protected hero: p_hero | null = null;
  private scenes: Scene[] = [];
  private isPlaying = false;
  private isOver = false;
  private flewPower!: boolean;
  /** Whether the player has chosen a skill to read about, so that his next tap beside it may be a slip. */
  private isReading = false;
  /**
   * Whether the hero has joined without a draw, such as after a fight: the player may be reaching for something else
   * just then.
   */
  private isSurprise!: boolean;
  private stars!: UIList<HeroStarBigItem>;

  protected override initData(param: HeroShowParam): void {
    this.param = param;
    this.resName = pageOf(param.type_id);
    this.panelBgURL = landOf(param.type_id);
    this.isTopDialog = true;
    // The reveal tells itself what has grown: no change of power floats over it.
    this.flewPower = FlyTexts.isAutoFlyPower;
    FlyTexts.isAutoFlyPower = false;
  }

  /** A guide that comes with the hero waits for him, also while he still loads. */
  override open(closeOther?: boolean, param?: HeroShowParam): void {
    if (GuideMgr.ins.getCurCfg()?.ui_name !== this.name) GuideMgr.ins.setHideGuideUI(true, this.name);
    super.open(closeOther, param);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.placeFigure);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.onClickSelf);
    this.addOnClick(this, this.boxInfo, this.onClickInfo);
    this.addOnClick(this, this.btnSkip, () => {
      this.skipRest?.();
      this.close();
    });
  }

  override onOpen(param: HeroShowParam): void {
    engine.stage.moving.add(this);
    // Short messages would lie over the hero's face.
    Toast.keepOff(this);
    const cfg = ConfigManager.cfg_hero_baseCache.get(param.type_id);
    if (!cfg) return;
    const { instance: heroes } = HeroDataCenter;
    this.hero = heroes.getHero(param.hero_id ?? 0) ?? heroes.getHeroByTypeId(param.type_id);
    this.setBgimgSkin(landOf(param.type_id));
    this.showHero(cfg);
    this.figureBox.bottom = -readingRoom;
    this.btnSkip.visible = this.skipRest !== null;
    this.isSurprise = this.isGain && !isInSuspense();
    this.scenes = this.isGain ? this.gainScenes(cfg) : this.growthScenes();
    GameSoundManager.instance.musicIdPlay(this.isGain ? MusicUtil.LOTTERY_GAIN : MusicUtil.HEOR_STAR_UPDATE);
    this.timer.once(beginMs, this, this.playNext);
    this.timer.once(mostMs, this, this.end);
  }

  private get isGain(): boolean {
    const { show_type = HeroShowDialog.TYPE_LOTTERY_GAIN } = this.param;
    return show_type === HeroShowDialog.TYPE_LOTTERY_GAIN;
  }

  private get skipRest(): (() => void) | null {
    const { args } = this.param;
    return this.isGain && typeof args === 'function' ? (args as () => void) : null;
  }

  private showHero({ type_id, rare_type, nation, career, sound1, sound2 }: ConfigManager.cfg_hero_base): void {
    this.imgQuality.skin = `${UrlConfig.COMMON_PATH}hero_rare_type_${rare_type}.png`;
    this.nameSpr.skin = nameOf(type_id);
    this.nationSpr.skin = UrlConfig.getResUIUrl('hero_show', `nation_${nation}.png`);
    const color = this.hero
      ? HeroDataCenter.getColorByHeroOrCfgHero(this.hero)
      : HeroDataCenter.getColorByHeroTypeId(type_id);
    this.colorSpr.skin = UrlConfig.getResUIUrl('hero_show', `color_${color}.png`);
    if (this.isStar)
      this.actionStarImg.skin = UrlConfig.getResUIUrl('hero_show', `star_${HeroDataCenter.starTier(this.star)}.png`);
    this.imgTeamDesc.skin = career > 0 ? UrlConfig.getResUIUrl('hero_show', `team_desc_${career}.png`) : '';

    const figure = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_LIHUI, this.heroImg);
    GameUtil.getHeroSkinByTypeId2(this.hero?.skin_id || type_id, figure);
    this.placeFigure();
    const { scaleX: scale } = this.heroImg;
    this.heroImg.scale(scale * 0.7);
    Tween.to(this.heroImg, { scaleX: scale, scaleY: scale }, strikeMs);
    for (const sound of this.isGain ? [sound1, sound2] : []) GameSoundManager.instance.playInTurn(sound);
  }

  private placeFigure(): void {
    Tween.clearAll(this.heroImg);
    const room = this.height - this.figureBox.height - headRoom;
    this.heroImg.scale(Math.min(1.5, room / figureHeight));
  }

  private makeRoomToRead(): void {
    Tween.to(this.figureBox, { bottom: 0 }, slideMs, { ease: ease.quadOut });
  }

  // ---- the course of the reveal ----

  private playNext(): void {
    const scene = this.scenes.shift();
    if (!scene || this.isPlaying) return;
    this.timer.clear(this, this.playNext);
    this.isPlaying = true;
    scene.play();
    this.timer.once(scene.ms, this, this.onPlayed, [scene.restMs ?? 0]);
  }

  private onPlayed(restMs: number): void {
    this.isPlaying = false;
    if (this.scenes.length === 0) this.end();
    else this.timer.once(restMs, this, this.playNext);
  }

  private end(): void {
    this.isOver = this.lbClose.visible = true;
    TweenUtil.onLight(this.lbClose, 1000);
  }

  private onClickSelf(): void {
    if (this.isOver) this.close();
    else if (!this.isPlaying) this.playNext();
  }

  /**
   * Below the hero, too, a tap goes on. Only a player who reads about the skills is first shown where to close the page.
   */
  private onClickInfo(): void {
    if (this.isReading) this.showWayOut();
    else this.onClickSelf();
  }

  private showWayOut(): void {
    this.isReading = false;
    Tween.clearAll(this.lbClose);
    this.lbClose.alpha = 1;
    TweenUtil.onLight(this.lbClose, 1000);
    TweenUtil.toScaleAndRevert(this.lbClose, 1.25, 120, 0);
  }

  // ---- a new hero ----

  private gainScenes(cfg: ConfigManager.cfg_hero_base): Scene[] {
    return [
      { play: () => this.strikeName(), ms: 2 * strikeMs, restMs: 900 },
      { play: () => this.showSkills(cfg), ms: slideMs + (this.isSurprise ? surpriseMs : 0) },
    ];
  }

  private strikeName(): void {
    this.nameBox.visible = this.imgTeamDesc.visible = true;
    this.nameBox.alpha = 0;
    this.nameBox.lookScale = 3;
    Tween.to(this.nameBox, { lookScale: 1, alpha: 1 }, strikeMs);
    slideIn(this.imgTeamDesc, strikeMs);
  }

  private showSkills({ type_id, init_star }: ConfigManager.cfg_hero_base): void {
    this.showStars(init_star);
    const skills = UIList.SetUIList(this, this.boxSkills, SkillItemWithDesc, this.onSelectDesc);
    skills.SetSpace(40);
    skills.isBoxCenter = true;
    skills.array = SkillDataCenter.ins.getHeroActiveSkills(type_id);
    this.makeRoomToRead();
    slideIn(this.boxInfo);
  }

  private onSelectDesc({ data: skillId }: UIListItemData<number>): void {
    // The first skill is chosen while the page still comes in.
    this.isReading = this.isOver;
    this.skillDesc.innerHTML = SkillDataCenter.ins.getSkillDescHtml(skillId);
    this.panel.refresh();
  }

  protected showStars(star: number): void {
    this.stars = UIList.SetUIList(this, this.starBox, HeroStarBigItem);
    this.stars.isBoxCenter = true;
    HeroStarBigItem.setUiStarList(this.stars, star);
  }

  // ---- a hero that has grown ----

  protected growthScenes(): Scene[] {
    return [{ play: () => this.showGrowth(), ms: 1400 }];
  }

  private get isStar(): boolean {
    return this.param.show_type === HeroShowDialog.TYPE_UPGRADE_STAR;
  }

  private get star(): number {
    return this.isStar ? Number(this.param.args) : (this.hero?.star ?? 0);
  }

  protected showGrowth(): void {
    this.makeRoomToRead();
    this.nameBox.visible = true;
    slideIn(this.nameBox);
    this.showStars(this.star);
    slideIn(this.starBox, 300);
    if (this.isStar) this.timer.once(strikeMs, this, this.bringStar);
    const list = UIList.SetUIList(this, this.gainList, HeroGainItem);
    list.SetRepeat(1, mostGains);
    list.SetSpace(0, gainSpace);
    list.array = this.gains;
    // The sheet ends below the last line.
    const unused = (mostGains - this.gains.length) * gainHeight;
    this.gainBox.height -= unused;
    this.gainBox.bottom = Number(this.gainBox.bottom) + unused;
    if (this.param.show_type === HeroShowDialog.TYPE_UPGRADE_COLOR) this.showColors();
    this.gainBox.visible = true;
    slideIn(this.gainBox, 600);
    slideIn(this.imgTeamDesc, 900);
  }

  /** The new star shines on the hero, and then joins the others. */
  private bringStar(): void {
    const { actionStarImg: star, effectSpr, starBox } = this;
    const newest = this.stars.GetItem(HeroDataCenter.getAwakenLevel(this.star) - 1);
    if (!newest) return;
    const isAwakened = HeroDataCenter.isHeroAwaken(this.star);
    newest.alpha = 0;
    this.ShowEffect(isAwakened ? 'hero_upgrade_fire' : 'hero_upgrade_star', effectSpr);
    if (isAwakened) {
      star.skin = '';
      this.ShowEffectCenter('hero_fire', star, true);
    }
    star.pos(effectSpr.x, effectSpr.y);
    star.visible = true;
    Tween.from(star, { scaleX: 0, scaleY: 0, rotation: -90 }, strikeMs, { ease: ease.backOut });
    const { x, y } = this.globalToLocal(middleOf(newest));
    const scale = (newest.height * starBox.scaleY) / star.height;
    const onComplete = () => {
      star.visible = false;
      newest.alpha = 1;
      TweenUtil.toScaleAndRevert(newest, 2, 100, 0);
    };
    Tween.to(star, { x, y, scaleX: scale, scaleY: scale }, strikeMs, { delay: 700, ease: ease.quadIn, onComplete });
  }

  /** Shows the colour before, and the new one. */
  private showColors(): void {
    const color = Number(this.param.args);
    this.oldColorImg.skin = UrlConfig.getResUIUrl('hero_show', `update_color_${color - 1}.png`);
    this.newColorImg.skin = UrlConfig.getResUIUrl('hero_show', `update_color_${color}.png`);
    this.colorUpdateBox.visible = true;
    this.timer.once(burstMs, this, () => this.ShowEffectCenter('hongbao_b', this.colorSpr));
  }

  /** What the new star has brought; a new colour leaves the attributes as they are. */
  protected get gains(): HeroGain[] {
    const { hero, star, isStar } = this;
    if (!hero) return [];
    const attributesOf = (at: number) =>
      FightAttrMgr.instance.parseAttrVo(
        ConfigManager.getCfgHeroLevelAttr(at, hero.level, HeroDataCenter.careerOf(hero)),
      );
    const before = attributesOf(isStar ? star - 1 : star);
    return attributesOf(star)
      .slice(0, mostGains)
      .map((now, index) => gainOf(now, before[index]?.val ?? 0));
  }

  // ---- the end ----

  protected override onClose(): void {
    engine.pointer.ignoreLateTaps(calmMs);
    GuideMgr.ins.setHideGuideUI(false, this.name);
    // After a new hero, changes of power float by as they did before. After growth they wait until nothing else comes
    // up.
    if (this.isGain || this.param.show_type === HeroShowDialog.TYPE_HERO_INHERIT)
      FlyTexts.isAutoFlyPower = this.flewPower;
    this.dispatchEvent(ModuleCommand.ON_HERO_SHOW_DIALOG_CLOSE);
    PopUpWindows.clearPopUpWindows();
  }
}

function gainOf({ name, val, val_type }: FightAttrVO, before: number): HeroGain {
  const format = (value: number) => FightAttrVO.formatValLimitLen(value, val_type);
  return { name, old: format(before), now: format(val), gain: val > before ? format(val - before) : '' };
}

/** Lets a part fade in while it slides to its place from the left. */
function slideIn(node: Sprite, delay = 0): void {
  const { x } = node;
  node.visible = true;
  node.x = x - 20;
  node.alpha = 0.01;
  Tween.to(node, { x, alpha: 1 }, slideMs, { delay });
}
