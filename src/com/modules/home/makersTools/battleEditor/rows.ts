import { ConfigManager } from '#core/config/ConfigManager';
import { textColor } from '#core/util/palette';
import { EventType } from '#engine/core/EventType';
import { BattleEditorFighterItemUI } from '#res/cmdEditor/BattleEditorFighterItemUI';
import { BattleEditorInfoItemUI } from '#res/cmdEditor/BattleEditorInfoItemUI';
import { BattleEditorListItemUI } from '#res/cmdEditor/BattleEditorListItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { BattleEditorDataCenter } from './BattleEditorDataCenter.ts';
import { type Fighter, labelOf } from './fighters.ts';
import type { Cell } from './TableEdits.ts';

/** A skill or an effect. */
export interface EditedRow {
  readonly id: number;
  readonly isOfEffects: boolean;
  /** Whether the row belongs to the fighter or to the chosen skill. */
  readonly isOwn: boolean;
}

interface EditedCell extends EditedRow {
  readonly column: string;
  readonly onChange: () => void;
}

const gold = '#b3700d';
const cinnabar = '#b83a2a';

function nameOf({ id, isOfEffects }: EditedRow): string {
  if (!isOfEffects) return ConfigManager.cfg_client_p6_skillCache.get(id)?.skill_name ?? '';
  const effect = ConfigManager.cfg_client_p6_effectCache.get(id);
  return effect?.name || effect?.effect || '';
}

/** Who else changes with a row: the heroes of a skill, or the skills of an effect. */
function usersOf({ id, isOfEffects }: EditedRow): string {
  const { ins: data } = BattleEditorDataCenter;
  const users: (string | number)[] = isOfEffects
    ? data.getAllSkillHasEffect(id).map(({ skill_id }) => skill_id)
    : data.getSkillBelongHeros(id).map(({ name }) => name);
  return `${isOfEffects ? '技能' : '武将'}(${users.length}) ${users.join('、')}`;
}

/** The whole text of a row, for which its line in the list may have no room. */
export const describeRow = (row: EditedRow) => `${row.id} ${nameOf(row)}\n${usersOf(row)}`;

function isChanged({ id, isOfEffects }: EditedRow): boolean {
  const { ins: data } = BattleEditorDataCenter;
  return isOfEffects ? data.effects.isChanged(id) : data.isSkillChanged(id);
}

/** A skill or an effect by its number. What was changed is gold. */
export class BattleEditorListItem extends BattleEditorListItemUI {
  UpdateItem({ data }: UIListItemData<EditedRow>, isSelect: boolean): void {
    this.nameTxt.text = `${data.id} ${nameOf(data)}`;
    this.usersTxt.text = usersOf(data);
    const plain = data.isOwn ? cinnabar : textColor.onPaper;
    this.nameTxt.color = isChanged(data) ? gold : plain;
    this.isSelect = isSelect;
  }

  set isSelect(value: boolean) {
    this.chosenImg.visible = value;
  }
}

/** Somebody to fight with. */
export class BattleEditorFighterItem extends BattleEditorFighterItemUI {
  UpdateItem({ data }: UIListItemData<Fighter>): void {
    this.nameTxt.text = labelOf(data);
  }
}

/** One value of a row, to be changed at once. */
export class BattleEditorInfoItem extends BattleEditorInfoItemUI {
  private cell!: EditedCell;

  protected override addClick(): void {
    this.valueTxt.on(EventType.INPUT, this, this.store);
  }

  get id(): number {
    return this.cell.id;
  }

  private get edits() {
    const { skills, effects } = BattleEditorDataCenter.ins;
    return this.cell.isOfEffects ? effects : skills;
  }

  private get row(): object {
    const { isOfEffects, id } = this.cell;
    const { cfg_client_p6_effectCache: effects, cfg_client_p6_skillCache: skills } = ConfigManager;
    return (isOfEffects ? effects.get(id) : skills.get(id))!;
  }

  UpdateItem({ data }: UIListItemData<EditedCell>): void {
    this.cell = data;
    this.nameTxt.text = data.column;
    this.valueTxt.text = String((this.row as Record<string, Cell>)[data.column] ?? '');
    this.valueTxt.editable = data.column !== this.edits.columns[0];
    this.showChange();
  }

  private store(): void {
    this.edits.type(this.row as never, this.cell.column, this.valueTxt.text);
    this.showChange();
    this.cell.onChange();
  }

  private showChange(): void {
    const { id, column } = this.cell;
    this.nameTxt.color = this.edits.isChanged(id, column) ? gold : textColor.onPaper;
  }
}
