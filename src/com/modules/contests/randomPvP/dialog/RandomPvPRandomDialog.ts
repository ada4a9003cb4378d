/*
 * Runs the search as a small sequence of timers. `search` ticks until the match in
 * `RandomPvPDataCenter` has been taken, its picture is loaded and the minimum time is over; then
 * `bringIn`, `reveal` and `fight` follow one another, each started by the one before. The data
 * center holds the match, while this screen keeps its own copy to know that it has already been
 * taken. Without a match the search ends by itself after the time limit.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ArrayUtil } from '#core/util/ArrayUtil';
import { StringUtil } from '#core/util/StringUtil';
import { Handler } from '#engine/core/Handler';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import { loader, Priority } from '#engine/io/Loader';
import type { Image } from '#engine/ui/Image';
import { FightDataCenter } from '#modules/campaign/fight/FightDataCenter';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RandomPVPRandomViewUI } from '#res/randomPvP/RandomPVPRandomViewUI';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { showGrade } from '../grades.ts';
import { RandomPvPDataCenter } from '../RandomPvPDataCenter.ts';
import type { m_random_pvp_match_toc } from '../randomPvPMessages.ts';

const { MATCH_TYPE_CS_RANDOM_PVP } = GameConst;

/** Where the duels are fought, in `cfg_pvp_map`. */
const mapId = 1_100_001;
const pictureCount = 7;
/**
 * Longer than `slideMs`, so that one picture has arrived before the next tick starts another.
 */
const tickMs = 200;
const slideMs = 180;
/** The distance from the opponent's picture to the edge of the screen. */
const edge = 10;
/**
 * After this time a match is shown even without its picture; if there is no match, the search
 * ends.
 */
const giveUpMs = 15_000;
/**
 * `versus` and `fight` both count from `reveal`, `leave` from the start request: the screen closes
 * about 7 seconds after the reveal if nothing else closes it.
 */
const pauses = { versus: 300, fight: 2000, leave: 5000 };

/** The backgrounds of the whole screen, and of the opponent's half. */
const grounds = () =>
  [UrlConfig.getResUIUrl('random_pvp', 'match_bg.jpg'), UrlConfig.getResUIUrl('random_pvp', 'match_foe.png')] as const;

/**
 * The search for an opponent: pictures of heroes roll by until the server has found one. Then the fight begins by
 * itself.
 */
export class RandomPvPRandomDialog extends RandomPVPRandomViewUI {
  /** The pictures that have been loaded. The first one comes with the screen. */
  private pictures!: string[];
  /** The search takes at least so long, to keep it exciting. */
  private rollMs: number = 1000 + 2000 * Math.random();
  private startedAt!: number;
  private shown = 0;
  private match: m_random_pvp_match_toc | null = null;
  /**
   * Also true when the opponent has no picture to wait for.
   */
  private isPictureThere = false;

  /** Loads the backgrounds before the player begins to search. */
  static preload(): void {
    loader.load([...grounds()]);
  }

  protected override initData(): void {
    const heroes = [...ConfigManager.cfg_hero_baseCache.values()].filter(({ is_hero }) => is_hero > 0);
    const [first, ...others] = Array.from({ length: pictureCount }, () => ArrayUtil.anyOf(heroes))
      .map((hero) => UrlConfig.getHero2dModel(hero?.type_id ?? 0))
      .filter((picture) => picture !== '');
    // Only this picture is among the resources of the screen. The others join the array as they
    // finish loading, so `roll` never picks one that isn't there yet.
    this.pictures = first ? [first] : [];
    for (const picture of others) {
      const onThere = Handler.create(this, () => this.pictures.push(picture));
      BaseDialog.toLoadRes(picture, onThere, Priority.Ahead);
    }
    const [ground, foesGround] = grounds();
    this.panelBgURL = ground;
    const own = UrlConfig.getHero2dModelByAppearance(roleState.myappearance);
    this.resName = [UrlConfig.RANDOM_PVP_RES, foesGround, own, ...this.pictures].filter((url) => url !== '');
  }

  protected override initUI(): void {
    this.isTopDialog = true;
    this.infoBox.visible = false;
    this.ShowEffectCenter('match', this.imgRandomIng, true);
    this.showPlayer();
  }

  protected override Refresh(): void {
    this.showPlayer();
  }

  private showPlayer(): void {
    const { myRoleName, myHead, myHeadFrame, myLevel, vipLevel, myappearance } = DataCenter;
    const { instance: duels } = RandomPvPDataCenter;
    this.imgLeft.skin = UrlConfig.getHero2dModelByAppearance(myappearance);
    this.txtName1.text = myRoleName;
    CommonPrefixItem.newInstance(this.txtName1, { qqvipId: -1 });
    this.txtPower1.text = `战力 ${StringUtil.powerFormat2(ownPower())}`;
    this.roleItem1.UpdateRoleInfo(myHead, myHeadFrame, myLevel, vipLevel);
    // The player's own grade is looked up by score, the opponent's below by the grade that the
    // server has sent.
    showGrade(duels.getCfgRandomPvPByScore(duels.getInfoVo().cur_score), this.icGrade1, this.imgGrade1);
  }

  override onOpen(): void {
    this.startedAt = engine.clock.now();
    this.timer.loop(tickMs, this, this.search);
    this.roll();
  }

  // ---- the search ----

