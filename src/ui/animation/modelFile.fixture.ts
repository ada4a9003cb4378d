/*
 * Builds a small skeleton file in memory from a document and an atlas text, so that tests can load
 * a figure with the skins and actions they choose.
 */
import { readDocument } from '#engine/skeleton/readDocument';
import type { SkeletonDocument } from '#engine/skeleton/SkeletonDocument';
import { readSkeletonAtlas } from '#engine/skeleton/skeletonAtlas';
import { writeSkFile } from '#engine/skeleton/skFile';

/** A ".sk" file of one box that moves for a second in each action. Its sheet is "box.png". */
export function modelFile({ skins = ['default'], actions = ['stand'] }): ArrayBuffer {
  // The empty first key stands at time 0 and the second at 1 s, which gives each action a duration
  // of 1000 ms.
  const move = { bones: { root: { translate: [{}, { time: 1, x: 100 }] } } };
  const document: SkeletonDocument = {
    bones: [{ name: 'root' }],
    slots: [{ name: 'box', bone: 'root', attachment: 'box' }],
    skins: Object.fromEntries(skins.map((skin) => [skin, { box: { box: { width: 10, height: 10 } } }])),
    animations: Object.fromEntries(actions.map((action) => [action, move])),
  };
  const atlas = readSkeletonAtlas('\nbox.png\nsize: 10,10\nbox\n  xy: 0, 0\n  size: 10, 10\n');
  return writeSkFile({ data: readDocument(document, 'model'), atlas }).buffer;
}
