import { ESkeletonType } from '#core/constants/ESkeletonType';
import { Handler } from '#engine/core/Handler';
import type { Sprite } from '#engine/display/Sprite';
import { LoadType, loader } from '#engine/io/Loader';
import { EffectUtil } from '#ui/animation/EffectUtil';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import { GSkeleton } from '#ui/animation/GSkeleton';
import { SkeletonManager } from '#ui/animation/SkeletonManager';

/** A kind of animation, and the list of its files. */
export interface Shelf {
  readonly label: string;
  readonly list: string;
  /** The type of skeletons; left out for anything else. */
  readonly type?: ESkeletonType;
  /** Effects in another light lie in a folder of their own. */
  readonly isLight?: true;
  /** Where effects lie that show all pictures of an atlas. */
  readonly subDir?: string;
}

export const shelves: readonly Shelf[] = [
  { label: '所有角色', list: '_2d_action', type: ESkeletonType.MODEL_ACTION },
  { label: '特效', list: '_2d_effects', type: ESkeletonType.EFFECT },
  { label: '特效(亮)', list: '_2d_effects', type: ESkeletonType.EFFECT, isLight: true },
  { label: 'ui特效', list: '_2d_uieffects', type: ESkeletonType.UI_EFFECT },
  { label: '所有立绘', list: '_2d_lihui', type: ESkeletonType.MODEL_LIHUI },
  { label: '帧动画eff', list: '_effects' },
  { label: 'velaEff', list: '_effects_vela', subDir: '' },
  { label: 'velaEff2', list: '_effects_vela2', subDir: 'effects_vela2' },
];

export interface Exhibit {
  readonly shelf: Shelf;
  /** The name of its file, without the ending. */
  readonly name: string;
  readonly label: string;
}

/** The exhibits of a list, whose lines like `fire.sk,火` name a file and say what it shows. */
function exhibitsOf(shelf: Shelf, list: string): Exhibit[] {
  const lines = list.split(/\r?\n/).filter((line) => line.trim());
  return lines.map((line) => {
    const [file = '', label = ''] = line.split(',');
    return { shelf, name: file.replace(/\.(sk|png)$/, ''), label };
  });
}

export function loadExhibits(shelf: Shelf, done: (exhibits: Exhibit[]) => void): void {
  const onLoaded = (list: string | null) => done(exhibitsOf(shelf, list ?? ''));
  loader.load(`res/_resConfigs/${shelf.list}.csv`, new Handler(null, onLoaded), null, LoadType.TEXT);
}

/** How everything is shown, for as long as the client runs. */
export const look = { scale: 1, action: ESkeletonAction.STAND as string, skin: 0, isLoop: true, isBgDark: false };

/** Shows an exhibit on a node. */
export function exhibit({ shelf: { type, subDir }, name, label }: Exhibit, parent: Sprite, maxDelayMs = 1): Sprite {
  if (type !== undefined) {
    return parent.addChild(SkeletonManager.ins.createSkeleton(name, type, look.isLoop, maxDelayMs));
  }
  if (subDir !== undefined) return EffectUtil.ShowVelaEffect(label || name, parent, true, subDir);
  return EffectUtil.ShowEffect(label || name, parent, true);
}

export const groundOf = (isDark: boolean) => (isDark ? 'common/content_bg.png' : 'common/content_bg2.png');

export const isPortrait = ({ shelf }: Exhibit) => shelf.type === ESkeletonType.MODEL_LIHUI;

export function applyLook(figure: Sprite, size = 1): void {
  figure.scale(look.scale * size);
  if (figure instanceof GSkeleton) figure.playAction(look.action, look.isLoop);
}
