/** Names of the actions that code plays by itself; skills bring further ones. */
export const ESkeletonAction = {
  STAND: 'stand',
  RUN: 'run',
  SPRINT: 'sprint',
  ATTACK: 'attack',
  GET_HIT: 'get_hit',
  BLOCK: 'block',
  DODGE: 'dodge',
  DEATH: 'death',
  /** The great blow of a skill. */
  KILL: 'kill',
  VICTORY: 'victory',
  EFFECT: 'effect',
} as const;

const played: readonly string[] = Object.values(ESkeletonAction);

/** Whether fighters ever play an action. Skills have attacks of their own, "attack2" and the like. */
export function isPlayedByFighters(actionName: string): boolean {
  const name = actionName.toLowerCase();
  return played.includes(name) || name.includes(ESkeletonAction.ATTACK);
}
