import { ConfigManager } from '#core/config/ConfigManager';
import { Career } from '#core/constants/Career';
import { GameConst } from '#core/constants/GameConst';
import { placeCount } from '#core/constants/lineUpPlaces';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { Connection } from '#core/net/Connection';
import type { p_hero } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import type { Handler } from '#engine/core/Handler';
import type { StageEvent } from '#engine/core/StageEvent';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { Dialog } from '#engine/ui/Dialog';
import { SocketCommand } from '#modules/SocketCommand';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { careersAskedFor, type Foes, foesAhead, placesToLeaveFree } from '#modules/start/guide/standingAdvice';
import { LineUpPanelUI } from '#res/lineUp/LineUpPanelUI';
import { emphasize } from '#ui/controls/emphasize';
import { allUnsaved, type Savable, type Unsaved } from '#ui/dialogs/unsaved';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { Toast } from '#ui/tips/Toast';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { askAboutIdleHeroes } from './askAboutIdleHeroes.ts';
import { CardSwap, othersAlpha } from './CardSwap.ts';
import { fearOf } from './fears.ts';
import { guestPlaceIn } from './guestPlace.ts';
import { LineUpDataCenter } from './LineUpDataCenter.ts';
import { type Arrival, LineUpDraft, nowhere } from './LineUpDraft.ts';
import { LineUpHeroSelectView } from './LineUpHeroSelectView.ts';
import { RoomHint } from './RoomHint.ts';
import { CheckLineUpListInitialHero } from './readiness.ts';
import { SkipChoice } from './SkipChoice.ts';
import { showPower } from './showPower.ts';
import { type Formation, formationOn } from './view/Formation.ts';
import { facesOf } from './view/LineUpAhead.ts';
import type { LineUpHeroItem } from './view/LineUpHeroItem.ts';
import { lineUpTypeTabs } from './view/lineUpTypeTabs.ts';

/** What a line-up is arranged for. */
export interface LineUpTask {
  readonly lineUpType: number;
  /**
   * Starts the fight. It gets the type of the line-up and the heroes, or no heroes if the server knows them already.
   * Without it the player only saves the line-up.
   */
  readonly callback?: Handler | null;
  /** The place of the fight, as `cfg_scene` knows it. */
  readonly scenename?: string;
}

interface FightOffer {
  /** Whether the mode lets the player skip the fight. */
  is_show_skip?: boolean;
  scenename?: string;
}

/** Where a player has several teams, the place of the one to arrange. */
export type LineUpParam = FightOffer | number;

/** The careers of those who take the blows for others, and who heal them. */
const carers = [Career.Guard, Career.Healer];

/** From this pass on, the trial tower is no place for a few heroes. */
const hardTrialPass = 7;

/** Said when the player chooses a fielded hero, who may be meant to make room or to leave. */
const waysOff = '点下方武将替换他，拖到下方则下阵';

/** Asked when the player leaves with changes that can be saved, such as to train a hero whom he has just fielded. */
export const question = '阵容已发生改变，是否保存？';
/** Asked when the player leaves a line-up that has too few heroes to be saved. */
const unfinished = '阵容尚未完成，离开后将不保留，是否离开？';

/** The upper edge of pictures of battle grounds: their horizon lies lower than that of the line-up's own ground. */
const groundY = -435;

/** Arranges the heroes of a line-up: to save it, or to start a fight with it. */
export class LineUpDialog extends LineUpPanelUI {
  protected task!: LineUpTask;
  protected draft!: LineUpDraft;
  protected formation!: Formation;
  protected heroSelectView: LineUpHeroSelectView | null = null;
  private firstNation = 0;
  private hint!: RoomHint;
  private skipping!: SkipChoice;
  /** The picture of the place where the fight will be, if there is to be one. */
  private ground!: string;
  /** The line-up as the server knows it. */
  private saved!: readonly number[];
  /** The line-up as the player has found it, or saved it since. */
  private found!: readonly number[];
  /** Whether the server has been told of this line-up and has yet to confirm it. */
  protected isSent = false;
  /** All line-ups between which the player can change here, this one among them: they close together. */
  company = (): readonly LineUpDialog[] => [this];

