/** Gathered into `ModuleCommand`. */
export const missionEvents = ['SIMP_MISSION_LIST', 'SIMP_MISSION_UPDATE'] as const;
