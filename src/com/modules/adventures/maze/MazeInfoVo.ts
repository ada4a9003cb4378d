import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { roleState } from '#core/roleState';
import { figureOf } from '#ui/figureOf';
import type { p_maze_info } from './mazeMessages.ts';

/** What waits at a node, by its `mission_type`; 0 stands for nothing. */
export const MazeNode = { common: 1, elite: 2, boss: 3, cure: 4, merchant: 5, pub: 6, herbs: 7 } as const;

/** How far the player is with a node. */
export const MazeStatus = { Ahead: 0, Entered: 1, Done: 2 } as const;

const boxes: Readonly<Record<number, number>> = {
  [MazeNode.common]: 70010002,
  [MazeNode.elite]: 70010003,
  [MazeNode.boss]: 70010004,
};
/** Models for those who wait at a node and aren't heroes. */
const healerSkin = '10068';
const merchantSkin = '5001';

/** The part of the data center that a node needs to know. */
interface Journey {
  readonly cur_pos: number;
  readonly model_pos: number;
  readonly mazeInfos: ReadonlyMap<number, MazeInfoVo>;
}

/** A node of the maze, seen from where the player stands. */
export class MazeInfoVo {
  readonly info: p_maze_info;
  readonly floor: number;
  private readonly journey: Journey;

  constructor(info: p_maze_info, floor: number, journey: Journey) {
    this.info = info;
    this.floor = floor;
    this.journey = journey;
  }

  get cfg(): ConfigManager.cfg_maze | undefined {
    return ConfigManager.getcfgMaze(this.floor, this.pos);
  }

  get pos(): number {
    return this.info.pos;
  }

  /** One of `MazeStatus`. */
  get status(): number {
    return this.info.status;
  }

  get mission_type(): number {
    return this.info.mission_type;
  }

  get isGuard(): boolean {
    return this.mission_type in boxes;
  }

  get nextPos(): number[] {
    return numberList(this.cfg?.next_pos ?? '');
  }

  /** The player may go there now. */
  get isFeasiblePage(): boolean {
    return (
      this.status === MazeStatus.Ahead &&
      (this.journey.mazeInfos.get(this.journey.model_pos)?.nextPos.includes(this.pos) ?? false)
    );
  }

  get isCurPos(): boolean {
    return this.pos === this.journey.model_pos;
  }

  /** The player has taken another way: the node can't be reached any more. */
  get isVanish(): boolean {
    const { cur_pos, mazeInfos } = this.journey;
    if (this.status !== MazeStatus.Ahead) return false;
    return this.pos < cur_pos || this.cfg?.row === mazeInfos.get(cur_pos)?.cfg?.row;
  }

  /** The box that its guards drop; 0 for none. */
  get box_id(): number {
    const isLastLeader = this.mission_type === MazeNode.boss && this.floor >= ConfigManager.cfg_mazeCache.size;
    return isLastLeader ? 0 : (boxes[this.mission_type] ?? 0);
  }

  get skin(): string {
    return `maze/img_type_${this.mission_type}.png`;
  }

  /** The model of who stands there; empty for nobody. */
  get skeletonSkin(): string {
    if (this.isCurPos) return ownSkin();
    if (this.isGuard) return ConfigManager.cfg_hero_baseCache.get(this.info.show_hero)?.skin ?? '';
    if (this.mission_type === MazeNode.cure) return healerSkin;
    return this.mission_type === MazeNode.merchant ? merchantSkin : '';
  }
}

function ownSkin(): string {
  const figure = figureOf(roleState.myappearance);
  const { cfg_hero_baseCache, cfg_hero_skinCache } = ConfigManager;
  return (cfg_hero_baseCache.get(figure) ?? cfg_hero_skinCache.get(figure))?.skin ?? '';
}