  protected override initData(task: LineUpTask): void {
    this.task = task;
    const picture = ConfigManager.cfg_sceneCache.get(task.scenename ?? '')?.bg_img;
    this.ground = picture ? `${UrlConfig.SCENE_P6_RES_URL}${picture}.jpg` : '';
    // The enemies' faces come with the window: behind all the heroes' figures they would come seconds later.
    const faces = task.callback && this.foes ? facesOf(this.foes) : [];
    this.resName = [this.resName ?? [], this.ground || [], faces].flat();
    // Fights begin from here: the bars of the main screen would be in the way.
    this.isTopDialog = true;
    this.isFullScreen = true;
  }

  get lineUpType(): number {
    return this.task.lineUpType;
  }

  /** The nation whose heroes are shown to choose from; 0 for all. */
  get nation(): number {
    return this.heroSelectView?.nation ?? this.firstNation;
  }

  set nation(value: number) {
    this.firstNation = value;
    if (this.heroSelectView) this.heroSelectView.nation = value;
  }

  // ---- building ----

  protected override initUI(): void {
    if (this.ground) {
      this.bgimg.skin = this.ground;
      this.bgimg.y = groundY;
    }
    this.formation = formationOn(this);
    this.hint = new RoomHint(this.hintTxt);
    this.skipping = new SkipChoice(this);
    this.letDrag();
    this.btnOk.label = this.task.callback ? '开始挑战' : '保 存';
    this.btnWeapon.visible = this.equip1.visible = SystemAccess.isOpen(PanelEventConstants.MASTAR_WEAPON);
    if (this.leadsOn) this.showTypes();
    else this.showAdvice();
    // Messages stand above the list: in the middle of the screen they would hide the heroes who have just come, or the
    // nations to choose from.
    Toast.standAbove(this.adviceBox.visible ? this.adviceBox : this.actionBox);
  }

  /** Lets the player drag heroes onto each other's places, or down to the list. */
  private letDrag(): void {
    const choose = (card: LineUpHeroItem) => this.chooseHero(card);
    new CardSwap({
      places: this.formation.places,
      cards: this.formation.cards,
      mark: this.imgPosSelected,
      canDrag: ({ hero }) => hero !== null,
      // The hero whom the player holds may be gone before he lets go.
      onDropAt: ({ hero }, stageY) => hero !== null && this.takeOff(hero, stageY),
      onSwap: (from, to) => this.draft.swap(from, to),
      onPutBack: choose,
      onTap: choose,
    });
  }

  /** The next hero takes the place of this one, unless the player taps on him again. */
  private chooseHero(card: LineUpHeroItem): void {
    if (!card.hero) return;
    const place = this.formation.cards.indexOf(card);
    const isChosen = this.draft.chosen !== place;
    this.choosePlace(isChosen ? place : nowhere);
    if (isChosen) TipsUtil.showTips(waysOff);
  }

  private choosePlace(place: number): void {
    this.draft.chosen = place;
    this.showChoice();
    this.heroSelectView!.refresh();
  }

  private showChoice(): void {
    const { draft, formation, imgPosSelected: mark } = this;
    const place = formation.places[draft.chosen];
    mark.visible = place !== undefined;
    if (place) mark.pos(place.x, place.y);
    formation.cards.forEach((card, index) => {
      card.alpha = place && index !== draft.chosen ? othersAlpha : 1;
    });
    this.hint.show(draft);
  }

  /** Chooses the place over which the player holds a hero from the list. */
  private aimAt(point: Point | null): void {
    const place = point ? this.formation.placeAt(point) : nowhere;
    if (place !== this.draft.chosen) this.choosePlace(place);
  }

  /** Who waits in the fight that the line-up is for, as far as that is known. */
  protected get foes(): Foes | undefined {
    return foesAhead(this.lineUpType);
  }

