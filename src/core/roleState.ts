/** What configuration, dates and storage need to know of the logged-in role. */
export interface RoleState {
  readonly myRoleID: number;
  readonly myLevel: number;
  /** The server's time; the device's clock may be wrong. */
  readonly serverTimeSeconds: number;
  /** When the role's server opened, in seconds. */
  readonly openedTime: number;
  /** The day since the role's first server opened, from 1. */
  readonly originalOpenedDay: number;
}

const nobody: RoleState = { myRoleID: 0, myLevel: 1, serverTimeSeconds: 0, openedTime: 0, originalOpenedDay: 1 };

export let roleState = nobody;

/** The part that keeps the logged-in role hands it in; without one nobody is logged in. */
export function provideRoleState(state: RoleState = nobody): void {
  roleState = state;
}
