/** Gathered into `ModuleCommand`. */
export const powerCompareEvents = [
  'OPEN_POWER_COMPARE_DIALOG',
  'CLOSE_POWER_COMPARE_DIALOG',
  'OPEN_POWER_COMPARE_SINGLE_DIALOG',
  'REQUEST_POWER_COMPARE_SINGLE',
  'REQUEST_ROLE_COMPARE',
] as const;
