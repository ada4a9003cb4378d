import type { p_simp_mission } from '#core/net/sharedRecords';
import { compareStatus, fetchMission, isReady } from './missions.ts';

/** What missions of a day are called in the tables. */
interface MissionRow {
  readonly sort: number;
}

/** A box for the score of a day: closed, to be opened, or opened. */
export const BoxState = { Closed: 0, Ready: 1, Opened: 2 } as const;

/** Missions of a day. Each adds to the day's score, and the score opens boxes. */
export abstract class ScoredMissions {
  /** The score of the day; undefined until the server has told it. */
  daily_score?: number;
  /** Scores of the boxes that were opened today. */
  fetchedGiftList: readonly number[] = [];
  private missions: readonly p_simp_mission[] = [];

  /** The type of these missions, one of `MissionConst`. */
  protected abstract readonly type: number;
  protected abstract rowOf(missionId: number): MissionRow | undefined;
  /** The scores at which boxes open. */
  protected abstract readonly scores: readonly number[];
  protected abstract publish(count: number): void;
  /** Runs when a mission's reward can be taken. */
  protected abstract onCompleted(mission: p_simp_mission): void;

  // ---- what the server says ----

  setMissionList(missions: readonly p_simp_mission[]): void {
    this.missions = missions;
    this.sortMissionList();
  }

  updateMission(changed: p_simp_mission): void {
    if (this.missions.length === 0) return;
    const mission = this.missions.find(({ id }) => id === changed.id);
    if (mission) {
      mission.cur_progress = changed.cur_progress;
      mission.status = changed.status;
      if (isReady(changed)) this.onCompleted(changed);
    }
    this.sortMissionList();
  }

  sortMissionList(): void {
    this.missions = [...this.missions].sort((a, b) => compareStatus(a.status, b.status) || this.compareRows(a, b));
  }

  private compareRows(a: p_simp_mission, b: p_simp_mission): number {
    const [first, second] = [this.rowOf(a.id), this.rowOf(b.id)];
    return first && second ? first.sort - second.sort : a.id - b.id;
  }

  // ---- questions ----

  getMissionList(): readonly p_simp_mission[] {
    return this.missions;
  }

  boxState(score: number): number {
    if (this.fetchedGiftList.includes(score)) return BoxState.Opened;
    return score <= (this.daily_score ?? -1) ? BoxState.Ready : BoxState.Closed;
  }

  /** 1 when any reward waits. */
  getMissionRedPointNum(): number {
    return this.missions.some(isReady) ? 1 : 0;
  }

  /** Sets the red point. Boxes count only once no mission's reward waits. */
  checkRedPoint(): void {
    const boxes = this.scores.filter((score) => this.boxState(score) === BoxState.Ready);
    this.publish(this.getMissionRedPointNum() || boxes.length);
  }

  // ---- requests ----

  /** Takes a mission's reward, or with id 0 all that wait. */
  m_simp_mission_fetch_tos(id: number): void {
    fetchMission(this.type, id);
  }
}
