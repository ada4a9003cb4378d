import type { cfg_wars_city } from '#core/config/tables/war';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { send } from '#core/net/send';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import { textColor } from '#core/util/palette';
import { TweenUtil } from '#core/util/TweenUtil';
import { Handler } from '#engine/core/Handler';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Label } from '#engine/ui/Label';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MapHeadUI } from '#res/worldScene/MapHeadUI';
import { WarCitySignsUI } from '#res/worldScene/WarCitySignsUI';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import { GameUtil } from '#ui/GameUtil';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TiledCityItem } from '#world/TiledCityItem';
import { meet } from './gatherPlates.ts';
import { teamsIn } from './teamsIn.ts';
import type { WarCityVO } from './WarCityVO.ts';
import { WarCodes } from './WarCodes.ts';
import { WarState } from './WarState.ts';
import { restOf, strongestOf } from './WarTeams.ts';
import { m_wars_operate_tos, type p_war_my_team } from './warsMessages.ts';

const { WARS_CITY_TYPE_DU, WARS_CITY_TYPE_KING } = GameConst;
const isFull = 1;
/** How large the shield of a truce is for the greater cities. */
const shieldScales: Readonly<Record<number, number>> = { [WARS_CITY_TYPE_DU]: 1.4, [WARS_CITY_TYPE_KING]: 1.8 };
const headSize = 44;
const headGap = 2;
const betweenTimes = 8;
/** How a full chest moves up and down. */
const bobbing = { height: 10, ms: 1000 };
/** How high above the pennant the drum beats, before the war begins. */
const drumY = -20;
/** The soldiers who storm a capital. */
const stormers = [
  { model: '10017', x: -150, scaleX: 1 },
  { model: '10023', x: 150, scaleX: -1 },
] as const;
/** How the walls of a stormed capital tremble. */
const tremor = { everyMs: 800, halfMs: 120, scale: 1.05 };
const fires = [
  [60, 0],
  [-60, 0],
  [0, -80],
  [0, 60],
] as const;
const betweenSiegesMs = 45_000;
let siegeHeardAt = 0;

/** Stands over a city of a war: whose it is, what happens there, and which of the player's teams are in it. */
export class WarCityItem extends TiledCityItem<cfg_wars_city> {
  protected signs!: WarCitySignsUI;
  /** The status for which the effects were last drawn: they are built anew only if it changes. */
  private shownStatus!: number;

  protected override initUI(): void {
    super.initUI();
    this.signs = this.addChild(new WarCitySignsUI());
    TweenUtil.onUpDown(this.signs.chestBtn, bobbing.height, bobbing.ms);
    this.shownStatus = WarCodes.CITY_STATUS_NONE;
    this.drawAnew();
  }

  protected override addClick(): void {
    super.addClick();
    this.addOnClick(this, this.signs.chestBtn, () => {
      const { id: city_id, map_type: war_type } = this.cfg;
      send(new m_wars_operate_tos({ war_type, city_id, op_type: WarCodes.TYPE_FETCH_MISSION_REWARD }));
    });
    // A tap on the speciality opens the list that explains when it is handed out, and to whom.
    this.signs.goodsItem.OnClickCallback = new Handler(this, () =>
      this.dispatchEvent(ModuleCommand.OPEN_WAR_MANOR_TESHE_DIALOG),
    );
  }

  protected override onTap(): void {
    if (this.city && this.imgCity.alpha > 0) this.dispatchEvent(ModuleCommand.SHOW_WAR_CITY_MENU, this.cfg);
  }

  private get war(): WarState {
    return WarState.of(this.cfg.map_type);
  }

  /** The city in the data center; undefined as long as it takes no part in the war. */
  protected get city(): WarCityVO | undefined {
    return this.war.city(this.cfg.id);
  }

  protected override Refresh(): void {
    const { city } = this;
    this.side = sideOf(city);
    this.showOwner(city);
    this.showStatus(city?.status ?? WarCodes.CITY_STATUS_NONE);
    this.showMarks(city);
    this.showReward(city);
    this.signs.lonelyBox.visible = this.war.type.isCrossServer && this.war.isLonelyCity(this.cfg.id);
    this.signs.chestBtn.visible = city !== undefined && city.owner_id > 0 && city.cityInfo.box_status === isFull;
    this.showTeams();
    this.clearTimer(this, this.showTime);
    if (this.showTime()) this.timer.loop(1000, this, this.showTime);
  }

  private showOwner(city: WarCityVO | undefined): void {
    const { boxFlag, imgFlag, txtFlag } = this.signs;
    boxFlag.visible = sideOf(city) > 0;
    imgFlag.skin = `worldMap/flag_bg${sideOf(city)}.png`;
    txtFlag.text = city?.flag_name ?? '';
  }

  private showReward(city: WarCityVO | undefined): void {
    const [reward] = city?.cityInfo.rewards ?? [];
    this.signs.boxReward.visible = reward !== undefined;
    if (reward) this.signs.goodsItem.SetGoodsVoData(GoodsVO.GetVoByTypeId(reward.type_id, reward.num));
  }