  private search(): void {
    const passed = engine.clock.now() - this.startedAt;
    const { pk_role_toc: match } = RandomPvPDataCenter.instance;
    // The check of the own copy makes sure that the picture is requested once and not at each
    // tick.
    if (match && !this.match) this.take(match);
    const isLate = passed > giveUpMs;
    // For example, with `rollMs` at 2400 and a picture that is there after 1800 ms, the pictures
    // roll on until 2400. If the picture never comes, the match is brought in at the first tick
    // after 15 seconds, and this case must stand before giving up.
    if (this.match && passed >= this.rollMs && (this.isPictureThere || isLate)) this.bringIn(this.match);
    else if (isLate) this.giveUp();
    else this.roll();
  }

  private take(match: m_random_pvp_match_toc): void {
    this.match = match;
    const picture = UrlConfig.getHero2dModelByAppearance(match.pk_role.appearance);
    const onThere = () => {
      this.isPictureThere = true;
    };
    if (picture) BaseDialog.toLoadRes(picture, Handler.create(this, onThere));
    else onThere();
  }

  private giveUp(): void {
    TipsUtil.showTips('匹配超时，请稍后再试！');
    this.close();
  }

  /** Brings the next picture. Two images take turns, so that one comes while the other goes. */
  private roll(): void {
    // `shown` chooses the image here and the picture below, so it may only be raised after this
    // line. Even counts use `imgRight`, odd ones `imgRight2`.
    const [next, last] = this.shown % 2 ? [this.imgRight2, this.imgRight] : [this.imgRight, this.imgRight2];
    // The length may grow between two ticks. With 3 pictures the indexes run 0, 1, 2, 0; with none
    // the index is NaN, and the skin becomes empty.
    next.skin = this.pictures[this.shown++ % this.pictures.length] ?? '';
    next.visible = true;
    last.visible = false;
    slideIn(next, 80);
  }

  // ---- the opponent ----

  private bringIn(match: m_random_pvp_match_toc): void {
    // Otherwise the next tick would bring the opponent in again and restart the steps that follow.
    this.timer.clear(this, this.search);
    const picture = UrlConfig.getHero2dModelByAppearance(match.pk_role.appearance);
    // Without a picture of his own, the opponent keeps the one that `imgRight` showed last.
    if (picture) this.imgRight.skin = picture;
    this.imgRight.visible = true;
    this.imgRight2.visible = false;
    slideIn(this.imgRight, 60);
    // Waits until the slide has ended before names and power appear.
    this.timer.once(slideMs, this, this.reveal, [match]);
  }

  private reveal({ pk_role: opponent, first_side }: m_random_pvp_match_toc): void {
    const { role_name, server_id, power, pvp_grade } = opponent;
    GameSoundManager.instance.musicIdPlay(MusicUtil.FIGHT_START);
    this.imgRandomIng.visible = false;
    this.infoBox.visible = true;
    this.txtName2.text = `${role_name}[S${server_id}]`;
    CommonPrefixItem.showFor(this.txtName2, opponent);
    this.txtPower2.text = `战力 ${StringUtil.powerFormat2(power)}`;
    this.roleItem2.UpdateRoleProfile(opponent);
    showGrade(ConfigManager.cfg_random_pvpAllCache.get(pvp_grade), this.icGrade2, this.imgGrade2);
    this.timer.once(pauses.versus, this, () => this.ShowEffectCenter('duijue', this));
    // Side 1 marks the left player and side 2 the right one. Any other value gives undefined, and
    // nobody is marked.
    this.showFirst([this.leftTag, this.rightTag][first_side - 1]);
    this.timer.once(pauses.fight, this, this.fight, [opponent.role_id]);
  }

  /** Marks the player who moves first. */
  private showFirst(tag: Image | undefined): void {
    if (!tag) return;
    tag.visible = true;
    const words = this.ShowEffectCenter('match_xianshou', tag);
    // The still picture replaces the tag only when the effect has played to its end.
    words.once(ModuleCommand.NOLOOP_END, tag, () => {
      tag.skin = 'random_pvp/tag.png';
    });
  }

  /**
   * Begins the fight, which closes all screens. If it doesn't come, this screen closes by itself, as it has no button
   * for that.
   */
  private fight(opponent: number): void {
    const map = ConfigManager.cfg_pvp_mapCache.get(mapId);
    // Set before the check of the map, so that the screen also closes when there is no map and no
    // fight is requested.
    this.timer.once(pauses.leave, this, () => this.close());
    if (!map) return;
    FightDataCenter.instance.m_fight_start_tos(MATCH_TYPE_CS_RANDOM_PVP, opponent, {
      scenename: map.scenename,
      targetname: map.name,
      finishevent: ModuleCommand.FIGHT_RANDOM_PVP_FINISH,
    });
  }
}

/** Lets a picture slide to its place, beginning so far to the right of it. */
function slideIn(picture: Image, distance: number): void {
  // The same image is used again and again; a slide that is still running would go on changing
  // `right` as well.
  Tween.clearAll(picture);
  // `right` is the distance from the right edge, so a smaller value lies further right: a distance
  // of 80 starts at −70 and ends at 10.
  picture.right = edge - distance;
  Tween.to(picture, { right: edge }, slideMs);
}

function ownPower(): number {
  const { instance: heroes, LINE_UP_FIGHT: main } = HeroDataCenter;
  // If the line-up for the duels has a total power of 0, the power of the main line-up is shown
  // instead.
  return heroes.getLineUpTotalPower(MATCH_TYPE_CS_RANDOM_PVP) || heroes.getLineUpTotalPower(main);
}
