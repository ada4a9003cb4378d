import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_hero } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { EventType } from '#engine/core/EventType';
import { Rectangle } from '#engine/geom/Rectangle';
import { HeroStarBigItem } from '#modules/items/stars/HeroStarBigItem';
import { HeroInfoDialogUI } from '#res/heroInfo/HeroInfoDialogUI';
import { filesOfHero } from '#ui/animation/filesOfFigure';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import type { BaseView } from '#ui/dialogs/BaseView';
import { GameUtil } from '#ui/GameUtil';
import { UIList } from '#ui/lists/UIList';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { homelandOf } from '../view/HeroNationColorView.ts';
import type { HeroInfoParam } from './HeroInfoDialog.ts';

type HeroType = ConfigManager.cfg_hero_base;

const { COMMON_PATH } = UrlConfig;

/** Between the title bar and the head of a figure, and how high figures are drawn. */
const roomAbove = 150;
const figureHeight = 600;
/** The largest scale of a figure. Between the two columns of its gear there is less room. */
const largestFigure = { alone: 1.5, withGear: 1.25 };
/** What the foot of the screen has beside the page: power, tabs and edges. */
const footEdges = 166;
/** From the top of the foot to where figures stand: just behind the sheet, beside which wide capes can be seen. */
const ground = 90;
/** Windows as high as this have room for all round buttons in one column at each edge, beside the figure. */
const oneColumnFrom = 1440;

/**
 * The screen of a hero: name, figure and homeland, and pages at the foot. Its children show heroes of the player, or
 * types that he may own one day.
 */
export abstract class HeroPortraitDialog extends HeroInfoDialogUI {
  /** The type that is shown. */
  protected cfg: HeroType | null = null;
  private figure!: T8AnimationGrp;
  private stars!: UIList<HeroStarBigItem>;
  /** The portrait that was drawn last, and the sounds with which it has spoken. */
  private portrait = '';
  private voices: readonly string[] = [];

