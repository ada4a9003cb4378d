import { Vector3 } from 'three';

const folder = 'res/3d/';
/** The quality of all files. */
const HEAD_3D = 'Conventional';

/** Where models and effects lie. */
export const EFFECT_PATH_3D = `${folder}effects/${HEAD_3D}/`;

interface SceneInfo {
  readonly url: string;
  readonly info: readonly number[];
  /** Where fighters stand: 1 to 6 on the own side, 101 to 106 on the other. */
  readonly stands: Readonly<Record<number, Vector3>>;
}

const effect = (name: string) => `${EFFECT_PATH_3D}${name}.lh`;

/** For each stand how far it lies from the first one, and its depth on both sides. */
const stands: readonly (readonly [offset: number, own: number, other: number])[] = [
  [0, 0.739, -0.747],
  [2.957, 0.619, -0.624],
  [4.281, 0.539, -0.543],
  [1.28, 1.362, -1.369],
  [3.563, 1.051, -1.055],
  [4.719, 0.886, -0.889],
];

/** The place of the first stand, and the numbers that each scene is lit by. */
const scenes: readonly (readonly [first: number, ...info: number[]])[] = [
  [-19.212, 27.636, 141, 199, 140, 0.4, 65],
  [-20.501, 27.637, 89, 73, 101, 0.4, 65],
  [-19.213, 27.637, 22, 22, 10, 0.4, 65],
  [-23.189, 27.637, 62, 204, 213, 0.4, 65],
  [-19.212, 27.636, 245, 249, 252, 0.4, 65],
  [-19.413, 27.637, 77, 177, 143, -1.2, 45.43],
  [-26.848, 27.637, 218, 230, 206, 9.4, 52.9],
  [-17.963, 27.637, 233, 196, 149, 1.5, 62.6],
  [-19.206, 27.63, 255, 163, 49, 1.5, 65],
];

function sceneInfo([first, ...info]: readonly [number, ...number[]], index: number): [string, SceneInfo] {
  const name = `scene${index + 1}`;
  const places = stands.flatMap(([offset, own, other], stand) => [
    [stand + 1, new Vector3(first + offset, 0, own)] as const,
    [stand + 101, new Vector3(first + offset, 0, other)] as const,
  ]);
  return [name, { url: `${folder}scenes/${name}/${HEAD_3D}/${name}.ls`, info, stands: Object.fromEntries(places) }];
}

/** The files that 3D shows have in common. */
export class D3ResourceUrl {
  /** Nodes that can be seen, and those that can't. */
  static readonly LAYER_SELF = 0;
  static readonly NONE_SELF = 31;

  /** The shadow on the ground under every model. */
  static readonly SHADOW = effect('Shadow');
  static readonly SMOKE = effect('Fugitive dust');
  static readonly MONSTER_DEAD = effect('Dead');
  static readonly MONSTER_DROP = effect('Zhanlipng_1');
  static readonly TANHAO = effect('gantanhao_buff');
  static readonly COMMON_SKILL_EFF = effect('shifangjinengqianzhi_buff');
  static readonly GE_DANG_EFF = effect('chufagedang_buff_1');
  static readonly NEW_EFF = effect('Chu_biff');
  static readonly SB_SHAN = effect('shan_1');
  static readonly SB_DUOPING = effect('duoping_2');
  static readonly SB_BG = effect('BG');
  static readonly mapls = 'res/map/scene/scene1/scene1.jpg';
  static readonly YANWU = `${folder}yanwu.png`;

  static readonly SCENE_INFO: Readonly<Record<string, SceneInfo>> = Object.fromEntries(scenes.map(sceneInfo));
}
