import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ESkeletonAction } from './ESkeletonAction.ts';

/** What kind of file holds an animation. */
export const T8AnimationResType = {
  None: 0,
  /** Ready pictures with an atlas. */
  Telpo: 1,
  /** Skeletons. */
  Sorvan: 2,
  P6Res: 3,
} as const;

/** Actions as callers name them, whatever the file calls them. */
export const T8AnimationGrpAction = {
  STAND: 'stand',
  WALK: 'walk',
  ATTACK: 'attack',
  SKILL: 'skill',
  HURT: 'hurt',
  DEAD: 'dead',
} as const;

/** How files call the actions for which callers have names of their own. */
const namesInFiles: Readonly<Record<string, string>> = {
  '': ESkeletonAction.STAND,
  [T8AnimationGrpAction.WALK]: ESkeletonAction.RUN,
  [T8AnimationGrpAction.SKILL]: ESkeletonAction.KILL,
  [T8AnimationGrpAction.HURT]: ESkeletonAction.GET_HIT,
  [T8AnimationGrpAction.DEAD]: ESkeletonAction.DEATH,
};

/** Folders of files, by the type that their rows in the animation table name. */
const folders: Readonly<Record<number, string>> = {
  [ESkeletonType.EFFECT]: 'effects',
  [ESkeletonType.UI_EFFECT]: 'uieffect',
  [ESkeletonType.MODEL_ACTION]: 'action',
  [ESkeletonType.MODEL_LIHUI]: 'lihui',
};

const { None, Telpo } = T8AnimationResType;

export const T8AnimationUtil = {
  /** The name of an action in files, which have a kind. Actions of their own keep their names; none means standing. */
  actionConvert(action: string, kind: number = Telpo): string {
    return kind === None ? action : (namesInFiles[action] ?? action);
  },

  /** The folder of files of a kind. */
  urlNumConvet(type: number, kind: number = Telpo): string | null {
    return kind === None ? null : (folders[type] ?? '');
  },
};