  protected override initData(shown: HeroInfoParam | number | null): void {
    this.panelBgURL = UrlConfig.getResUIUrl('heroInfo', 'bg_4.jpg');
    this.resName = filesOfPage(shown);
    // The bars of the main screen would lie over the hero.
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.figure = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_LIHUI, this.heroImg);
    this.stars = UIList.SetUIList(this, this.starBox, HeroStarBigItem);
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.placeParts);
  }

  protected override addClick(): void {
    const openFor = (event: Parameters<HeroPortraitDialog['dispatchEvent']>[0]) => () => {
      if (this.cfg) this.dispatchEvent(event, this.cfg.type_id);
    };
    this.addOnClick(this, this.skinbtn, openFor(ModuleCommand.OPEN_HERO_SKIN_DIALOG));
    this.addOnClick(this, this.remarkBtn, openFor(ModuleCommand.OPEN_HERO_REMARK_DIALOG));
    this.addOnClick(this, this.fateBtn, openFor(ModuleCommand.OPEN_ONE_BUDDY_DIALOG));
    this.addOnClick(this, this.nationTeamBtn, openFor(ModuleCommand.OPEN_LINEUP_HERO_INFO_DIALOG));
    this.heroImg.hitArea = new Rectangle(-150, -figureHeight, 300, figureHeight);
    this.heroImg.on(EventType.CLICK, this, this.greet);
  }

  // ---- name and homeland ----

  protected showHead(shown: p_hero | HeroType, star: number): void {
    const cfg = shown instanceof p_hero ? ConfigManager.cfg_hero_baseCache.get(shown.type_id) : shown;
    if (!cfg) return;
    this.cfg = cfg;
    const bigStage = shown instanceof p_hero ? HeroDataCenter.getHeroBigStage(shown) : 0;
    this.heroNameTxt.text = bigStage > 0 ? `${cfg.name}+${bigStage}` : cfg.name;
    this.heroNameTxt.color = ColorUtil.qualityOnPicture(HeroDataCenter.getColorByHeroOrCfgHero(shown));
    this.levelTxt.text = shown instanceof p_hero ? `Lv.${shown.level}` : '';
    this.nationImg.skin = `${COMMON_PATH}nation_${cfg.nation}.png`;
    this.imgQuality.skin = `${COMMON_PATH}hero_rare_type_${cfg.rare_type}.png`;
    this.nationTeamBtn.visible = cfg.is_team === 1;
    this.fateBtn.visible = SystemAccess.isOpen(PanelEventConstants.BUDDY);
    HeroStarBigItem.setUiStarList(this.stars, star);
    this.nationView.updateView(cfg.type_id, true, 0, -200);
  }

  // ---- figure and voice ----

  /**
   * Shows the figure with this id: that of a skin, or of the type itself. The hero speaks, unless he has stood there
   * before.
   */
  protected showFigure(type: HeroType, id: number, isSpeaking = true): void {
    GameUtil.getHeroSkinByTypeId2(id, this.figure);
    if (!isSpeaking || type.skin_half === this.portrait) return;
    this.portrait = type.skin_half;
    this.speak(type);
  }

  /** A tap lets the figure move and speak once more. */
  private greet(): void {
    this.figure.playAction();
    if (this.cfg) this.speak(this.cfg);
  }

  private speak({ sound1, sound2 }: HeroType): void {
    this.silence();
    const { instance: sounds } = GameSoundManager;
    this.voices = [sound1, sound2].filter((cell) => cell !== '').map((cell) => sounds.nextOf(cell));
    for (const sound of this.voices) sounds.playEffect(sound);
  }

  /** The hero falls silent with his screen, so that the next one can be understood. */
  protected override onClose(): void {
    this.silence();
  }

  private silence(): void {
    for (const sound of this.voices) GameSoundManager.instance.stopEffect(sound);
  }

  // ---- pages ----

  /** For screens of types, which have a single page instead of tabs. */
  protected showPage<Page extends BaseView>(page: Page): Page {
    this.viewBox.addChild(page);
    this.fitFoot(page);
    return page;
  }

  /** For screens of types: hides everything that belongs to a hero of the player. */
  protected showOnlyHead(): void {
    const ofOwnHeroes = [
      this.equipBox,
      this.fightSoulBox,
      this.tuteng,
      this.masterBtn,
      this.btnHeorSoulSkill,
      this.canUpdateBtn,
      this.leftBtn,
      this.rightBtn,
      this.equipLoadBtnBox,
      this.tabBox,
      this.stateImg,
    ];
    for (const part of ofOwnHeroes) part.visible = false;
    // The sheet takes the place of the tabs below it.
    this.footBox.bottom = Number(this.footBox.bottom) - this.tabBox.height;
  }

  /** Gives the page at the foot as much room as it needs. */
  protected fitFoot(page: { readonly height: number } | null): void {
    if (!page) return;
    this.footBox.height = footEdges + page.height;
    this.placeParts();
  }

  private placeParts(): void {
    this.placeFigure();
    this.placeButtons();
  }

  /** Puts the figure on the foot of the screen, as large as the room above it allows. */
  private placeFigure(): void {
    const hasGear = this.equipBox.visible || this.fightSoulBox.visible;
    const largest = hasGear ? largestFigure.withGear : largestFigure.alone;
    this.heroImg.y = this.footBox.y + ground;
    this.heroImg.scale(Math.min(largest, (this.heroImg.y - roomAbove) / figureHeight));
  }

  private placeButtons(): void {
    const isHigh = this.height >= oneColumnFrom;
    const left = isHigh ? this.leftColumn : this.leftInner;
    const right = isHigh ? this.rightColumn : this.rightInner;
    for (const button of [this.masterBtn, this.btnHeorSoulSkill]) left.addChild(button);
    for (const part of [this.fateBtn, this.growthBox]) right.addChild(part);
  }

  override close(type?: string): void {
    super.close(type);
    this.dispatchEvent(ModuleCommand.UPDATE_FORGE_INFO);
  }
}

/**
 * The pictures of the homeland and the hero with whom the page opens. The dialog waits for them, so that he stands
 * there from the first moment.
 */
function filesOfPage(shown: HeroInfoParam | number | null): string[] {
  const hero = typeof shown === 'number' ? null : shown?.hero;
  const typeId = typeof shown === 'number' ? shown : (hero?.type_id ?? shown?.type_id ?? 0);
  const type = ConfigManager.cfg_hero_baseCache.get(typeId);
  return type ? [homelandOf(type), ...filesOfHero(hero?.skin_id || typeId)] : [];
}
