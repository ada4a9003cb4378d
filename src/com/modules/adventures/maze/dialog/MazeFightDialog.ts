/*
 * Shows the player's line-up against the guards of one node and starts the fight or the way to it.
 * onOpen draws the own side from what is known and requests the guards; showGuards fills in the
 * other side when UPDATE_MAZE_FIGHT_INFO comes. A fight at a node still ahead takes two openings:
 * the first stores the wish in the shared battleState, the second finds it there and fights
 * without being asked again.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { showOpponents } from '#modules/heroes/lineUp/showOpponents';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { MazeFightDialogUI } from '#res/maze/MazeFightDialogUI';
import { MazeDataCenter } from '../MazeDataCenter.ts';
import { type MazeInfoVo, MazeNode, MazeStatus } from '../MazeInfoVo.ts';
import type { m_maze_monster_toc } from '../mazeMessages.ts';
import { LineUpVsMazeView } from '../view/LineUpVsMazeView.ts';

const titles: Readonly<Record<number, string>> = {
  [MazeNode.common]: '普通守将',
  [MazeNode.elite]: '精英守将',
  [MazeNode.boss]: '首 领',
};

/**
 * The potion is always named. Changing the line-up is suggested just when sourceHeroList holds a
 * living hero who isn't lined up yet, as otherwise there would be nobody to put in.
 */
function helpForFallen(): string {
  const { instance: maze } = MazeDataCenter;
  const isSpare = ({ hero_id }: p_hero) => !maze.isDead(hero_id) && !maze.lineUp.includes(hero_id);
  return `一瓶神秘药水可复活全部武将${maze.sourceHeroList.some(isSpare) ? '，也可布阵换人' : ''}`;
}

/**
 * The guards of a node. If the player isn't there yet, he goes there first, and the fight follows when the server has
 * agreed.
 */
export class MazeFightDialog extends MazeFightDialogUI {
  private node!: MazeInfoVo;
  private lineUps!: LineUpVsMazeView;
  private rewards!: UIGoodsListViewH;

  protected override initData(): void {
    const ground = UrlConfig.getResUIUrl('lineup', 'field.jpg');
    this.resName = [UrlConfig.LINEUP_VS, UrlConfig.LINE_UP_RES, UrlConfig.MAZE, ground];
    this.isTopDialog = this.isFullScreen = true;
  }

  protected override initUI(): void {
    this.lineUps = this.fieldBox.addChild(new LineUpVsMazeView());
    this.lineUps.fillField(this.ground, this);
    this.rewards = UIGoodsListViewH.setListView(this, this.boxReward);
    this.ShowEffect('tiaozhan_icon', this.fightEffect, true).scale(0.5);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_MAZE_FIGHT_INFO, this, this.showGuards);
    this.addEventListener(ModuleCommand.UPDATE_MAZE_HERO_INFO, this, this.showOwn);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnFight, () => this.fight(this.fighters));
    this.addOnClick(this, this.lineUpBtn, () => this.fight([]));
  }

  override onOpen(node: MazeInfoVo): void {
    this.node = node;
    const { instance: maze } = MazeDataCenter;
    const { battleState: wish } = maze;
    // The wish is taken out before anything else happens, so it can start one fight at most. A
    // wish for another node is dropped here too.
    maze.battleState = null;
    // With a wish for node 7, opening node 7 as Entered fights at once and leaves the rest of the
    // dialog unfilled. If the position or the status differs, the dialog is shown as usual.
    if (wish?.pos === node.pos && node.status === MazeStatus.Entered) {
      this.fight(wish.fighters);
      return;
    }
    this.topIns.title = titles[node.mission_type] ?? '';
    showOpponents(this);
    this.showOwn();
    maze.m_maze_monster_tos(node.pos);
  }

  private showOwn(): void {
    const { instance: maze } = MazeDataCenter;
    this.lineUps.showOwn(maze.lineUp);
    // Entries of 0 aren't counted as fallen: a line-up of 11, 0, 12 with hero 12 dead gives 1.
    const fallen = maze.lineUp.filter((heroId) => heroId > 0 && maze.isDead(heroId)).length;
    this.fallenTxt.text = fallen > 0 ? `${fallen}人阵亡` : '';
    this.hintTxt.text = fallen > 0 ? helpForFallen() : '拖动武将可交换位置';
  }

  private showGuards(guards: m_maze_monster_toc): void {
    const { head, show_power, monster_hp_list, rewards } = guards;
    // Kept in the shared data as well, where the line-up dialog finds the strength of these
    // guards.
    MazeDataCenter.instance.guards = guards;
    const { node } = this;
    showOpponents(this, ConfigManager.cfg_hero_baseCache.get(head)?.name, show_power);
    // The node's own box, if it has one, comes before the rewards that the server lists.
    const box = node.box_id ? [GoodsVO.GetVoByTypeId(node.box_id)] : [];
    this.rewards.array = [...box, ...GoodsVO.GetPItemToVos(rewards)];
    // Health counts just for nodes up to the player's position. For one further on the map stays
    // empty, whatever monster_hp_list says.
    const isHere = node.pos <= MazeDataCenter.instance.cur_pos;
    const health = isHere ? monster_hp_list.map(({ key, val }) => [key, val] as const) : [];
    this.lineUps.showGuards(node.info, new Map(health));
  }

  /** The heroes in the order in which the player has put them. */
  private get fighters(): number[] {
    // An empty list from the view falls back to the stored line-up. That is copied, so a change to
    // the result can't reach the shared array.
    const order = this.lineUps.getNowRoleList();
    return order.length > 0 ? order : [...MazeDataCenter.instance.lineUp];
  }

  /**
   * Begins the fight, or goes to its node first. If a hero is dead, or none is given, the player lines them up before.
   */
  private fight(heroIds: number[]): void {
    const { instance: maze } = MazeDataCenter;
    const { pos, status, info } = this.node;
    // One dead hero empties the whole list instead of being left out: 3, 5, 8 with 5 dead becomes
    // an empty list, not 3, 8.
    const fighters = heroIds.some((heroId) => maze.isDead(heroId)) ? [] : heroIds;
    if (status === MazeStatus.Ahead) {
      // Stored before the request goes out, so that the wish is in place by the time the node is
      // opened again as Entered.
      maze.battleState = { pos, fighters };
      maze.m_maze_chose_tos_req(pos);
      this.close();
    } else {
      this.close();
      maze.reqFight(pos, ConfigManager.cfg_hero_baseCache.get(info.show_hero)?.name ?? '', fighters);
    }
  }
}
