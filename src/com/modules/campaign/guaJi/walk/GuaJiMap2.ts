import { Camp } from '#battle/actors';
import type { p_fight_actor } from '#battle/recordMessages';
import { SceneElementMgr } from '#battle/SceneElementMgr';
import { SceneType } from '#battle/SceneType';
import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import type { cfg_world_city } from '#core/config/tables/campaign';
import { GameConst } from '#core/constants/GameConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { isOnTop } from '#core/sight';
import { ArrayUtil } from '#core/util/ArrayUtil';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { GuaJiMapNewUI } from '#res/guaJiMap/GuaJiMapNewUI';
import { layFog } from '#world/fillWithMap';
import { MapTouch } from '#world/MapTouch';
import type { TiledCityItem } from '#world/TiledCityItem';
import { TiledMapVo } from '#world/TiledMapVo';
import { GuaJiDataCenter } from '../GuaJiDataCenter.ts';
import { actorOf, blowsOf, firstEnemy, firstHero } from '../skirmish.ts';
import { TiledSceneHeroRoleBase } from './TiledSceneHeroRoleBase.ts';
import '../../worldMap/campaignMap.ts';

const msPerTile = 800;
const restMs = 1000;
const askAgainMs = 20_000;
/** The longest way to a city, in tiles. If it is longer, the hero doesn't besiege the city. */
const longestRoad = 30;
/** The number of bosses on the map. */
const bossId = 1;
/** The scale of the fighters. Maps show the land from far away. */
const fighterScale = 0.5;
/** Bosses stand at least so many tiles away from the city, so that the player sees the hero walk to them. */
const nearestBoss = 3;
const fight = { beginsMs: 1000, lastsMs: 2300, endMs: 800 };
const strangerType = 113_101;

/** The last city on the map. The campaign may have more chapters than the map has cities. */
const lastCity = () => Math.max(...ConfigManager.cfg_world_cityCache.keys());

/**
 * The idle scene on the map of the campaign: the player's strongest hero besieges the next city, or fights with a boss on
 * the road. It is only a show, without the server.
 */
export class GuaJiMap2 extends GuaJiMapNewUI {
  private map!: TiledMapVo<cfg_world_city>;
  private stage!: SceneElementMgr;
  /** The last city that the player has taken; null before the map is shown. */
  private city!: number | null;

  protected override initData(): void {
    this.map = new TiledMapVo<cfg_world_city>(GameConst.MATCH_MAP_GUAJI);
    this.stage = new SceneElementMgr(SceneType.GUA_JI_NEW);
    this.stage.mapLayer.scale(fighterScale);
    this.city = null;
  }

  /** The node in which beaten enemies stand. */
  get showLayer(): Sprite {
    return this;
  }

  override onOpen(): void {
    engine.stage.moving.add(this);
    this.load();
  }

  /** Loads the map. If it can't be loaded, it is tried again after a while. */
  private load(): void {
    const { map, container, width, height } = this;
    map.build(container, width, height, (isThere) => {
      if (!isThere) {
        this.timer.once(askAgainMs, this, this.load);
        return;
      }
      new MapTouch(map, container);
      this.stage.init(map.heroLayer);
      this.goOn();
    });
  }

  override size(width: number, height: number): this {
    super.size(width, height);
    if (this.container) layFog(this.container, width, height);
    this.map?.resize(width, height);
    return this;
  }

  // ---- from one deed to the next ----

  private goOn(): void {
    const city = Math.min(GuaJiDataCenter.instance.curChapter - 1, lastCity());
    if (city !== this.city) this.moveTo(city);
    if (city < 1) this.rest();
    else if (Math.random() < 0.5) this.besiege();
    else this.hunt();
  }

  private rest(): void {
    this.timer.once(restMs, this, this.goOn);
  }

  /** Lets the hero set out from a city that the player has just taken. */
  private moveTo(city: number): void {
    this.city = city;
    this.map.updateMiwu();
    this.map.MoveToCity(Math.max(1, city));
  }

