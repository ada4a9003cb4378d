import { BuffDataVo } from '#battle/playback/BuffDataVo';
import { FightState } from '#battle/playback/FightState';
import type { p_fight_actor } from '#battle/recordMessages';
import { ConfigManager } from '#core/config/ConfigManager';
import { ActorType } from '#core/constants/ActorType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Box } from '#engine/ui/Box';
import { HeroHeadItem } from '#modules/heroes/hero/HeroHeadItem';
import { FightBuffItemUI } from '#res/fight/FightBuffItemUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { BuffIconItem } from './BuffIconItem.ts';

/** A fighter as the player sees him now. The record is ahead of that while a blow is on its way. */
export interface SeenFighter {
  readonly actor: p_fight_actor;
  /** Percent of his hit points; 0 for the dead. */
  readonly life: number;
  readonly buffs: readonly BuffDataVo[];
}

/** Two fighters that stand face to face. */
export interface FightPair {
  left: SeenFighter | undefined;
  right: SeenFighter | undefined;
  match_type: number;
}

interface Side {
  head: HeroHeadItem;
  /** Percent of his hit points. */
  life: UIProgressBar;
  lifeBox: Box;
  iconBox: Box;
  icons: UIList<BuffIconItem>;
  buffs: readonly BuffDataVo[];
}

const columns = 4;
const mostIcons = 2 * columns;
/** Where the icons stand if they fill one line or two. */
const iconsY = { oneLine: 56, twoLines: 37 };

/** A row of the buff view: life and buffs of two fighters. */
export class FightBuffItem extends FightBuffItemUI {
  private sides!: { left: Side; right: Side };
  private matchType!: number;

  protected override initUI(): void {
    this.sides = {
      left: this.createSide(this.leftBox, this.leftBuff, this.leftLife),
      right: this.createSide(this.rightBox, this.rightBuff, this.rightLife),
    };
    this.sides.right.icons.isBoxRight = true;
    this.matchType = 0;
  }

  private createSide(headBox: Box, iconBox: Box, lifeBox: Box): Side {
    const icons = UIList.SetUIList(this, iconBox, BuffIconItem);
    icons.SetSpace(4, 4);
    const life = UIProgressBar.SetUIProgressBar(this, lifeBox, '{0}%');
    return { head: headBox.addChild(new HeroHeadItem()), life, lifeBox, iconBox, icons, buffs: [] };
  }

  protected override addClick(): void {
    this.addOnClick(this, this.leftClick, () => this.openBuffs(this.sides.left));
    this.addOnClick(this, this.rightClick, () => this.openBuffs(this.sides.right));
  }

  UpdateItem({ data, index }: UIListItemData<FightPair>): void {
    const { left, right, match_type } = data;
    this.matchType = match_type;
    this.bg1.visible = index % 2 === 0 && Boolean(left ?? right);
    showSide(this.sides.left, left);
    showSide(this.sides.right, right);
  }

  private openBuffs({ head, buffs }: Side): void {
    if (head.visible)
      this.dispatchEvent(ModuleCommand.OPEN_FIGHT_BUFF_INFO_DIALOG, { vos: buffs, match_type: this.matchType });
  }
}

function showSide(side: Side, fighter: SeenFighter | undefined): void {
  side.buffs = fighter?.buffs ?? [];
  side.icons.array = iconsOf(side.buffs);
  side.iconBox.y = side.buffs.length > columns ? iconsY.twoLines : iconsY.oneLine;
  side.head.visible = side.lifeBox.visible = fighter !== undefined;
  if (!fighter) return;
  showHead(side.head, fighter.actor);
  side.head.gray = fighter.life === 0;
  side.life.SetValue(fighter.life, 100);
}

/** The icons of the first buffs. If there are too many, the last place says how many more. */
function iconsOf(buffs: readonly BuffDataVo[]): readonly (BuffDataVo | string)[] {
  if (buffs.length <= mostIcons) return buffs;
  return [...buffs.slice(0, mostIcons - 1), `+${buffs.length - mostIcons + 1}`];
}

export function seenNow(actor: p_fight_actor): SeenFighter {
  if (actor.isDie) return { actor, life: 0, buffs: [] };
  return { actor, life: lifeOf(actor), buffs: [...BuffDataVo.getActorBuff(actor.actor_sn)] };
}

/** The life of a fighter in percent, rounded up: a fighter who still stands has at least 1. */
function lifeOf({ actor_sn, hp, max_hp }: p_fight_actor): number {
  const now = FightState.current?.vitalityOf(actor_sn) ?? { hp, maxHp: max_hp };
  return Math.ceil((100 * now.hp) / now.maxHp);
}

function showHead(head: HeroHeadItem, { actor_type, type_id, level, star }: p_fight_actor): void {
  const heroId = actor_type === ActorType.Monster ? ConfigManager.cfg_monsterCache.get(type_id)?.hero_id : type_id;
  head.setInfoByCfg(ConfigManager.cfg_hero_baseCache.get(heroId ?? 0));
  head.setLevelTxt(true, level);
  head.SetStarLevel(star);
}
