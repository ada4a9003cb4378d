/*
 * Lays out the popups of the trials: rewards for taken cities, the ranking, the end of a battle,
 * the player's teams and a look at a city. The end popup holds two pictures of the outcome in the
 * same space; triumphBox starts hidden and newsBox shown, so showing one means hiding the other.
 * It is not closable, which leaves okBtn as the button to go on with. In the ranking btnFetch
 * starts hidden as well. The two popups with an empty title leave it to be set for the city in
 * question.
 */
import {
  Box,
  DropDown,
  embedded,
  HBox,
  Image,
  Label,
  ListArea,
  Medal,
  NightPanel,
  PaperPanel,
  Popup,
  PopupList,
  RichText,
  RoleHead,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** What each city brings to those whose legion has taken it. */
export const FamilyTrialWarScoreDialog = (
  <Popup title="占城奖励" height={960}>
    <PopupList name="taskList" bottom={124} />
    <TextButton name="onekey" tone="yellow" size="large" label="一键领取" centerX={0} bottom={32} />
  </Popup>
);

/**
 * The goods end at x 418 and leave the right side to the button. Their box reaches down to 130 of
 * 142, so higher goods would run out of the row.
 */
export const FamilyTrialWarScoreItem = (
  <View width={588} height={142}>
    <RowGround />
    <Label name="txtTitle" style="heading" left={20} top={12} />
    <Box name="goodsBox" left={18} top={46} width={400} height={84} />
    <TextButton name="btn" tone="yellow" size="small" label="领 取" right={22} top={54} />
  </View>
);

/** Who has beaten the most enemies before a city. */
export const FamilyTrialWarRankDialog = (
  <Popup title="排行榜" height={1040}>
    <ListArea name="tabChapter" horizontal left={26} right={176} top={92} height={56} />
    <TextButton name="rewardshow" size="small" label="奖励预览" right={30} top={95} />
    <ListArea name="p_tab" horizontal left={26} right={26} top={156} height={56} />
    <ListArea name="rankBox" left={26} right={26} top={224} bottom={130} />
    <NightPanel left={24} right={24} bottom={30} height={88} />
    <HBox left={48} bottom={58} gap={12} align="center">
      <Label style="night" text="我的排名" />
      <Label name="lbMyRank" style="strong" color="gold" />
      <Label style="night" text="　杀敌积分" />
      <Label name="lbMyScore" style="strong" color="gold" />
    </HBox>
    <TextButton name="btnFetch" tone="yellow" size="small" label="领 奖" right={44} bottom={49} visible={false} />
  </Popup>
);

/**
 * A place in the ranking is taken or vacant. The vacant text is centred in the height of 102 at
 * the same left edge as name and score, and would lie across them; show either the pair or
 * emptyTxt.
 */
export const FamilyTrialWarRankItem = (
  <View width={588} height={102}>
    <RowGround name="imgBg" />
    <Medal />
    <RoleHead name="headItem" scale={0.8} left={88} centerY={0} />
    <Label name="nameTxt" style="heading" left={178} top={20} width={190} />
    <Label name="scoreTxt" style="note" left={178} top={56} />
    <Label name="emptyTxt" style="strong" text="虚位以待" left={178} centerY={0} />
    <Box name="goodsBox" right={14} centerY={0} width={214} height={70} />
  </View>
);

/** What a team of the player's has brought home from a city. */
export const FamilyTrialWarEndDialog = (
  <Popup title="" height={460} closable={false}>
    <Box name="triumphBox" left={20} right={20} top={88} height={236} visible={false}>
      <Image skin="res/ui/war/img_post_bg.png" left={0} right={0} top={0} bottom={0} />
      <Image name="flagImg" skin="war/flag.png" anchorX={0.5} anchorY={1} x={212} y={126} />
      <Box name="heroBox" x={138} y={134} />
      <Image skin="warFight/img_title_1.png" anchor={0.5} scale={0.7} x={476} y={56} />
      <NightPanel left={0} right={0} bottom={0} height={44} />
      <Label style="picture" text="军团占领此城，占城奖励可在“分赏”领取" centerX={0} bottom={8} />
    </Box>
    <Box name="newsBox" left={0} right={0} top={84} height={260}>
      <RichText name="html" style="strong" width={560} centerX={0} top={16} align="center" leading={10} />
      <PaperPanel name="ground" left={40} right={40} top={112} height={134} />
      <Box name="listBox" left={56} right={56} top={130} height={98} />
    </Box>
    <TextButton name="okBtn" tone="yellow" label="确 定" centerX={0} bottom={40} />
  </Popup>
);

/**
 * The size is that of the full card; the team popup draws it at 0.76, about 163 by 217. Its six
 * places fill the right column first, from top to bottom, and then the left: place 4 gets x 130
 * and y 160 + 236 * 1 = 396. The step of 236 leaves about 19 between cards, and the last one ends
 * near 849 in a popup of 890. A new scale needs new steps.
 */
const Card = embedded('HeroItemBig', { width: 214, height: 286 });

/** The heroes of one of the player's teams. */
export const FamilyTrialWarTeamShowDialog = (
  <Popup title="部队一览" height={890}>
    <DropDown name="teamBox" width={240} left={34} top={96} />
    <Label name="powerTxt" style="figure" color="number" right={40} top={106} />
    {[0, 1, 2, 3, 4, 5].map((place) => (
      <Card name={`hero${place}`} scale={0.76} x={place < 3 ? 347 : 130} y={160 + 236 * (place % 3)} />
    ))}
  </Popup>
);

/** A city of the trials: who defends it, and what it brings. */
export const FamilyTrialWarLookDialog = (
  <Popup title="" height={606}>
    <Image name="cityIcon" anchor={0.5} x={320} y={190} />
    <RichText name="html" style="strong" width={560} centerX={0} top={290} align="center" leading={10} />
    <Label style="heading" text="占领奖励" left={44} top={380} />
    <PaperPanel left={40} right={40} top={422} height={134} />
    <Box name="rewardList" left={56} right={56} top={440} height={98} />
  </Popup>
);
