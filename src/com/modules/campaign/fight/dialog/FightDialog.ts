import { sidesOf } from '#battle/playback/sides';
import type { m_fight_start_toc, p_fight_step, p_fight_turn } from '#battle/recordMessages';
import { SceneBaseMap } from '#battle/SceneBaseMap';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { WideLayout } from '#core/GameDialog';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { isCovered } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import { Dialog } from '#engine/ui/Dialog';
import { MainIconOnlineRewardView } from '#modules/rewards/onlineReward/MainIconOnlineRewardView';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { iconHooks } from '#modules/start/icons/iconHooks';
import { fightUIUI } from '#res/fight/fightUIUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { keepToEdges } from '#world/keepToEdges';
import { FightDataCenter } from '../FightDataCenter.ts';
import { FightKeeper } from '../FightKeeper.ts';
import { fightHooks } from '../fightHooks.ts';
import { FallNote } from '../view/FallNote.ts';
import { FightCounters } from '../view/FightCounters.ts';
import { FightSBItem } from '../view/FightSBItem.ts';
import { SidesLife } from '../view/SidesLife.ts';
import { SkipControl } from '../view/SkipControl.ts';
import { SpeedControl } from '../view/SpeedControl.ts';
import { UndisturbedView } from '../view/UndisturbedView.ts';
import { VictoryCondition } from '../view/VictoryCondition.ts';

/** For so long after a talk taps are ignored, as they were still meant for the talk. */
const afterTalkMs = 2000;
/**
 * For so long after a talk, and after the beginning, the player doesn't look for the states of fighters: where their
 * button stands, he has tapped on the words, and taps once more to see whether there are others.
 */
const firstLookMs = { talk: 4000, start: 1000 };
const fadeMs = 250;
const hideScreensMs = 60;
const lookAgainMs = 200;

/** Fights during which the main screen's bar is hidden. */
const withoutBottomBar: readonly number[] = [
  GameConst.MATCH_TYPE_NEW_STORY,
  GameConst.MATCH_TYPE_WAR,
  GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR,
];

/** The fight screen over the stage: both sides, the round, the skills, and buttons for speed and skipping. */
export class FightDialog extends fightUIUI {
  static override readonly wideLayout: WideLayout = { isPlace: true };

  record!: m_fight_start_toc;
  private openingRound!: number;
  private turn!: p_fight_turn | null;
  private controls!: readonly { start(): void }[];
  private weapons!: { left: FightSBItem; right: FightSBItem };

  constructor(record: m_fight_start_toc, _step = 0, openingRound = 0) {
    super({ record, openingRound });
  }

  protected override initData(start: { record: m_fight_start_toc; openingRound: number }): void {
    Object.assign(this, start, { turn: null });
    this.resName = [UrlConfig.FIGHT_RES, UrlConfig.FIGHT2_RES];
    this._hold_ = true;
    this.dialogtype = 1;
    FightKeeper.isInFight = true;
    FightKeeper.isManuChange = true;
    FightDataCenter.instance.nowMatchType = start.record.match_type;
  }

  protected override initUI(): void {
    this.weapons = { left: this.sb.addChild(new FightSBItem()), right: this.topsbox.addChild(new FightSBItem()) };
    this.addChild(new FightCounters(this.allHurt));
    this.addChild(new FallNote());
    new SidesLife(this);
    this.allBuffBtn.alpha = 0;
    if (this.record.match_type === GameConst.MATCH_TYPE_MAIN_BATTLE) this.showCampaign();
    this.controls = [
      new SkipControl(this),
      new SpeedControl(this),
      new VictoryCondition(this, this.openingRound === 0),
    ];
  }

