import { Box, Button, Clip, grids, Image, Label, Sprite, View } from '../kit.tsx';

/** How far the bar goes on beyond the design's edges, for wide windows. */
const beyond = 3000;
const upToEdge = { top: 0, bottom: 0, notchShare: -1, sizeGrid: grids.topBar };

/** An item's icon with its amount, and the way to more of it. */
const Currency = ({ slot, x }: { slot: 1 | 2; x: number }) => (
  <Box x={x} y={20} width={176} height={36}>
    <Image skin="mainui/currency_bg.png" sizeGrid="0,18,0,18" x={0} width={176} height={36} />
    <Image name={`imgItem${slot}`} x={-14} y={-7} size={48} />
    <Label
      name={`item${slot}Txt`}
      style="night"
      weight={700}
      color="onNightStrong"
      left={34}
      width={102}
      align="center"
      centerY={0}
    />
    <Button name={`btnItem${slot}Add`} skin="mainui/add.png" x={140} size={36} />
  </Box>
);

/** The head of the main screen: who the player is, and what the player owns. */
export const mianui_top = (
  <View width={720} height={112}>
    <Image skin="mainui/top_bar_side.png" x={-beyond} width={beyond + 1} {...upToEdge} />
    {/* The title of a screen may stand between these two. */}
    <Image name="far" skin="mainui/top_bar_far.png" x={719} {...upToEdge} />
    <Image name="farther" skin="mainui/top_bar_far.png" width={beyond} {...upToEdge} />
    <Image skin="mainui/top_bar.png" width={720} {...upToEdge} />
    {/* As far as what the player owns: long names have a title before them. */}
    <Box name="infoBox" width={322} height={112}>
      <Label name="rolenametxt" style="strong" color="onNightStrong" left={112} top={8} />
      <Image skin="mainui/power_word.png" x={112} y={44} />
      <Clip name="fcPower" skin="mainui/power_num.png" sheet="1234567890.万" spaceX={-9} x={152} y={40} />
      <Image skin="common/bar_bg.png" sizeGrid="0,6,0,6" x={112} y={78} width={150} height={14} />
      <Sprite name="expBar" x={115} y={81} width={144} height={8} />
      <Box name="headBox" x={8} y={6} size={96} />
      <Box name="badgeBox" x={32} y={8} height={30} scale={0.8} mouseEnabled={false} />
    </Box>
    <Box name="iconBox" x={330} width={390} height={64}>
      <Currency slot={1} x={12} />
      <Currency slot={2} x={206} />
    </Box>
  </View>
);
