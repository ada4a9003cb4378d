import { ActBigType } from '#core/constants/ActBigType';
import { TimeActivityDialog } from '../timeActivity/TimeActivityDialog.ts';

/** The festival of the New Year. */
export class FestivalActivityDialog extends TimeActivityDialog {
  protected override get ownType(): number {
    return ActBigType.FESTIVAL_ACT_YUANDAN;
  }
}

/** The festival in the middle of the winter. */
export class FestivalShengDanActivityDialog extends TimeActivityDialog {
  protected override get ownType(): number {
    return ActBigType.FESTIVAL_ACT_SHENGDAN;
  }
}
