/*
 * Lays out a pop-up with a column of tabs beside a sheet of paper, and the rows for its two lists.
 * The button and the stamp at the bottom share one place, as do the parts of a tab or row that
 * stand for different states. None of these starts hidden, so whoever fills them has to set which
 * are seen.
 */
import {
  Box,
  Button,
  ClaimedStamp,
  grids,
  Image,
  Label,
  ListArea,
  PlainPaper,
  Popup,
  ProgressBar,
  RichText,
  RowGround,
  SectionTitle,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * Shared by the list and its tabs, so that both stay equally wide.
 */
const tabsWidth = 168;
/**
 * The paper starts at 30 + 168 + 10 = 208 and is 462 wide in a pop-up of 700. What lies on it has
 * fixed places, such as left 222, and doesn't follow when tabsWidth changes.
 */
const inner = { left: 30 + tabsWidth + 10, right: 30 };

/** Chapters at the left, the chosen one at the right: its system, its missions, its reward. */
export const BookMissionDialog = (
  <Popup title="任务手册" width={700} height={1000} closable={false}>
    <Button name="imgBgClose" skin="common2/btn_close.png" size={60} right={0} top={10} />
    <ListArea name="tabBox" left={30} width={tabsWidth} top={130} bottom={66} />
    <Image name="imgUp" skin="common/jian_up.png" left={100} top={98} />
    <Image name="imgDown" skin="common/jian_down.png" left={100} bottom={34} />
    <PlainPaper {...inner} top={98} bottom={32} />
    <Image name="descImg" left={222} width={434} height={190} top={112} />
    <Label name="sysTxt" style="picture" fontSize={28} weight={800} left={240} top={124} />
    <RichText name="descTxt" left={228} width={422} top={314} />
    <ListArea name="missionList" left={222} width={434} top={400} height={302} />
    <SectionTitle text="章节奖励" width={420} left={229} top={712} />
    <Box name="rewardList" left={229} width={420} height={100} top={758} />
    <TextButton name="rewardBtn" tone="yellow" label="领 取" left={351} bottom={48} />
    <ClaimedStamp name="completeImg" left={380} bottom={50} />
  </Popup>
);

/**
 * labDesc in the middle overlaps openTxt1 and openTxt2, which form a pair of lines. The labels and
 * the tick ignore the mouse, so that taps on them still reach the button.
 */
export const BookMissionTabItem = (
  <View width={tabsWidth} height={86}>
    <Button
      name="tabBtn"
      skin="common/tab_btn.png"
      firm
      stateNum={3}
      sizeGrid={grids.tab}
      width={tabsWidth}
      height={84}
    />
    <Label name="labDesc" style="strong" centerX={0} centerY={-1} mouseEnabled={false} />
    <Label name="openTxt1" style="strong" centerX={0} top={10} mouseEnabled={false} />
    <Label
      name="openTxt2"
      style="note"
      color="onNight"
      align="center"
      valign="middle"
      wordWrap
      left={6}
      right={6}
      top={37}
      height={40}
      mouseEnabled={false}
    />
    <Image name="completeStateImg" skin="common/tick.png" right={4} bottom={8} mouseEnabled={false} />
  </View>
);

/**
 * goBtn and completeImg overlap at the right.
 */
export const BookMissionListItem = (
  <View width={434} height={94}>
    <RowGround />
    <Label name="missionNameTxt" style="strong" left={18} top={14} />
    <ProgressBar name="expBar" width={230} left={18} bottom={16} />
    <TextButton name="goBtn" size="small" label="前 往" right={12} centerY={0} />
    <Image name="completeImg" skin="common/tick.png" right={56} centerY={0} />
  </View>
);
