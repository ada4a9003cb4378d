import type { BoneData, ConstraintData, SlotData } from './SkeletonData.ts';

/**
 * The order in which bones are placed and constraints work: each constraint finds the bones that it reads in place,
 * and what hangs on the bones that it moved is placed after it. Bones are their index, constraints ~index.
 */
export function scheduleOf(
  bones: readonly BoneData[],
  slots: readonly SlotData[],
  constraints: readonly ConstraintData[],
): Int16Array {
  const steps: number[] = [];
  const placed = new Array<boolean>(bones.length).fill(false);
  const place = (bone: number) => {
    if (bone < 0 || placed[bone]) return;
    place(bones[bone].parent);
    placed[bone] = true;
    steps.push(bone);
  };

  constraints.forEach((constraint, index) => {
    if (constraint.kind === 'path') {
      place(slots[constraint.target].bone);
      // A path's points may hang on any bone.
      for (const bone of bones.keys()) if (!hangsOn(bones, bone, constraint.bones)) place(bone);
    } else {
      place(constraint.target);
    }
    for (const bone of constraint.bones) place(bone);
    steps.push(~index);
    for (const bone of bones.keys()) {
      if (!constraint.bones.includes(bone) && hangsOn(bones, bone, constraint.bones)) placed[bone] = false;
    }
  });
  for (const bone of bones.keys()) place(bone);
  return Int16Array.from(steps);
}

function hangsOn(bones: readonly BoneData[], bone: number, ancestors: readonly number[]): boolean {
  for (let one = bone; one >= 0; one = bones[one].parent) if (ancestors.includes(one)) return true;
  return false;
}
