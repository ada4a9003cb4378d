import { SceneBaseMap } from '#battle/SceneBaseMap';
import { GameConst } from '#core/constants/GameConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { onceHeard } from '#core/net/onceHeard';
import { roleState, secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { entryOf } from '#engine/core/entryOf';
import { SettingDataCenter } from '#modules/start/setting/SettingDataCenter';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { GuaJiDataCenter } from '../../guaJi/GuaJiDataCenter.ts';
import { FightKeeper } from '../FightKeeper.ts';
import { canSkip, countsFreeSkips, freeSkipsLeft, levelToSkip } from '../privileges.ts';
import type { FightScreen } from './FightScreen.ts';
import { floatAbove } from './floatAbove.ts';

/** Fights from a team's room can't be skipped in their first seconds. */
const teamSeconds = 10;

/** The fight screen's button to skip the fight, with its countdown and what it tells beginners. */
export class SkipControl {
  private readonly screen: FightScreen;
  private isStarted = false;
  private isOver = false;

  constructor(screen: FightScreen) {
    this.screen = screen;
    const { jumpbtn, boxTips, timeLab } = screen;
    for (const node of [jumpbtn, boxTips, timeLab]) node.visible = false;
    screen.addOnClick(this, jumpbtn, this.onClick);
    screen.addEventListener(ModuleCommand.FIGHT_END, this, this.onEnd);
    screen.addEventListener(ModuleCommand.UPDATE_FREE_PASS_TIMES, this, this.showFreeSkips);
  }

  private get matchType(): number {
    return this.screen.record.match_type;
  }

  /** Whether the fight is a replay, which anybody may skip. */
  private get isRepeated(): boolean {
    return SceneBaseMap.current?.isRepeated ?? false;
  }

  private get isLocked(): boolean {
    return !this.isRepeated && !GuaJiDataCenter.checkPlotSkip(this.matchType);
  }

  /** The role level at which the player can skip fights; 0 if he can now. */
  private get opensAt(): number {
    return this.isRepeated ? 0 : levelToSkip(FightKeeper.instance.finish_times);
  }

  // ---- the fight's course ----

  start(): void {
    this.isStarted = true;
    this.isOver = false;
    this.screen.jumpbtn.visible = roleState.myLevel >= MiscConst.show_fight_skip_btn;
    this.showFreeSkips();
    const isCounted = !this.isRepeated && !this.isLocked;
    if (isCounted && canSkip(this.matchType, FightKeeper.instance.finish_times)) this.countDown();
    this.screen.timer.loop(1000, this, this.showWait);
    this.showWait();
  }

  /** Greys the button until the fight can be skipped. Passes with a boss never can. */
  private showWait(): void {
    const { jumpbtn, timer } = this.screen;
    const isWaiting = !this.isRepeated && this.secondsLeft > 0;
    jumpbtn.gray = this.isLocked || this.opensAt > 0 || isWaiting;
    if (!isWaiting) timer.clear(this, this.showWait);
  }

  private onEnd(matchType: number): void {
    if (matchType === this.matchType) this.isOver = true;
  }

  // ---- countdown ----

  /**
   * Counts down until the fight can be skipped. If the player has left the fight and come back, the countdown has gone on.
   */
  private countDown(): void {
    const { jumpTimeMap } = FightKeeper;
    entryOf(jumpTimeMap, this.matchType, () => roleState.serverTimeSeconds + MiscConst.fight_jump_time_down);
    this.screen.timer.loop(1000, this, this.tick);
    this.tick();
  }

  private get secondsLeft(): number {
    const { record } = this.screen;
    const isTeam = record.match_type === GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM;
    const end = isTeam ? record.start_time + teamSeconds : (FightKeeper.jumpTimeMap.get(this.matchType) ?? 0);
    return secondsUntil(end);
  }

  private tick(): void {
    const { timeLab, boxTips, timer } = this.screen;
    const { secondsLeft } = this;
    timeLab.visible = secondsLeft > 0;
    timeLab.text = DateUtil.GetMS(secondsLeft, '{0} : {1}');
    if (secondsLeft > 0) return;
    timer.clear(this, this.tick);
    const isKnown = SettingDataCenter.instance.isSelect(FightKeeper.FIGHT_TIPS_JUMP, false);
    if (!isKnown && this.screen.jumpbtn.visible) floatAbove(boxTips);
  }

  private showFreeSkips(): void {
    const { labTimes, lock, jumpbtn } = this.screen;
    const { opensAt } = this;
    lock.visible = this.isLocked || opensAt > 0;
    const left = freeSkipsLeft(FightKeeper.instance.finish_times);
    labTimes.visible = jumpbtn.visible && !this.isRepeated && !this.isLocked && (opensAt > 0 || countsFreeSkips());
    labTimes.text = opensAt > 0 ? `（${opensAt}级开启）` : `（免费次数：${left}/${MiscConst.free_finish_fight_times}）`;
  }

  // ---- skipping ----

  private onClick(): void {
    if (this.isOver) return;
    const refusal = this.isRepeated ? '' : this.refusal;
    if (refusal) TipsUtil.showTips(refusal);
    else if (this.isRepeated || this.secondsLeft === 0) this.skip();
  }

  private get refusal(): string {
    if (!this.isStarted) return '开战后才能跳过';
    if (this.isLocked) return '头目关卡无法跳过';
    const isTeam = this.matchType === GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM;
    return isTeam && this.secondsLeft > 0 ? `(${this.secondsLeft})秒后可跳过` : '';
  }

  private skip(): void {
    this.screen.boxTips.visible = false;
    this.screen.dispatchEvent(ModuleCommand.FIGHT_JUMP);
    const key = FightKeeper.FIGHT_TIPS_JUMP;
    const { instance: settings } = SettingDataCenter;
    // Sent with the press itself, it would be promised for later on a bad line, as if the skip were.
    if (!settings.isSelect(key, false)) onceHeard(() => settings.m_role_setting_tos(key, 1));
  }
}
