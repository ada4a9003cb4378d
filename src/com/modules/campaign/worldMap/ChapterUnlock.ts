import { numberList } from '#core/config/cells';
import type { cfg_world_city } from '#core/config/tables/campaign';
import type { cfg_chapter_dialog } from '#core/config/tables/guides';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { doings } from '#core/net/Doings';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { Handler } from '#engine/core/Handler';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { ScriptDialogManager } from '#modules/start/plot/ScriptDialogManager';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { OpenTipsEffectView } from '#ui/tips/OpenTipsEffectView';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { TiledMapVo } from '#world/TiledMapVo';
import { GuaJiDataCenter } from '../guaJi/GuaJiDataCenter.ts';
import { UnlockChapterDialog } from './dialog/UnlockChapterDialog.ts';
import type { GuajiCityItem } from './GuajiCityItem.ts';
import { WayPoints } from './WayPoints.ts';

/** After this time the player's flag rises over the city. */
const flagMs = 300;
/** After this time the server is asked to open the next chapter. */
const requestMs = 1000;
/** After so long without an answer the player can leave the map. */
const patienceMs = 10_000;
const bannerY = 420;

const toCityMs = 750;
const restMs = 700;
const lockedMs = 2000;

const msPerTile = 100;
/** When the next fight is offered at the latest, even if something goes wrong. Longer roads take longer. */
const latestReadyMs = (tiles: number) => 7000 + 2 * msPerTile * tiles;
const allies = { leastMs: 300, warMs: 500, readyMs: 250, stayMs: 500 };
/** The type of scripts that tell the story of a new city. */
const cityScript = 1;

const campaign = () => GuaJiDataCenter.instance;

interface Stage {
  screen: BaseDialog;
  map: TiledMapVo<cfg_world_city>;
  /** Called when the next chapter is open. */
  onOpened: () => void;
  /** Called when the chapter's story covers the map, and when it is over. */
  onStory: (isOpen: boolean) => void;
}

/**
 * Plays what follows the last fight of a chapter on the map: its city falls, the fog over the next one lifts, the hero and
 * his allies march there, and the next fight is offered. Ends with the screen.
 */
export class ChapterUnlock {
  private readonly screen: BaseDialog;
  private readonly map: TiledMapVo<cfg_world_city>;
  private readonly onOpened: () => void;
  private readonly onStory: (isOpen: boolean) => void;
  /** Whether the line was cut after the request, so that the server may not have got it. */
  private isUnsure = false;
  private banner: OpenTipsEffectView | null = null;
  private points: WayPoints | null = null;

  constructor({ screen, map, onOpened, onStory }: Stage) {
    this.screen = screen;
    this.map = map;
    this.onOpened = onOpened;
    this.onStory = onStory;
  }

  start(): void {
    this.after(flagMs, () => this.marker?.playOwnEff());
    this.screen.addEventListener(ModuleCommand.REQUEST_MAIN_BATTLE_NEXT, this, this.ask);
    // Queued behind the pop-ups of the victory, which would cover the celebration.
    this.after(requestMs, () => PopUpWindows.setPopUpWindows(ModuleCommand.REQUEST_MAIN_BATTLE_NEXT));
  }

  private after(ms: number, step: () => void): void {
    this.screen.timer.once(ms, this, step);
  }

  /** The marker of the city that the player fights for now. */
  private get marker(): GuajiCityItem | null {
    return (this.map.getCity(campaign().curChapter)?.showCityShow() ?? null) as GuajiCityItem | null;
  }

  // ---- the next chapter ----

  private ask(): void {
    PopUpWindows.clearPopUpWindows(ModuleCommand.REQUEST_MAIN_BATTLE_NEXT);
    this.screen.addEventListener(ModuleCommand.UPDATE_MAIN_BATTLE_INFO, this, this.onCampaign);
    this.screen.addEventListener(ModuleCommand.RECONNECT_SUCCESS, this, this.onLine);
    this.after(patienceMs, this.giveUp);
    campaign().m_main_battle_next_tos();
  }

  private onLine(): void {
    this.isUnsure = true;
    this.after(patienceMs, this.giveUp);
  }

  private giveUp(): void {
    GuideConst.isOpenWarCity = false;
    TipsUtil.showTips('新城池尚未开启，请稍后再试');
  }

