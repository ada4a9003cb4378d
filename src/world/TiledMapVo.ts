import { ConfigManager } from '#core/config/ConfigManager';
import { GameValues } from '#core/GameValues';
import { roleState } from '#core/roleState';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import type { Point } from '#engine/geom/Point';
import { CityMap } from './CityMap.ts';
import { MapScenery } from './MapScenery.ts';
import type { CityRow } from './mapRules.ts';
import type { TiledSceneHeroBase } from './TiledSceneHeroBase.ts';
import { MyTiledHero, TiledSceneHeroSimple } from './TiledSceneHeroSimple.ts';
import { WayMarks } from './WayMarks.ts';

/**
 * When the map is zoomed out, panels keep their size on the screen, but get at most this much larger than on the map.
 */
const largestPanel = 2;
const marksPassedMs = 1000;
/** How many tiles before the city's own one a way has to end to stop at its gate. */
const tilesAtGate = 2;

interface HeroWalk {
  msPerTile?: number;
  /** Where it leads. */
  cityId?: number;
  stopsAtGate?: boolean;
  showsWay?: boolean;
  /** The view goes along. */
  isFollowed?: boolean;
  onArrive?: () => void;
}

/**
 * A map of the world: its cities with the roads between them, and heroes and armies on their way. The campaign and the
 * wars are played on it.
 *
 * A feature declares its kind of map once (`mapRules`): the rows of the cities, whose land lies in the fog and what border
 * it gets, and what stands over a city. From then on a map knows its cities as soon as it is made, and `build` shows it:
 *
 *     const map = new TiledMapVo(GameConst.MATCH_TYPE_WAR);
 *     map.build(this.container, width, height, (isThere) => …);
 *
 *     const id = GameValues.GetTiledMapRoleTeamId(march.role_id, march.team_id);
 *     map.addHeroByTypeId(id, march.hero_type_id, map.getTileTruePoint(tile));
 *     map.heroWalkMoveTo(id, path, { cityId: march.to_city, msPerTile, showsWay: true });
 *
 * Places are in the map's pixels, and ways run from the first step to the target. What is put on the map moves with it.
 * `updateMiwu` asks the rules anew and draws fog and borders. Heroes are known by numbers: the player's own by the role's
 * id, an army by the id above. Whoever has made a map ends it with `destroy`.
 */
export class TiledMapVo<Row extends CityRow = CityRow> extends CityMap<Row> {
  /** The map that fills the screen. The land behind the idle screen doesn't count. */
  static now: TiledMapVo | null = null;

  private readonly heroes = new Map<number, TiledSceneHeroBase>();
  private readonly ways = new Map<number, WayMarks>();
  private readonly panels = new Set<Sprite>();
  private scenery: MapScenery | null = null;
  /** The view goes along with him until the player moves it himself. */
  private followed: TiledSceneHeroBase | null = null;

  protected override onLook(): void {
    super.onLook();
    const { tiledMap } = this;
    if (!tiledMap) return;
    for (const hero of this.heroes.values()) hero.showWithin(tiledMap.seen);
    for (const panel of this.panels) panel.scale(Math.min(largestPanel, 1 / this.scale));
    this.scenery?.showWithin(tiledMap.seen);
  }

  protected override onBuilt(): void {
    const ways = this.layer('ways');
    const sky = this.layer('sky');
    this.scenery = new MapScenery(this.nowMapCfg, ways, sky, (x, y) => this.grid.centreOf(x, y));
    ways.timer.loop(marksPassedMs, this, this.refreshPath);
  }

  // ---- heroes ----

  /** Where they stand; a battle scene may lie among them. */
  get heroLayer(): Sprite {
    return this.layer('heroes');
  }

  getHero(id: number): TiledSceneHeroBase | null {
    return this.heroes.get(id) ?? null;
  }

  /** Puts a figure on the map under a number, in the place of the one that had it. */
  putHero<Hero extends TiledSceneHeroBase>(id: number, hero: Hero, place: Point | null): Hero {
    this.removeHero(id);
    hero.id = id;
    this.heroes.set(id, hero);
    this.heroLayer.addChild(hero);
    if (place) this.moveHero(id, place);
    return hero;
  }

  /** The player's own hero looks as his lord does. */
  addMyHero(place: Point | null): TiledSceneHeroSimple {
    return this.putHero(roleState.myRoleID, new MyTiledHero(), place);
  }

