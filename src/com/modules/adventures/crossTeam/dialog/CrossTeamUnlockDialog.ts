/*
 * Shows a boss with its three guards and first rewards, and starts the fight that unlocks it. The
 * stage is looked up once from the configuration, and the drawing as well as the buttons use that
 * record. Line-up, recommendation and fight all go out under the same match type, so that they
 * concern the same kind of fight. When a fight starts, the dialog closes itself.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { FightDataCenter } from '#modules/campaign/fight/FightDataCenter';
import { leaveOnceWon } from '#modules/campaign/fight/leaveOnceWon';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { SocketCommand } from '#modules/SocketCommand';
import { CrossTeamUnlockUI } from '#res/crossTeam/CrossTeamUnlockUI';
import { GameUtil } from '#ui/GameUtil';
import { CrossTeamDataCenter, type TeamBoss } from '../CrossTeamDataCenter.ts';

/**
 * Shared by every button and by leaveOnceWon. If one of them used another type, the line-up being
 * set would not be that of the fight being started.
 */
const { MATCH_TYPE_TM_BOSS_TEAM: matchType } = GameConst;

/** The guards of a boss, as the columns of its stage have them. */
export const guardsOf = ({ monster_lineup_1, monster_lineup_2, monster_lineup_3 }: TeamBoss) =>
  [monster_lineup_1, monster_lineup_2, monster_lineup_3].map((lineUp) => lineUp ?? []);

/** Opens a boss without company: by beating its three guards. */
export class CrossTeamUnlockDialog extends CrossTeamUnlockUI {
  private stage!: TeamBoss | undefined;

  protected override initData({ boss_id }: TeamBoss): void {
    // Only the id is taken from what was passed in. The configuration may have no such boss, so
    // whoever uses stage has to reckon with undefined.
    this.stage = ConfigManager.cfg_team_bossCache1.get(boss_id);
  }

  protected override initUI(): void {
    const { stage } = this;
    // Without a stage the dialog stays without title, rewards and guards, but its buttons are
    // still wired and fall back to boss id 0.
    if (!stage) return;
    this.titleTxt.text = `解锁-${stage.name}`;
    this.tipTxt.text = `连续消灭全部守护者可以解锁${stage.name}`;
    const rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'center', GoodsItem);
    rewards.array = CrossTeamDataCenter.getFirstRewardsBoss(stage);
    // The index ties a line-up to its box and later to the guard that is looked at, so guardsOf
    // has to return three entries in column order. A missing column becomes an empty line-up
    // instead of moving the others up.
    for (const [index, guards] of guardsOf(stage).entries()) this.showGuard(stage, index, guards);
  }

  private showGuard(stage: TeamBoss, index: number, guards: readonly number[]): void {
    const box = [this.guard1, this.guard2, this.guard3][index];
    // A line-up may have empty places, and the first real monster stands for all of it: [0, 0,
    // 1203] shows 1203. If there is none, 0 is looked up, the error is logged and the figure gets
    // skin 0.
    const first = guards.find((id) => id > 0) ?? 0;
    const monster = ConfigManager.cfg_monsterCache.get(first);
    if (!monster) console.error(`cfg_monster can not find ${first}`);
    // Centred across the box and 20 above its lower edge: a box of 200 by 260 puts the figure at
    // 100, 240.
    const figure = GameUtil.createT8AnimationGrpEmpty(box, box.width / 2, box.height - 20);
    GameUtil.getSkinByTypeId(Number(monster?.skin ?? 0), figure, ESkeletonType.MODEL_ACTION);
    // The guard is sent as an index from 0, counted as in guardsOf.
    this.addOnClick(this, box, () => this.dispatchEvent(ModuleCommand.OPEN_LOOK_BOSS_DIALOG, { stage, guard: index }));
  }

  protected override addEvent(): void {
    // After the fight the player comes back to the bosses, not to this dialog.
    this.addEventListener(SocketCommand.FIGHT_START, this, () => this.close());
    leaveOnceWon(this, matchType);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnbz, () => this.dispatchEvent(ModuleCommand.OPEN_MATCH_LINEUP_DIALOG, matchType));
    this.addOnClick(this, this.btnreview, () => {
      GuaJiDataCenter.instance.m_recommend_lineup_info_tos(matchType, this.stage?.boss_id ?? 0);
    });
    this.addOnClick(this, this.btnfight, () => {
      // The defaults let the handler run without a stage, too, in which case names are undefined
      // and the id is 0.
      const { boss_id = 0, scenename, name } = this.stage ?? {};
      FightDataCenter.instance.m_fight_start_tos(matchType, boss_id, {
        scenename,
        targetname: name,
        finishevent: ModuleCommand.TEAM_BOSS_FIGHT_FINISH,
        fightbeforevent: ModuleCommand.BEFOR_SIGNLE_BOSS_FIGHT,
      });
    });
  }
}
