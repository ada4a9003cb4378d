/*
 * Draws one figure in the street from a key and value pair. `setData` stores the pair, puts the
 * figure back on its spot and redraws; `Refresh` then decides between the player, a person and
 * nobody. `setWalking` changes only the animation, while the movement itself is done from outside.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import type { p_kv } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { CityActGameRoleItemUI } from '#res/cityAct/CityActGameRoleItemUI';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { figureOf } from '#ui/figureOf';
import { GameUtil } from '#ui/GameUtil';
import { visited } from '../CityActDataCenter.ts';

const scale = 0.9;

/** Somebody in the street: the player, one of the people there, or nobody. */
export class CityActGameRoleItem extends CityActGameRoleItemUI {
  private figure!: T8AnimationGrp;
  private person!: p_kv | null;

  protected override initData(): void {
    this.person = null;
  }

  protected override initUI(): void {
    this.figure = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_ACTION, this.headImg, 0, 0, scale);
  }

  /** The key is who stands there, 0 for nobody; the value tells whether the player does. */
  setData(person: p_kv): void {
    this.person = person;
    // A walk moves this item away from its parent, the spot it belongs to; 0, 0 brings it home.
    this.pos(0, 0);
    this.drawAnew();
  }

  setWalking(isWalking: boolean): void {
    this.figure.playAction(isWalking ? ESkeletonAction.RUN : ESkeletonAction.STAND);
  }

  protected override Refresh(): void {
    // Before the first `setData` both default to 0, which gives nobody. This relies on `visited`
    // not being 0.
    const { key = 0, val = 0 } = this.person ?? {};
    // The value wins over the key: a pair with key 12 and value `visited` shows the player with
    // his own name and look, not person 12. That is how he appears to have taken that person's
    // spot.
    const isPlayer = val === visited;
    const npc = ConfigManager.cfg_city_act_gameCache.get(key);
    const appearance = isPlayer ? roleState.myappearance : (npc?.npc_profile ?? 0);
    // The player's starting spot has no person behind it, so a key above 0 can't be the only
    // condition.
    this.headImg.visible = isPlayer || key > 0;
    this.showchoose.visible = isPlayer;
    this.nameTxt.text = isPlayer ? roleState.myRoleName : (npc?.npc_name ?? '');
    GameUtil.getHeroSkinByTypeId2(figureOf(appearance), this.figure, ESkeletonType.MODEL_ACTION);
  }
}
