import {
  Box,
  Check,
  FramedHead,
  fill,
  HBox,
  Label,
  ListArea,
  NightPanel,
  Page,
  PageHills,
  Panel,
  PaperPanel,
  Popup,
  RichText,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** The rallies of the legion, and how its members take part in them. */
export const FamilyCampIns = (
  <View width={720} height={1000} {...fill}>
    <NightPanel left={24} right={24} top={0} height={100} />
    <RichText name="descTxt" style="night" left={48} top={0} width={484} height={100} valign="middle" leading={4} />
    <TextButton name="setBtn" size="small" label="设置" right={40} top={25} />
    <ListArea name="list" left={24} right={24} top={116} bottom={30} empty="empty" />
  </View>
);

/** The same from the legion's hall. */
export const FamilyCampDialog = (
  <Page title="军团大营" poster="camp">
    <PageHills top={388} />
    <Box name="viewBox" left={0} right={0} top={388} bottom={0} mouseThrough />
  </Page>
);

/** A member's army that waits in the camp. */
export const FamilyCampItem = (
  <View width={134} height={186}>
    <RowGround />
    <Box name="ownerBox" left={0} right={0} height={132}>
      <FramedHead name="roleIcon" size={76} centerX={0} top={8} />
      <Label name="teamTxt" style="picture" fontSize={16} centerX={0} top={64} mouseEnabled={false} />
      <Label name="nameTxt" style="note" centerX={0} top={86} />
      <Label name="powerTxt" style="note" color="number" centerX={0} top={108} />
    </Box>
    <TextButton name="cheHuibtn" size="small" width={104} height={44} centerX={0} top={136} />
  </View>
);

/** Whose army waits there, and who fights in it. */
export const FamilyCampLockInfoDialog = (
  <Popup title="查看大营" height={420}>
    <PaperPanel left={24} right={24} top={92} height={160} />
    <FramedHead name="roleIcon" size={104} left={50} top={120} />
    <Label name="nameTxt" style="name" left={176} top={112} />
    <Label name="familyTxt" style="body" left={176} top={156} />
    <HBox left={176} top={194} gap={8}>
      <Label style="body" text="等级" />
      <Label name="levelTxt" style="strong" />
      <Label style="body" text="　战力" />
      <Label name="powerTxt" style="figure" color="number" />
    </HBox>
    <Box name="heroList" left={24} width={643} top={280} height={110} scale={0.92} />
  </Popup>
);

/** The legion's rallies, from its hall. */
export const FamilyXuanZhanDialog = (
  <Popup title="集结攻城" width={700} height={510}>
    <Label name="hintTxt" style="body" text="点击空位，前往城池发起集结" centerX={0} top={96} />
    <Box name="list" left={21} right={21} top={150} height={330} />
  </Popup>
);

/** How members and officers take part in rallies. */
export const FamilyZhenBingDialog = (
  <Popup title="集结设置" height={360}>
    <Panel name="panel" left={40} right={40} top={104} height={80}>
      <RichText name="html" width={560} leading={8} />
    </Panel>
    <Check name="selectBox" label="自动征兵" left={60} top={204} />
    <Check name="goatk" label="授权副军团长发起总攻" left={60} top={264} visible={false} />
  </Popup>
);
