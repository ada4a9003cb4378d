import { Box, embedded, fill, growing, HeroHead, Image, Label, RichText, View, WordsGround } from '../kit.tsx';

const face = 56;

/** Somebody who waits in the fight ahead. In the corners: what he is, whether he leads, whether the line-up daunts him. */
export const LineUpFoe = (
  <View size={face}>
    <HeroHead name="head" scale={face / 96} />
    <Image name="careerImg" size={28} left={-5} top={-4} />
    <Label name="leaderTxt" style="picture" fontSize={18} color="badOnNight" text="帅" right={7} top={-6} />
    <Label name="dauntedTxt" style="picture" fontSize={20} color="goodOnNight" text="克" right={0} bottom={-4} />
  </View>
);
const Foe = embedded('LineUpFoe', { width: face, height: face });

const width = 676;
/** From one face to the next. */
const step = face + 4;
/** The name of each row, and where it stands; the faces follow behind it. */
const rows = [
  { title: '敌军\n前排', x: 18 },
  { title: '敌军\n后排', x: 250 },
];
/** Beside the last face. Nine characters fit into a line. */
const wordsX = 482;

/** The fight ahead: who waits there and in which places, what they are known for, and below what to do about them. */
export const LineUpAhead = (
  <View width={width} height={72}>
    <WordsGround {...fill} />
    <Box name="foesBox" y={8} width={width} height={face}>
      {rows.map(({ title, x }) => (
        <Label style="note" text={title} leading={2} x={x} centerY={0} />
      ))}
      {[0, 1, 2, 3, 4, 5].map((place) => (
        <Foe name={`foe${place}`} x={rows[place < 3 ? 0 : 1].x + 44 + (place % 3) * step} />
      ))}
      <RichText name="habitTxt" x={wordsX} width={width - wordsX - 10} leading={4} centerY={0} />
    </Box>
    <RichText name="adviceTxt" x={24} width={628} leading={6} {...growing} />
  </View>
);
