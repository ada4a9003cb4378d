import { owedBy } from '#core/owed';
import type { Sprite } from '#engine/display/Sprite';
import type { ItemStack } from '#ui/dialogs/DialogOpeners';

/** A permanent privilege, as rewards speak of it. */
export interface RewardPrivilege {
  readonly privilege_id: number;
  readonly isActivate: boolean;
  readonly cfg: { readonly name: string };
  /** Whether the privilege has put something aside. */
  readonly is_rewards: boolean;
  /** What the privilege has put aside, or will put aside while that is still nothing. */
  readonly listedRewards: readonly ItemStack[];
  /** Whether the player can take what was put aside. */
  readonly isReady: boolean;
  /** How full the store of the privilege is, from 0 to 1. */
  readonly reserve: number;
  /** Whether the badge of the privilege tells the amount that was put aside. */
  readonly is_show_save: boolean;
}

/** A view that stays hidden until its turn comes; its place is its middle. */
export interface RevealedReward extends Sprite {
  playItemEffect(): void;
}

interface Place {
  readonly x: number;
  readonly y: number;
}

/** What the reward dialog asks of the features that some rewards come from. */
export const rewardHooks = {
  privileges: owedBy('foreverPrivilege', {
    getInfoVo: (_id: number): RewardPrivilege | null => null,
    /** The id of the one whose badge stands on the left, in the mystery shop. */
    FOREVER_PRIVILEG_MYSTERY: 0,
  }),
  /** Lets what a privilege puts aside fly to its badge on a screen, and goes on when it has arrived. */
  putAside: owedBy('foreverPrivilege', (_screen: Sprite, _from: Place, _badge: Place, _id: number, onEnd: () => void) =>
    onEnd(),
  ),
  /** The view of a mount's skill among the rewards. */
  createRideSkill: owedBy('ride', (_skillId: number): RevealedReward | null => null),
  /** The victory in a war that has brought the latest reward, in words; empty when nobody knows. */
  victory: owedBy('siegeNews', (): string => ''),
  treasure: owedBy('treasure', {
    /** Whether the last draw was for one thing, not for many. */
    isSingleDraw: (): boolean => true,
    /** Whether the player can pay for as many again, from the common hunt or the advanced one. */
    canDrawAgain: (_isCommon: boolean): boolean => true,
    /** Draws as many again. */
    drawAgain(_isCommon: boolean): void {},
  }),
};
