import { Box, CloseHint, Dialog, embedded, Image, Label, ListArea, RichText, TextButton, View } from '../kit.tsx';

const Band = embedded('com/modules/guaJi/view/FightFailTopIns', { width: 720 });

/** The band of a defeat. */
export const FightFailTopIns = (
  <View width={720} height={700}>
    <Image name="bg" sizeGrid="280,0,10,0" left={0} right={0} top={0} bottom={0} />
    <Image skin="fightfail/title.png" centerX={0} y={84} />
    <CloseHint name="clickTipsIcon" centerX={0} bottom={-56} />
  </View>
);

const item = { width: 110, height: 130 };

/** A defeat, with ways to become stronger. */
export const FightFail = (
  <Dialog width={720} height={700}>
    <Band name="topIns" height={660} />
    <RichText name="txtCondition" style="strong" color="#fff3d9" width={640} align="center" centerX={0} y={190} />
    <Label style="heading" color="#ffe3a0" text="提升实力" centerX={0} y={224} />
    <ListArea name="showBox" width={4 * item.width + 60} height={2 * item.height + 30} centerX={0} y={268} />
    <Box width={720} height={64} y={582}>
      <TextButton name="tongji" label="统 计" x={160} />
      <TextButton name="huifang" label="回 放" right={160} />
    </Box>
  </Dialog>
);

export const FightFailItem = (
  <View {...item}>
    <Image name="icon" width={96} height={96} centerX={0} />
    <Label name="nameTxt" style="picture" centerX={0} bottom={0} />
  </View>
);