  /** Shows what is known of the fight ahead, below the list of heroes. */
  private showAdvice(): void {
    const { adviceBox, listBox } = this;
    if (!this.task.callback) return;
    adviceBox.tell(this.foes, this.lineUpType);
    if (adviceBox.visible) listBox.bottom = Number(adviceBox.bottom) + adviceBox.height + 8;
  }

  /** Whether tabs lead from here to other line-ups. */
  protected get leadsOn(): boolean {
    return LineUpDataCenter.instance.isMultiLineUpDialog;
  }

  /** Shows the tabs that lead to other line-ups, and makes room for them at the foot. */
  private showTypes(): void {
    this.typeBox.visible = true;
    this.actionBox.bottom = 88;
    this.listBox.bottom = 172;
    this.fillTypes();
  }

  protected fillTypes(): void {
    lineUpTypeTabs(this, this.typeBox, this.lineUpType);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnOk, this.onClickBtnOk);
    this.addOnClick(this, this.btnWeapon, this.openWeapons);
    this.addOnClick(this, this.btnAutoSelect, () => this.heroSelectView!.autoLineUp());
  }

  protected openWeapons(): void {
    this.dispatchEvent(ModuleCommand.OPEN_MASTER_SKILL_SETING_DIALOG);
  }

  /** What confirms that the line-up is saved. */
  protected get answer(): number {
    return SocketCommand.HERO_SET_LINEUP;
  }

  protected override addEvent(): void {
    // The request was refused, or lost with the line: the next message about this line-up isn't its answer.
    this.addEventListener(SocketCommand.COMMON_ERROR, this, () => {
      this.isSent = false;
    });
    this.addEventListener(ModuleCommand.SOCKET_CLOSED, this, () => {
      this.isSent &&= Connection.instance.unheard.isKept(this.answer);
    });
    this.addEventListener(ModuleCommand.UPDATE_LINE_UP, this, this.onUpdateLineUp);
  }

  override onOpen(param: LineUpParam | null = null): void {
    this.skipping.offer(this.lineUpType, typeof param === 'object' && param?.is_show_skip === true);
    this.saved = this.savedLineUp;
    this.found = this.present;
    this.draft = new LineUpDraft(this.found, (arrival) => this.onLineUpPosChange(arrival));
    this.heroSelectView = this.listBox.addChild(this.createHeroSelect());
    this.heroSelectView.nation = this.firstNation;
    this.heroSelectView.onFull = () => this.hint.stress();
    this.heroSelectView.letDrag(this, (point) => this.aimAt(point));
    this.showLineUp();
    this.showChoice();
    this.showAbsent();
  }

  /** Tells the player how many of his heroes aren't listed, as they are reinforcements. */
  private showAbsent(): void {
    const count = this.heroSelectView!.countAbsent();
    this.absentTxt.text = count > 0 ? `另有${count}名武将担任援军` : '';
    this.absentTxt.visible = !this.skipping.isOffered;
  }

  /** What the player's changes are compared with. */
  protected get savedLineUp(): readonly number[] {
    return HeroDataCenter.instance.getLineUpListByType(this.lineUpType);
  }

  protected createHeroSelect(): LineUpHeroSelectView {
    const heroes = new LineUpHeroSelectView(this.draft);
    heroes.needed = new Set([...carers, ...careersAskedFor(this.lineUpType)]);
    heroes.fears = (this.foes?.foes ?? []).flatMap((typeId) => fearOf(typeId) ?? []);
    return heroes;
  }

  /** A line-up that was never saved begins as the main one. */
  protected get startingLineUp(): readonly number[] {
    return this.saved.length > 0
      ? this.saved
      : HeroDataCenter.instance.getLineUpListByType(HeroDataCenter.LINE_UP_FIGHT);
  }

  /** The line-up to begin with. Heroes who are gone, such as those lent for a while, leave their places free. */
  private get present(): number[] {
    return this.startingLineUp.map((heroId) => (this.findHero(heroId) ? heroId : 0));
  }

  // ---- arranging ----

  /** Heroes may have changed: players go from here to train them, and come back. */
  protected override Refresh(): void {
    this.heroSelectView!.updateHeroes();
    for (const heroId of this.draft.fielded) if (!this.findHero(heroId)) this.draft.remove(heroId);
    this.showLineUp();
    this.showAbsent();
  }

  private onLineUpPosChange(arrival: Arrival | null): void {
    // An answer that is still on its way tells of the line-up before this change.
    this.isSent = false;
    this.showLineUp();
    this.showChoice();
    this.heroSelectView!.refresh();
    if (arrival) this.formation.cards[arrival.place].playHeroAddAction(arrival.from);
    this.dispatchEvent(ModuleCommand.ON_CHANGE_LINE_UP_POS, this.lineUpType);
  }

  protected showLineUp(): void {
    const heroes = this.draft.heroIds.map((heroId) => this.findHero(heroId));
    this.formation.show(heroes);
    this.markGuest(heroes);
    this.gains.show(heroes.filter((hero) => hero !== null));
    this.btnOk.gray = this.draft.fielded.length < this.leastHeroes;
    const power = this.powerOf(this.draft.heroIds);
    this.adviceBox.follow(heroes, power);
    this.showSaved();
    showPower(this, power, this.powerOf(this.found));
  }

  /** Marks where somebody will stand who comes to the player's help, or who makes room for him. */
  private markGuest(heroes: readonly (p_hero | null)[]): void {
    const guestPlace = placesToLeaveFree(this.lineUpType) > 0 ? guestPlaceIn(heroes) : nowhere;
    for (const [place, card] of this.formation.cards.entries()) {
      const words = heroes[place] ? '守营' : '援军';
      card.mark(place === guestPlace ? words : '');
    }
  }

  /** Where the screen stays open after saving, the button stands out while something isn't saved. */
  private showSaved(): void {
    if (LineUpDataCenter.instance.isMultiLineUpDialog) emphasize(this.btnOk, !this.draft.equals(this.saved));
  }

  private powerOf(heroIds: readonly number[]): number {
    return heroIds.reduce((sum, heroId) => sum + (this.findHero(heroId)?.power ?? 0), 0);
  }

  protected findHero(heroId: number): p_hero | null {
    return HeroDataCenter.instance.getHero(heroId);
  }

  /**
   * Takes a hero off who was dropped onto the list of heroes. Its tabs don't count: they are close to the lowest
   * places.
   */
  private takeOff({ hero_id }: p_hero, stageY: number): boolean {
    const isOff = this.heroSelectView!.heroBox.globalToLocal(new Point(0, stageY)).y > 0;
    if (isOff) this.draft.remove(hero_id);
    return isOff;
  }

  // ---- saving ----

  protected onClickBtnOk(): void {
    const count = this.draft.fielded.length;
    if (count === 0) TipsUtil.showTips('至少上阵一个我方武将');
    else if (count < this.leastHeroes) TipsUtil.showTips(`必须满足${this.leastHeroes}个武将才能上阵`);
    else this.confirm();
  }

  protected get leastHeroes(): number {
    const { MATCH_TYPE_CHAOS_FB, MATCH_TYPE_CLIMB_TOWER } = GameConst;
    const isHardTrial = this.lineUpType === MATCH_TYPE_CLIMB_TOWER && hooks.progress.trialPass() >= hardTrialPass;
    return isHardTrial || this.lineUpType === MATCH_TYPE_CHAOS_FB ? placeCount : 1;
  }

  protected confirm(): void {
    if (this.task.callback) this.startFight(this.task.callback);
    else if (this.draft.equals(this.saved)) this.onSaved();
    else askAboutIdleHeroes(this, this.draft.fielded.length, () => this.save());
  }

  private save(): void {
    const heroIds = [...this.draft.heroIds];
    CheckLineUpListInitialHero(heroIds, () => {
      this.isSent = true;
      LineUpDataCenter.instance.m_hero_set_lineup_tos(this.lineUpType, heroIds);
    });
  }

  /** The screen stays until the fight takes its place. */
  private startFight(callback: Handler): void {
    const { draft, lineUpType } = this;
    if (LayerManager.rebackFight(lineUpType)) return;
    // The maze keeps no line-up: each fight needs the heroes anew. Idle heroes aren't asked about, as not all can go on
    // there.
    const isMaze = lineUpType === GameConst.MATCH_TYPE_MAZE;
    const start = () => {
      if (this.destroyed) return;
      this.isSent = isMaze || !draft.equals(this.saved);
      callback.runWith([lineUpType, this.isSent ? [...draft.heroIds] : []]);
    };
    const check = () => CheckLineUpListInitialHero(draft.heroIds, start);
    if (isMaze) check();
    else askAboutIdleHeroes(this, draft.fielded.length, check, '_hasNoLineUpHeroTips');
  }

  private onUpdateLineUp(lineUpType: number): void {
    const isOwn = lineUpType === this.lineUpType;
    const isBegunAsMain = this.saved.length === 0 && lineUpType === HeroDataCenter.LINE_UP_FIGHT;
    if (!isOwn && !isBegunAsMain) return;
    const isUntouched = !this.isChanged;
    this.saved = this.savedLineUp;
    this.found = this.present;
    // After a cut line the server first sends what it had before: only the line-up that was sent is its answer.
    if (isOwn && this.isSent && this.draft.equals(this.saved)) this.onSaved();
    // The player has changed nothing here, so he sees the news, such as what he saved before he opened the screen
    // again.
    else if (isUntouched && this.isChanged) this.draft.set(this.found);
  }

  protected onSaved(): void {
    this.isSent = false;
    if (!this.task.callback) TipsUtil.showTips('保存成功！');
    if (!LineUpDataCenter.instance.isMultiLineUpDialog) this.close();
    else this.showSaved();
  }

  // ---- what isn't saved yet ----

  override get unsaved(): Unsaved | null {
    const company = this.company();
    const savable = allUnsaved(company.flatMap(({ change }) => change ?? []));
    return savable ?? (company.some((one) => one.isUnfinished) ? { question: unfinished } : null);
  }

  /** The player's changes to this line-up alone, if they can be saved as they are. */
  get change(): Savable | null {
    return this.isEdited && this.isComplete ? this.changeTo([...this.draft.heroIds]) : null;
  }

  private get isUnfinished(): boolean {
    return this.isEdited && !this.isComplete && this.draft.fielded.length > 0;
  }

  /** Whether the line-up has enough heroes for its mode. */
  protected get isComplete(): boolean {
    return this.draft.fielded.length >= this.leastHeroes;
  }

  /** Whether the player has arranged something that the server doesn't know. */
  private get isEdited(): boolean {
    return this.isViewBuilt && !this.isSent && this.isChanged;
  }

  protected get isChanged(): boolean {
    return !this.draft.equals(this.found);
  }

  protected changeTo(heroIds: number[]): Savable {
    const { lineUpType } = this;
    return { question, save: () => LineUpDataCenter.instance.m_hero_set_lineup_tos(lineUpType, heroIds) };
  }

  // ---- guide ----

  /** A step may name the fight that it is for: then it doesn't point into the line-up for another one. */
  override checkGuide(): void {
    const step = GuideMgr.ins.getCurCfg();
    const wanted = step?.ui_name === this.name ? Number(step.param) : 0;
    if (!wanted || wanted === this.lineUpType) super.checkGuide();
  }

  // ---- closing ----

  protected override onClick(event: StageEvent): void {
    const isKept = event.target.name === Dialog.CLOSE && this.guideTar !== null && this.guideTar !== event.target;
    if (isKept) TipsUtil.showTips('请跟随引导');
    else super.onClick(event);
  }

  protected override onClose(): void {
    // The player has read here how strong his line-up is: the change of power isn't told again after the fight.
    if (this.isSent && this.task.callback) engine.timer.frameOnce(1, null, forgetPower);
    if (this.isViewBuilt) this.skipping.settle();
  }
}

/** Forgets the last change of power, so that it doesn't float by. */
function forgetPower(): void {
  tipsHooks.power._oldPower = tipsHooks.power.current;
}
