/*
 * The embedded item ends at 102 and the veil starts at 130 - 32 = 98, so the veil, drawn later,
 * overlaps its foot by 4.
 */
import { embedded, grids, Image, Label, View } from '../kit.tsx';

/**
 * Embeds another view by its name; the size given here is what the layout reckons with.
 */
const Reserve = embedded('ForeverPrivilegeItem', { width: 110, height: 110 });

/** A permanent privilege, and what it has put aside for the player. */
export const CommonForeverPrivilegeItem = (
  <View width={150} height={130}>
    <Reserve name="reserve" centerX={0} top={-8} />
    <Image skin="common/item_mask.png" sizeGrid={grids.veil} width={150} height={32} bottom={0} />
    <Image name="imgIcon" size={30} left={4} bottom={1} />
    <Label name="shownum" style="night" color="onNightStrong" weight={700} left={36} bottom={4} maxWidth={112} />
    <Image name="imgMask" skin="common/active_tag.png" centerX={0} bottom={1} visible={false} />
  </View>
);