  private showTeams(): void {
    const { boxTeams } = this.signs;
    const teams = teamsIn(this.cfg, this.war);
    boxTeams.destroyChildren();
    const rests = teams.flatMap((team) => {
      const head = boxTeams.addChild(new MapHeadUI());
      head.headImg.skin = UrlConfig.getHeroHead(strongestOf(team.hero_list)?.type_id ?? 0);
      return !this.war.type.isCampaign && restOf(team) ? head.addChild(countRest(team)) : [];
    });
    // Several teams that rest need more room, as their times are wider than their heads.
    const widest = rests.length > 1 ? Math.max(...rests.map(({ width }) => width)) : 0;
    boxTeams.gap = Math.max(headGap, widest + betweenTimes - headSize);
    boxTeams.x = (boxTeams.gap - teams.length * (headSize + boxTeams.gap)) / 2;
  }

  /** Shows how long the truce lasts, or until when the legion gives the city up. Returns whether there is either. */
  private showTime(): boolean {
    const { mianZanBox, mianZanTxt, iconBg2 } = this.signs;
    const { time: stateEnd = 0, auto_give_up_time = 0 } = this.city?.cityInfo ?? {};
    const now = roleState.serverTimeSeconds;
    const isTruce = !this.war.type.hasTimedFights || this.city?.status === WarCodes.CITY_STATUS_AVOID_WAR;
    const time = isTruce ? stateEnd : 0;
    const end = time > now ? time : auto_give_up_time;
    mianZanBox.visible = end > now;
    if (end > now) {
      mianZanTxt.text = DateUtil.GetHMS(end - now + 1);
      iconBg2.skin = `worldMap/img_war_${time > now ? 'mz' : 'sy'}.png`;
    } else {
      this.clearTimer(this, this.showTime);
    }
    return mianZanBox.visible;
  }

  hideTimeBehind(signs: readonly Sprite[]): void {
    const { mianZanBox } = this.signs;
    if (mianZanBox.visible) mianZanBox.alpha = signs.some((sign) => meet(sign, mianZanBox)) ? 0 : 1;
  }

  // ---- what happens there ----

  private showStatus(status: number): void {
    if (status === this.shownStatus) return;
    this.shownStatus = status;
    this.cleanEffect();
    this.clearTimer(this, this.tremble);
    if (status === WarCodes.CITY_STATUS_WAR) {
      this.setWarEffect();
      soundSiege();
      if (this.cfg.type === WARS_CITY_TYPE_DU || this.cfg.type === WARS_CITY_TYPE_KING) this.showStorm();
    } else if (status === WarCodes.CITY_STATUS_XUAN_WAR) {
      this.showSign('gu', drumY);
    } else if (status === WarCodes.CITY_STATUS_AVOID_WAR) {
      const shield = { scale: shieldScales[this.cfg.type] ?? 1 };
      GameUtil.createAndShowSkeleton('dazhao_jueduifangyu_1', ESkeletonType.EFFECT, this.effectCenter, shield);
    }
  }

  /** Soldiers and fires at a capital that is about to fall. */
  private showStorm(): void {
    const { effectCenter } = this;
    for (const { model, x, scaleX } of stormers) {
      const place = { px: x, py: 70 };
      const troop = GameUtil.createAndShowT8AnimationGrp(model, ESkeletonType.MODEL_ACTION, effectCenter, place);
      troop.scaleX = scaleX;
      troop.playAction(ESkeletonAction.ATTACK);
    }
    for (const [index, [x, y]] of fires.entries()) {
      this.ShowEffect('chengchihuo', effectCenter, true, x, y, undefined, `fire${index}`);
    }
    this.ShowEffect('gongchengshouji', effectCenter, true);
    this.timer.loop(tremor.everyMs, this, this.tremble);
  }

  private tremble(): void {
    TweenUtil.toScaleAndRevert(this.imgCity, tremor.scale * this.imgCity.scaleX, tremor.halfMs, 0);
  }

  /** The effect that marks a city: a broken gate, the legion's target, or a city that the legion could attack next. */
  private markOf(city: WarCityVO): string {
    if (city.isBroken) return 'ruin';
    if (city.is_focus) return 'jihuo';
    return this.canAttack(city) ? 'gongji' : '';
  }

  protected canAttack(city: WarCityVO): boolean {
    return this.war.isCityCanAttack(city);
  }

  private showMarks(city: WarCityVO | undefined): void {
    const { effectFocus } = this.signs;
    const mark = city ? this.markOf(city) : '';
    this.imgCity.gray = city?.isBroken ?? false;
    if (effectFocus.name === mark) return;
    effectFocus.name = mark;
    effectFocus.destroyChildren();
    if (mark) this.ShowEffect(mark, effectFocus, true);
  }
}

/** The sound of a burning city. As there is always one, it is heard only now and then. */
function soundSiege(): void {
  const now = engine.clock.now();
  if (Math.abs(now - siegeHeardAt) < betweenSiegesMs) return;
  siegeHeardAt = now;
  GameSoundManager.instance.musicIdPlay(MusicUtil.CITY_BURNS);
}

/** A label below a team's head that counts down its rest. */
function countRest(team: p_war_my_team): Label {
  const label = new Label();
  const look = { fontSize: 18, bold: true, color: textColor.badOnNight, stroke: 3, strokeColor: textColor.stroke };
  // The time is wider than the head.
  Object.assign(label, look, { centerX: 0, y: headSize, overflow: 'visible' });
  const show = () => {
    label.text = restOf(team);
  };
  label.timer.loop(1000, label, show);
  show();
  return label;
}

/** The colour of a city's border: 0 nobody's, 1 others', 2 the player's own, and more in wars between servers. */
export const sideOf = (city: WarCityVO | undefined): number =>
  city ? WarState.of(city.war_type).sideOf(city.owner_id) : 0;
