import type { Sprite } from '#engine/display/Sprite';

/** A permanent privilege, as rewards speak of it. */
export interface RewardPrivilege {
  readonly isActivate: boolean;
  readonly cfg: { readonly name: string };
}

/** A view that stays hidden until its turn comes; its place is its middle. */
export interface RevealedReward extends Sprite {
  playItemEffect(): void;
}

/** What the reward dialog asks of the features that some rewards come from. They put themselves in their place. */
export const rewardHooks = {
  privileges: {
    getInfoVo: (_id: number): RewardPrivilege | null => null,
    /** Lets the badge fly to its place that keeps for the player what the privilege would have given. */
    flyBadge(_dialog: Sprite, _id: number, onEnd: () => void): void {
      onEnd();
    },
  },
  /** The view of a mount's skill among the rewards. */
  createRideSkill: (_skillId: number): RevealedReward | null => null,
  treasure: {
    /** The last draw was for one thing, not for many. */
    isSingleDraw: (): boolean => true,
    /** Draws as many again, from the common hunt or the advanced one. */
    drawAgain(_isCommon: boolean): void {},
  },
};
