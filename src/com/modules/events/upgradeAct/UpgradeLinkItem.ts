import { SystemAccess } from '#core/SystemAccess';
import { UpgradeLinkItemUI } from '#res/upgradeAct/UpgradeLinkItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A system in which the player grows, by its picture. */
export interface UpgradeLink {
  readonly panel: number;
  readonly picture: string;
}

/** A button that leads to one of the ways to grow. */
export class UpgradeLinkItem extends UpgradeLinkItemUI {
  private panel!: number;

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () => SystemAccess.followLink(String(this.panel)));
  }

  UpdateItem({ data: { panel, picture } }: UIListItemData<UpgradeLink>): void {
    this.panel = panel;
    this.btn.skin = `mainui/${picture}.png`;
  }
}
