import { ActBigType } from '#core/constants/ActBigType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_kv } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { textColor } from '#core/util/palette';
import { Tween } from '#engine/core/Tween';
import type { Box } from '#engine/ui/Box';
import { Image } from '#engine/ui/Image';
import { CityActGameListViewUI } from '#res/cityAct/CityActGameListViewUI';
import { showPayable } from '#ui/controls/showPayable';
import { UIList } from '#ui/lists/UIList';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TimeActivityDataCenter } from '../../timeActivity/TimeActivityDataCenter.ts';
import { CityActDataCenter, visited } from '../CityActDataCenter.ts';
import type { m_city_activity_game_update_toc, p_city_activity_game_info } from '../cityActMessages.ts';
import { CityActGameListItem } from './CityActGameListItem.ts';
import { CityActGameRoleItem } from './CityActGameRoleItem.ts';
import { lineOf } from './patrolLog.ts';

const dotMs = 100;
/**
 * How long the player stands before somebody when the question has closed. After an answer the server's news come
 * sooner; without one he goes back.
 */
const backMs = 400;
/** What public order and stamina are for. */
const helpPages = { order: 311, stamina: 312 };

/** Patrols: places to choose from, and the street in which the player walks up to people. */
export class CityActGameListView extends CityActGameListViewUI {
  private places!: UIList<CityActGameListItem>;
  /** The figures in the street: where the player starts, and the two people of the place. */
  private figures!: readonly CityActGameRoleItem[];
  /** The place whose street is shown; 0 for none. */
  private address!: number;
  private isWalking!: boolean;

  protected override initData(): void {
    this.address = 0;
    this.isWalking = false;
  }

