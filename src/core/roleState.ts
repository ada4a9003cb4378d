/** What the client frame needs of the logged-in role, and what it tells the part that keeps the role. */
export interface RoleState {
  readonly myRoleID: number;
  readonly myRoleName: string;
  readonly myLevel: number;
  readonly vipLevel: number;
  /** When the role's server opened, in seconds. */
  readonly openedTime: number;
  /** When the role's first server opened: another one, if servers have been merged. */
  readonly originalOpenedTime: number;
  /** The day since the role's first server opened, from 1. */
  readonly originalOpenedDay: number;
  /** The day since the server opened that the role plays on now, from 1. */
  readonly serverOpenedDay: number;
  /** The title that its power has earned it; 0 for none. */
  readonly prefix: number;
  readonly myHead: number;
  readonly myappearance: number;
  /** The server's time; the device's clock may be wrong. */
  serverTimeSeconds: number;

  // What the player chose in the login dialog.
  loginaccount: string;
  loginserverid: number;
  curLoginInfo: object | null;
  /** As the platform told it; 0 for unknown. */
  age: number;

  /**
   * A number of the role, such as its silver, by the name of the field that holds it. Items of that kind name the
   * field.
   */
  getValueByFieldName(field: string): number;
  /** Whether the role may use a head, frame, appearance or chat skin. */
  getIsActive(profileType: number, id: number): boolean;
}

const nobody = (): RoleState => ({
  myRoleID: 0,
  myRoleName: '',
  myLevel: 1,
  vipLevel: 0,
  openedTime: 0,
  originalOpenedTime: 0,
  originalOpenedDay: 1,
  serverOpenedDay: 1,
  prefix: 0,
  myHead: 0,
  myappearance: 0,
  serverTimeSeconds: 0,
  loginaccount: '',
  loginserverid: 0,
  curLoginInfo: null,
  age: 0,
  getValueByFieldName: () => 0,
  getIsActive: () => false,
});

export let roleState = nobody();

/** The part that keeps the logged-in role hands it in; without one nobody is logged in. */
export function provideRoleState(state: RoleState = nobody()): void {
  roleState = state;
}

/** How long it is until a moment of the server's time; 0 once that has come. */
export const secondsUntil = (moment: number): number => Math.max(0, moment - roleState.serverTimeSeconds);
