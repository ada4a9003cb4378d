import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { engine } from '#engine/Engine';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { WarEndDialogUI } from '#res/war/WarEndDialogUI';
import { waitFor } from '#ui/dialogs/comingUp/results';
import { isTold } from '#ui/dialogs/questions';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { Toast } from '#ui/tips/Toast';
import { deedOf, isDefeat, isVictory, repeatOutcome } from '../../wars/siegeNews.ts';
import { SiegeResult, WarLog } from '../../wars/WarCodes.ts';
import { WarState } from '../../wars/WarState.ts';
import { warCityRow } from '../../wars/WarTypeVO.ts';
import { WorldSceneDataCenter } from '../../wars/WorldSceneDataCenter.ts';
import type { m_wars_city_fight_result_toc } from '../../wars/warsMessages.ts';
import { warTraits } from '../../wars/warTraits.ts';
import { backToMap } from '../backToMap.ts';
import { cityPicture, showCityYield } from '../cityRewards.ts';
import { WarDataCenter } from '../WarDataCenter.ts';

const heights = { plain: 860, deeds: 72, yield: 124 };
const blinkMs = 1000;
/** The result comes up while the player taps on the battlefield. For so long no tap closes it. */
const leastMs = 2000;
/** Afterwards it closes only once the player has paused for so long. */
const calmMs = 1000;

/** The result of the fight for a city. Closed, it leads the player to this city on the map. */
export class WarEndDialog extends WarEndDialogUI {
  private result: m_wars_city_fight_result_toc | null = null;
  private openedAt = 0;

  protected override initData(): void {
    this.resName = [UrlConfig.WAR_RES, UrlConfig.WAR_FIGHT_RES];
    waitFor(this);
    // A guide may speak over the result only in the tutorial's battle.
    if (!GuideConst.isWarFight) GuideMgr.ins.hideWhileOpen(this);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      if (this.isSeen()) this.close();
    });
  }

  /** A tap beside may have been meant for a button of the battlefield, which lies there. */
  override tappedBeside(): void {
    if (this.isSeen()) super.tappedBeside();
  }

  /** Whether the player has had time to look at the result. A tap before that only makes it wait longer. */
  private isSeen(): boolean {
    const { visible } = this.clickTipsIcon;
    if (!visible) this.inviteLater();
    return visible;
  }

  private inviteLater(): void {
    const wait = Math.max(calmMs, this.openedAt + leastMs - engine.clock.now());
    this.timer.once(wait, this, this.invite);
  }

  private invite(): void {
    this.clickTipsIcon.visible = true;
  }

  override onOpen(result: m_wars_city_fight_result_toc): void {
    this.result = result;
    // A message about a team that was sent a moment ago must not cover the result.
    Toast.keepOff(this);
    this.clickTipsIcon.visible = false;
    this.openedAt = engine.clock.now();
    this.inviteLater();
    this.timer.loop(blinkMs, this, this.blink);
    const { atk_lost, atk_rest, dfs_lost, dfs_rest, result: outcome } = result;
    this.atkdieTxt.text = String(atk_lost);
    this.atkShenYuTxt.text = String(atk_rest);
    this.defdieTxt.text = String(dfs_lost);
    this.defShenYuTxt.text = String(dfs_rest);
    this.mapNameTxt.text = this.city?.name ?? '';
    this.titeIcon.skin = `warFight/img_title_${outcome > SiegeResult.Held ? SiegeResult.Taken : outcome}.png`;
    const isWon = isVictory(outcome);
    this.cityIcon.skin = cityPicture(this.city);
    this.cityBg.skin = `${UrlConfig.WAR_RES_URL}img_bg_${isWon ? 1 : 2}.png`;
    if (isWon) GameSoundManager.instance.musicIdPlay(MusicUtil.CITY_WON);
    else GameSoundManager.instance.playEffect('fight_fail');
    WorldSceneDataCenter.instance.m_wars_logs_tos(result.war_type, WarLog.Texts);
    this.Refresh();
  }

  /**
   * How many armies the player's teams have beaten there, and the merits that this brought him, or else why they have
   * beaten none; empty if he had no team in the fight.
   */
  private get deeds(): string {
    const { war_type, city_id } = this.result!;
    const { kills, merits } = deedOf(this.result!);
    if (kills <= 0) return isTold(this) ? WarState.of(war_type).teams.fateIn(city_id) : '';
    return merits > 0 ? `斩敌${kills}队，得功勋${merits}` : `斩敌${kills}队`;
  }

  /** Drawn again when the city's new owner is known, right after the result. */
  protected override Refresh(): void {
    const { result, city, deedBox, yieldBox } = this;
    if (!result) return;
    const { deeds } = this;
    deedBox.visible = deeds !== '';
    this.deedTxt.text = deeds;
    yieldBox.visible =
      result.result === SiegeResult.Taken && this.isHeld && showCityYield(this, city?.type ?? 0, result.war_type);
    const more = (deedBox.visible ? heights.deeds : 0) + (yieldBox.visible ? heights.yield : 0);
    this.fitHeight(heights.plain + more);
  }

  /** Whether the legion has got the city: not if it already has as many as it may hold. Always in the tutorial. */
  private get isHeld(): boolean {
    const { war_type, city_id } = this.result!;
    return GuideConst.isWar || WarState.of(war_type).city(city_id)?.isMyFamily === true;
  }

  private get city() {
    return this.result ? warCityRow(this.result.war_type, this.result.city_id) : undefined;
  }

  private blink(): void {
    this.clickTipsIcon.alpha = this.clickTipsIcon.alpha < 1 ? 1 : 0.3;
  }

  /** Whether closing leads to the map. Of several wars between servers, only the one that was watched does. */
  private get leadsBack(): boolean {
    if (!this.result) return false;
    const { war_type } = this.result;
    return !warTraits(war_type).isCrossServer || (GuideConst.isWarFight && WarDataCenter.instance.cityWar === war_type);
  }

  protected override onClose(): void {
    if (!this.leadsBack) return;
    const { war_type, city_id } = this.result!;
    this.dispatchEvent(ModuleCommand.CLOSE_WAR_FIGHT_DIALOG);
    backToMap(war_type, city_id);
    this.repeatDefeat();
  }

  /** Repeats a defeat in a short message, in case it was tapped away unread. Victories show in their rewards. */
  private repeatDefeat(): void {
    const { result } = this;
    if (result && isDefeat(result.result)) repeatOutcome(result);
  }
}
