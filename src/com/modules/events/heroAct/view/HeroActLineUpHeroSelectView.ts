import { numberList } from '#core/config/cells';
import type { p_hero } from '#core/net/sharedRecords';
import { LineUpHeroSelectView } from '#modules/heroes/lineUp/LineUpHeroSelectView';
import { HeroActDataCenter } from '../HeroActDataCenter.ts';

/** The heroes whom the activity lends, those first who do well against the boss. */
export class HeroActLineUpHeroSelectView extends LineUpHeroSelectView {
  protected override findHeroes(): p_hero[] {
    const { heroActPassVO, curHeroActPassParam } = HeroActDataCenter.instance;
    const suited = numberList(curHeroActPassParam?.cfg.ext_hero ?? '');
    const isSuited = ({ type_id }: p_hero) => Number(suited.includes(type_id));
    return heroActPassVO.lentHeroes.sort((a, b) => isSuited(b) - isSuited(a));
  }

  protected override rivalOf(): null {
    return null;
  }

  protected override get praise(): string {
    return '适合此战';
  }

  /** None, as nations don't matter against these bosses. */
  protected override bonusOf(): number {
    return 0;
  }

  protected override chooseHeroes(): p_hero[] {
    return this.findHeroes().slice(0, this.maxLineUpCount);
  }
}
