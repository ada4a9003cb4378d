/*
 * Sets the player's heroes against the enemies of one pass and lets him start the fight once the
 * right number of them stands ready. Opening it fills the field, puts the saved line-up on it and
 * benches those whom the rule leaves out. When the player then benches or recalls a hero, the
 * line-up view calls back, and the text, the button and its effect follow the new count. The fight
 * button checks that count again before the fighters go to the data center. Meanwhile a timer
 * watches for the end of the period.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { placeCount } from '#core/constants/lineUpPlaces';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { leaveOnceWon } from '#modules/campaign/fight/leaveOnceWon';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { CheckLineUpInitialHero } from '#modules/heroes/lineUp/readiness';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ChaosFightDialogUI } from '#res/chaos/ChaosFightDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ChaosDataCenter } from '../ChaosDataCenter.ts';
import { chapterRewards } from '../firstRewards.ts';
import { neededHeroes } from '../neededHeroes.ts';
import { ChaosLineUpView } from '../view/ChaosLineUpView.ts';

const { MATCH_TYPE_CHAOS_FB: matchType } = GameConst;

/** Both sides of a pass before its fight, for which the player picks heroes from his line-up. */
export class ChaosFightDialog extends ChaosFightDialogUI {
  private data!: ConfigManager.cfg_chaos_base;
  /**
   * Created in onOpen; showOwn, showCount and fight all read it and can't run before that.
   */
  private lineUps!: ChaosLineUpView;
  /**
   * When this pass ends. Kept here, since the data center may know the next period already when the time is checked.
   */
  private readonly periodEnd = ChaosDataCenter.instance.chaosCopyInfo?.end_time ?? 0;

  protected override initData(): void {
    const ground = UrlConfig.getResUIUrl('lineup', 'field.jpg');
    this.resName = [UrlConfig.LINEUP_VS, UrlConfig.LINE_UP_RES, UrlConfig.CHAOS_RES, ground];
    this.isFullScreen = true;
  }

  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.roleTxt, 20, '#f8f2c2', 8);
    this.ShowEffect('tiaozhan_icon', this.fightEffect, true).scale(0.7);
  }

  protected override addEvent(): void {
    this.timer.loop(1000, this, this.leaveInTime);
    leaveOnceWon(this, matchType);
  }

  /** A pass ends with its period: leads back to the chapters. */
  private leaveInTime(): void {
    // 0 means that no end was known when the dialog was made, and then it stays open. With an end
    // of 1000 it stays at 999 and leaves at 1000.
    if (this.periodEnd === 0 || roleState.serverTimeSeconds < this.periodEnd) return;
    this.close();
    this.dispatchEvent(ModuleCommand.OPEN_CHAOS_CHAPTER_DIALOG);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.fight_btn, this.fight);
    this.addOnClick(this, this.rewardbtn, () => {
      const { currentChapter } = ChaosDataCenter.instance;
      const rewards = currentChapter ? chapterRewards(currentChapter) : [];
      this.dispatchEvent(ModuleCommand.OPEN_CHAOS_REWARD_TIPS_DIALOG, [rewards]);
    });
  }

  /**
   * The order matters: the line-up view must exist before the enemies and the player's heroes are
   * put into it, and the count comes last, as it depends on who has been benched.
   */
  override onOpen(pass: ConfigManager.cfg_chaos_base): void {
    this.data = pass;
    this.passtxt.text = `第${pass.pass}关`;
    const goods = UIList.SetUIList(this, this.goodsList, GoodsItem, null, false);
    goods.SetSpace(20, 0);
    goods.array = GoodsVO.parseRewards(pass);
    this.lineUps = this.fieldBox.addChild(
      new ChaosLineUpView({ count: pass.min_heroes, onChange: () => this.showCount() }),
    );
    const monsters = numberList(pass.monsters);
    this.lineUps.fillField(this.ground, this);
    // The skin of a pass is the id of a monster, whose row names the hero that leads the enemies;
    // 0 when there is no such row.
    this.lineUps.leader = ConfigManager.cfg_monsterCache.get(Number(pass.skin))?.hero_id ?? 0;
    // The list is read by place, so it is used only when it has an entry for each one; with any
    // other length no monsters are handed over.
    this.lineUps.enemyMonsters(monsters.length === placeCount ? monsters : []);
    this.showOwn();
    // Needed although the view has a callback: choose() benches heroes without calling onChange,
    // so the first count would never appear.
    this.showCount();
  }

  /** Shows the line-up, and holds back those whom the rule doesn't choose. */
  private showOwn(): void {
    const { instance: heroes } = HeroDataCenter;
    const lineUp = heroes.getLineUpListByType(matchType);
    // One entry for each place, so that the index stays the place. A place that the saved list
    // lacks is looked up as hero 0.
    const own = Array.from({ length: placeCount }, (_, place) => heroes.getHero(lineUp[place] ?? 0));
    this.lineUps.setMyHero(own);
    // The filter makes a new array, so sorting it by power leaves the order of places in `own` as
    // it was.
    const strongestFirst = own.filter((hero) => hero !== null).sort((a, b) => b.power - a.power);
    const chosen = ChaosDataCenter.instance.chooseByRule(strongestFirst, this.data.min_heroes);
    // Null and an empty list are different failures with different hints. In both cases choose()
    // isn't called and nobody is benched: with six heroes and four needed, the count starts at 6,
    // and the button stays gray until the player has benched two.
    if (!chosen) TipsUtil.showTips('符合规则的武将数量不足!');
    else if (chosen.length === 0) TipsUtil.showTips('没有可上阵的武将');
    else this.lineUps.choose(chosen);
  }

  private showCount(): void {
    const { rule, buff } = ChaosDataCenter.instance;
    const { min_heroes: needed } = this.data;
    const { fighterCount } = this.lineUps;
    // join() turns a missing description into an empty line, not into the word "undefined".
    this.roleTxt.innerHTML = [neededHeroes(fighterCount, needed), buff?.desc, rule?.desc].join('<br/>');
    this.fight_btn.gray = fighterCount !== needed;
    this.fightEffect.visible = fighterCount === needed;
  }

  private fight(): void {
    const { min_heroes: needed } = this.data;
    // The gray button still answers a tap, so the count is tested here too. With 3 heroes where 4
    // are needed, the player gets the hint and no request goes out.
    if (this.lineUps.fighterCount !== needed) {
      TipsUtil.showTips(`需要上阵${needed}名武将`);
      return;
    }
    // The list of fighters is read when this callback runs, not when it is made. It keeps a 0 for
    // each place without a fighter, so the index still tells the place.
    const fight = () => ChaosDataCenter.instance.reqFight(this.data, this.lineUps.fighterList);
    CheckLineUpInitialHero(matchType, fight, this);
  }

  protected override leadBack(): void {
    this.dispatchEvent(ModuleCommand.OPEN_CHAOS_DIALOG);
  }
}
