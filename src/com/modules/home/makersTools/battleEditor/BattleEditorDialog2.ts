import { Camp } from '#battle/actors';
import { HurtType, p_fight_hurt, p_fight_step, p_step_skill } from '#battle/recordMessages';
import { SceneElementMgr } from '#battle/SceneElementMgr';
import { SceneType } from '#battle/SceneType';
import type { EffectBase } from '#battle/skill/EffectBase';
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { Rectangle } from '#engine/geom/Rectangle';
import type { TextInput } from '#engine/ui/TextInput';
import { BattleEditorDialog2UI } from '#res/cmdEditor/BattleEditorDialog2UI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { quietGame } from '../quietGame.ts';
import { BattleEditorDataCenter, skillsOf } from './BattleEditorDataCenter.ts';
import { actorOf, anyHero, type Fighter, fightersLike, findFighter, hitPoints, labelOf } from './fighters.ts';
import {
  BattleEditorFighterItem,
  BattleEditorInfoItem,
  BattleEditorListItem,
  describeRow,
  type EditedRow,
} from './rows.ts';

const caster = 2;
const enemies = [101, 102, 103, 104, 105, 106];
const target = 102;
/** Skills that hit a whole side. */
const wideSkills = [4, 6];
/** The stage while fields and lists show below it: it has room for the fighters alone. */
const smallWindow = { height: 532, groundY: -338, hideTop: 546, playTop: 749 };
const watchMs = 500;
/** How long a skill is watched at least: until then a great blow may still be announced. */
const shortestCastMs = 1500;

/** Shows on a stage of its own how skills look, while their rows are changed below it. */
export class BattleEditorDialog2 extends BattleEditorDialog2UI {
  private data: BattleEditorDataCenter = BattleEditorDataCenter.ins;
  private stageOfFight = new SceneElementMgr(SceneType.EDITOR);
  private rows!: UIList<BattleEditorListItem>;
  private cells!: UIList<BattleEditorInfoItem>;
  private isOfEffects = false;
  private skillId = 0;
  private effectId = 0;
  /** Effects around the fighters until they are switched off. */
  private lasting: EffectBase[] = [];
  /** Whether it is the other side's turn to cast. */
  private isMirror = false;
  private castMs = 0;
  private fighters!: UIList<BattleEditorFighterItem>;
  /** The field that the list of fighters is open for. */
  private openField: TextInput | null = null;
  private lastFighters: Map<number, Fighter> = new Map();
  /** Whether somebody has typed other sizes than the models' own. */
  private isResized = false;

  protected override initData(): void {
    this.isTopDialog = true;
    this.panelBgURL = UrlConfig.PANEL_BG_URL;
  }

  protected override initUI(): void {
    this.showEditing(true);
    this.stageOfFight.init(this.groundBox);
    this.stageOfFight.setMapData('scene1');
    this.rows = UIList.SetUIList(this, this.rowBox, BattleEditorListItem, this.choose);
    this.rows.SetSpace(0, 4);
    this.cells = UIList.SetUIList(this, this.cellBox, BattleEditorInfoItem);
    this.cells.SetSpace(0, 4);
    this.fighters = UIList.SetUIList(this, this.fighterList, BattleEditorFighterItem, this.chooseFighter, false);
    this.fighters.SetSpace(0, 2);
    for (const field of [this.leftTxt, ...this.enemyFields]) field.text = anyHero();
  }

  private get enemyFields(): TextInput[] {
    return [this.enemy1Txt, this.enemy2Txt, this.enemy3Txt, this.enemy4Txt, this.enemy5Txt, this.enemy6Txt];
  }

  protected override addClick(): void {
    for (const field of [this.leftTxt, ...this.enemyFields]) {
      field.on(EventType.FOCUS, this, this.openFighters, [field]);
      field.on(EventType.INPUT, this, () => this.offerFighters(field.text));
      field.on(EventType.ENTER, this, this.placeFighters);
    }
    this.on(EventType.MOUSE_DOWN, this, this.onPress);
    for (const field of [this.holeScale, this.soldierScale]) {
      field.on(EventType.INPUT, this, () => {
        this.isResized = true;
      });
    }
    this.addOnClick(this, this.placeBtn, this.placeFighters);
    this.addOnClick(this, this.playBtn, this.play);
    this.addOnClick(this, this.hideAllBtn, () => this.showEditing(!this.editBox.visible));
    this.addOnClick(this, this.buffBtn, this.switchBuff);
    this.addOnClick(this, this.kindBtn, this.switchKind);
    this.filterTxt.on(EventType.INPUT, this, () => this.showRows());
    this.ownCheck.on(EventType.CHANGE, this, () => this.showRows());
    this.addOnClick(this, this.newBtn, this.addEffect);
    this.addOnClick(this, this.loadedBtn, () => this.askToRevert('确定恢复到原始配置?', 'loaded'));
    this.addOnClick(this, this.committedBtn, () => this.askToRevert('确定恢复到上一次提交的配置?', 'committed'));
    this.addOnClick(this, this.commitBtn, this.commit);
  }