  /** A hero by his type, perhaps in one of his skins. None for an unknown type. */
  addHeroByTypeId(id: number, typeId: number, place: Point | null, { hasSoldiers = true, skinId = 0 } = {}) {
    const hero = ConfigManager.cfg_hero_baseCache.get(typeId);
    if (!hero) return null;
    const skin = Number(ConfigManager.cfg_hero_skinCache.get(skinId)?.skin ?? hero.skin);
    const figure = new TiledSceneHeroSimple();
    figure.setLook({ skin, soldierSkin: hasSoldiers ? Number(hero.soldier_skin) : 0 });
    return this.putHero(id, figure, place);
  }

  moveHero(id: number, { x, y }: Point): void {
    const hero = this.getHero(id);
    hero?.pos(x, y);
    if (this.tiledMap) hero?.showWithin(this.tiledMap.seen);
  }

  removeHero(id: number): void {
    this.clearPath(id);
    if (this.followed?.id === id) this.followed = null;
    this.getHero(id)?.destroy();
    this.heroes.delete(id);
  }

  /** Lets a hero walk a way. Without a way he has arrived. */
  heroWalkMoveTo(id: number, path: readonly Point[], walk: HeroWalk = {}): void {
    const hero = this.getHero(id);
    if (!hero) return;
    const { msPerTile, cityId = 0, stopsAtGate = false, showsWay = false, isFollowed = false, onArrive } = walk;
    const way = stopsAtGate ? path.slice(0, -tilesAtGate) : path;
    if (showsWay) this.drawPath(way, id);
    if (isFollowed) this.followed = hero;
    hero.runPath({
      path: way,
      msPerTile,
      onMove: () => this.onHeroMove(hero),
      onArrive: () => {
        if (this.followed === hero || (this.isOwnArmy(id) && !this.isHandled)) this.MoveToCity(cityId, false);
        onArrive?.();
      },
    });
  }

  private onHeroMove(hero: TiledSceneHeroBase): void {
    if (this.tiledMap) hero.showWithin(this.tiledMap.seen);
    if (this.followed === hero) this.quickMoveTo(hero.x, hero.y);
  }

  override offsetPos(x: number, y: number): void {
    this.followed = null;
    super.offsetPos(x, y);
  }

  /** The player moves the land, or is about to choose something that he sees there: the view must not be torn away. */
  private get isHandled(): boolean {
    const isSeen = ({ visible, x, y }: Sprite) => visible && this.tiledMap!.seen.contains(x, y);
    return engine.pointer.isInUse || [...this.panels].some(isSeen);
  }

  private isOwnArmy(id: number): boolean {
    return Math.floor(id / GameValues.GetTiledMapRoleTeamId(1, 0)) === roleState.myRoleID;
  }

  /** Returns whether the team is on its way here. */
  MoveToTeam(roleId: number, teamId: number): boolean {
    const army = this.getHero(GameValues.GetTiledMapRoleTeamId(roleId, teamId));
    if (army) this.quickMoveTo(army.x, army.y);
    return army !== null;
  }

  // ---- marks of the ways ----

  drawPath(path: readonly Point[], heroId: number): void {
    this.clearPath(heroId);
    this.ways.set(heroId, this.layer('ways').addChild(new WayMarks(path)));
  }

  clearPath(heroId: number): void {
    this.ways.get(heroId)?.destroy();
    this.ways.delete(heroId);
  }

  /** Lays something on the ways that isn't a hero's. */
  addPathSp<Node extends Sprite>(mark: Node): Node {
    return this.layer('ways').addChild(mark);
  }

  private refreshPath(): void {
    for (const [id, marks] of this.ways) marks.pass(this.getHero(id)?.getNowPathIndex() ?? 0);
  }

  // ---- panels ----

  /** Lets a panel hang over a place by its pivot. It keeps its size while the map is zoomed. */
  addPanel(panel: Sprite, { x, y }: Point): void {
    this.panels.add(panel);
    this.layer('panels').addChild(panel).pos(x, y);
    panel.scale(Math.min(largestPanel, 1 / this.scale));
  }

  override destroy(): void {
    if (TiledMapVo.now === (this as unknown as TiledMapVo)) TiledMapVo.now = null;
    super.destroy();
  }
}
