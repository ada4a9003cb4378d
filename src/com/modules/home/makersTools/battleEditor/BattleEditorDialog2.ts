import { Camp } from '#battle/actors';
import { SceneElementMgr } from '#battle/SceneElementMgr';
import { SceneType } from '#battle/SceneType';
import type { EffectBase } from '#battle/skill/EffectBase';
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { Rectangle } from '#engine/geom/Rectangle';
import { p_fight_actor, p_fight_hurt, p_fight_step, p_step_skill } from '#modules/campaign/fight/fightMessages';
import { BattleEditorDialog2UI } from '#res/cmdEditor/BattleEditorDialog2UI';
import { TipsUtil } from '#ui/TipsUtil';
import { UIList } from '#ui/UIList';
import type { UIListItemData } from '#ui/UIListItemData';
import { quietGame } from '../quietGame.ts';
import { BattleEditorDataCenter, skillsOf } from './BattleEditorDataCenter.ts';
import { BattleEditorInfoItem, BattleEditorListItem, type EditedRow } from './rows.ts';

const caster = 2;
const enemies = [101, 102, 103, 104, 105, 106];
const target = 102;
/** These skills hit a whole side. */
const wideSkills = [4, 6];
const hitPoints = 2_000_000;
const watchMs = 500;
/** Until then a great blow may still be announced. */
const shortestCastMs = 1500;
const hero = 1;
const monster = 2;

const { cfg_hero_baseCache: heroes, cfg_monsterCache: monsters } = ConfigManager;
const anyHero = () => {
  const known = [...heroes.values()].filter(({ is_hero }) => is_hero === 1);
  return known[Math.floor(Math.random() * known.length)]?.type_id ?? 0;
};

/** The first whose number or name it is. */
function fighterOf(text: string, actor_sn: number): p_fight_actor | null {
  const wanted = text.trim();
  const isMeant = (row: { type_id: number; name: string }) => String(row.type_id) === wanted || row.name === wanted;
  const found = [...monsters.values()].find(isMeant);
  const type_id = found?.type_id ?? [...heroes.values()].find(isMeant)?.type_id;
  if (!type_id) return null;
  const actor_type = found ? monster : hero;
  return new p_fight_actor({ actor_sn, type_id, actor_type, hp: hitPoints, max_hp: hitPoints });
}

/** Shows on a stage of its own how skills look, while their rows are changed below it. */
export class BattleEditorDialog2 extends BattleEditorDialog2UI {
  private data!: BattleEditorDataCenter;
  private stageOfFight!: SceneElementMgr;
  private rows!: UIList<BattleEditorListItem>;
  private cells!: UIList<BattleEditorInfoItem>;
  private isOfEffects!: boolean;
  private skillId!: number;
  private effectId!: number;
  /** Effects around the fighters until they are switched off. */
  private lasting!: EffectBase[];
  /** The other side's turn. */
  private isMirror!: boolean;
  private castMs!: number;

  protected override initData(): void {
    this.isTopDialog = true;
    this.panelBgURL = UrlConfig.PANEL_BG_URL;
    this.data = BattleEditorDataCenter.ins;
    this.stageOfFight = new SceneElementMgr(SceneType.EDITOR);
    this.isOfEffects = this.isMirror = false;
    this.lasting = [];
    this.skillId = this.effectId = this.castMs = 0;
  }

  protected override initUI(): void {
    this.windowBox.scrollRect = new Rectangle(0, 0, this.windowBox.width, this.windowBox.height);
    this.stageOfFight.init(this.groundBox);
    this.stageOfFight.setMapData('scene1');
    this.rows = UIList.SetUIList(this, this.rowBox, BattleEditorListItem, this.choose);
    this.rows.SetSpace(0, 4);
    this.cells = UIList.SetUIList(this, this.cellBox, BattleEditorInfoItem);
    this.cells.SetSpace(0, 4);
    this.leftTxt.text = String(anyHero());
    this.rightTxt.text = enemies.map(anyHero).join();
  }

