import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { Successor } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { isCovered, isVeiled } from '#core/sight';
import { EventType } from '#engine/core/EventType';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { MainBattleLayerUI } from '#res/p6/MainBattleLayerUI';
import { T8AnimGrpManager } from '#ui/animation/T8AnimGrpManager';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { stageLayers } from '#ui/stageLayers';
import { UIUtil } from '#ui/UIUtil';
import { BattleStage, SkippedStage } from './BattleStage.ts';
import { battleHooks } from './battleHooks.ts';
import { callLateFighter } from './lateFighters.ts';
import type { FightPosition } from './playback/decision.ts';
import { bossOf, FightPlayback, guideStopsOf } from './playback/FightPlayback.ts';
import type { FightWalk } from './playback/FightWalk.ts';
import { preloadPlace } from './preloadFight.ts';
import type { m_fight_start_toc } from './recordMessages.ts';
import { SceneBaseMap } from './SceneBaseMap.ts';
import { SceneElementMgr } from './SceneElementMgr.ts';
import { SceneType } from './SceneType.ts';
import { FightStartAnimation } from './view/FightStartAnimation.ts';
import { type FightLine, speakInFight } from './view/FightWords.ts';

/** The pause before a fight goes on to which the player has returned, for him to see how it stands. */
const beforeStartMs = 1000;
/** The pause before the banner, for the player to see where he is. */
const beforeBannerMs = 300;
/** The banner waits no longer than this for the picture of the place. */
const longestBeforeBannerMs = 4000;
const beforeReviewMs = 2000;
const lookAgainMs = 100;
/** How long the fighters stay at most after the fight if no other screen covers them. */
const longestFarewellMs = 3000;
const beginning: FightPosition = { turnIndex: 0, roundIndex: 0, stepIndex: 0 };
/** Whoever comes late gets to his place before the fight goes on. */
const lateFighterMs = 2000;
/** How long the fight waits for whoever has something to say. */
const listeningMs = 1200;

/** The battle stage under all screens. It plays the fights that `LayerManager` runs. */
export class MainBattleLayer extends MainBattleLayerUI {
  scene!: SceneElementMgr;
  private record!: m_fight_start_toc | null;
  private playback!: FightPlayback | null;
  /** The banner before a new fight, and then its boss. */
  private intro!: Sprite | null;
  /** When the banner comes at the latest, though the picture of the place is still missing. */
  private bannerAt!: number;
  /** Whether the screens from which the fight was begun are only hidden, and come back after it. */
  private isOverScreens!: boolean;
  /** When the fighters of the last fight go at the latest. */
  private emptyAt!: number;

  protected override initData(): void {
    this.scene = new SceneElementMgr(SceneType.MAIN_BATTLE);
    this.record = null;
    this.playback = null;
    this.intro = null;
    this.bannerAt = 0;
    this.isOverScreens = false;
    this.emptyAt = 0;
  }

