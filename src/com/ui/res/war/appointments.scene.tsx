/*
 * Lays out a popup that is one long list, with a text named emptyTips for when it has no rows, and
 * the row for one member.
 */
import { Box, HBox, Label, ListArea, Popup, RowGround, TextButton, View } from '../kit.tsx';

/** Choose a member for a post. */
export const WarRenMianDialog = (
  <Popup title="任 命" height={900}>
    {/* Not every row has a ground: hills would show through the others. */}
    <ListArea name="list" left={26} right={26} top={96} bottom={40} empty="emptyTips" />
  </Popup>
);

/**
 * Names are cut to columns by maxWidth: 20 to 212, 220 to 312 and 320 to 440, with 8 between them.
 * The mask lies over these texts and takes presses there, but ends 150 before the right edge, so
 * the button keeps its own.
 */
export const WarRenMianItem = (
  <View width={588} height={106}>
    <RowGround name="bg" />
    <Label name="nameTxt" style="strong" left={20} top={14} maxWidth={192} />
    <Label name="titleTxt" style="body" left={220} top={14} maxWidth={92} />
    <Label name="postTxt" style="heading" left={320} top={12} maxWidth={120} />
    <HBox left={20} top={62} gap={20}>
      <Label name="levelTxt" style="note" />
      <Label name="powerTxt" style="note" />
      <Label name="contribTxt" style="note" />
    </HBox>
    <Box name="maskThis" left={0} right={150} top={0} bottom={0} mouseEnabled />
    <TextButton name="btn" size="small" right={16} centerY={0} />
  </View>
);
