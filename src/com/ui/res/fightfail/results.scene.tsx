/*
 * Builds the defeat screen: a decorated band, a line of text, a grid of suggestions and the
 * buttons of a finished fight. The band is a view of its own that the dialog embeds by name, and
 * it comes first so that the rest lies over it. The grid starts out empty; its cell is exported
 * separately and shares its size with the grid.
 */
import {
  CloseHint,
  Dialog,
  embedded,
  FightButtons,
  fill,
  grids,
  Image,
  Label,
  ListArea,
  RichText,
  View,
} from '../kit.tsx';

/**
 * The string is the name of the view exported below, so both have to change together. The width is
 * fixed here; the height of 860 is given where the band is used and equals the view's own.
 */
const Band = embedded('FightFailTopIns', { width: 720 });

/** The band of a defeat. */
export const FightFailTopIns = (
  <View width={720} height={860}>
    <Image name="bg" sizeGrid={grids.band} {...fill} bottom={-41} />
    <Image skin="fightfail/lost_field.png" centerX={0} y={176} />
    <Image skin="fightfail/title.png" centerX={0} y={84} />
    <CloseHint name="clickTipsIcon" centerX={0} bottom={-56} />
  </View>
);

/**
 * The grid is measured from this: 4 × 110 + 60 = 500 wide and 2 × 130 + 30 = 290 high, room for
 * four cells across with gaps of 20 and two rows with a gap of 30. It ends at 776, 14 above the
 * buttons.
 */
const item = { width: 110, height: 130 };

/** A defeat, with ways to become stronger. */
export const FightFail = (
  <Dialog width={720} height={900}>
    <Band name="topIns" height={860} />
    <RichText
      name="txtCondition"
      style="strong"
      color="#fff3d9"
      width={640}
      align="center"
      leading={4}
      centerX={0}
      y={350}
    />
    <Label style="heading" color="gold" text="提升实力" centerX={0} y={452} />
    <ListArea name="showBox" width={4 * item.width + 60} height={2 * item.height + 30} centerX={0} y={486} />
    <FightButtons y={790} />
  </Dialog>
);

/**
 * The name begins at 88 while the icon reaches down to 96, so the name lies over the icon's lower
 * edge and needs to come after it.
 */
export const FightFailItem = (
  <View {...item}>
    <Image name="icon" size={96} centerX={0} />
    <Label name="nameTxt" style="picture" centerX={0} top={88} />
  </View>
);