  protected override initUI(): void {
    this.mouseThrough = true;
    this.scene.init(this);
    this.placeGround();
    UIUtil.setIsDialogAutoHide(this, true);
    this.timer.frameLoop(1, this, this.update);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.FIGHT_START_LOADING, this, this.preload);
    this.addEventListener(ModuleCommand.BEGAN_RUN_MAP, this, this.begin);
    this.addEventListener(ModuleCommand.DESTROY_MAP, this, this.end);
    this.addEventListener(ModuleCommand.FIGHT_REVIEW, this, this.review);
    this.addEventListener(ModuleCommand.FIGHT_FINISH_END, this, this.onFinished);
    this.addEventListener(ModuleCommand.FIGHT_PAUSE, this, this.pause);
    this.addEventListener(ModuleCommand.GUIDE_END_ID, this, this.onGuideEnd);
    this.addEventListener(ModuleCommand.FIGHT_SPEAK, this, this.speak);
    this.addEventListener(ModuleCommand.HIDE_ALL_UI, this, this.onScreensHidden);
    this.addEventListener(ModuleCommand.RECONNECT_SUCCESS, this, this.onReconnected);
    this.addEventListener(ModuleCommand.UPDATE_RATE, this, this.setSpeed);
    this.addEventListener(ModuleCommand.FIGHT_MUTE, this, this.mute);
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.placeGround);
  }

  /** Keeps the middle of the ground in the middle of the screen, also where that is higher than the design. */
  private placeGround(): void {
    this.scene.mapLayer.fit(this.down);
  }

  private get down(): number {
    return (GlobalConfig.DeviceH / GlobalConfig.uiScale - this.height) / 2;
  }

  // ---- beginning ----

  /** The server may still refuse the next fight: one that is on the stage keeps its place. */
  private preload(place: string): void {
    FightStartAnimation.preload();
    if (this.record) preloadPlace(place);
    else this.scene.setMapData(place);
  }

  private begin(
    record: m_fight_start_toc,
    step: number,
    round: number,
    _time: number,
    turn: number,
    isReview: boolean,
  ): void {
    engine.stage.moving.add(this);
    this.emptyField();
    this.clearScreens(record);
    this.showPlace(record.common_info.scenename);
    const isNew = step === 0 && round === 0 && turn === 0;
    // Before the armies: it is seen first.
    if (isNew) FightStartAnimation.preload();
    this.load(record, isReview, { turnIndex: turn, roundIndex: round, stepIndex: step });
    this.bannerAt = engine.clock.now() + longestBeforeBannerMs;
    if (isNew) this.timer.once(beforeBannerMs, this, this.showBanner);
    else this.timer.once(beforeStartMs, this, this.start);
    const portrait = ConfigManager.cfg_hero_baseCache.get(this.boss)?.skin_half;
    if (portrait) T8AnimGrpManager.ins.preloadAnimation(portrait, ESkeletonType.MODEL_LIHUI);
  }

  private clearScreens({ replay_type, match_type }: m_fight_start_toc): void {
    const comeBack = LayerManager.clearScreens(match_type, replay_type > 0);
    this.isOverScreens = comeBack;
    battleHooks.keepScreens(comeBack);
    // The city may still be loading, and would open over the fight.
    if (!comeBack) this.dispatchEvent(ModuleCommand.CLOSE_CITY_DIALOG);
  }

  /** A screen that comes back after the fight has covered it until now. */
  private onScreensHidden(isHidden: boolean): void {
    if (isHidden && this.isOverScreens) UIUtil.endHiding(this);
  }

  private showPlace(name: string): void {
    this.scene.setMapData(name);
    const music = ConfigManager.cfg_sceneCache.get(name)?.sound;
    if (music) GameSoundManager.instance.playMusic(music);
  }

  /** The guide doesn't repeat itself in a review: whom it has announced comes without a word. */
  private load(record: m_fight_start_toc, isReview: boolean, position: FightPosition = beginning): void {
    const { scene } = this;
    this.stopIntro();
    this.mute(false);
    scene.playSpeed = record.play_speed;
    this.record = record;
    const stops = guideStopsOf(record, position);
    this.playback = new FightPlayback(record, new BattleStage(scene, record, stops), finishFight, stops, position);
    if (isReview) this.playback.onStop = (guideId) => this.onGuideEnd(guideId);
  }

  /** The armies come behind it, however long they take. On black it would announce nothing. */
  private showBanner(): void {
    if (!this.scene.mapLayer.isPlaceThere && engine.clock.now() < this.bannerAt) {
      this.timer.once(lookAgainMs, this, this.showBanner);
      return;
    }
    this.scene.sound(MusicUtil.FIGHT_START);
    this.intro = this.addChild(new FightStartAnimation(() => this.showBoss())).pos(0, this.down);
  }

  private get boss(): number {
    return this.record ? bossOf(this.record) : 0;
  }

  /** Introduces the boss when all fighters stand. A player who has turned to another screen isn't disturbed. */
  private showBoss(): void {
    if (!this.playback?.isReady) {
      this.timer.once(lookAgainMs, this, this.showBoss);
      return;
    }
    const dialog = this.boss > 0 && !isCovered(this) ? battleHooks.introduceBoss(this.boss) : null;
    if (!dialog) {
      this.start();
      return;
    }
    this.intro = dialog;
    dialog.once(EventType.CLOSE, this, this.start);
    dialog.open(false);
  }

  private stopIntro(): void {
    for (const step of [this.showBanner, this.showBoss, this.start]) this.timer.clear(this, step);
    this.intro?.destroy();
    this.intro = null;
  }

  private start(): void {
    this.playback?.start();
    if (SceneBaseMap.current) SceneBaseMap.current.isStarted = true;
    this.dispatchEvent(ModuleCommand.HIDE_FIGHT_SCENE_SOME, true);
  }

  // ---- going on ----

  private update(): void {
    const { playback } = this;
    const { current } = SceneBaseMap;
    if (!playback || !current) return;
    if (!this.isHeld) playback.update();
    const { turnIndex, roundIndex, stepIndex } = playback.walk;
    Object.assign(current, { turnIndex, roundIndex, stepIndex });
  }

  /** Nobody strikes while the player reads a pop-up over the fight. Behind a page, which hides it, the fight goes on. */
  private get isHeld(): boolean {
    return isVeiled(this) && !isCovered(this);
  }

  /** The record keeps the speed, for when the player returns to the fight or watches it once more. */
  private setSpeed(speed: number): void {
    this.scene.playSpeed = speed;
    if (this.record) this.record.play_speed = speed;
  }

  /** Between two blows, words have a moment of their own. */
  private speak(line: FightLine): void {
    speakInFight(this.scene, line);
    if (this.playback?.isReady) this.playback.rest(listeningMs);
  }

  private pause(isPaused: boolean): void {
    if (this.playback) this.playback.isPaused = isPaused;
  }

  private mute(isMute: boolean): void {
    this.scene.mapLayer.isMute = isMute;
  }

  private onGuideEnd(guideId: number): void {
    if (callLateFighter(this.scene, guideId)) this.playback?.rest(lateFighterMs);
  }

  private onReconnected(): void {
    this.playback?.onReconnected();
  }

  // ---- end ----

  /** The server knows that the fight is over: the stage shows how it has ended, until the player leaves. */
  private onFinished(matchType: number): void {
    const { playback, record } = this;
    if (matchType !== record?.match_type) return;
    playback?.confirmEnd();
    if (playback && !playback.walk.isOver) this.showEnd(playback.walk, record);
    this.scene.isRunStop = true;
  }

  /** Shows the end of a fight that the player had left half-way. In its last turn other fighters may stand there. */
  private showEnd(walk: FightWalk, record: m_fight_start_toc): void {
    const before = record.turns[walk.turnIndex];
    const state = walk.endOn(new SkippedStage());
    const last = record.turns.at(-1)!;
    if (last !== before) new BattleStage(this.scene, record, []).beginTurn(last, state, false);
    this.scene.settle(state);
  }

  private review(): void {
    if (!this.record) return;
    this.load(this.record, true);
    this.timer.once(beforeReviewMs, this, this.start);
  }

  private end(successor: number): void {
    engine.stage.moving.delete(this);
    this.stopIntro();
    this.record = null;
    this.playback = null;
    if (successor === Successor.NoFight) this.sayFarewell();
    else this.emptyField();
  }

  /** The next screen may take a moment. Until it covers them the fighters stay: nobody waits before an empty field. */
  private sayFarewell(): void {
    this.scene.onFall = null;
    this.scene.breakOff();
    this.emptyAt = engine.clock.now() + longestFarewellMs;
    this.timer.loop(lookAgainMs, this, this.emptyUnseen);
  }

  private emptyUnseen(): void {
    if (!this.visible || engine.clock.now() >= this.emptyAt) this.emptyField();
  }

  private emptyField(): void {
    this.timer.clear(this, this.emptyUnseen);
    this.scene.reset();
  }
}

const finishFight = () => SceneBaseMap.current?.finishFight();

stageLayers.battle = () => new MainBattleLayer();
