import type { PanelLink } from '#core/EventData';
import type { MazeInfoVo } from './MazeInfoVo.ts';
import type { m_maze_auto_sweep_toc, m_maze_monster_toc, m_maze_pub_toc, m_maze_start_toc } from './mazeMessages.ts';

export interface MazeEvents {
  OPEN_CHOOSE_SPOILS_DIALOG: null;
  OPEN_MAZE_BOSS_INFO_DIALOG: MazeInfoVo;
  OPEN_MAZE_CHOOSE_DIFFUCULT_DIALOG: null;
  OPEN_MAZE_CURE_DIALOG: MazeInfoVo;
  /** With 1, the maze opens even when one of its fights still goes on. */
  OPEN_MAZE_DIALOG: number | PanelLink | null;
  /** With 1, the heroes are shown with the potion that revives them. */
  OPEN_MAZE_HERO_DIALOG: number;
  OPEN_MAZE_MERCHANT_DIALOG: MazeInfoVo;
  OPEN_MAZE_PASS_DIALOG: null;
  OPEN_MAZE_PUB_DIALOG: MazeInfoVo;
  OPEN_MAZE_SWEEP_DIALOG: m_maze_auto_sweep_toc;
  OPEN_SPOILS_DIALOG: null;
  MAZE_PUB_TOC: m_maze_pub_toc;
  MAZE_SAVE_FIGHT: null;
  MAZE_START_TOC: m_maze_start_toc;
  /** The id of the chosen spoils. */
  SELECT_MAZE_SPOILS_ITEM: number;
  /** The id of the spoils that the player has taken. */
  SELECT_MAZE_SPOILS_TOC: number;
  UPDATE_MAZE_FIGHT_INFO: m_maze_monster_toc;
  UPDATE_MAZE_HERO_INFO: null;
  UPDATE_MAZE_INFO: null;
  UPDATE_MAZE_USE_POTION_INFO: null;
}
