import { RideHunLianitemUI } from '#res/ride/RideHunLianitemUI';
import { RideDataCenter } from '../RideDataCenter.ts';

const names = ['', '蹄铁', '脚蹬', '坐鞍', '撞角', '铠甲'];

/** A piece of the gear of the mount that is being trained. */
export class RideHunLianitem extends RideHunLianitemUI {
  set isSelect(value: boolean) {
    this.imgSelect.visible = value;
  }

  setItemData(place: number): void {
    const { instance: rides } = RideDataCenter;
    const { equip: mount } = rides;
    const level = mount ? rides.getHunlianPosLv(mount, place) : 0;
    this.icon.skin = `ride/${place}.png`;
    this.icon.gray = level === 0;
    this.lbName.text = names[place] ?? '';
    this.levelLab.text = `Lv.${level}`;
    // The red point of the tab stands for all pieces: here the player sees for which.
    this.SetRedPoint(this, mount !== null && rides.canRefine(mount, place));
  }

  playItemEffect(): void {
    this.ShowEffectCenter('common_daojuhuoqu', this, false, 0, -10);
  }
}
