import {
  Box,
  embedded,
  growing,
  Image,
  NightBox,
  RichText,
  TextButton,
  View,
  WordsGround,
  WordsTail,
} from '../kit.tsx';

const bubbleWidth = 500;

const Words = embedded('GuideWords', { width: bubbleWidth });

/** A step of the guide: the hand at its target, and the words above or below it. */
export const GuideTipIns = (
  <View width={720} height={1280}>
    <Box name="body">
      <Image name="jianTouIcon" skin="common/arrow.png" sizeGrid="0,24,0,4" width={10} y={-20} visible={false} />
      {/* The finger leaves the words in the middle of a button free. */}
      <Box name="handIcon" pivotY={-16}>
        <Image name="fingerIcon" skin="common/guide_1.png" />
      </Box>
    </Box>
    <Words name="words" x={(720 - bubbleWidth) / 2} />
    <TextButton name="skipBtn" label="跳 过" size="small" />
  </View>
);

/** What the guide says, with who says it, or in short on a dark ground. */
export const GuideWords = (
  <View width={bubbleWidth}>
    <Image name="icon" width={264} height={220} />
    <Box name="bubble" width={bubbleWidth} height={96}>
      <WordsGround name="ground" width={bubbleWidth} />
      <WordsTail name="dic1" />
      <RichText name="content" {...growing} x={30} width={bubbleWidth - 60} leading={8} />
    </Box>
    <NightBox name="bubble2" width={bubbleWidth} height={64}>
      <RichText name="content2" {...growing} style="night" x={24} width={bubbleWidth - 48} leading={6} />
    </NightBox>
  </View>
);
