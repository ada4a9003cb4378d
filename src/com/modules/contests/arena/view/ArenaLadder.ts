import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { ArrayUtil } from '#core/util/ArrayUtil';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { ArenaDialogUI } from '#res/arena/ArenaDialogUI';
import type { p_arena_role } from '../arenaMessages.ts';
import { ArenaRoleListPos } from './ArenaRoleListPos.ts';
import { ArenaUIRoleItem } from './ArenaUIRoleItem.ts';

const talkMs = 300_000;
/** The ladder is searched for visible opponents only after it has scrolled so far. */
const scrollStep = 30;
const rollRatio = 0.9;
/** An opponent of whom no more can be seen at the lower edge counts as hidden. */
const footEdge = 6;
/** The height of the ground below the last opponent. */
const footHeight = 230;
/** If the player isn't on the ladder, it scrolls until the last opponent stands so far below the upper edge. */
const lastFromTop = 300;
/** With more opponents than this, the ladder needs a third and a fourth picture of the ground. */
const groundStarts = { third: 11, fourth: 17 };

/** The opponents on the tall ground of the arena. Figures are made only for those who can be seen. */
export class ArenaLadder {
  private readonly screen: ArenaDialogUI;
  private readonly onTap: (opponent: ArenaUIRoleItem) => void;
  private readonly onSweep: () => void;
  private roleItem: ArenaUIRoleItem[] = [];
  /** The lowest opponent on the ladder. */
  lastItem: ArenaUIRoleItem | null = null;
  /** The opponent who has a speech bubble. */
  private dialogRole: ArenaUIRoleItem | null = null;
  /** The scroll position when the ladder was last searched for visible opponents; -1 before. */
  private lookedAt = -1;

  constructor(screen: ArenaDialogUI, onTap: (opponent: ArenaUIRoleItem) => void, onSweep: () => void) {
    this.screen = screen;
    this.onTap = onTap;
    this.onSweep = onSweep;
    const { vScrollBar: bar } = screen.panel;
    bar.visible = false;
    bar.rollRatio = rollRatio;
    bar.on(EventType.CHANGE, this, this.lookThrough);
    bar.on(EventType.END, this, this.showFigures);
    screen.panel.on(EventType.RESIZED, this, this.lookAnew);
    screen.bg.skin = groundSkin(0);
    screen.bg2.skin = groundSkin(1);
  }

  /** Draws other opponents. With `hasRisen`, the player's figure celebrates his new rank. */
  show(opponents: readonly p_arena_role[], hasRisen: boolean): void {
    this.screen.roleBox.destroyChildren();
    this.dialogRole = this.lastItem = null;
    const ranked = [...opponents].sort((a, b) => a.rank - b.rank);
    // If there are more opponents than places, the best ones are left out: they can't be challenged anyway.
    this.roleItem = ranked.slice(-ArenaRoleListPos.instance.count).map((role, index) => this.place(role, index));
    const mine = this.roleItem.find(({ isMine }) => isMine);
    if (hasRisen) mine?.showYanchen();
    this.stretch();
    this.scrollTo(mine);
    this.talk();
    this.lookAnew();
  }

  private place(role: p_arena_role, index: number): ArenaUIRoleItem {
    const { screen } = this;
    const item = screen.roleBox.addChild(new ArenaUIRoleItem());
    item.name = `ArenaUIRoleItem${index}`;
    item.setData(role, index);
    ArenaRoleListPos.instance.setArenaRolePos(index, item);
    screen.addOnClick(this, item, () => this.onTap(item));
    screen.addOnClick(this, item.btnSweep5, (event: StageEvent) => {
      // Otherwise the tap would also challenge the opponent below the button.
      event.stopPropagation();
      this.onSweep();
    });
    if (role.rank !== 1) this.lastItem = item;
    return item;
  }

  /** Makes the ground as tall as the opponents need it. */
  private stretch(): void {
    const { panel, roleBox, bg3, bg4 } = this.screen;
    const last = this.lastItem ?? this.roleItem[0];
    if (this.roleItem.length > groundStarts.third) bg3.skin = groundSkin(1);
    if (this.roleItem.length > groundStarts.fourth) bg4.skin = groundSkin(1);
    if (last) roleBox.height = last.y + last.height + footHeight;
    panel.refresh();
  }

  /** Scrolls the player to the middle of what can be seen of the ladder, or else shows the lowest opponent. */
  private scrollTo(mine: ArenaUIRoleItem | undefined): void {
    const { roleBox, topBox, imgBg } = this.screen;
    const { lastItem } = this;
    if (mine) this.toY = mine.y + roleBox.y - (topBox.y + topBox.height + imgBg.y - mine.height) / 2;
    else if (lastItem) this.toY = lastItem.y - lastFromTop;
  }

  private set toY(y: number) {
    this.screen.panel.scrollTo(0, y);
  }

  // ---- who can be seen ----

  private lookAnew(): void {
    this.lookedAt = -1;
    this.lookThrough();
    this.screen.timer.frameOnce(1, this, this.showFigures);
  }

  private lookThrough(): void {
    const { panel, roleBox } = this.screen;
    const top = panel.vScrollBar.value;
    if (this.lookedAt !== -1 && Math.abs(top - this.lookedAt) < scrollStep) return;
    this.lookedAt = top;
    for (const item of this.roleItem) {
      const y = item.y + roleBox.y - top;
      item.setVisible(y >= -item.height && y <= panel.height - footEdge);
    }
  }

  private showFigures(): void {
    this.screen.dispatchEvent(ModuleCommand.ARENA_SHOW_3D);
  }

  // ---- what they say ----

  /** Gives the speech bubble to another opponent, every few minutes. */
  private talk(): void {
    this.dialogRole?.setDialog(false);
    this.dialogRole = ArrayUtil.anyOf(this.roleItem) ?? null;
    this.dialogRole?.setDialog(true);
    this.screen.timer.once(talkMs, this, this.talk);
  }
}

const groundSkin = (part: 0 | 1) => `${UrlConfig.ARENA_URL}arena_bg_${part}.jpg`;
