import type { cfg_wars_city } from '#core/config/tables/war';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { roleState } from '#core/roleState';
import type { Sprite } from '#engine/display/Sprite';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { fillWithMap } from '#world/fillWithMap';
import { TiledMapVo } from '#world/TiledMapVo';
import { TiledSceneHeroSimple } from '#world/TiledSceneHeroSimple';
import { CrossbaseDataCenter } from './CrossbaseDataCenter.ts';
import type { CrossWalkVO } from './CrossWalkVO.ts';
import { gatherPlates } from './gatherPlates.ts';
import { WarCityItem } from './WarCityItem.ts';
import { WarState } from './WarState.ts';
import type { m_wars_update_city_toc, m_wars_walk_list_toc } from './warsMessages.ts';
import { warsEvent } from './warsNews.ts';
import './warMaps.ts';

const msPerSecond = 1000;
/** Drawing order of the armies: those with a visible name plate stand in front, so that nobody covers it. */
const order = { silent: 0, speaking: 1, own: 2 };
const platesMs = 250;
const roomForNews = 400;
/** More than below, as signs of the screen cover the top. */
const roomAboveForNews = 520;

interface Screen {
  dialog: BaseDialog;
  /** The lowest node of the screen, which gets the map. */
  host: Sprite;
  isLocked?: () => boolean;
  onReady: () => void;
}

/** The map of a war, with the marching armies of all players. It draws itself anew with news of the war. */
export class WarMap extends TiledMapVo<cfg_wars_city> {
  /** The player's teams cover the lower edge of the map. */
  protected override readonly hiddenFoot = 150;

  /** Whether something below a place can be seen above the teams, however far the map is moved. */
  hasRoomBelow({ y }: { y: number }): boolean {
    return this.area.y + this.area.height - y > roomForNews;
  }

  /** Whether something high above a place can be seen below the signs of the screen, however far the map is moved. */
  hasRoomAbove({ y }: { y: number }): boolean {
    return y - this.area.y > roomAboveForNews;
  }

  openOn({ dialog, host, isLocked, onReady }: Screen): void {
    const { mapType } = this;
    fillWithMap(dialog, this, {
      host,
      isLocked,
      onReady: () => {
        this.hideEmptyCamps();
        this.layer('heroes').timer.loop(platesMs, this, this.gatherPlates);
        this.layer('markers').timer.loop(platesMs, this, this.hideTimes, [dialog, host]);
        dialog.addEventListener(ModuleCommand.M_WAR_CITY_INFO_SM, this, this.onCity);
        dialog.addEventListener(warsEvent(mapType, 'M_WARS_CITY_SM_LIST'), this, this.onCities);
        dialog.addEventListener(`${mapType}_${ModuleCommand.WARS_WALK_LIST}`, this, this.onWalks);
        CrossbaseDataCenter.instance.m_wars_walk_list_tos(mapType);
        onReady();
      },
    });
  }

  private hideEmptyCamps(): void {
    const { hiddenCities } = WarState.of(this.mapType);
    for (const city of this.cities.values()) {
      if (city.isHidden !== hiddenCities.has(city.id)) city.alpha = city.isHidden ? 1 : 0;
    }
  }

  private onCity({ war_type }: m_wars_update_city_toc): void {
    if (war_type === this.mapType) this.updateMiwu();
  }

  /** The server has sent all cities anew, as after a cut line: the marches are needed again, too. */
  private onCities(): void {
    this.hideEmptyCamps();
    this.updateMiwu();
    CrossbaseDataCenter.instance.m_wars_walk_list_tos(this.mapType);
  }

  // ---- armies ----

  private onWalks({ list }: m_wars_walk_list_toc): void {
    for (const { role_id, team_id } of list) {
      const marchOf = () => CrossbaseDataCenter.instance.GetWarsRoleTeam(this.mapType, role_id, team_id)!;
      const walk = marchOf();
      const seconds = walk.secondsToStart;
      // The team may have been called back or sent elsewhere while it waited to start.
      const follow = () => {
        if (marchOf() === walk) this.march(walk);
      };
      if (seconds <= 0) this.march(walk);
      else this.layer('heroes').timer.once(seconds * msPerSecond, walk, follow);
    }
  }

  private march(walk: CrossWalkVO): void {
    const { HeroId, end_time, tileIndex, tile, walkInfo } = walk;
    const { to_city, start_time, tile_path, hero_type_id, skin_id, role_id, role_name } = walkInfo;
    this.removeHero(HeroId);
    const city = this.getCity(to_city);
    const left = tile_path.slice(tileIndex + 1).map((number) => this.getTileTruePoint(GameValues.GetTileXy(number)));
    if (!city || left.length === 0) return;
    const figure = this.addHeroByTypeId(HeroId, hero_type_id, this.getTileTruePoint(tile), { skinId: skin_id });
    if (!figure) return;
    if (role_id === roleState.myRoleID) {
      figure.zOrder = order.own;
      if (tileIndex <= 0) GameSoundManager.instance.musicIdPlay(MusicUtil.ARMY_MARCH);
    }
    figure.addInfo(end_time, role_name, city.cityName, hero_type_id);
    this.heroWalkMoveTo(HeroId, left, {
      cityId: to_city,
      showsWay: true,
      onArrive: () => this.removeHero(HeroId),
      msPerTile: ((end_time - start_time) / tile_path.length) * msPerSecond,
    });
  }

  /** All armies on their way. */
  get armies(): TiledSceneHeroSimple[] {
    if (!this.tiledMap) return [];
    return this.layer('heroes').children.filter(
      (army): army is TiledSceneHeroSimple => army instanceof TiledSceneHeroSimple && army.plate !== null,
    );
  }

  /** Hides the times of cities that lie behind the signs of the screen, where only a half of them could be read. */
  private hideTimes(dialog: Sprite, land: Sprite): void {
    const signs = dialog.children.filter((node) => node !== land && node.visible && node.height < dialog.height);
    for (const { cityShow } of this.cities.values()) {
      if (cityShow instanceof WarCityItem && cityShow.visible) cityShow.hideTimeBehind(signs);
    }
  }

  /** Of armies that stand close together, only the first one shows its name plate. */
  private gatherPlates(): void {
    const { armies } = this;
    const panels = this.layer('panels').children.filter(({ visible }) => visible);
    const covers = panels.flatMap(({ children }) => children.filter(({ visible }) => visible));
    gatherPlates(armies.reverse(), covers);
    for (const army of armies) {
      if (army.zOrder !== order.own) army.zOrder = army.plate?.visible ? order.speaking : order.silent;
    }
  }

  /** Shows one of the player's own armies, if it is on its way. Returns whether it is. */
  moveToOwnTeam(teamId: number): boolean {
    return this.MoveToTeam(roleState.myRoleID, teamId);
  }
}
