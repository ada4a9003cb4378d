import { Box, Image, View } from '../kit.tsx';

/** A portrait that runs over the screen before a great skill, mirrored for the right side. Skill names are drawn. */
export const FightDuoPingView = (
  <View width={720} height={1280}>
    <Box name="boby" width={720} height={1280} anchorX={0.5} x={360}>
      <Box name="moveBox" width={720} height={1280}>
        {/* Its torn ends are seen only as it comes and goes. */}
        <Image name="banner" skin="fight/splash_bg.png" width={900} height={380} x={-90} y={430} />
        <Box name="skBox" size={1} x={250} y={800} />
        <Image name="heroImg" anchorX={0.5} anchorY={1} x={245} y={800} height={572} width={624} />
        {/* Portraits end above the knee. */}
        <Image name="foot" skin="fight/splash_foot.png" width={900} height={36} x={-90} y={772} />
      </Box>
    </Box>
    <Image name="skillImg" anchor={0.5} x={500} y={690} />
  </View>
);

/** The name of a skill, and the flash of its hit. */
export const FightWhiteScreenView = (
  <View width={720} height={1280}>
    <Box name="effect" size={1} x={360} y={640} />
    <Image name="short" anchor={0.5} x={360} y={330} />
  </View>
);
