import type { Method } from '#engine/core/Handler';
import type { DataOf, EventName } from './EventData.ts';
import type { PayArguments, PayInfo } from './host/payInfo.ts';
import { owedBy } from './owed.ts';

/** A fight as the server decided it; the client frame only asks what kind of fight it is. */
export type FightRecord = DataOf<'OPEN_FIGHT_DIALOG'>[0];

/** What takes the place of a fight that ends. */
export const Successor = { OtherFight: 0, NoFight: 1, SameFight: 2 } as const;

/** The fight on the stage. */
export interface BattleHolder {
  readonly fight_data: FightRecord | null;
  readonly destroyed: boolean;
  /** Watched once more, or sent by the server to be watched. */
  readonly isRepeated: boolean;
  /** Part of the idle campaign, which fights by itself. */
  isAutoFight: boolean;
  setInfo(record: FightRecord, step: number, round: number, time: number, turn: number, review: boolean): void;
  /** Shows the fight again after the player had turned to something else. */
  reback(): void;
  /** Its blows and its music are heard again. */
  sound(): void;
  /** Takes one of `Successor`. */
  destroy(type: number): void;
}

/** A fight that the player left before its end. */
export interface UnfinishedFight {
  info: FightRecord;
  stepindex: number;
  roundindex: number;
  turnindex: number;
  /** When it was left and when it will be over, in ms of the engine's clock. */
  time: number;
  leftime: number;
}

type PlatformWindow = 'openInviteDialog' | 'openSvipDialog' | 'openKefuDialog' | 'openFocusDialog' | 'openSubstribeMsg';

/**
 * What the client frame asks of the parts above it. Each part puts itself in its place at start-up, as in
 * `hooks.tips = TipsUtil`; until then the frame does without.
 */
interface HigherParts {
  tips: {
    showTips(text: string, color?: string): void;
    /** Asks the player something, above all else. The question goes with the screen that asks. */
    showDialog(
      caller: unknown,
      question: string,
      title?: string,
      onOk?: Method | null,
      options?: {
        readonly okName?: string;
        readonly cancelName?: string;
        readonly cancelCall?: Method | null;
        readonly staysOpen?: boolean;
      },
    ): unknown;
    /** Raises an event on the bus after a delay. */
    onceOpenUI(event: EventName, data?: unknown, delayMs?: number): void;
    /** The pop-up whose turn it was is gone, or never came: the next one shows. */
    clearPopUpWindows(): void;
    /**
     * The dialog of the pop-up whose turn it is has no script yet. If nobody has asked for it, the others don't wait: it
     * has its turn once more when `hasScript` says so, and this returns true.
     */
    awaitScript(hasScript: () => boolean): boolean;
  };
  fights: {
    /** Fights by match type: those left before their end, and the last one of each to look at again. */
    readonly FIGHT_DATA_MAP: Map<number, UnfinishedFight>;
    readonly FIGHT_DATA_CACHE: ReadonlyMap<number, FightRecord>;
    readonly isInFight: boolean;
    /** The server has ended the fight on the screen: the player waits for its result. */
    readonly isOver: boolean;
    isManuChange: boolean;
    /** Ends the fights that ran out in the background. */
    checkMultiFight(): void;
    /** Moves an unfinished fight on to where it stands by now. */
    updateNewIndex(fight: UnfinishedFight): void;
  };
  connection: {
    /**
     * Covers the screen while the player has to wait; `isSoon`, at first without a sign of it. Between `hold` and
     * `release` it stays, whoever else shows or closes it. `release` returns whether the player has pressed meanwhile.
     */
    waiting: { Show(isSoon?: boolean): void; Close(): void; hold(): void; release(): boolean };
    /** An alert above everything with an OK button only. With a countdown it confirms itself. */
    askToReconnect(text: string, onConfirm: () => void, countdownSeconds: number, onClosed: () => void): void;
    /** Whether the player is in the game by now. */
    isLoginComplete(): boolean;
  };
  createBattle: () => BattleHolder | null;
  /** Asks the server for a fight; the player lines his heroes up first, unless told otherwise. */
  startFight(matchType: number, target: number, options?: { readonly isLineUp: boolean }): void;
  animations: {
    /** Frees pictures and skeletons that nobody shows any more. */
    free(): void;
    checkUnused(): void;
  };
  /**
   * Remembers what the player has. The answer tells later whether that has changed, and shows him what he has got unless
   * he is told of it anyway.
   */
  noteBelongings: () => (isTold: boolean) => boolean;
  /** How far the role has come. */
  progress: {
    campaignPass(): number;
    /** The highest floor of the trial tower, the stars won on all of them, and the pass that comes next. */
    trialFloor(): number;
    trialStars(): number;
    trialPass(): number;
    /** How many fights he has skipped while beginners may do so for free. */
    freeSkips(): number;
    /** Whether he may skip the next fight of this kind: some passes have to be watched. */
    checkPlotSkip(matchType: number): boolean;
  };
  menu: {
    /** Whether the main city shows the icon of a system. */
    isIconOpen(systemId: number): boolean;
    /** The server runs the system as an event, and not now. */
    isEventClosed(systemId: number): boolean;
    /** Whether the way to a panel, or a page of it, is free now. If not, the player is told why. */
    mayEnter(systemId: number, childId: number): boolean;
    /** The tab of the main screen that the player chose, and the one whose screen has opened; 0 before the first. */
    selectedTab(): number;
    openTab(): number;
    /** Whether the player can change tabs. Maps have no bar for it. */
    hasTabs(): boolean;
    /** The fight has gone, and the screen from which the player went there isn't back yet. */
    isComingBack(): boolean;
    /** Whether the bar of the main screen lies where the screen in front has its title. */
    coversTitle(): boolean;
  };
  /** The platform that the player came from. */
  platform: {
    finishPhpStat(): void;
    /** Signs the account out; the client then starts anew. */
    logout(): void;
    /** Tells the platform that a role has come into the game; `isNew` for the first time at all. */
    reportRole(isNew: boolean): void;
    reportLevel(): void;
    /** What the game server has to know of the channel, by name. */
    clientExt(): ReadonlyMap<string, unknown> | null;
    /** Lets the player pay an order of the server's. */
    recharge(payInfo: PayInfo, payArguments: PayArguments): void;
    /** Opens a window of the platform's; its answer is the channel's. */
    call(name: PlatformWindow): unknown;
    /** The player has had the reward for following the game's account. */
    onFocusRewarded(): void;
  };
}

