/*
 * Lays out the view of one army and two windows that embed it, one with a single army and one with
 * two facing each other. Both windows go through Army, so the view's layout is written once. In
 * the second, the armies fill 0 to 340 and 440 to 780, and the sign between them is centred on the
 * gap at 390.
 */
import {
  Dialog,
  embedded,
  fill,
  HeroHead,
  Image,
  Label,
  ListArea,
  PaperPanel,
  Popup,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * Points to the view by its exported name and repeats its size, 588 by 340; both have to follow
 * when WarArmyView changes. The view's list is scaled to 0.86, so its width of 623 shows as about
 * 536 and ends near 562, leaving the same 26 on the right as on the left.
 */
const Army = embedded('WarArmyView', { width: 588, height: 340 });

/** An army of the battlefield: its leader, his heroes, and what its fights have cost it. */
export const WarArmyView = (
  <View width={588} height={340}>
    <PaperPanel {...fill} />
    <Image name="sideImg" left={12} right={12} top={12} height={52} sizeGrid="12,12,12,12" />
    <Image name="typeIcon" size={44} left={24} top={16} />
    <Label name="nameTxt" style="heading" color="onNightStrong" centerX={0} top={24} />
    <HeroHead name="roleBox" left={28} top={82} />
    <Label name="lvTxt" style="strong" left={150} top={84} />
    <Label name="powerTxt" style="strong" left={350} top={84} />
    <Label name="familyTxt" style="strong" left={150} top={118} />
    <Label name="killTxt" style="strong" left={350} top={118} />
    <Label name="reduceTxt" style="body" left={150} top={154} />
    <ListArea name="list" x={26} y={198} width={623} height={146} scale={0.86} />
  </View>
);

/**
 * The army ends at 94 + 340 = 434, which leaves 36 below it in the popup's 470.
 */
export const WarRoleInfoDialog = (
  <Popup title="部队信息" height={470}>
    <Army name="army" left={26} top={94} />
  </Popup>
);

/** Two armies that fight each other. */
export const WarRoleVSDialog = (
  <Dialog width={720} height={920} mouseThrough>
    <Army name="upperArmy" left={66} top={0} />
    <Image name="vsImg" skin="warFight/vs.png" anchor={0.5} x={360} y={390} />
    <Army name="lowerArmy" left={66} top={440} />
    <TextButton name="lockBtn" tone="yellow" size="large" label="观看战斗" centerX={0} top={816} />
  </Dialog>
);