  /**
   * Shows the rewards and offers of the campaign during its fights, too. They hang in the sky; in wide windows, which are
   * full of fighters, they stand at the bottom beside the buttons.
   */
  private showCampaign(): void {
    const { gifts } = this;
    if (GlobalConfig.isYeGame) {
      Object.assign(gifts, { centerX: null, top: null, right: 0, bottom: 142 });
      keepToEdges(this, [gifts]);
    }
    gifts.addChild(iconHooks.createIdleIcons(true));
    MainIconOnlineRewardView.addOnlineRewardView(gifts, 15, -6);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.allBuffBtn, this.openBuffs);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.HIDE_FIGHT_SCENE_SOME, this, this.start);
    this.addEventListener(ModuleCommand.NEW_TURN_INDEX, this, this.showTurn);
    this.addEventListener(ModuleCommand.UPDATE_FIGHT_ROUND, this, this.showRound);
    this.addEventListener(ModuleCommand.SHOW_SKILL_NAME, this, this.showSkillName);
    this.addEventListener(ModuleCommand.HIDE_SKILL_NAME, this, this.hideSkillName);
    // The counter of hits has the same place as the name of the skill.
    this.addEventListener(ModuleCommand.UPDATE_BATTER, this, this.hideSkillName);
    this.addEventListener(ModuleCommand.FIGHT_FINISH_END, this, this.onEnd);
    this.addEventListener(ModuleCommand.FIGHT_REVIEW, this, this.onReview);
    this.addEventListener(ModuleCommand.HIDE_FIGHT_DIALOG, this, this.hide);
    this.addEventListener(ModuleCommand.STOP_FIGHT_FOR_GUIDE1, this, this.openGuide);
    this.addEventListener(ModuleCommand.FIGHT_PAUSE, this, (isPaused: boolean) => {
      if (isPaused) return;
      engine.pointer.ignoreLateTaps(afterTalkMs);
      this.offerBuffs(firstLookMs.talk);
    });
  }

  override onOpen(): void {
    const { match_type } = this.record;
    this.SuperzOrder(LayerManager.STAGE_ZORDE_BOTTOM - 1);
    this.mouseThrough = false;
    this.dispatchEvent(ModuleCommand.HIDE_TOP_LAYER, false);
    const isWar = fightHooks.isCrossServerWar(match_type);
    if (isWar || withoutBottomBar.includes(match_type))
      this.dispatchEvent(ModuleCommand.HIDE_BOTTOM_LAYER, [false, this]);
    else new UndisturbedView(this);
    GuideMgr.ins.setHideGuideUI(true, this.name);
    // A double tap may have opened this screen: the second one must not press a button here.
    engine.pointer.ignoreLateTaps();
    this.catchUp();
  }

  /** Shows the present turn and round, as the fight may have begun while the pictures of this screen were loading. */
  private catchUp(): void {
    const { current } = SceneBaseMap;
    const {
      turnIndex = 0,
      roundIndex = this.openingRound,
      stepIndex = 0,
      isStarted = false,
      guide = 0,
    } = current ?? {};
    this.showTurn(turnIndex + 1);
    const done = this.turn?.rounds[roundIndex - 1]?.steps.slice(0, stepIndex);
    this.showRound(Math.max(1, roundIndex), roundIndex, done);
    if (isStarted) this.start();
    if (guide > 0) this.openGuide(this.record.match_type, guide);
  }

  private start(): void {
    this.actions.visible = true;
    this.offerBuffs(firstLookMs.start);
    for (const control of this.controls) control.start();
  }

  /** Hides the buttons when the result comes: they have no use any more. */
  private onEnd(matchType: number): void {
    if (matchType === this.record.match_type) this.actions.visible = false;
  }

  // ---- turns and rounds ----

  private showTurn(number: number): void {
    const turn = this.record.turns[number - 1];
    // When the player returns to a fight, the present turn is announced again: it is already shown.
    if (!turn || turn === this.turn) return;
    this.turn = turn;
    const { left, right } = sidesOf(this.record, turn);
    this.leftname.text = left.name;
    this.rightname.text = right.name;
    this.weapons.left.setWeapon(left.weapons[0] ?? null);
    this.weapons.right.setWeapon(right.weapons[0] ?? null);
  }

  /** `number` is the round's number in the record, `round` how many rounds have begun. */
  private showRound(number: number, round: number, done?: readonly p_fight_step[]): void {
    this.numtxt.text = `${number}/${this.turn?.max_round ?? 0}`;
    this.weapons.left.setRound(round, done);
    this.weapons.right.setRound(round, done);
  }

  private onReview(matchType: number): void {
    if (matchType === this.record.match_type) this.showRound(1, 0);
  }

  // ---- what is being done ----

  private showSkillName(actor: number, heroType: number, skillId: number): void {
    const left = this.turn && sidesOf(this.record, this.turn).left.actors;
    const isMine = left?.some(({ actor_sn }) => actor_sn === actor);
    const [ground, streak] = isMine ? ['dilan', 'jinenglan'] : ['dihong', 'jinenghong'];
    const hero = ConfigManager.cfg_hero_baseCache.get(heroType);
    this.skdi.skin = `fight2/${ground}.png`;
    this.skdi.visible = true;
    this.skname.text = ConfigManager.cfg_skillCache.get(skillId)?.name ?? '';
    this.icon.skin = UrlConfig.getHeroHeadByCfg(hero);
    this.ShowEffectCenter(streak, this.skstreak, false);
  }

  private hideSkillName(): void {
    this.skdi.visible = false;
  }

  /** Shows the button of the view that covers the fight, but not yet. Until then it takes the taps, and does nothing. */
  private offerBuffs(delay: number): void {
    Tween.clearAll(this.allBuffBtn);
    this.allBuffBtn.alpha = 0;
    Tween.to(this.allBuffBtn, { alpha: 1 }, fadeMs, { delay });
  }

  private openBuffs(): void {
    const { record, turn, allBuffBtn } = this;
    if (turn && allBuffBtn.alpha > 0)
      this.dispatchEvent(ModuleCommand.OPEN_FIGHT_BUFF_DIALOG, { record, turn: turn.turn });
  }

  /** Opens a guide in the middle of the fight. If another screen covers the fight, that waits. */
  private openGuide(matchType: number, guideId: number): void {
    if (isCovered(this)) {
      this.timer.once(lookAgainMs, this, this.openGuide, [matchType, guideId]);
      return;
    }
    const isStory = matchType === GameConst.MATCH_TYPE_NEW_STORY;
    this.dispatchEvent(ModuleCommand.OPEN_GUIDE_FIGTH_DIALOG, isStory ? GuideConst.startPlotId : guideId);
  }

  // ---- off the screen ----

  private hide(isHidden: boolean): void {
    this.visible = !isHidden;
  }

  /** The player can't close this screen: only the end of the fight does. */
  override close(type = ''): void {
    if (type === Dialog.CLOSE) return;
    this.dispatchEvent(ModuleCommand.HIDE_TOP_LAYER, true);
    super.close(type);
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    FightKeeper.isInFight = false;
    FightKeeper.isManuChange = false;
    GuideMgr.ins.setHideGuideUI(false, this.name);
    this.dispatchEvent(ModuleCommand.HIDE_BOTTOM_LAYER, [true, this]);
    this.dispatchEvent(ModuleCommand.CLOSE_LINE_UP_BUFF_DIALOG, this.record.match_type);
    // These dialogs belong to the fight, and close even if it is broken off.
    this.dispatchEvent(ModuleCommand.CLOSE_FIGHT_BUFF_INFO_DIALOG);
    this.dispatchEvent(ModuleCommand.CLOSE_FIGHT_BUFF_DIALOG);
    TipsUtil.onceOpenUI(ModuleCommand.HIDE_ALL_UI, false, hideScreensMs);
    super.destroy(destroyChild);
  }
}
