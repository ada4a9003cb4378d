import type { p_hero } from '#core/net/sharedRecords';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { HeroTemple2DataCenter } from '../HeroTemple2DataCenter.ts';
import type { p_temple_pos } from '../heroTemple2Messages.ts';
import { TempleHeroDialog } from './TempleHeroDialog.ts';

/** Chooses the main hero of a row. */
export class HeroTemple2SelectMainHeroDialog extends TempleHeroDialog {
  private row!: number;

  /** The place as it is now: heroes may still have been on their way to their rows when this dialog opened. */
  private get seat(): p_temple_pos {
    return HeroTemple2DataCenter.instance.rows[this.row - 1];
  }

  /** Offers the heroes of red quality. Those who are main heroes already stand first. */
  override onOpen({ row_id }: p_temple_pos): void {
    this.row = row_id;
    const { instance: temple } = HeroTemple2DataCenter;
    const isMain = ({ hero_id }: p_hero) => Number(temple.checkIsMainHero(hero_id));
    this.offer(
      temple.redHeroList
        .filter((hero) => !HeroDataCenter.checkIsInTemple(hero))
        .sort((a, b) => isMain(b) - isMain(a) || b.power - a.power),
    );
  }

  /** The hero who has this place already is chosen at first. */
  protected override firstChoice(shown: readonly p_hero[]): number {
    return shown.findIndex((hero) => this.isThere(hero));
  }

  protected override isThere({ hero_id }: p_hero): boolean {
    return hero_id === this.seat.hero_id;
  }

  protected load(heroId: number): void {
    const { seat } = this;
    const { instance: temple } = HeroTemple2DataCenter;
    const send = () => {
      temple.sendLoadMainHero(seat, heroId);
      this.close();
    };
    const isElsewhere = heroId !== seat.hero_id && temple.checkIsMainHero(heroId);
    if (heroId === seat.hero_id) TipsUtil.showTips('该武将已经在此主星位上');
    else if (!isElsewhere) send();
    else if (seat.hero_id === 0) TipsUtil.showTips('该武将已经在别的主星位上');
    else TipsUtil.showDialog(this, '该武将在其他星位，是否交换位置？', '提示', send);
  }
}