  protected override initUI(): void {
    this.places = UIList.SetUIList(this, this.missionBox, CityActGameListItem);
    this.places.SetSpace(0, 7);
    this.places.isBoxCenter = true;
    this.figures = [this.shownpc_0, this.shownpc_1, this.shownpc_2].map((spot) => {
      return spot.addChild(new CityActGameRoleItem());
    });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.gamebtn, this.patrol);
    this.addOnClick(this, this.backbtn, () => this.showStreet(null));
    // A player who doesn't want to watch the walk taps, and arrives at once.
    this.addOnClick(this, this.imgBg2, () => this.isWalking && this.arrive());
    this.addOnClick(this, this.helpbtn_1, () => this.dispatchEvent(ModuleCommand.OPEN_HELP_DIALOG, helpPages.order));
    this.addOnClick(this, this.helpbtn_2, () => this.dispatchEvent(ModuleCommand.OPEN_HELP_DIALOG, helpPages.stamina));
    this.addOnClick(this, this.labMore, () => this.dispatchEvent(ModuleCommand.OPEN_DAILY_MISSION_DIALOG));
  }

  protected override addEvent(): void {
    const command = ModuleCommand;
    this.addEventListener(command.CITY_ACT_GAME_CHOOSE, this, this.showStreet);
    this.addEventListener(command.CITY_ACT_GAME_CHOOSE_CLOSE, this, () => this.timer.once(backMs, this, this.goBack));
    // An answer may have been lost with the line, or a new day has come: others may stand in the street by now.
    this.addEventListener(command.CITY_ACT_GAME_INFO, this, () => {
      if (!this.isWalking) this.goBack();
    });
    this.addEventListener(command.CITY_ACT_GAME_UPDATE, this, (news: m_city_activity_game_update_toc) => {
      // The player may have gone elsewhere since his answer.
      if (news.address_status.address_id === this.address) this.goBack();
    });
  }

  override onOpen(): void {
    this.showStreet(null);
    this.Refresh();
    TimeActivityDataCenter.instance.m_activity_info_tos(ActBigType.CITY_ACT_MARK, CityActDataCenter.GAME);
  }

  // ---- the places ----

  protected override Refresh(): void {
    const { instance: city } = CityActDataCenter;
    const { data } = city;
    const canPatrol = data.address_status.some(({ address_id }) => city.canPatrol(address_id));
    this.getnum.text = `${data.score}/${data.score_limit}`;
    this.havenum.text = String(data.cur_score);
    this.havenum.color = canPatrol ? textColor.onPaperStrong : textColor.bad;
    this.labMore.color = data.score < data.score_limit ? textColor.good : textColor.onPaperQuiet;
    this.secure.text = String(data.secure_score);
    this.orderBar.show(data.orderGifts, '', () => {});
    this.places.array = [...data.address_status].sort((a, b) => a.address_id - b.address_id);
    const lines = [...data.logs].sort((a, b) => b.time - a.time).flatMap(lineOf);
    this.logHtml.innerHTML = lines.join('<br/>') || '尚未巡逻，去街市上走走吧';
    this.panel.refresh();
    if (this.address > 0) this.showCost();
  }

  // ---- the street ----

  private showStreet(place: p_city_activity_game_info | null): void {
    this.address = place?.address_id ?? 0;
    this.gameview.visible = place !== null;
    this.listPage.visible = place === null;
    this.goBack();
  }

  private get street(): p_city_activity_game_info | undefined {
    return CityActDataCenter.instance.data.address_status.find(({ address_id }) => address_id === this.address);
  }

  /** Puts everybody where the server has them. */
  private goBack(): void {
    this.timer.clear(this, this.goBack);
    this.stopWalking();
    const { street: place } = this;
    if (!place) return;
    this.imgBg2.skin = UrlConfig.getResUIUrl('cityAct', `game_bg_${place.address_id}.jpg`);
    const [first, second] = place.npc_status;
    const isBegun = this.isOnSecondWay;
    for (const [index, person] of [new p_kv({ val: isBegun ? 0 : visited }), first, second].entries()) {
      this.figures[index].setData(person ?? new p_kv());
    }
    light(this.show_1, isBegun);
    light(this.show_2, false);
    this.showCost();
  }

  private showCost(): void {
    const { instance: city } = CityActDataCenter;
    const isEnough = city.canPatrol(this.address);
    this.needtxt.text = `${city.data.cur_score}/${city.staminaFor(this.address)}`;
    showPayable(this.needtxt, this.gamebtn, isEnough, [textColor.goodOnNight, textColor.badOnNight]);
    this.markButton(this.gamebtn, isEnough);
  }

  private get isOnSecondWay(): boolean {
    return this.street?.npc_status[0]?.val === visited;
  }

  private patrol(): void {
    if (!this.street || this.isWalking) return;
    if (!CityActDataCenter.instance.canPatrol(this.address)) {
      TipsUtil.showTips('耐力不足，无法巡逻');
      return;
    }
    // The player may still stand before somebody whom he hasn't answered.
    this.goBack();
    this.isWalking = true;
    this.gamebtn.gray = true;
    this.walker.setWalking(true);
    GameSoundManager.instance.musicIdPlay(MusicUtil.GUAJIWORLD_START);
    this.walkTo(0);
  }

  private get walker(): CityActGameRoleItem {
    return this.figures[this.isOnSecondWay ? 1 : 0];
  }

  private get way(): Box {
    return this.isOnSecondWay ? this.show_2 : this.show_1;
  }

  /** Lets the player walk from dot to dot, which light up under his feet. */
  private walkTo(step: number): void {
    const dot = this.way.children[step];
    if (!(dot instanceof Image)) {
      this.arrive();
      return;
    }
    dot.skin = 'cityAct/game_1_2.png';
    const { walker } = this;
    const home = walker.parent as Box;
    Tween.to(walker, { x: dot.x - home.x, y: dot.y - home.y }, dotMs, { onComplete: () => this.walkTo(step + 1) });
  }

  private arrive(): void {
    const { street: place } = this;
    this.stopWalking();
    light(this.way, true);
    // The player may look at another page by now.
    if (place && this.visible) this.dispatchEvent(ModuleCommand.OPEN_CITY_ACT_ANSWER_DIALOG, place);
  }

  private stopWalking(): void {
    this.isWalking = false;
    this.gamebtn.gray = false;
    for (const figure of this.figures) {
      Tween.clearAll(figure);
      figure.setWalking(false);
    }
  }
}

function light(way: Box, isLit: boolean): void {
  for (const dot of way.children) if (dot instanceof Image) dot.skin = `cityAct/game_1_${isLit ? 2 : 1}.png`;
}
