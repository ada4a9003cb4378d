/*
 * Fills two cards, left and right, from the record of a replayed match: name, power, heroes, and
 * the mark of victory or defeat. `onOpen` decides who has won and who stands on which side, and
 * `fill` draws one card. Closing the dialog lets the fight keeper finish the replay.
 */
import type { m_fight_start_toc, p_fight_replay_role } from '#battle/recordMessages';
import { LayerManager } from '#core/LayerManager';
import { p_hero } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { StringUtil } from '#core/util/StringUtil';
import type { Box } from '#engine/ui/Box';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { HeroHeadItem } from '#modules/heroes/hero/HeroHeadItem';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { FightPlayBackDialogUI } from '#res/fightPlayBack/FightPlayBackDialogUI';
import { UIList } from '#ui/lists/UIList';
import { FightKeeper } from '../FightKeeper.ts';

/** The parts of the scene that show one player. */
interface Card {
  name: Label;
  power: Label;
  heads: Box;
  ground: Image;
  mark: Image;
}

/** Shown at the end of a replayed match between two players: who has fought, and who has won. */
export class FightPlayBackDialog extends FightPlayBackDialogUI {
  private record!: m_fight_start_toc;

  protected override initData(record: m_fight_start_toc): void {
    this.record = record;
  }

  /** The player sees himself on the left. */
  override onOpen(): void {
    const { replay_roles, result } = this.record;
    // Result 1 means that the first role has won; any other value counts for the second. With
    // result 2, index 0 gives false and index 1 gives true. This is worked out before the order
    // may change, so the flag stays with its player.
    const players = replay_roles.map((role, index) => ({ role, isWinner: (result === 1) === (index === 0) }));
    // Turns the order only if the player is the second role. Whoever watches a match of others
    // sees it in the order of the record.
    if (replay_roles[1]?.profile.role_id === roleState.myRoleID) players.reverse();
    const { roleNameTxt1, powerTxt1, list1, bg1, icon1, roleNameTxt2, powerTxt2, list2, bg2, icon2 } = this;
    const left = { name: roleNameTxt1, power: powerTxt1, heads: list1, ground: bg1, mark: icon1 };
    const right = { name: roleNameTxt2, power: powerTxt2, heads: list2, ground: bg2, mark: icon2 };
    for (const [index, { role, isWinner }] of players.entries()) {
      this.fill(index === 0 ? left : right, role, isWinner);
    }
  }

  private fill(card: Card, { profile, fighter_list }: p_fight_replay_role, isWinner: boolean): void {
    card.name.text = profile.role_name;
    CommonPrefixItem.showFor(card.name, profile);
    card.power.text = `战力：${StringUtil.numberToString(profile.power, 0, 7)}`;
    card.ground.skin = `fightPlayBack/${isWinner ? 'hong' : 'lan'}_bg.png`;
    // The winner's mark is an animation, the loser's a still picture.
    if (isWinner) this.ShowEffectCenter('match_win', card.mark, true);
    else card.mark.skin = 'fightPlayBack/failure_iocn.png';

    const heads = UIList.SetUIList(this, card.heads, HeroHeadItem);
    heads.SetSpace(10, 0);
    // Only the right card's list gets this flag, told by its box.
    heads.isBoxRight = card.heads === this.list2;
    // The heads take `p_hero` records, so the replay's fighters are converted; `hero_type_id` is
    // called `type_id` there.
    heads.array = fighter_list.map(
      ({ hero_id, hero_type_id: type_id, level, stage, star, skin_id, power }) =>
        new p_hero({ hero_id, type_id, level, stage, star, skin_id, power }),
    );
  }

  protected override onClosed(): void {
    const { match_type } = this.record;
    // Asks the keeper only while a fight of this kind is still running; otherwise nothing is left
    // to close.
    if (LayerManager.runningFight(match_type)) FightKeeper.instance.checkFightClose(match_type);
  }
}