  protected override addClick(): void {
    for (const input of [this.leftTxt, this.rightTxt]) input.on(EventType.ENTER, this, this.placeFighters);
    this.addOnClick(this, this.placeBtn, this.placeFighters);
    this.addOnClick(this, this.playBtn, this.play);
    this.addOnClick(this, this.buffBtn, this.switchBuff);
    this.addOnClick(this, this.kindBtn, this.switchKind);
    this.filterTxt.on(EventType.INPUT, this, this.showRows);
    this.ownCheck.on(EventType.CHANGE, this, this.showRows);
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

  // ---- the fight ----

  private placeFighters(): void {
    const { stageOfFight: stage } = this;
    this.endLasting();
    for (const actor of [...stage.allRole.keys()]) stage.delRole(actor);
    const left = fighterOf(this.leftTxt.text, caster);
    if (left) stage.addRole(left, Camp.Left);
    else TipsUtil.showTips('没有这个武将');
    for (const [index, text] of this.rightTxt.text.split(/[,，]/).slice(0, enemies.length).entries()) {
      const fighter = fighterOf(text, enemies[index]!);
      if (fighter) stage.addRole(fighter, Camp.Right);
    }
    this.isMirror = false;
    this.showRows();
  }

  /** The sides take turns. */
  private play(): void {
    const { casting } = this.stageOfFight;
    const [from, to] = this.isMirror ? [target, caster] : [caster, target];
    if (this.isBusy || !this.skillId || !this.stageOfFight.findRole(from)) return;
    const isWide = wideSkills.includes(this.skillId) && !this.isMirror;
    const skill_hurts = (isWide ? enemies : [to]).map((dest_actor_sn) => {
      return new p_fight_hurt({
        src_actor_sn: from,
        dest_actor_sn,
        hurt_type: 1,
        hurt_val: -1000,
        dest_val: hitPoints / 2,
      });
    });
    const skill = new p_step_skill({ skill_id: this.skillId, jump_actor_sn: to, skill_hurts });
    casting.settle();
    casting.play(skill, new p_fight_step({ step: 1, src_actor_sn: from, skills: [skill] }), true, () => {});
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

  /** Answers whether there were any. */
  private endLasting(): boolean {
    const shown = this.lasting.splice(0);
    for (const effect of shown) effect.end();
    return shown.length > 0;
  }

  /** Models come a while after their fighters. An empty field leaves them as they are. */
  private resizeFighters(): void {
    const [size, soldierSize] = [Number(this.holeScale.text), Number(this.soldierScale.text)];
    if (!(size > 0 || soldierSize > 0)) return;
    for (const role of this.stageOfFight.allRole.values()) role.setCMDScale(size || role.scaleSize, soldierSize || 1);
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

  /** Those that belong to the fighter, or to the skill, come first. */
  private showRows(): void {
    const own = this.isOfEffects ? this.ownEffects : this.ownSkills;
    const all = this.isOfEffects
      ? ConfigManager.cfg_client_p6_effectCache.keys()
      : ConfigManager.cfg_client_p6_skillCache.keys();
    const ids = this.ownCheck.selected ? own : [...new Set([...own, ...all])];
    const wanted = this.filterTxt.text.split(/[,|]/);
    const shown = ids.filter((id) => wanted.some((text) => String(id).includes(text)));
    this.rows.array = shown.map((id) => ({ id, isOfEffects: this.isOfEffects, isOwn: own.includes(id) }));
    this.rows.selectedIndex = -1;
    if (shown.length > 0) this.rows.selectedIndex = 0;
    else this.cells.array = [];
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
    this.cells.array = edits.columns.map((column) => ({ ...data, column, onChange }));
  }

  private switchKind(): void {
    this.isOfEffects = !this.isOfEffects;
    this.kindBtn.label = this.isOfEffects ? '看技能' : '看效果';
    this.newBtn.visible = this.isOfEffects;
    this.filterTxt.text = '';
    this.showRows();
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

  private commit(): void {
    this.data.commit();
    this.showRows();
  }

  protected override onClose(): void {
    quietGame(this.name, false);
    this.stageOfFight.clear();
  }
}
