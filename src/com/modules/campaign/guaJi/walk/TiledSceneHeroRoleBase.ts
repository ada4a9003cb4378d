import { Camp } from '#battle/actors';
import type { RoleBase } from '#battle/role/RoleBase';
import type { Rectangle } from '#engine/geom/Rectangle';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import { TiledSceneHeroBase } from '#world/TiledSceneHeroBase';

/** A fighter of a battle scene that lies over a map. He walks there as others do, and strikes and falls as in a fight. */
export class TiledSceneHeroRoleBase extends TiledSceneHeroBase {
  /** Whether he attacks where he arrives, or waits there for his fight. */
  isAtk = true;
  private readonly role: RoleBase;

  constructor(role: RoleBase) {
    super();
    this.role = role;
  }

  protected showAction(): void {
    const { role, action } = this;
    if (action === ESkeletonAction.RUN) role.fsm.run();
    else role.fsm.stand();
    if (action === ESkeletonAction.ATTACK) role.playAni(action, true);
  }

  override set isFlipX(value: boolean) {
    this.role.camp = value ? Camp.Right : Camp.Left;
  }

  override setAtk(): void {
    this.action = this.isAtk ? ESkeletonAction.ATTACK : ESkeletonAction.STAND;
  }

  /** Places the fighter in the battle scene as well, which may have another scale than the map. */
  override pos(x: number, y: number): this {
    super.pos(x, y);
    const { scaleX: scale } = this.role.scene.mapLayer;
    this.role.setBirthPos(x / scale, y / scale);
    return this;
  }

  override showWithin(seen: Rectangle): void {
    this.role.visible = this.isWithin(seen);
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    this.role.scene.delRole(this.role.actor_sn);
    super.destroy(destroyChild);
  }
}
