/*
 * Answers the main screen's questions about the guide by passing each one on to GuideMgr,
 * GuideConst, HandEff or ScriptDialogManager. The getters read their source at the moment of
 * asking, so the answers follow the running guide. cd is different: it is read once, when the
 * module loads, and assigning another one to GuideConst later would not show here.
 */
import type { Guide } from '../mainui/guide.ts';
import { ScriptDialogManager } from '../plot/ScriptDialogManager.ts';
import { GuideConst } from './GuideConst.ts';
import { GuideMgr } from './GuideMgr.ts';
import { HandEff } from './HandEff.ts';

/** The guide as the main screen knows it. */
export const mainScreenGuide: Guide = {
  get isGuideing() {
    return GuideMgr.ins.isGuideing;
  },
  get curGuideId() {
    return GuideMgr.ins.curGuideId;
  },
  get isOpenGuide() {
    return GuideMgr.ins.isOpenGuide;
  },
  get isClickMenu() {
    return GuideMgr.ins.isClickMenu;
  },
  get isWorldScene() {
    return GuideConst.isWorldScene;
  },
  get isMazeTavern() {
    return GuideConst.isMazeTavern;
  },
  get isOpenWarCity() {
    return GuideConst.isOpenWarCity;
  },
  get isTaskEffect() {
    return GuideConst.isTaskEffect;
  },
  get newVipHand() {
    return GuideConst.newVipHand;
  },
  // Writes through to GuideConst, where the getter above reads it back.
  set newVipHand(isWanted) {
    GuideConst.newVipHand = isWanted;
  },
  get timingId() {
    return GuideConst.timingId;
  },
  cd: GuideConst.cd,
  // The manager is looked up inside the arrow, so loading this module does not yet ask for it.
  getCurCfg: () => GuideMgr.ins.getCurCfg(),
  setGranchGuideId: (id) => GuideMgr.ins.setGranchGuideId(id),
  clearGranchGuide: () => GuideMgr.ins.clearGranchGuide(),
  addHand: (target) => HandEff.addEff(target),
  removeHand: (target) => HandEff.removeEff(target),
  openStory: (scriptId) => ScriptDialogManager.openScriptDialog(scriptId),
};
