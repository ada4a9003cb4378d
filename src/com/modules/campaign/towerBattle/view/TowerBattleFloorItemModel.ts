import type { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { Rectangle } from '#engine/geom/Rectangle';
import { TowerBattleFloorItemModelUI } from '#res/towerBattle/TowerBattleFloorItemModelUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { T8AnimationGrpAction } from '#ui/animation/T8AnimationUtil';
import { GameUtil, GameUtil as Numbers } from '#ui/GameUtil';
import { FigureType } from '../TowerGame.ts';

const scales = { player: 0.55, monster: 0.36 };
const playerHero = 313101;
const colors = { good: '#00ff00', bad: '#ff6a5a' };
/** Neighbours show their numbers at different heights, as long ones would overlap. */
const numberPlaces = { low: -4, high: -30 };
/** How much higher the number stands when the player's piece has doubled its size. It must not reach the roof. */
const numberRise = 40;
/** Where a finger takes hold of the player's piece, from its feet up. */
const grip = { width: 60, height: 100 };
const fontSizes = { next: 22, later: 18 };
const weaponPictures = 9;

/** A figure of the tower game with its number: a monster, a weapon to pick up, or the player's piece. */
export class TowerBattleFloorItemModel extends TowerBattleFloorItemModelUI {
  isPlayer!: boolean;
  private figure!: T8AnimationGrp;

  static ofPlayer(): TowerBattleFloorItemModel {
    const piece = new TowerBattleFloorItemModel();
    piece.isPlayer = true;
    piece.figure.initScale = scales.player;
    GameUtil.getHeroSkinByTypeId2(playerHero, piece.figure, ESkeletonType.MODEL_ACTION);
    return piece;
  }

  protected override initData(): void {
    this.isPlayer = false;
  }

  protected override initUI(): void {
    this.imgWeapon.visible = false;
    this.figure = GameUtil.createT8AnimationGrpEmpty(this.model, 0, 0, scales.monster);
  }

  showMonster({ monster_id, value, type, skin, monster_name }: ConfigManager.cfg_tower_battle_monster): void {
    this.showNumber(value, type === FigureType.Weapon);
    this.labName.text = monster_name;
    if (type === FigureType.Weapon) {
      // Weapons may have no picture number in this column, which is meant for heroes: their id chooses one then.
      const number = Number(skin) || monster_id;
      this.imgWeapon.skin = `towerBattle/weapon_${1 + ((number + weaponPictures - 1) % weaponPictures)}.png`;
      this.imgWeapon.visible = true;
      return;
    }
    GameUtil.getHeroSkinByTypeId2(Number(skin), this.figure, ESkeletonType.MODEL_ACTION);
  }

  showPlayer(value: number, size: number): void {
    this.showNumber(value, true);
    this.model.scale(size);
    this.numLab.y = numberPlaces.high - (size - 1) * numberRise;
    const [width, height] = [grip.width * size, grip.height * size];
    this.hitArea = new Rectangle((this.width - width) / 2, this.height - height, width, height);
    this.rest();
  }

  /** `before` is the number of figures that are fought before this one. */
  showTurn(before: number): void {
    this.numLab.y = before % 2 === 0 ? numberPlaces.low : numberPlaces.high;
    this.numLab.fontSize = before === 0 ? fontSizes.next : fontSizes.later;
  }

  private showNumber(value: number, isGood: boolean): void {
    this.numLab.text = Numbers.Num2StringK(value);
    this.numLab.color = isGood ? colors.good : colors.bad;
  }

  /** Towards whoever stands to the left. */
  set isFacingLeft(value: boolean) {
    this.figure.isFlipX = value;
  }

  attack(): void {
    this.figure.playAction(T8AnimationGrpAction.ATTACK);
  }

  rest(): void {
    this.figure.playAction(T8AnimationGrpAction.STAND);
  }

  celebrate(): void {
    this.ShowEffect('LineUp_light', this, false, this.width / 2, this.height / 2);
  }
}
