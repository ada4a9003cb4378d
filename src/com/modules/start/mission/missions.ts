import { send } from '#core/net/send';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { m_simp_mission_fetch_tos } from './missionMessages.ts';

/** Where a mission stands: its reward can be taken, or was taken. */
export const MissionStatus = { Running: 0, Ready: 1, Taken: 2 } as const;

/** Stands for every reward of a type that waits, in the place of a mission's id. */
export const allMissions = 0;

const rankOf = (status: number) => [1, 0, 2][status] ?? 1;

/** The order of all lists of missions: rewards that wait first, taken ones last. The list's own order decides the rest. */
export const compareStatus = (a: number, b: number): number => rankOf(a) - rankOf(b);

/** The same for missions that have no other order than that of their ids. */
export const byStatus = (a: Pick<p_simp_mission, 'id' | 'status'>, b: Pick<p_simp_mission, 'id' | 'status'>): number =>
  compareStatus(a.status, b.status) || a.id - b.id;

export const isReady = ({ status }: Pick<p_simp_mission, 'status'>): boolean => status === MissionStatus.Ready;

export function fetchMission(mission_type: number, id: number): void {
  send(new m_simp_mission_fetch_tos({ mission_type, id }));
}
