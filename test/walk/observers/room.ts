import { Rectangle } from '#engine/geom/Rectangle';
import { dialogs } from '#engine/ui/dialogs';
import { notch } from '#engine/ui/notch';
import { findCrowding, findHidden, findStrays, groundsOf, lookAt, type Sight } from '../../screens/crowding.ts';
import type { ObserverFor } from '../Observer.ts';

/** Where each dialog's texts stand, as long as they have their usual length. */
const grounds = new Map<string, Map<string, string>>();

function noteGrounds(sight: Sight): void {
  const { name } = sight.root.constructor;
  grounds.set(name, new Map([...(grounds.get(name) ?? []), ...groundsOf(sight)]));
}

/** All that can be read or pressed lies below the phone's notch, and has room. In a full world it stays on its ground, too. */
export const room: ObserverFor = ({ stage: { stage } }, isFull) => ({
  onPage: () =>
    dialogs.children.flatMap((layer) => {
      const sight = lookAt(layer, new Rectangle(0, 0, stage.width, stage.height));
      if (!isFull) noteGrounds(sight);
      const strays = isFull ? findStrays(sight, grounds.get(layer.constructor.name) ?? new Map()) : [];
      return [...findHidden(sight, notch.height), ...findCrowding(sight), ...strays];
    }),
});
