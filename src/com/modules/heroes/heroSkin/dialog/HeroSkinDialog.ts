/*
 * Shows the looks of one hero in a carousel and lets the player wear, unlock or look for the
 * chosen one. Opening the dialog and turning to another hero both lead to showHero, which starts
 * with the worn skin and asks the server for news. Refresh hands the row to the carousel, which
 * reports its choice to choose, and showChosen then fills portrait, figure, texts and buttons.
 * Once a second the remaining time of the chosen skin is drawn.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import { secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { HeroSkinDialogUI } from '#res/heroSkin/HeroSkinDialogUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { openAsking } from '#ui/dialogs/questions';
import { GameUtil } from '#ui/GameUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { Carousel } from '../../hero/Carousel.ts';
import { growWithScreen } from '../../hero/growWithScreen.ts';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { HeroFigure } from '../../hero/HeroFigure.ts';
import { HeroSkinDataCenter, type HeroSkinVO } from '../HeroSkinDataCenter.ts';
import { HeroSkinItem, type Look } from '../view/HeroSkinItem.ts';

type Skin = ConfigManager.cfg_hero_skin;

const skins = () => HeroSkinDataCenter.instance;

/** What a hero can wear: seen as a portrait and as the figure that fights, worn, unlocked, or looked for. */
export class HeroSkinDialog extends HeroSkinDialogUI {
  private heroType = 0;
  /** Null for the hero's own look. */
  private chosen: Skin | null = null;
  private portrait!: HeroFigure;
  private fighter!: T8AnimationGrp;
  private skins!: Carousel<HeroSkinItem, Look>;
  /**
   * Built once in showHero for the hero on screen; Refresh passes the same objects on each time.
   */
  private row: readonly Look[] = [];

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('heroSkin', 'bg1.png');
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.portrait = new HeroFigure(this.heroImg);
    growWithScreen(this, this.heroImg, { height: 1280, room: 640 });
    this.fighter = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_ACTION, this.showhero);
    const look = { left: this.skinLeftBtn, right: this.skinRightBtn, spaceX: 2, isRound: true, sideScale: 0.88 };
    this.skins = new Carousel(this, this.taskbox, HeroSkinItem, look, (chosen) => this.choose(chosen));
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.SELECT_HERO_SKIN_INDEX, this, (place: number) => this.skins.turnTo(place));
    this.timer.loop(1000, this, this.goOn);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.leftBtn, () => this.turn(-1));
    this.addOnClick(this, this.rightBtn, () => this.turn(1));
    this.addOnClick(this, this.changebtn, () => {
      // The hero's own look is null here and goes to the server as 0.
      skins().m_hero_skin_load_tos(this.heroType, this.chosen?.skin_id ?? 0);
    });
    this.addOnClick(this, this.goBtn, () => {
      // A skin with a price in chips opens the choice of chips; any other shows the player where
      // to get it.
      const { skin_id = 0, cost_chip = 0 } = this.chosen ?? {};
      if (cost_chip > 0) this.dispatchEvent(ModuleCommand.OPEN_HERO_SKIN_DEBRIS_SELECT_DIALOG, skin_id);
      else TipsUtil.ShowPathTypeIdToTips(skin_id);
    });
  }

  override onOpen(heroType: number): void {
    this.heroType = heroType;
    this.showHero();
  }

  get pageParam(): number {
    return this.heroType;
  }

  // ---- heroes ----

  private get hero(): p_hero | null {
    return HeroDataCenter.instance.getHeroByTypeId(this.heroType);
  }

  /** The types of the player's heroes; none while somebody else's hero is shown. */
  private get types(): readonly number[] {
    // The set drops repeated types, so heroes of the types 3, 3 and 7 give [3, 7], one stop each
    // for the arrows.
    return this.hero ? [...new Set(HeroDataCenter.instance.hero_list.map(({ type_id }) => type_id))] : [];
  }

  private turn(by: number): void {
    // Has to come before heroType changes, as leaveHero compares the new skin's hero with it.
    this.leaveHero();
    // With the types [3, 7, 9] and hero 7, a step of 1 gives 9. Past either end the index finds
    // undefined, and the hero stays.
    this.heroType = this.types[this.types.indexOf(this.heroType) + by] ?? this.heroType;
    // After a cut line only this hero is asked for, not all those whom the player has passed.
    openAsking(this, () => this.showHero(), []);
  }

  private showHero(): void {
    const { types } = this;
    // For somebody else's hero the list is empty and the place is -1, which hides both arrows.
    const place = types.indexOf(this.heroType);
    this.leftBtn.visible = place > 0;
    this.rightBtn.visible = place >= 0 && place < types.length - 1;
    const { skinList } = this.looks;
    this.row = skinList.map((skin) => ({ skin }));
    // A hero who wears no skin, or who isn't the player's, matches nothing in the list and starts
    // with his own look.
    this.chosen = skinList.find((skin) => skin && skin.skin_id === this.hero?.skin_id) ?? null;
    // drawAnew doesn't wait for the answer. Until the first one arrives, isHave knows only the
    // worn skin as the player's.
    skins().m_hero_skin_info_tos(this.heroType);
    this.drawAnew();
  }

  // ---- skins ----

  private get looks(): HeroSkinVO {
    return skins().getSkinData(this.heroType);
  }

  /** The chosen skin stays chosen, whatever news the server sends. */
  protected override Refresh(): void {
    const { row, chosen } = this;
    this.skins.parameter = this.heroType;
    // Skins are compared by identity, which works because chosen comes from the same skinList as
    // the row. Null finds the hero's own look at place 0.
    this.skins.show(
      row,
      row.findIndex(({ skin }) => skin === chosen),
    );
  }

  private choose(look: Look | null): void {
    // When the carousel reports no look, the hero's own one is taken.
    this.chosen = look?.skin ?? null;
    this.showChosen();
  }

  private showChosen(): void {
    const { chosen, heroType } = this;
    // A skin's figure goes by the skin's id, the hero's own by his type.
    const figure = chosen?.skin_id ?? heroType;
    this.portrait.show(figure);
    GameUtil.getHeroSkinByTypeId2(figure, this.fighter, ESkeletonType.MODEL_ACTION);
    const name = ConfigManager.cfg_hero_baseCache.get(heroType)?.name ?? '';
    this.skinNameTxt.text = chosen?.skin_name ?? `${name}·默认`;
    this.desctxt.innerHTML = chosen?.desc ?? '';
    const attributes = FightAttrMgr.instance.parseAttrVo(chosen);
    // Without attributes the join gives an empty text, which || replaces by the words for no
    // bonus.
    this.infotxt.text = attributes.map((one) => `全体${one.name}+${one.valString}`).join('　') || '无属性加成';
    this.showButtons();
    this.countDown();
  }

  private showButtons(): void {
    const { chosen, hero } = this;
    // The hero's own look needs no unlocking, so null counts as owned. For an owned look of
    // somebody else's hero neither button is visible.
    const isOwned = !chosen || this.looks.isHave(chosen.skin_id);
    // The own look is compared as 0. Without a hero the left side is undefined and matches no id.
    const isWorn = hero?.skin_id === (chosen?.skin_id ?? 0);
    this.changebtn.visible = isOwned && hero !== null;
    this.changebtn.disabled = isWorn;
    this.changebtn.label = isWorn ? '使用中' : '更 换';
    this.goBtn.visible = !isOwned;
    this.goBtn.label = chosen && chosen.cost_chip > 0 ? '解 锁' : '前 往';
  }

  /** Each second: draws the screen anew once the time of the chosen skin is up, as it can't be worn any more. */
  private goOn(): void {
    // The old text tells whether a time was running. Only the change from filled to empty draws
    // anew; a look without an end stays empty and costs no redraw each second.
    const before = this.cdTime.text;
    this.countDown();
    if (before && !this.cdTime.text) this.drawAnew();
  }

  private countDown(): void {
    const left = secondsUntil(this.looks.endTime(this.chosen?.skin_id ?? 0));
    this.cdTime.text = DateUtil.AutoChooseShowDHMS(left);
  }

  /** The player leaves the hero: if there was a new skin, he has seen it now. */
  private leaveHero(): void {
    // Only leaving the hero of the new skin clears the mark. With no new skin its hero is 0, and
    // so is heroType before onOpen; the second test keeps the two zeros from counting as a match.
    if (skins().skin_activite_heroId === this.heroType && this.heroType > 0) skins().skinRedPoint(0);
  }

  /**
   * Closing counts as leaving the hero, just as turning to another one does.
   */
  protected override onClose(): void {
    this.leaveHero();
  }
}
