import { ConfigManager } from '#core/config/ConfigManager';
import { middleOf } from '#engine/display/middleOf';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { loader } from '#engine/io/Loader';
import { dialogs } from '#engine/ui/dialogs';

/** The place in the window of the control with this text; null until it is there. */
export function placeOf(text: string): { x: number; y: number } | null {
  const control = loader.isLoading || !engine.stage ? null : find(engine.stage, text);
  if (!control) return null;
  const middle = middleOf(control);
  const canvas = canvasArea();
  const scale = canvas.width / engine.stage.width;
  return { x: canvas.left + middle.x * scale, y: canvas.top + middle.y * scale };
}

/** The width and height of the visible part of the stage. */
export function shownSize(): [number, number] {
  const { width, height } = canvasArea();
  return [Math.round(width), Math.round(height)];
}

const canvasArea = () => document.querySelector('canvas')!.getBoundingClientRect();

/** Whether nothing is loading. */
export const isQuiet = () => !loader.isLoading;

export function isDialogOpen(): boolean {
  return dialogs.topDialog() !== null;
}

/** The properties by which players recognise a control. Items, icons and buildings are known by their pictures. */
interface Readable {
  label?: string;
  text?: string;
  prompt?: string;
  goodsVo?: { name: string } | null;
  systemId?: number;
}

function namesOf(node: Sprite): (string | undefined)[] {
  const { label, text, prompt, goodsVo, systemId } = node as Readable;
  const system = systemId ? ConfigManager.getSysOpenLvConfig(systemId)?.systemName : undefined;
  return [label, text, prompt, goodsVo?.name, system];
}

/** All texts by which `placeOf` finds a control now. */
export function namesShown(node: Sprite = engine.stage): string[] {
  const own = isScrolledAway(node)
    ? []
    : namesOf(node).filter((name) => typeof name === 'string' && name.trim() !== '');
  const below = node.children.filter(({ visible }) => visible).flatMap((child) => namesShown(child));
  return [...new Set([...own, ...below] as string[])];
}

/** The topmost control with this text that can be tapped. */
function find(node: Sprite, text: string): Sprite | null {
  for (const child of [...node.children].reverse()) {
    const found = child.visible && find(child, text);
    if (found) return found;
  }
  return namesOf(node).includes(text) && !isScrolledAway(node) ? node : null;
}

/** Lists also have entries outside of their visible part. */
function isScrolledAway(node: Sprite): boolean {
  const middle = middleOf(node);
  for (let { parent } = node; parent; parent = parent.parent) {
    const { x, y } = parent.globalToLocal(new Point(middle.x, middle.y));
    if (parent.scrollRect && !parent.scrollRect.contains(x, y)) return true;
  }
  return false;
}
