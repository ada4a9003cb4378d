import { ActorType } from '#core/constants/ActorType';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import { soldierPos, soldierPosOf } from '../places.ts';
import { SceneType } from '../SceneType.ts';
import { AnimationCtrl } from './AnimationCtrl.ts';
import type { RoleBase } from './RoleBase.ts';

const { STAND, DEATH } = ESkeletonAction;

/** A soldier falls with each quarter of the hero's hit points that is lost. */
const shareOfSoldier = 25;

/** Men of one kind, but no copies of each other: how large each is, and how fast he moves. */
const builds = [
  { stature: 1, pace: 0.92 },
  { stature: 0.92, pace: 1.1 },
  { stature: 1.06, pace: 1 },
];

/** The soldiers around a hero. They do what he does, as long as he has hit points for them. */
export class Escort {
  /** Animation of the soldiers; empty for heroes without any. */
  skin = '';
  size = 1;
  isShown = true;
  readonly soldiers: AnimationCtrl[] = [];
  private readonly role: RoleBase;

  constructor(role: RoleBase) {
    this.role = role;
  }

  /** One joins at each frame, once the hero himself is there: building a model takes time. */
  grow(): void {
    const { role, soldiers, skin } = this;
    const places = role.scene.state ? soldierPosOf(role.actor_sn) : soldierPos;
    const place = places[soldiers.length];
    if (!place || !skin || !this.isShown || role.data?.actor_type === ActorType.Alone || !role.avtoar.skeleton) return;
    const soldier = AnimationCtrl.create();
    // The men of the next hero stand in another order.
    const { stature, pace } = builds[(soldiers.length + role.actor_sn) % builds.length];
    soldier.pace = pace;
    soldier.index = shareOfSoldier * (soldiers.length + 1);
    soldier.pos(place[0], place[1]);
    soldier.Load(skin, stature * (role.scene.sceneType === SceneType.GUA_JI_NEW ? role.scaleSize : this.size));
    soldier.play(role.avtoar.aniName, role.avtoar.isLoop, role.scene.playSpeed);
    role.addChild(soldier.skeleton!);
    // Whoever comes back to a fight doesn't see the fallen fall once more.
    if (!this.isOnHisFeet(soldier)) soldier.hide();
    soldiers.push(soldier);
  }

  play(action: string, isLoop: boolean): void {
    for (const soldier of this.soldiers) {
      if (this.isOnHisFeet(soldier)) {
        soldier.play(action, isLoop, this.role.scene.playSpeed);
        soldier.visible = true;
      } else if (soldier.visible) {
        soldier.play(DEATH, false, this.role.scene.playSpeed);
        soldier.visible = false;
      }
    }
  }

  /** The fallen get up again when their hero is healed. */
  revive(): void {
    for (const soldier of this.soldiers) {
      if (soldier.visible || !this.isOnHisFeet(soldier)) continue;
      soldier.visible = true;
      soldier.play(STAND, true, this.role.scene.playSpeed);
    }
  }

  private isOnHisFeet({ index }: AnimationCtrl): boolean {
    const { hp, max_hp } = this.role;
    return max_hp === 0 || Math.floor((hp / max_hp) * 100) >= index;
  }

  destroy(): void {
    for (const soldier of this.soldiers.splice(0)) soldier.destroy();
  }
}