  private callHero(isAtk: boolean): void {
    const heroes = HeroDataCenter.instance;
    const { type_id = strangerType, skin_id = 0 } =
      heroes.getMaxPowerHeroByLineupTyte(HeroDataCenter.LINE_UP_FIGHT) ?? {};
    const hero = this.call(roleState.myRoleID, actorOf(firstHero, type_id, skin_id), this.map.getCityPoint(this.city!));
    hero.isAtk = isAtk;
  }

  private call(id: number, actor: p_fight_actor, place: Point | null): TiledSceneHeroRoleBase {
    const role = this.stage.addRoleByPos(actor, Camp.Left, [0, 0]);
    // Hides the bar of life, as levels mean nothing here. `visible` can't be used for that: the fight sets it.
    role.bloodView.alpha = 0;
    return this.map.putHero(id, new TiledSceneHeroRoleBase(role), place);
  }

  private walk(path: readonly Point[], stopsAtGate: boolean, next: () => void): void {
    const onArrive = () => {
      this.map.clearPath(roleState.myRoleID);
      next();
    };
    const walk = { msPerTile, stopsAtGate, showsWay: true, isFollowed: true, onArrive };
    this.map.heroWalkMoveTo(roleState.myRoleID, path, walk);
  }

  private walkHome(path: readonly Point[]): void {
    this.walk(path, false, () => {
      this.map.removeHero(roleState.myRoleID);
      this.rest();
    });
  }

  // ---- the next city ----

  /** Walks to the next city and attacks it. After the very last pass there is none, and the hero rests. */
  private besiege(): void {
    const { map, city } = this;
    const next = city! + 1;
    const isFoughtFor = map.getCity(next) && GuaJiDataCenter.instance.isFoughtFor(next);
    const road = isFoughtFor ? map.getPath(city!, next) : [];
    if (road.length === 0 || road.length >= longestRoad) {
      this.rest();
      return;
    }
    this.callHero(true);
    this.walk(road, true, () => {
      (map.getCity(next)!.showCityShow() as TiledCityItem | null)?.setWarEffect();
      this.timer.once(MiscConst.guaji_atk_time, this, () => this.walkHome(map.getPath(next, city!).slice(2)));
    });
  }

  // ---- somebody on the road ----

  private hunt(): void {
    const { map, city } = this;
    const row = ConfigManager.cfg_world_cityCache.get(city!)!;
    const road = map.getPath(city!, ArrayUtil.anyOf(numberList(row.neighbour)) ?? 0);
    const farthest = Math.min(road.length, MiscConst.guaji_range) - 1;
    if (farthest < nearestBoss) {
      this.besiege();
      return;
    }
    const steps = nearestBoss + Math.floor(Math.random() * (farthest - nearestBoss + 1));
    const path = road.slice(0, steps + 1);
    const bossType = ArrayUtil.anyOf(numberList(row.boss_type)) ?? strangerType;
    this.call(bossId, actorOf(firstEnemy, bossType), path.at(-1)!).isFlipX = path.at(-1)!.x > path.at(-2)!.x;
    this.callHero(false);
    this.timer.once(fight.beginsMs, this, () => this.walk(path, true, () => this.beat(path)));
  }

  private beat(path: readonly Point[]): void {
    this.strike();
    this.timer.once(fight.lastsMs, this, () => {
      const { x, y } = this.globalToLocal(this.map.getHero(bossId)!.localToGlobal(new Point()));
      this.dispatchEvent(ModuleCommand.GUA_JI_TOWER_AWARD, [x, y]);
      this.timer.once(fight.endMs, this, () => {
        this.map.removeHero(bossId);
        this.walkHome([...path.slice(0, -3).reverse(), this.map.getCityPoint(this.city!)!]);
      });
    });
  }

  /** The boss falls by a usual blow of the hero; without sound if another screen is in front. */
  private strike(): void {
    const { stage } = this;
    const hero = stage.findRole(firstHero)!.data!;
    const boss = stage.findRole(firstEnemy)!.data!;
    stage.mapLayer.isMute = !isOnTop(this);
    for (const blow of blowsOf([hero], [boss])) {
      for (const skill of blow.skills) stage.casting.play(skill, blow, true);
    }
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    this.stage.clear();
    this.map.destroy();
    super.destroy(destroyChild);
  }
}
