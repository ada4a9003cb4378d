import { FamilyCastModelViewUI } from '#res/familyCast/FamilyCastModelViewUI';
import { FamilyCastDataCenter, positions } from '../FamilyCastDataCenter.ts';

/** The statue as it stands: each part in the metal that the members have given it. */
export class FamilyCastModelView extends FamilyCastModelViewUI {
  refresh(): void {
    const center = FamilyCastDataCenter.instance;
    const images = [this.pos_1, this.pos_2, this.pos_3, this.pos_4, this.pos_5, this.pos_6];
    for (const pos of positions) {
      const level = center.getCastPosInfoByPos(pos)?.level ?? center.cast_level;
      images[pos - 1].skin = `familyCast/model_${Math.min(level, center.max_cast_level)}_${pos}.png`;
    }
  }
}