  private onCampaign(): void {
    if (campaign().isNeedNewChapter) {
      // This event also comes with missions: if the line was cut, the request is repeated once.
      if (this.isUnsure) campaign().m_main_battle_next_tos();
      this.isUnsure = false;
      return;
    }
    this.screen.removeEventListener(ModuleCommand.UPDATE_MAIN_BATTLE_INFO, this, this.onCampaign);
    this.screen.removeEventListener(ModuleCommand.RECONNECT_SUCCESS, this, this.onLine);
    this.screen.clearTimer(this, this.giveUp);
    this.onOpened();
    const dialog = new UnlockChapterDialog();
    dialog.once(EventType.CLOSE, this, this.showRoad);
    doings.atOnce(() => dialog.open(false, campaign().curGuajiPass - 1));
  }

  // ---- the road there ----

  private showRoad(): void {
    if (this.map.isDestroy) return;
    const { curChapter: city } = campaign();
    const road = this.map.getPath(city - 1, city);
    this.map.MoveToCity(city, false, toCityMs);
    this.after(latestReadyMs(road.length), this.onReady);
    this.after(toCityMs, () => {
      this.marker?.playHideAnimation();
      this.map.updateMiwu();
      this.points = this.map.addPathSp(new WayPoints(road));
      const shownMs = this.points.ms;
      this.after(shownMs + restMs, () => this.march(road));
      this.after(shownMs + lockedMs, unlock);
    });
  }

  private march(road: ReturnType<TiledMapVo['getPath']>): void {
    this.marker?.updateYun();
    const onArrive = () => this.onArrive();
    const { curChapter: cityId } = campaign();
    this.map.heroWalkMoveTo(roleState.myRoleID, road, {
      cityId,
      msPerTile,
      onArrive,
      stopsAtGate: true,
      isFollowed: true,
    });
  }

  private onArrive(): void {
    unlock();
    this.points?.destroy();
    this.banner ??= this.screen.addChild(new OpenTipsEffectView());
    this.banner.y = bannerY;
    this.banner.mouseEnabled = false;
    this.banner.setTitleImg(UrlConfig.getResUIUrl('warCityUnlock', 'city_open.png'));
    this.banner.once(ModuleCommand.NOLOOP_END, this, this.tellStory);
    GameSoundManager.instance.musicIdPlay(MusicUtil.GUAJIWORLD_START);
  }

  // ---- the allies ----

  private tellStory(): void {
    const script = ScriptDialogManager.getCfgScriptDialog(cityScript, campaign().curChapter);
    const onClose = Handler.create(this, () => this.callAllies(script!));
    if (!script || !ScriptDialogManager.openScriptDialog(script.script_id, onClose)) {
      this.onReady();
      return;
    }
    this.onStory(true);
    // The next fight isn't offered while the player reads the story, but after the allies have come.
    this.screen.clearTimer(this, this.onReady);
  }

  private callAllies({ run_hero, isEff }: cfg_chapter_dialog): void {
    if (this.map.isDestroy) return;
    this.onStory(false);
    const names = numberList(run_hero);
    let longest = allies.leastMs;
    for (let index = 0; index < names.length; index += 2) {
      longest = Math.max(longest, this.callAlly(names[index], names[index + 1], index === 0));
    }
    if (isEff) this.after(longest + allies.warMs, () => this.marker?.setWarEffect());
    this.after(longest + allies.readyMs, this.onReady);
  }

  /** Lets an ally march to the city. Returns how long that takes, in ms. */
  private callAlly(fromCity: number, heroType: number, isFollowed: boolean): number {
    const { map } = this;
    const place = map.getCityPoint(fromCity);
    if (!place || !map.addHeroByTypeId(heroType, heroType, place)) return 0;
    const { curChapter: cityId } = campaign();
    const road = map.getPath(fromCity, cityId);
    const onArrive = () => this.screen.timer.once(allies.stayMs, map, map.removeHero, [heroType], false);
    map.heroWalkMoveTo(heroType, road, { cityId, msPerTile, onArrive, stopsAtGate: true, isFollowed });
    return road.length * msPerTile;
  }

  // ---- the next fight ----

  private onReady(): void {
    this.screen.clearTimer(this, this.onReady);
    unlock();
    this.marker?.showFightIng();
    this.marker?.showFightButton();
    this.screen.dispatchEvent(ModuleCommand.WORLD_MAP_CITY_UNLOCK_SUCC);
  }
}

function unlock(): void {
  GuideConst.isOpenWarCity = false;
}
