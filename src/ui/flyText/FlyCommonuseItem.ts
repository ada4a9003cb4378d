import type { p_kv } from '#core/net/sharedRecords';
import { FlyCommonuseItemUI } from '#res/flyFont/FlyCommonuseItemUI';

/** A lucky strike of the smithy. */
export class FlyCommonuseItem extends FlyCommonuseItemUI {
  /** The key tells how lucky, the value how often. */
  setData({ key, val }: p_kv): void {
    this.titleIcon.skin = `flyFont/forge_bao_ji_${key}.png`;
    this.valueTxt.skin = `flyFont/forge_bao_ji_num_${key}.png`;
    this.valueTxt.value = `×${val}`;
  }
}