  override onOpen(): void {
    quietGame(this.name, true);
    this.placeFighters();
    this.timer.loop(watchMs, this, this.watch);
  }

  /** Shows or hides fields and lists. Without them the whole ground can be seen. */
  private showEditing(isEditing: boolean): void {
    const { windowBox, groundBox } = this;
    this.editBox.visible = isEditing;
    this.hideAllBtn.label = isEditing ? '隐藏编辑框' : '显示编辑框';
    // At the foot of the screen the button lies over nobody.
    this.hideAllBtn.top = isEditing ? smallWindow.hideTop : this.height - 160;
    this.playBtn.top = isEditing ? smallWindow.playTop : this.height - 90;
    windowBox.height = isEditing ? smallWindow.height : this.height - windowBox.y;
    groundBox.y = isEditing ? smallWindow.groundY : 0;
    windowBox.scrollRect = new Rectangle(0, 0, windowBox.width, windowBox.height);
  }

  // ---- who fights ----

  /** Opens the list of fighters for a field. It holds all of them, until something is typed. */
  private openFighters(field: TextInput): void {
    this.openField = field;
    field.select();
    this.offerFighters('');
    this.fighterBox.visible = true;
  }

  private offerFighters(text: string): void {
    this.fighters.array = fightersLike(text);
    this.fighters.selectedIndex = -1;
    this.fighters.ScrollTo(0);
  }

  private chooseFighter({ data }: UIListItemData<Fighter>): void {
    if (!this.openField) return;
    this.openField.text = labelOf(data);
    this.placeFighters();
  }

  private onPress({ target }: StageEvent): void {
    if (!this.fighterBox.contains(target)) this.closeFighters();
  }

  private closeFighters(): void {
    this.openField = null;
    this.fighterBox.visible = false;
  }

  private placeFighters(): void {
    this.closeFighters();
    const { stageOfFight: stage } = this;
    this.endLasting();
    for (const actor of [...stage.allRole.keys()]) stage.delRole(actor);
    this.placeFighter(this.leftTxt.text, caster, Camp.Left);
    for (const [index, { text }] of this.enemyFields.entries()) {
      this.placeFighter(text, enemies[index], Camp.Right);
    }
    this.isMirror = false;
    this.showSizes();
    this.showRows();
  }

  /**
   * Puts a fighter onto a place. If nobody is found the former one stays: nothing could be played without one who casts
   * and one to be hit.
   */
  private placeFighter(text: string, place: number, camp: number): void {
    const found = text.trim() ? findFighter(text) : null;
    if (!found && text.trim()) TipsUtil.showTips(`没有这个武将：${text}`);
    const fighter = found ?? this.lastFighters.get(place);
    if (!fighter) return;
    this.stageOfFight.addRole(actorOf(fighter, place), camp);
    if (place === caster || place === target) this.lastFighters.set(place, fighter);
  }

  /** Shows the sizes of the left fighter and of his soldiers. */
  private showSizes(): void {
    const role = this.stageOfFight.findRole(caster);
    this.isResized = false;
    this.holeScale.text = String(role?.scaleSize ?? '');
    this.soldierScale.text = String(role?.escort.size ?? '');
  }

  // ---- the fight ----

  /** Plays the chosen skill. The sides take turns. */
  private play(): void {
    const { casting } = this.stageOfFight;
    const [from, to] = this.isMirror ? [target, caster] : [caster, target];
    if (this.isBusy || !this.skillId || !this.stageOfFight.findRole(from)) return;
    const isWide = wideSkills.includes(this.skillId) && !this.isMirror;
    const skill_hurts = (isWide ? enemies : [to]).map((dest_actor_sn) => {
      return new p_fight_hurt({
        src_actor_sn: from,
        dest_actor_sn,
        hurt_type: HurtType.HitPoints,
        hurt_val: -1000,
        dest_val: hitPoints / 2,
      });
    });
    const skill = new p_step_skill({ skill_id: this.skillId, jump_actor_sn: to, skill_hurts });
    casting.settle();
    casting.play(skill, new p_fight_step({ step: 1, src_actor_sn: from, skills: [skill] }), true);
    this.isMirror = !this.isMirror;
    this.castMs = shortestCastMs;
  }

  /** Shows the chosen effect as one that lasts. */
  private switchBuff(): void {
    if (this.endLasting() || !this.effectId) return;
    const { allRole, effectMgr } = this.stageOfFight;
    for (const role of allRole.values()) {
      const effect = effectMgr.setDataId(this.effectId, role, role, { isLoop: true });
      if (effect) this.lasting.push(effect);
    }
  }

