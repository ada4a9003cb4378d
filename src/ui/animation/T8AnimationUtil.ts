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

const { None, Telpo, Sorvan, P6Res } = T8AnimationResType;
type ActionNames = Readonly<Record<number, string>>;

/** All kinds of file name this action alike. */
const everywhere = (name: string): ActionNames => ({ [Telpo]: name, [Sorvan]: name, [P6Res]: name });

/** Each action by the names that callers use, and how each kind of file calls it. */
const ACTION_STR_MAP: readonly (readonly [asked: readonly string[], names: ActionNames])[] = [
  [['', T8AnimationGrpAction.STAND, ESkeletonAction.STAND], everywhere('stand')],
  [[T8AnimationGrpAction.ATTACK, ESkeletonAction.ATTACK], everywhere('attack')],
  [[T8AnimationGrpAction.WALK, ESkeletonAction.RUN], everywhere('run')],
  [[ESkeletonAction.SPRINT], everywhere('sprint')],
  [[T8AnimationGrpAction.DEAD, ESkeletonAction.DEATH], everywhere('death')],
  [[T8AnimationGrpAction.HURT, ESkeletonAction.GET_HIT], everywhere('get_hit')],
  [[T8AnimationGrpAction.SKILL, ESkeletonAction.KILL], everywhere('kill')],
];

/** Folders of skeletons, by the type that their rows in the animation table name. */
const SPINE_ANI_URL_MAP: Readonly<Record<number, string>> = {
  [ESkeletonType.EFFECT]: 'effects',
  [ESkeletonType.UI_EFFECT]: 'uieffect',
  [ESkeletonType.MODEL_ACTION]: 'action',
  [ESkeletonType.MODEL_LIHUI]: 'lihui',
};

/** Folders of ".ani" files. */
const VELA_ANI_URL_MAP: Readonly<Record<number, string>> = SPINE_ANI_URL_MAP;

export const T8AnimationUtil = {
  /** The name of an action in files of a kind. Actions of their own keep their names; none means standing. */
  actionConvert(action: string, model: number = Telpo): string {
    if (model === None) return action;
    const known = ACTION_STR_MAP.find(([asked]) => asked.includes(action));
    return known ? (known[1][model] ?? '') : action;
  },

  /** The folder of files of a kind. */
  urlNumConvet(url_num: number, model: number = Telpo): string | null {
    if (model === Telpo) return VELA_ANI_URL_MAP[url_num] ?? '';
    if (model === Sorvan || model === P6Res) return SPINE_ANI_URL_MAP[url_num] ?? '';
    return null;
  },
};
