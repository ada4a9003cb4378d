import { BackButton, Box, Button, HelpButton, Image, Sprite, View } from '../kit.tsx';

const height = 116;
/** The bar's upper edge; only the disc rises above it. */
const edge = 36;
const tabWidth = 720 / 7;
/** How far the bar goes on beyond the design's edges, for wide windows. */
const beyond = 3000;

/** The fourth tab stands on the raised disc, which juts out over the bar. */
const isRaised = (tab: number) => tab === 4;

/** A main tab: its button, the light behind it while it is chosen, and places for its dot and its badge. */
const Tab = ({ tab }: { tab: number }) => {
  const [size, top] = isRaised(tab) ? [112, -2] : [96, 20];
  const middle = (tab - 0.5) * tabWidth;
  return (
    <>
      <Image
        name={`selectImg${tab}`}
        skin="mainui/tab_glow.png"
        anchor={0.5}
        x={middle}
        y={top + size * 0.46}
        visible={false}
      />
      <Button name={`icon${tab}`} anchor={0.5} x={middle} y={top + size / 2} size={size}>
        {isRaised(tab) ? (
          <>
            <Image name="jianImg" skin="mainui/tab_4.png" anchor={0.5} x={size / 2} y={size / 2} size={size} />
            <Image
              name="guozhan"
              skin="mainui/tab_8.png"
              anchor={0.5}
              x={size / 2}
              y={size / 2}
              size={size}
              visible={false}
            />
          </>
        ) : (
          <Image skin={`mainui/tab_${tab}.png`} size={size} />
        )}
      </Button>
      <Sprite name={`redPo${tab}`} x={middle + 18} y={top + 2} size={28} />
      <Sprite name={`tips${tab}`} x={middle - 46} y={top + 2} width={48} height={30} />
    </>
  );
};

/**
 * The foot of the main screen. Certain dialogs leave their way back to it: it has that in the place where all screens
 * have theirs, far above the bar.
 */
export const mainui_bottom = (
  <View width={720} height={height}>
    {/* Without a name of its own: guides know the tabs as parts of the bar. */}
    <Box var="tabs" width={720} height={height} mouseThrough>
      <Image skin="mainui/tab_bar_side.png" x={-beyond} y={0} width={beyond + 1} height={height} />
      <Image skin="mainui/tab_bar_side.png" x={719} y={0} width={beyond + 1} height={height} />
      <Image skin="mainui/tab_bar.png" width={720} height={height} />
      <Box x={-beyond} y={edge} width={720 + 2 * beyond} height={height - edge} mouseEnabled />
      {[1, 2, 3, 5, 6, 7, 4].map((tab) => (
        <Tab tab={tab} />
      ))}
      <Sprite name="redPo8" x={318} y={0} size={28} />
      <Sprite name="tips8" x={300} y={0} width={48} height={30} />
    </Box>
    <Box name="showback" width={720} height={88} mouseThrough visible={false}>
      <BackButton var="backBtn" name="backBtn" />
      <HelpButton name="helpBtn" right={20} top={13} />
    </Box>
  </View>
);

/** A main tab on its own. */
export const mainui_bottom_item = (
  <View size={96}>
    <Image name="selectImg" skin="mainui/tab_glow.png" centerX={0} centerY={0} visible={false} />
    <Button name="btn" size={96} />
  </View>
);