export const hooks: HigherParts = {
  tips: owedBy('TipsUtil', {
    showTips() {},
    showDialog() {},
    onceOpenUI() {},
    clearPopUpWindows() {},
    awaitScript: () => false,
  }),
  fights: owedBy('fight', {
    FIGHT_DATA_MAP: new Map(),
    FIGHT_DATA_CACHE: new Map(),
    isInFight: false,
    isOver: false,
    isManuChange: false,
    checkMultiFight() {},
    updateNewIndex() {},
  }),
  connection: {
    waiting: owedBy('DialogLoadingProgress', { Show() {}, Close() {}, hold() {}, release: () => false }),
    askToReconnect: owedBy('TipsController', () => {}),
    isLoginComplete: owedBy('loading', () => false),
  },
  createBattle: owedBy('battle', () => null),
  startFight: owedBy('fight', () => {}),
  animations: owedBy('AnimationManager', { free() {}, checkUnused() {} }),
  noteBelongings: owedBy('hero', () => () => false),
  progress: {
    campaignPass: owedBy('guaJi', () => 0),
    trialFloor: owedBy('trial', () => 0),
    trialStars: owedBy('trial', () => 0),
    trialPass: owedBy('trial', () => 0),
    freeSkips: owedBy('fight', () => 0),
    checkPlotSkip: owedBy('guaJi', () => false),
  },
  menu: {
    isIconOpen: owedBy('icons', () => true),
    isEventClosed: owedBy('icons', () => false),
    mayEnter: owedBy('menu', () => true),
    selectedTab: owedBy('mainui', () => 0),
    openTab: owedBy('mainui', () => 0),
    hasTabs: owedBy('mainui', () => true),
    isComingBack: owedBy('mainui', () => false),
    coversTitle: owedBy('mainui', () => false),
  },
  platform: owedBy('SdkBridge', {
    finishPhpStat() {},
    logout() {},
    reportRole() {},
    reportLevel() {},
    clientExt: () => null,
    recharge() {},
    call: () => undefined,
    onFocusRewarded() {},
  }),
};
