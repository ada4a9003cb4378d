import { isCovered } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { Sprite } from '#engine/display/Sprite';
import { Image } from '#engine/ui/Image';
import { EffectUtil } from '#ui/animation/EffectUtil';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';

/** How a city stands: in peace, with enemies before its walls, or stormed. */
export enum SiegeStage {
  Peace,
  Gathering,
  Storm,
}

/**
 * What the besiegers bring stands in the middle of the ground, where the picture of it has the wall. From within, only
 * what comes over the wall can be seen.
 */
const engines = { name: 'siege_engines', y: 427, width: 1480, height: 330 };
const assault = { name: 'siege_assault', y: 327, width: 1480, height: 930 };
/** The war drum beats between both sides until they meet. */
const drum = { y: 1040, scale: 1.6 };
/** Places on the wall, seen from its middle. */
const fires = [-560, -214, 330, 610];
const wallTop = 470;

/** What belongs to a siege and not to the city: ladders and engines, the war drum, and fires on the wall. */
export class SiegeScenery extends Sprite {
  private readonly middle: number;
  private readonly isWithinWalls: boolean;
  private stage = SiegeStage.Peace;

  constructor(middle: number, isWithinWalls: boolean) {
    super();
    this.middle = middle;
    this.isWithinWalls = isWithinWalls;
    this.mouseEnabled = false;
  }

  show(stage: SiegeStage): void {
    if (stage === this.stage) return;
    if (this.stage === SiegeStage.Gathering && stage === SiegeStage.Storm && !isCovered(this)) {
      GameSoundManager.instance.musicIdPlay(MusicUtil.FIGHT_START);
    }
    this.stage = stage;
    this.destroyChildren();
    if (stage === SiegeStage.Peace) return;
    if (stage === SiegeStage.Storm || !this.isWithinWalls) this.showBesiegers();
    if (stage === SiegeStage.Gathering) {
      EffectUtil.ShowEffect('gu', this, true, this.middle, drum.y).scale(drum.scale);
      return;
    }
    for (const [index, x] of fires.entries()) {
      EffectUtil.ShowEffect('chengchihuo', this, true, this.middle + x, wallTop, undefined, `fire${index}`);
    }
  }

  private showBesiegers(): void {
    const { name, y, width, height } = this.isWithinWalls ? assault : engines;
    const picture = this.addChild(new Image(`${UrlConfig.WAR_RES_URL}${name}.png`));
    picture.pos(this.middle - width / 2, y).size(width, height);
  }
}