  /** Ends the lasting effects; false if there were none. */
  private endLasting(): boolean {
    const shown = this.lasting.splice(0);
    for (const effect of shown) effect.end();
    return shown.length > 0;
  }

  /** Gives the fighters the typed sizes, or their own until others are typed. Their models come a while after them. */
  private resizeFighters(): void {
    const typed = ({ text }: TextInput) => (this.isResized && Number(text) > 0 ? Number(text) : 0);
    const size = typed(this.holeScale);
    const soldierSize = typed(this.soldierScale);
    for (const role of this.stageOfFight.allRole.values()) {
      role.setCMDScale(size || role.scaleSize, soldierSize || role.escort.size, this.showSoldier.selected);
    }
  }

  private get isBusy(): boolean {
    const { allRole, casting } = this.stageOfFight;
    return this.castMs > 0 || casting.isSplashing || [...allRole.values()].some((role) => role.isAttackState());
  }

  private watch(): void {
    const wasBusy = this.castMs > 0;
    this.castMs = Math.max(0, this.castMs - watchMs);
    if (this.isBusy) this.castMs ||= wasBusy ? watchMs : 0;
    else if (wasBusy) this.stageOfFight.casting.settle();
    if (this.foreverCheck.selected) this.play();
    this.resizeFighters();
  }

  // ---- the rows ----

  /**
   * Lists skills or effects. Those that belong to the fighter, or to the skill, come first. One of them may have been
   * chosen before.
   */
  private showRows(chosen = 0): void {
    const own = this.isOfEffects ? this.ownEffects : this.ownSkills;
    const all = this.isOfEffects
      ? ConfigManager.cfg_client_p6_effectCache.keys()
      : ConfigManager.cfg_client_p6_skillCache.keys();
    const ids = this.ownCheck.selected ? own : [...new Set([...own, ...all])];
    const wanted = this.filterTxt.text.split(/[,|]/);
    const shown = ids.filter((id) => wanted.some((text) => String(id).includes(text)));
    this.rows.array = shown.map((id) => ({ id, isOfEffects: this.isOfEffects, isOwn: own.includes(id) }));
    this.rows.selectedIndex = -1;
    if (shown.length === 0) {
      this.chooseNone();
      return;
    }
    this.rows.selectedIndex = Math.max(0, shown.indexOf(chosen));
    this.rows.ScrollTo(this.rows.selectedIndex);
  }

  private get ownSkills(): number[] {
    const fighter = this.stageOfFight.findRole(caster)?.hero;
    return fighter ? skillsOf(fighter).filter((id) => ConfigManager.cfg_client_p6_skillCache.has(id)) : [];
  }

  private get ownEffects(): number[] {
    return [...new Set(this.data.getAllEffectsBelongSkill(this.skillId).map(({ effect_id }) => effect_id))];
  }

  private choose({ data }: UIListItemData<EditedRow>): void {
    if (data.isOfEffects) this.effectId = data.id;
    else this.skillId = data.id;
    const edits = data.isOfEffects ? this.data.effects : this.data.skills;
    const onChange = () => this.rows.refreshItemDta(this.rows.selectedIndex);
    this.lbDesc.text = describeRow(data);
    this.cells.array = edits.columns.map((column) => ({ ...data, column, onChange }));
  }

  private chooseNone(): void {
    if (this.isOfEffects) this.effectId = 0;
    else this.skillId = 0;
    this.lbDesc.text = '';
    this.cells.array = [];
  }

  private switchKind(): void {
    this.isOfEffects = !this.isOfEffects;
    this.kindBtn.label = this.isOfEffects ? '看技能' : '看效果';
    this.newBtn.visible = this.isOfEffects;
    this.filterTxt.text = '';
    this.showRows(this.isOfEffects ? this.effectId : this.skillId);
  }

  private addEffect(): void {
    this.data.createNewEffect();
    this.filterTxt.text = String(BattleEditorDataCenter.newEffectId);
    this.ownCheck.selected = false;
    this.showRows();
  }

  private askToRevert(question: string, to: 'loaded' | 'committed'): void {
    TipsUtil.showDialog(this, question, '提 示', () => {
      this.data.revert(to);
      this.showRows();
    });
  }

  /**
   * Sends what was changed. The chosen row stays, and so does the place in the lists: only nothing counts as changed
   * any more.
   */
  private commit(): void {
    this.data.commit();
    for (const list of [this.rows, this.cells]) for (const index of list.array.keys()) list.refreshItemDta(index);
  }

  protected override onClose(): void {
    quietGame(this.name, false);
    this.stageOfFight.clear();
  }
}
