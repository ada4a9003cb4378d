import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { iconHooks } from '#modules/start/icons/iconHooks';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { isWarOpen, type MenuTipsVo } from '#modules/start/icons/MenuTipsVo';
import { MenuSystemTipsViewUI } from '#res/mainui/MenuSystemTipsViewUI';
import { UIList } from '#ui/lists/UIList';
import { MenuSystemTipsItem } from './view/MenuSystemTipsItem.ts';

const columns = 4;
/** The order in which the lowest row is filled: few buttons stand in its middle, and the last one before the smithy. */
const fromMiddle = [1, 2, 3, 0];
const rowHeight = 100;
const fillDelayMs = 500;

/** Buttons for what wants the player's attention, on the city and on the idle screen. */
export class MenuSystemTipsView extends MenuSystemTipsViewUI {
  private tips!: UIList<MenuSystemTipsItem>;
  private isOnMarch!: boolean;

  constructor(isOnMarch = false) {
    super(isOnMarch);
  }

  protected override initData(isOnMarch: boolean): void {
    this.isOnMarch = isOnMarch;
  }

  protected override initUI(): void {
    this.mouseThrough = this.list.mouseThrough = true;
    this.tips = UIList.SetUIList(this, this.list, MenuSystemTipsItem);
    this.tips.SetSpace(10, 10);
    this.tips.isBoxCenter = true;
    this.setListData();
  }

  protected override addEvent(): void {
    for (const event of [...SystemAccess.systemsOpenOn, ModuleCommand.HINT_SHOW_TIP_TOC]) {
      this.addEventListener(event, this, this.fillLater);
    }
    this.addEventListener(ModuleCommand.ON_MAIN_TAB_CHANGER, this, this.closeUp);
  }

  /**
   * Closes the gaps between the buttons, but only as the player comes: later a button would move away from under his
   * finger.
   */
  private closeUp(): void {
    fillHoles();
    this.setListData();
  }

  private fillLater(): void {
    this.timer.once(fillDelayMs, this, this.setListData, null, false);
  }

  /**
   * Places the buttons. The first four stand in the lowest row, later ones above it from the left on: in the middle the
   * merchant waits.
   */
  private setListData(): void {
    const places = keepPlaces();
    const rows = Math.max(1, Math.ceil(places.length / columns));
    const cells = Array<MenuTipsVo | null>(rows * columns).fill(null);
    for (const [place, tip] of places.entries()) {
      const row = Math.floor(place / columns);
      const column = row === 0 ? fromMiddle[place] : place % columns;
      // On the march the national war has a button of its own: twice on one screen, it would only take room.
      const isTwice = this.isOnMarch && tip?.sys_type === PanelEventConstants.WAR && isWarOpen();
      cells[(rows - 1 - row) * columns + column] = isTwice ? null : tip;
    }
    this.list.height = rows * rowHeight;
    // The lowest row keeps its place while the strip grows upwards.
    this.list.y = (2 - rows) * rowHeight;
    this.tips.array = cells;
  }
}

/** The tips by their places. They keep them when others come or go, so that nobody taps beside a button. */
function keepPlaces(): readonly (MenuTipsVo | null)[] {
  const { instance: menu } = MenuDataCenter;
  const shown = [...menu.showIconList.values()].filter(isShown);
  const places = menu.tipPlaces.map((old) => shown.find(({ sys_type }) => sys_type === old?.sys_type) ?? null);
  for (const tip of shown) {
    if (places.includes(tip)) continue;
    const free = places.indexOf(null);
    places[free < 0 ? places.length : free] = tip;
  }
  menu.tipPlaces = places.slice(0, places.findLastIndex((tip) => tip !== null) + 1);
  return menu.tipPlaces;
}

/** Closes the gaps that tips have left. The others keep their order, so that the player finds them again. */
function fillHoles(): void {
  const { instance: menu } = MenuDataCenter;
  menu.tipPlaces = menu.tipPlaces.filter((tip) => tip !== null);
}

/** Whether a tip shows: its system has to be open. Only the national war tells of itself before that. */
const isShown = ({ sys_type: system }: MenuTipsVo) => system === PanelEventConstants.WAR || SystemAccess.isOpen(system);

iconHooks.createIdleTips = () => new MenuSystemTipsView(true);
