/*
 * Lets the player pick a boss, a power limit and a join limit on three wheels, and sends the three
 * together as one request for a new team. The boss wheel drives the power wheel, whose entries are
 * read from the chosen boss, so the bosses have to be filled first. The join limits are the same
 * for every boss. Once the request is out, the dialog closes on its answer and not on the tap.
 */
import { SocketCommand } from '#modules/SocketCommand';
import { CrossTeamDifficultyUI } from '#res/crossTeam/CrossTeamDifficultyUI';
import { closeWhenDone } from '#ui/dialogs/awaitAnswer';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CrossTeamDataCenter, JoinLimit, type TeamBoss } from '../CrossTeamDataCenter.ts';
import { PickerWheel } from '../view/PickerWheel.ts';

const teamBoss = () => CrossTeamDataCenter.instance;

/** Founds a team: against whom, and who may join. */
export class CrossTeamDifficultyDialog extends CrossTeamDifficultyUI {
  private isAssisting!: boolean;
  private bosses!: PickerWheel<TeamBoss>;
  private powers!: PickerWheel<number>;
  private limits!: PickerWheel<number>;

  protected override initUI(): void {
    this.bosses = new PickerWheel(this, this.bossList, () => this.showPowers());
    this.powers = new PickerWheel(this, this.powerList);
    this.limits = new PickerWheel(this, this.limitList);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btncreate, this.create);
    this.addOnClick(this, this.btncancel, () => this.close());
  }

  override onOpen({ boss_id, isAssisting }: { boss_id: number; isAssisting: boolean }): void {
    this.isAssisting = isAssisting;
    const open = CrossTeamDataCenter.allBosses.filter((boss) => teamBoss().isCanUnlock(boss));
    this.bosses.show(open.map((boss) => ({ label: boss.name, value: boss })));
    // The wanted boss is looked for among the open ones, so a locked or unknown boss_id leaves the
    // choice to the wheel.
    const wanted = open.find((boss) => boss.boss_id === boss_id);
    if (wanted) this.bosses.choose(wanted);
    this.limits.show([
      { label: '所有人', value: JoinLimit.Everyone },
      { label: '仅邀请', value: JoinLimit.Invited },
    ]);
    this.showPowers();
  }

  /**
   * Offers the power limits of the chosen boss. A limit that the player has set before stays, if this boss has it, too.
   */
  private showPowers(): void {
    const powers = this.bosses.value?.need_powers ?? [];
    // Has to be read before show() refills the wheel, or the earlier choice would be lost. With
    // 300000 chosen for one boss, a turn to the next offers that boss's limits and then asks for
    // 300000 again.
    const { value: chosen } = this.powers;
    this.powers.show(powers.map((power) => ({ label: CrossTeamDataCenter.getPowerStr(power), value: power })));
    if (chosen !== undefined) this.powers.choose(chosen);
  }

  private create(): void {
    const boss = this.bosses.value;
    // Compared with undefined below, not tested for truth, so that a limit of 0 counts as chosen.
    const power = this.powers.value;
    const limit = this.limits.value;
    if (!boss) TipsUtil.showTips('请先选择副本');
    else if (power === undefined) TipsUtil.showTips('请先选择战力限制');
    else if (limit === undefined) TipsUtil.showTips('请先选择队伍权限');
    else {
      // Set up before the request goes out, so that its answer finds the dialog already waiting.
      closeWhenDone(this, SocketCommand.TEAM_BOSS_CREATE_TEAM);
      teamBoss().m_team_boss_create_team_tos(boss.boss_id, limit, power, this.isAssisting);
    }
  }
}
