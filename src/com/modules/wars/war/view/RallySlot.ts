import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_kv3 } from '#core/net/sharedRecords';
import { secondsUntil } from '#core/roleState';
import { engine } from '#engine/Engine';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { WarXuanZhanItemUI } from '#res/war/WarXuanZhanItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { WarCityVO } from '../../wars/WarCityVO.ts';
import { RallyPhase, WarCodes } from '../../wars/WarCodes.ts';
import { WarState } from '../../wars/WarState.ts';
import { cityPicture } from '../cityRewards.ts';
import { WarDataCenter } from '../WarDataCenter.ts';

/** A tap within this time after a rally has disappeared still means its city. */
const readMs = 1500;

/** One of the rallies that a legion can have at a time: the city, and how long until what comes next. */
export abstract class RallySlot extends WarXuanZhanItemUI {
  private rally!: p_kv3 | null;
  /** The rally that has just disappeared from here: its city, and until when a tap still means that. */
  private gone!: { readonly city: number; readonly until: number };

  protected override initData(): void {
    this.rally = null;
    this.gone = { city: 0, until: 0 };
  }

  protected override initUI(): void {
    this.timer.loop(1000, this, this.showPhase);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.onTap);
  }

  UpdateItem({ data: rally }: UIListItemData<p_kv3 | null>): void {
    const { key = 0 } = rally ?? {};
    // A free place may come from the server as a record without a city.
    this.take(key > 0 || rally?.three === RallyPhase.Resting ? rally : null);
    this.showCity(key);
    this.showPhase();
  }

  private take(rally: p_kv3 | null): void {
    if (this.rally && !rally) this.gone = { city: this.rally.key, until: engine.clock.now() + readMs };
    this.rally = rally;
  }

  /** Shows the city of the rally. With 0 the place is free. */
  private showCity(cityId: number): void {
    const city = WarState.of(GameConst.MATCH_TYPE_WAR).type.cityCfg.get(cityId);
    this.xzIcon.visible = cityId <= 0;
    this.cityIcon.skin = cityPicture(city);
    this.cityNameTxt.text = city?.name ?? (FamilyDataCenter.instance.isSecOwner ? '发起集结' : '暂无集结');
  }

  // ---- what comes next ----

  private get secondsLeft(): number {
    return secondsUntil(this.rally?.val ?? 0);
  }

  private showPhase(): void {
    const { secondsLeft, timeBg, tiemTxt, xzTimeTxt, maskImg } = this;
    const isResting = this.rally?.three === RallyPhase.Resting;
    if (isResting && secondsLeft <= 0) {
      this.take(null);
      this.showCity(0);
    }
    const { rally } = this;
    tiemTxt.text = rally && !isResting ? this.textOf(rally.three, secondsLeft) : '';
    timeBg.visible = tiemTxt.text !== '';
    maskImg.visible = isResting && rally !== null;
    xzTimeTxt.text = maskImg.visible ? this.outcome + this.restText(secondsLeft) : '';
  }

  private get city(): WarCityVO | undefined {
    return WarState.of(GameConst.MATCH_TYPE_WAR).city(this.rally?.key ?? 0);
  }

  /** Whether the armies are fighting for the city. */
  protected get isFought(): boolean {
    return this.city?.status === WarCodes.CITY_STATUS_WAR;
  }

  /** Whether the legion has taken the city, for players who have missed the end of the fight. */
  private get outcome(): string {
    const { city } = this;
    if (!city) return '';
    return city.isMyFamily ? '已攻占\n' : '未能攻占\n';
  }

  protected abstract textOf(phase: RallyPhase, secondsLeft: number): string;
  protected abstract restText(secondsLeft: number): string;

  // ---- where a tap leads ----

  private onTap(): void {
    const { rally, gone } = this;
    if (rally && rally.three !== RallyPhase.Resting) this.goTo(rally.key);
    else if (rally) TipsUtil.showTips('集结冷却中...');
    else if (gone.city > 0 && engine.clock.now() < gone.until) this.goTo(gone.city);
    else if (FamilyDataCenter.instance.isSecOwner) this.goToTarget();
    else TipsUtil.showTips('只有军团长、副军团长可进行集结');
  }

  /** Leads a leader to a city that the legion could attack together, or says that there is none. */
  private goToTarget(): void {
    const target = WarDataCenter.instance.getRallyCityId();
    const isNowhere = target === 0 && WarState.of(GameConst.MATCH_TYPE_WAR).isKnown;
    if (isNowhere) TipsUtil.showTips('军团领地周边暂无可集结的城池，请稍后再来');
    else this.goTo(target);
  }

  private goTo(cityId: number): void {
    this.dispatchEvent(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, cityId);
  }
}
