/*
 * Lays out two popups with lists of cities, one to look over and collect from, one to choose from,
 * along with the cell for each list. These are constant JSX trees without handlers, so code
 * elsewhere has to fill them and act on clicks, finding the parts by name. Names such as list,
 * fangQiBtn and gongXunTxt occur in more than one tree, so look a part up within its own tree.
 */
import {
  Amount,
  Box,
  ChosenFrame,
  fill,
  HBox,
  Image,
  Label,
  Popup,
  PopupList,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** The cities that the legion holds, and what has grown there. */
export const WarManorInfoDialog = (
  <Popup title="军团城战" height={944}>
    <PopupList name="list" bottom={174} empty="emptyTips" />
    <HBox name="sumBox" centerX={0} bottom={124} height={40} gap={28} align="center">
      <Label name="sumTxt" style="body" />
      <Amount icon="icon1" amount="gongXunTxt" size={36} gap={8} />
      <Amount icon="icon2" amount="silverTxt" size={36} gap={8} />
    </HBox>
    <TextButton name="fangQiBtn" size="large" label="放弃城池" left={60} bottom={36} />
    <TextButton name="allLingQueBtn" tone="yellow" size="large" label="一键领取" right={60} bottom={36} />
  </Popup>
);

/**
 * The icon is placed inside cityBox, whose inner width is 190 - 10 - 10 = 170, so x 85 is its
 * middle. The two amounts and the time keep a step of 34: 166, 200, 234.
 */
export const WarManorInfoItem = (
  <View width={190} height={320}>
    <RowGround />
    <Box name="cityBox" left={10} right={10} top={10} height={110} mouseEnabled>
      <Image name="cityIcon" anchor={0.5} x={85} y={50} scale={0.5} />
    </Box>
    <Label name="cityNameTxt" style="heading" centerX={0} top={110} />
    <Label name="scoreTxt" style="note" centerX={0} top={140} />
    <Amount icon="icon1" amount="gongXunTxt" size={30} style="body" left={24} top={166} gap={6} />
    <Amount icon="icon2" amount="silverTxt" size={30} style="body" left={24} top={200} gap={6} />
    <Label name="timeTxt" style="note" centerX={0} top={234} />
    <TextButton name="lingQuBtn" size="small" label="领取" centerX={0} top={260} />
  </View>
);

/** Choose a city to give up. */
export const WarManorWaiveDialog = (
  <Popup title="军团城战" height={700}>
    <PopupList name="list" bottom={130} empty="emptyTips" />
    <TextButton name="fangQiBtn" tone="red" size="large" label="放弃城池" centerX={0} bottom={36} />
  </Popup>
);

/**
 * There is no inner box here, so the icon's middle is x 95, half of the full 190.
 */
export const WarManorWaiveItem = (
  <View width={190} height={170}>
    <RowGround />
    <ChosenFrame name="selectIcon" {...fill} />
    <Image name="cityIcon" anchor={0.5} x={95} y={66} scale={0.5} />
    <Label name="cityNameTxt" style="heading" centerX={0} top={128} />
  </View>
);
