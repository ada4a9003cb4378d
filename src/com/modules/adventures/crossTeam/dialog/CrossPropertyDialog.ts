import { PropertyAddUI } from '#res/crossTeam/PropertyAddUI';

/** What a team gains by its members being friends, and by being full. */
export class CrossPropertyDialog extends PropertyAddUI {
  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, () => this.close());
  }

  override onOpen({ attributes, drops }: { attributes: string; drops: string }): void {
    this.attrTxt.text = attributes;
    this.dropTxt.text = drops;
  }
}
