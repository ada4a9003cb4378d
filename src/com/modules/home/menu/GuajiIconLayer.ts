import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { iconHooks } from '#modules/start/icons/iconHooks';
import { IconLayerTag, type IconRow } from './iconLayers.ts';
import { BaseMenuIconLayer, cellSize } from './view/BaseMenuIconLayer.ts';

const { FIRST_RECHARG, RANK, TRAVEL } = PanelEventConstants;

/** `gj_pos` of icons. */
const Side = { Left: 1, Right: 2 } as const;
/** Where the gift for staying ends, which hangs left of the icons: on the idle screen, and in a fight. */
const giftEnd = { idle: 220, fight: 130 };

/** The icons of the idle screen. The fight of the campaign shows some of them in a row of its own. */
export class GuajiIconLayer extends BaseMenuIconLayer {
  private isFightShow!: boolean;

  constructor(isFightShow = false, width: number = GlobalConfig.DesignDeviceW) {
    super(IconLayerTag.Idle);
    this.isFightShow = isFightShow;
    this.size(width, 300);
    this.updateView();
  }

  protected override addEvent(): void {
    super.addEvent();
    this.addEventListener(ModuleCommand.UPDATE_GUA_JI_ICON, this, this.updateView);
  }

  protected override setIconList(rows: IconRow[]): void {
    const icons = rows.sort((a, b) => a.gj_floor - b.gj_floor || a.gj_sort - b.gj_sort);
    const onSide = (side: number) => icons.filter(({ gj_pos }) => gj_pos === side);
    if (this.isFightShow) {
      const inFight = icons.filter(({ id, gj_pos }) =>
        gj_pos === Side.Right ? id === FIRST_RECHARG : gj_pos === Side.Left && id !== RANK,
      );
      const row = [...inFight, ...onSide(Side.Right).filter(({ id }) => id === TRAVEL)];
      this.placeGroup(row, 5, this.middleStart(row.length));
      return;
    }
    const left = onSide(Side.Left);
    this.placeGroup(left, 4, this.middleStart(left.length));
    this.placeGroup(onSide(Side.Right), 1, this.width - cellSize);
  }

  /** Where a row of icons begins. It stands in the middle of the design's width, but not over the gift. */
  private middleStart(count: number): number {
    const rowWidth = cellSize * count;
    const middle = this.width - (GlobalConfig.DesignDeviceW - rowWidth) / 2 - rowWidth;
    return Math.max(middle, this.isFightShow ? giftEnd.fight : giftEnd.idle);
  }
}

iconHooks.createIdleIcons = (isFight) => new GuajiIconLayer(isFight);
