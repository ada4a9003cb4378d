/** What the client frame needs of the logged-in role, and what it tells the part that keeps the role. */
export interface RoleState {
  readonly myRoleID: number;
  readonly myLevel: number;
  readonly vipLevel: number;
  /** When the role's server opened, in seconds. */
  readonly openedTime: number;
  /** The day since the role's first server opened, from 1. */
  readonly originalOpenedDay: number;
  /** The server's time; the device's clock may be wrong. */
  serverTimeSeconds: number;

  // What the player chose in the login dialog.
  loginaccount: string;
  loginserverid: number;
  curLoginInfo: object | null;
}

const nobody = (): RoleState => ({
  myRoleID: 0,
  myLevel: 1,
  vipLevel: 0,
  openedTime: 0,
  originalOpenedDay: 1,
  serverTimeSeconds: 0,
  loginaccount: '',
  loginserverid: 0,
  curLoginInfo: null,
});

export let roleState = nobody();

/** The part that keeps the logged-in role hands it in; without one nobody is logged in. */
export function provideRoleState(state: RoleState = nobody()): void {
  roleState = state;
}
