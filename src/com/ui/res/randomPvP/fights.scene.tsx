import {
  Box,
  Dialog,
  FightButtons,
  Image,
  Label,
  NightBox,
  ResultBand,
  RichText,
  RoleHead,
  Screen,
  TopInsTips,
} from '../kit.tsx';

const half = { width: 720, height: 640 };

interface DuellistProps {
  /** 1 on the left above, 2 on the right below. */
  number: 1 | 2;
  tag: string;
  box: string;
}

/** Who he is, beside his picture. */
const Duellist = ({ number, tag, box }: DuellistProps) => (
  <NightBox name={box} width={346} height={250} mouseEnabled={false}>
    <RoleHead name={`roleItem${number}`} left={16} top={18} />
    <Label name={`txtName${number}`} style="heading" color="onNightStrong" width={200} left={124} top={26} />
    <Label name={`txtPower${number}`} style="strong" color="gold" left={124} top={70} />
    <Image name={`icGrade${number}`} size={100} left={16} bottom={14} />
    <Image name={`imgGrade${number}`} left={130} bottom={36} />
    <Image name={tag} width={88} height={40} right={-8} top={-20} visible={false} />
  </NightBox>
);

/** The player above, and below him the pictures of heroes, until the server has found an opponent. */
export const RandomPVPRandomView = (
  <Screen>
    <Image name="bgimg" centerX={0} centerY={0} />
    <Box {...half} centerY={-320}>
      <Image name="imgLeft" height={660} x={-110} bottom={-70} />
      <Box right={20} bottom={190} width={346} height={250}>
        <Duellist number={1} tag="leftTag" box="myBox" />
      </Box>
    </Box>
    <Image skin="res/ui/random_pvp/match_foe.png" centerX={0} centerY={430} />
    {/* The opponent stands on the window's lower edge, which cuts him off. */}
    <Box {...half} bottom={0}>
      <Image name="imgRight" height={616} right={-102} bottom={0} />
      <Image name="imgRight2" height={616} right={-102} bottom={0} visible={false} />
      {/* Below his face. */}
      <Box left={20} bottom={80} width={346} height={250}>
        <Duellist number={2} tag="rightTag" box="infoBox" />
      </Box>
    </Box>
    <Image name="imgRandomIng" skin="random_pvp/searching.png" centerX={0} centerY={0} />
  </Screen>
);

/** A won duel. */
export const RandomPvPFightSuccDialog = (
  <Dialog size={720}>
    <ResultBand name="topIns" height={620} />
    <RichText name="htmlDesc" width={600} fontSize={24} centerX={0} y={420} />
    <FightButtons y={500} />
  </Dialog>
);

/** What a duel has done to score and grade. */
export const RandomPvPScoreFightChangeDialog = (
  <Dialog width={720} height={640}>
    <TopInsTips name="topIns" height={600} />
    <Image name="icGrade" size={180} centerX={0} y={200} />
    <Image name="imgGradeName" centerX={0} y={384} />
    <Label name="txtRes" style="heading" color="onNightStrong" right={366} y={462} />
    <Label name="txtChangeScore" style="heading" left={366} y={462} />
    <Label name="txtTotalScore" style="name" color="gold" centerX={0} y={510} />
  </Dialog>
);

/** Others have fought with the player while he was away. */
export const RandomPvPScoreChangeDialog = (
  <Dialog width={720} height={440}>
    <TopInsTips name="topIns" height={400} />
    <Label style="strong" color="onNightStrong" text="您不在时，其他主公向您发起了对决" centerX={0} y={212} />
    <Label style="name" color="onNightStrong" text="当前积分：" right={360} y={276} />
    <Label name="txtOldScore" style="name" color="gold" left={366} y={276} />
    <Label name="txtChangeScore" style="name" left={470} y={276} />
  </Dialog>
);
