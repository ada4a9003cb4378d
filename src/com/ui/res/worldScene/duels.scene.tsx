import {
  Box,
  Check,
  fill,
  Image,
  Label,
  NightPanel,
  Popup,
  PopupList,
  RoleHead,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

const card = { width: 588, height: 212 };

/** One side of a duel. The texts stand under the head, where there is room for long names. */
const Fighter = ({ side }: { side: 'left' | 'right' }) => {
  const away = (distance: number) => ({ [side]: distance, align: side });
  return (
    <>
      <RoleHead name={`${side}Head`} {...away(18)} top={20} scale={0.9} />
      <Label name={`${side}Power`} style="strong" color="number" {...away(116)} top={50} />
      <Label name={`${side}Name`} style="strong" {...away(18)} top={118} width={152} />
      <Label name={`${side}Family`} style="note" {...away(18)} top={150} width={152} />
    </>
  );
};

/** A duel of two armies: where it was, who has won, and what can be done with it. */
export const WorldScenePkLogItem = (
  <View {...card}>
    <RowGround />
    <Fighter side="left" />
    <Fighter side="right" />
    <Image skin="arena/lb_txt_bg.png" centerX={0} top={14} />
    <Label name="cityTxt" style="body" color="onNightStrong" centerX={0} top={18} />
    <Image name="icon" top={54} />
    <Image name="rivalIcon" top={54} />
    <TextButton name="playBtn" size="small" label="回 放" centerX={-62} bottom={36} width={112} />
    <TextButton name="shareBtn" size="small" label="分 享" centerX={62} bottom={36} width={112} />
    <Label name="timeTxt" style="note" centerX={0} bottom={8} />
    <Box name="shareBox" width={150} height={140} right={20} bottom={36} visible={false}>
      <NightPanel {...fill} mouseEnabled />
      <TextButton name="btnWorld" size="small" label="世 界" centerX={0} top={14} width={120} />
      <TextButton name="btnFamily" size="small" label="军 团" centerX={0} bottom={14} width={120} />
    </Box>
  </View>
);

/** The duels of a war, the latest first. */
export const WorldScenePkLogDialog = (
  <Popup title="战斗记录" height={1020}>
    <PopupList name="list" bottom={84} empty="emptyTips" />
    <Check name="selectBox" label="只看玩家之间的战斗" centerX={0} bottom={34} />
  </Popup>
);

/** A duel that somebody has shown in the chat. */
export const WorldSceneSinglePkLogDialog = (
  <Popup title="战斗记录" height={356}>
    <Box name="box" {...card} centerX={0} top={96} />
  </Popup>
);
