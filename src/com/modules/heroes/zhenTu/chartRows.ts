/*
 * Finds chart entries and skills by id and level, under keys such as `103_0`, and derives their
 * last levels from how many rows they have.
 */
import { ConfigManager } from '#core/config/ConfigManager';

export type ChartEntry = ConfigManager.cfg_zhentu_upgrade;
type ChartSkill = ConfigManager.cfg_zhentu_skill;

/** A level of an entry; level 0 isn't learnt. */
export const entryRow = (missionId: number, level: number): ChartEntry | undefined =>
  ConfigManager.cfg_zhentu_upgrade_mission_Cache.get(`${missionId}_${level}`);

export const skillRow = (skillId: number, level: number): ChartSkill | undefined =>
  ConfigManager.cfg_zhentu_skill_Cache.get(`${skillId}_${level}`);

/**
 * Levels count from 0, so five rows make 4 the last; an unknown id gives 0.
 */
export const lastEntryLevel = (missionId: number) =>
  (ConfigManager.cfg_zhentu_upgrade_mission_id_Cache.get(missionId)?.length ?? 1) - 1;

export const lastSkillLevel = (skillId: number) =>
  (ConfigManager.cfg_zhentu_skill_id_Cache.get(skillId)?.length ?? 1) - 1;
