import type { Timer } from '#engine/core/Timer';
import { assisting, MemberStatus, placesOfTeam } from './CrossTeamDataCenter.ts';
import type { p_fb_team } from './crossTeamMessages.ts';
import { isTired } from './TeamRoom.ts';

const firstSecond = 10;

/** Tells how long it takes until the server starts the fight of a team that is ready. */
export class AutoStart {
  private readonly teamNow: () => p_fb_team;
  private readonly show: (text: string) => void;
  private seconds: number | null = null;

  constructor(timer: Pick<Timer, 'loop'>, teamNow: () => p_fb_team, show: (text: string) => void) {
    this.teamNow = teamNow;
    this.show = show;
    timer.loop(1000, this, this.tick);
  }

  /** Ends the countdown. It begins anew as soon as the team is ready. */
  restart(): void {
    this.seconds = null;
    this.show('');
  }

  private tick(): void {
    const team = this.teamNow();
    if (team.auto_start !== 1 || !isTeamReady(team)) {
      this.restart();
      return;
    }
    this.seconds ??= firstSecond;
    this.show(this.seconds > 0 ? `${this.seconds}秒后自动开始` : '即将开始战斗');
    if (this.seconds > 0) this.seconds--;
  }
}

/** Everybody is ready and has an attempt left, and somebody does more than assist. */
const isTeamReady = ({ team_role_list: members }: p_fb_team) =>
  members.length >= placesOfTeam &&
  members.every((member) => member.fight_status === MemberStatus.Ready && !isTired(member)) &&
  members.some(({ assist_status }) => assist_status !== assisting);
