/*
 * Gives C# callers fixed numbers for LanguageManager.GetText, which looks up the row in the text
 * table and returns "" for an unknown id, so a wrong number shows up as a blank or different text,
 * not as an error. Most groups start at a multiple of 100 and count up by one. The number that
 * ends a name often equals the offset in its block, but not always, so read the value and don't
 * derive it. Blocks aren't in numeric order. No two constants share a value, and a new one has to
 * keep it so.
 */
namespace FleetClient;

/// <summary>
/// Ids of the texts that C# code shows, in <see cref="Orv.Config.TextCategory"/>. Names contain the panel or class that
/// shows the text; "Text" is a label or message, "Tips" a short notice.
/// </summary>
public static class TextIdDefine
{
    /// <summary>
    /// The compiler copies a constant into each assembly that uses it, so those must be rebuilt
    /// after a value is changed. The row in the text table has to change with it, or GetText finds
    /// another text or none.
    /// </summary>
    public const int Id_SpaceProbeLogItem_Text_0 = 100000;

    public const int Id_SpaceProbePanel_Text_0 = 100100;

    public const int Id_SpaceProbeSubEventInfoPanel_Text_0 = 100200;

    /// <summary>
    /// Tips and Text ids are looked up in the same table and share one range of numbers. The word
    /// in the name makes no difference to GetText.
    /// </summary>
    public const int Id_DataMgr_Tips_0 = 100300;

    /// <summary>
    /// The suffix goes on from Text_0 of the same panel, but the value starts a new block: Text_0
    /// is 100200 and this is 100400, not 100201.
    /// </summary>
    public const int Id_SpaceProbeSubEventInfoPanel_Tips_1 = 100400;

    public const int Id_SpaceProbeSubFuelPanel_Tips_0 = 100500;
    public const int Id_SpaceProbeSubFuelPanel_Tips_1 = 100501;
    public const int Id_SpaceProbeSubFuelPanel_Tips_2 = 100502;

    /// <summary>
    /// If a row contains {0}, the call has to pass an argument for it. With too few arguments
    /// GetText throws a FormatException, and with none at all it returns the text with {0} still in
    /// it. So check the callers of a constant before adding placeholders to its row.
    /// </summary>
    public const int Id_EventIntelligencePanel_Text_0 = 100600;
    public const int Id_EventIntelligencePanel_Text_1 = 100601;
    public const int Id_EventIntelligencePanel_Text_2 = 100602;

    /// <summary>
    /// Suffix 1 occurs twice for this panel: Tips_1 is 100501 and Text_1 is 101000. Swapping the
    /// two words still compiles but picks another row.
    /// </summary>
    public const int Id_SpaceProbeSubFuelPanel_Text_1 = 101000;

    /// <summary>
    /// The suffix is one ahead of the offset, as there is no Text_0 under this name: Text_3 is
    /// 100900 + 3 - 1 = 100902.
    /// </summary>
    public const int Id_SpaceProbeSubEventPanel_Text_1 = 100900;
    public const int Id_SpaceProbeSubEventPanel_Text_2 = 100901;
    public const int Id_SpaceProbeSubEventPanel_Text_3 = 100902;

    public const int Id_SpaceProbeGetRewardPanl_Text_0 = 100800;
    public const int Id_SpaceProbeGetRewardPanl_Text_1 = 100801;
    public const int Id_SpaceProbeGetRewardPanl_Text_2 = 100802;
    public const int Id_SpaceProbeGetRewardPanl_Text_3 = 100803;

    /// <summary>
    /// The suffix is three ahead of the offset: Text_9 is 100700 + 9 - 3 = 100706. Adding the whole
    /// suffix would give 100709, which no constant here has.
    /// </summary>
    public const int Id_SpaceProbeFuelPanel_Text_3 = 100700;
    public const int Id_SpaceProbeFuelPanel_Text_4 = 100701;
    public const int Id_SpaceProbeFuelPanel_Text_5 = 100702;
    public const int Id_SpaceProbeFuelPanel_Text_6 = 100703;
    public const int Id_SpaceProbeFuelPanel_Text_7 = 100704;
    public const int Id_SpaceProbeFuelPanel_Text_8 = 100705;
    public const int Id_SpaceProbeFuelPanel_Text_9 = 100706;

    /// <summary>
    /// Two names share this hundred. The second starts at offset 10, so 104301 to 104309 have no
    /// constant and lie between them.
    /// </summary>
    public const int Id_SPShotcutItem_Text_0 = 104300;
    public const int Id_CaptainAutoButton_Text_0 = 104310;

    /// <summary>
    /// Belongs to the same block as the two ids of OCSBaseSkillBtn, 104200 and 104201. A third text
    /// for that name can't take the next number, because it is this one.
    /// </summary>
    public const int Id_OperCommandBaseSkillBtn_Text_0 = 104202;

    public const int Id_OCSBaseSkillBtn_Text_0 = 104200;
    public const int Id_OCSBaseSkillBtn_Text_1 = 104201;

    public const int Id_OCMBaseSkillBtn_Text_0 = 104100;
    public const int Id_OCMBaseSkillBtn_Text_1 = 104101;

    /// <summary>
    /// The other texts of this name, Text_1 to Text_4, are in a block of their own from 113700 on.
    /// </summary>
    public const int Id_CmdEngineCtrl_Text_0 = 104000;

    /// <summary>
    /// Both names end in 0 although they share a block, because the suffix counts per name and the
    /// offset per block: 103900 and 103901.
    /// </summary>
    public const int Id_NewEnemyNotes_Text_0 = 103900;
    public const int Id_SupportNotes_Text_0 = 103901;

    public const int Id_LegionGveMapGalaxyAgent_Text_0 = 103800;
    public const int Id_LegionGveMapGalaxyAgent_Text_1 = 103801;

    public const int Id_LOGProcessor_Text_0 = 103700;

    public const int Id_BaseProcessor_Text_0 = 103600;
    public const int Id_BaseProcessor_Text_1 = 103601;

    public const int Id_BaseLoginProcessPanel_Text_0 = 103500;
    public const int Id_BaseLoginProcessPanel_Text_1 = 103501;

    /// <summary>
    /// First half of fourteen texts. The numbering stops at 103406 for Text_6 and goes on at 111100
    /// for Text_7.
    /// </summary>
    public const int Id_BaseLoginProcess2_Text_0 = 103400;
    public const int Id_BaseLoginProcess2_Text_1 = 103401;
    public const int Id_BaseLoginProcess2_Text_2 = 103402;
    public const int Id_BaseLoginProcess2_Text_3 = 103403;
    public const int Id_BaseLoginProcess2_Text_4 = 103404;
    public const int Id_BaseLoginProcess2_Text_5 = 103405;
    public const int Id_BaseLoginProcess2_Text_6 = 103406;

    /// <summary>
    /// BattleEndMsg has the same three suffixes at 102500 to 102502. Mixing up the two names
    /// compiles and shows a text from the other group.
    /// </summary>
    public const int Id_BattleEndHintItem_Text_0 = 103300;
    public const int Id_BattleEndHintItem_Text_1 = 103301;
    public const int Id_BattleEndHintItem_Text_2 = 103302;

    /// <summary>
    /// Suffix and offset agree here: Text_5 is 103200 + 5 = 103205. A further text would be Text_6
    /// with 103206, and it needs its row in the table as well, since GetText returns "" until there
    /// is one.
    /// </summary>
    public const int Id_CtrlCommand_Text_0 = 103200;
    public const int Id_CtrlCommand_Text_1 = 103201;
    public const int Id_CtrlCommand_Text_2 = 103202;
    public const int Id_CtrlCommand_Text_3 = 103203;
    public const int Id_CtrlCommand_Text_4 = 103204;
    public const int Id_CtrlCommand_Text_5 = 103205;

    public const int Id_SPHpComp_Text_0 = 103100;

    public const int Id_ProcessorManager_Text_0 = 103000;
    public const int Id_ProcessorManager_Text_1 = 103001;
    public const int Id_ProcessorManager_Text_2 = 103002;
    public const int Id_ProcessorManager_Text_3 = 103003;

    public const int Id_ConnectComp_Text_0 = 102900;
    public const int Id_ConnectComp_Text_1 = 102901;
    public const int Id_ConnectComp_Text_2 = 102902;
    public const int Id_ConnectComp_Text_3 = 102903;
    public const int Id_ConnectComp_Text_4 = 102904;
    public const int Id_ConnectComp_Text_5 = 102905;
    public const int Id_ConnectComp_Text_6 = 102906;

    public const int Id_ElementHudTopItem_Text_0 = 102800;

    public const int Id_ElementHudItem_Text_0 = 102700;

    /// <summary>
    /// Fourteen texts fill 102600 to 102613. The fifteenth, Text_14, is 107800, so counting on from
    /// this block doesn't reach it.
    /// </summary>
    public const int Id_DFInfoComp_Text_0 = 102600;
    public const int Id_DFInfoComp_Text_1 = 102601;
    public const int Id_DFInfoComp_Text_2 = 102602;
    public const int Id_DFInfoComp_Text_3 = 102603;
    public const int Id_DFInfoComp_Text_4 = 102604;
    public const int Id_DFInfoComp_Text_5 = 102605;
    public const int Id_DFInfoComp_Text_6 = 102606;
    public const int Id_DFInfoComp_Text_7 = 102607;
    public const int Id_DFInfoComp_Text_8 = 102608;
    public const int Id_DFInfoComp_Text_9 = 102609;
    public const int Id_DFInfoComp_Text_10 = 102610;
    public const int Id_DFInfoComp_Text_11 = 102611;
    public const int Id_DFInfoComp_Text_12 = 102612;
    public const int Id_DFInfoComp_Text_13 = 102613;

    public const int Id_BattleEndMsg_Text_0 = 102500;
    public const int Id_BattleEndMsg_Text_1 = 102501;
    public const int Id_BattleEndMsg_Text_2 = 102502;

    public const int Id_PreparePanel_Text_0 = 102400;
    public const int Id_PreparePanel_Text_1 = 102401;
    public const int Id_PreparePanel_Text_2 = 102402;

    /// <summary>
    /// Text_4 and Text_5 of this name are 107600 and 107601. Only the four ids here can be had by
    /// adding the suffix to 102300.
    /// </summary>
    public const int Id_BattleEscape_Text_0 = 102300;
    public const int Id_BattleEscape_Text_1 = 102301;
    public const int Id_BattleEscape_Text_2 = 102302;
    public const int Id_BattleEscape_Text_3 = 102303;

    public const int Id_SPSelectManager_Text_0 = 102200;
    public const int Id_SPSelectManager_Text_1 = 102201;
    public const int Id_SPSelectManager_Text_2 = 102202;
    public const int Id_SPSelectManager_Text_3 = 102203;
    public const int Id_SPSelectManager_Text_4 = 102204;
    public const int Id_SPSelectManager_Text_5 = 102205;
    public const int Id_SPSelectManager_Text_6 = 102206;
    public const int Id_SPSelectManager_Text_7 = 102207;

    /// <summary>
    /// PopupPanel has three texts with the same suffixes at 104800 to 104802. They are separate
    /// rows, so new wording for one panel doesn't reach the other.
    /// </summary>
    public const int Id_TopPopupPanel_Text_0 = 102100;
    public const int Id_TopPopupPanel_Text_1 = 102101;
    public const int Id_TopPopupPanel_Text_2 = 102102;

    public const int Id_MessageBox_Text_0 = 102000;
    public const int Id_MessageBox_Text_1 = 102001;

    public const int Id_BattleLOGEscapeComp_Text_0 = 101900;
    public const int Id_BattleLOGEscapeComp_Text_1 = 101901;
    public const int Id_BattleLOGEscapeComp_Text_2 = 101902;
    public const int Id_BattleLOGEscapeComp_Text_3 = 101903;

    public const int Id_StatisticsInfoComp_Text_0 = 101800;

    public const int Id_GameLaunchPanel_Text_0 = 101700;
    public const int Id_GameLaunchPanel_Text_1 = 101701;
    public const int Id_GameLaunchPanel_Text_2 = 101702;
    public const int Id_GameLaunchPanel_Text_3 = 101703;
    public const int Id_GameLaunchPanel_Text_4 = 101704;
    public const int Id_GameLaunchPanel_Text_5 = 101705;
    public const int Id_GameLaunchPanel_Text_6 = 101706;
    public const int Id_GameLaunchPanel_Text_7 = 101707;

    /// <summary>
    /// The third text of this name, Text_2, is 106600; no constant here has 101602.
    /// </summary>
    public const int Id_NetworkManager_Text_0 = 101600;
    public const int Id_NetworkManager_Text_1 = 101601;

    public const int Id_HttpRequestManager_Text_0 = 101500;
    public const int Id_HttpRequestManager_Text_1 = 101501;

    public const int Id_Logger_Text_0 = 101400;

    /// <summary>
    /// Lowest block of a run that goes down by hundreds from 104300. No constant in this class lies
    /// between 101000 and 101300.
    /// </summary>
    public const int Id_SDKManager_Text_0 = 101300;

    /// <summary>
    /// The next four blocks go down from 104800 to 104500, above the run that ends with the
    /// previous constant.
    /// </summary>
    public const int Id_PopupPanel_Text_0 = 104800;
    public const int Id_PopupPanel_Text_1 = 104801;
    public const int Id_PopupPanel_Text_2 = 104802;

    public const int Id_LoginSuccessTipsPanel_Text_0 = 104700;

    /// <summary>
    /// Text_1 of this name is 107200. LoginAccountPanel is a different name with its own Text_0 and
    /// Text_1, at 113320 and 113321.
    /// </summary>
    public const int Id_LoginPanel_Text_0 = 104600;

    public const int Id_UtilCS_Text_0 = 104500;
    public const int Id_UtilCS_Text_1 = 104501;
    public const int Id_UtilCS_Text_2 = 104502;
    public const int Id_UtilCS_Text_3 = 104503;
    public const int Id_UtilCS_Text_4 = 104504;
    public const int Id_UtilCS_Text_5 = 104505;
    public const int Id_UtilCS_Text_6 = 104506;
    public const int Id_UtilCS_Text_7 = 104507;
    public const int Id_UtilCS_Text_8 = 104508;
    public const int Id_UtilCS_Text_9 = 104509;

    public const int Id_AchievementItem_Text_0 = 105000;

    /// <summary>
    /// Offsets may have two digits: Text_14 is 104900 + 14 = 104914. The block can grow up to
    /// 104999, because 105000 is taken by AchievementItem.
    /// </summary>
    public const int Id_Achievement_Define_Text_0 = 104900;
    public const int Id_Achievement_Define_Text_1 = 104901;
    public const int Id_Achievement_Define_Text_2 = 104902;
    public const int Id_Achievement_Define_Text_3 = 104903;
    public const int Id_Achievement_Define_Text_4 = 104904;
    public const int Id_Achievement_Define_Text_5 = 104905;
    public const int Id_Achievement_Define_Text_6 = 104906;
    public const int Id_Achievement_Define_Text_7 = 104907;
    public const int Id_Achievement_Define_Text_8 = 104908;
    public const int Id_Achievement_Define_Text_9 = 104909;
    public const int Id_Achievement_Define_Text_10 = 104910;
    public const int Id_Achievement_Define_Text_11 = 104911;
    public const int Id_Achievement_Define_Text_12 = 104912;
    public const int Id_Achievement_Define_Text_13 = 104913;
    public const int Id_Achievement_Define_Text_14 = 104914;

    public const int Id_SubJumpActPanel_Tips_0 = 105200;

    /// <summary>
    /// One counter runs through both words, so the first id named Text has suffix 1, and suffix and
    /// offset stay equal: 105101 is offset 1.
    /// </summary>
    public const int Id_CarnivalDayItem_Tips_0 = 105100;
    public const int Id_CarnivalDayItem_Text_1 = 105101;

    public const int Id_AnnouncementPanel_Text_0 = 105300;

    /// <summary>
    /// Five blocks go down from here, from 105800 to 105400, so the numbers of Arena_Define come
    /// before those of RankItem.
    /// </summary>
    public const int Id_RankItem_Text_0 = 105800;
    public const int Id_RankItem_Text_1 = 105801;

    public const int Id_RankPromotePanel_Text_0 = 105700;
    public const int Id_RankPromotePanel_Text_1 = 105701;

    public const int Id_ShipItem_Text_0 = 105600;
    public const int Id_ShipItem_Text_1 = 105601;

    public const int Id_ArenaPanel_Tips_0 = 105500;
    public const int Id_ArenaPanel_Text_1 = 105501;

    public const int Id_Arena_Define_Text_0 = 105400;
    public const int Id_Arena_Define_Text_1 = 105401;
    public const int Id_Arena_Define_Text_2 = 105402;

    /// <summary>
    /// Starts right where the hundred of Bag_Define ends, which sets the upper limit for that
    /// group.
    /// </summary>
    public const int Id_BagPanel_Tips_0 = 106000;
    public const int Id_BagPanel_Tips_1 = 106001;
    public const int Id_BagPanel_Text_2 = 106002;
    public const int Id_BagPanel_Text_3 = 106003;

    /// <summary>
    /// The longest group: 39 texts with the suffix equal to the offset, up to 105938 for Text_38.
    /// Another 61 numbers, 105939 to 105999, are left before BagPanel begins at 106000.
    /// </summary>
    public const int Id_Bag_Define_Text_0 = 105900;
    public const int Id_Bag_Define_Text_1 = 105901;
    public const int Id_Bag_Define_Text_2 = 105902;
    public const int Id_Bag_Define_Text_3 = 105903;
    public const int Id_Bag_Define_Text_4 = 105904;
    public const int Id_Bag_Define_Text_5 = 105905;
    public const int Id_Bag_Define_Text_6 = 105906;
    public const int Id_Bag_Define_Text_7 = 105907;
    public const int Id_Bag_Define_Text_8 = 105908;
    public const int Id_Bag_Define_Text_9 = 105909;
    public const int Id_Bag_Define_Text_10 = 105910;
    public const int Id_Bag_Define_Text_11 = 105911;
    public const int Id_Bag_Define_Text_12 = 105912;
    public const int Id_Bag_Define_Text_13 = 105913;
    public const int Id_Bag_Define_Text_14 = 105914;
    public const int Id_Bag_Define_Text_15 = 105915;
    public const int Id_Bag_Define_Text_16 = 105916;
    public const int Id_Bag_Define_Text_17 = 105917;
    public const int Id_Bag_Define_Text_18 = 105918;
    public const int Id_Bag_Define_Text_19 = 105919;
    public const int Id_Bag_Define_Text_20 = 105920;
    public const int Id_Bag_Define_Text_21 = 105921;
    public const int Id_Bag_Define_Text_22 = 105922;
    public const int Id_Bag_Define_Text_23 = 105923;
    public const int Id_Bag_Define_Text_24 = 105924;
    public const int Id_Bag_Define_Text_25 = 105925;
    public const int Id_Bag_Define_Text_26 = 105926;
    public const int Id_Bag_Define_Text_27 = 105927;
    public const int Id_Bag_Define_Text_28 = 105928;
    public const int Id_Bag_Define_Text_29 = 105929;
    public const int Id_Bag_Define_Text_30 = 105930;
    public const int Id_Bag_Define_Text_31 = 105931;
    public const int Id_Bag_Define_Text_32 = 105932;
    public const int Id_Bag_Define_Text_33 = 105933;
    public const int Id_Bag_Define_Text_34 = 105934;
    public const int Id_Bag_Define_Text_35 = 105935;
    public const int Id_Bag_Define_Text_36 = 105936;
    public const int Id_Bag_Define_Text_37 = 105937;
    public const int Id_Bag_Define_Text_38 = 105938;

    /// <summary>
    /// From here to LoginAccountPanel the values only rise, though with wide gaps. Several groups
    /// in this stretch carry on a name from further up, so their first suffix isn't 0: this is the
    /// third text of its name, after 101600 and 101601.
    /// </summary>
    public const int Id_NetworkManager_Text_2 = 106600;

    public const int Id_BattleLoadManager_Text_0 = 106700;

    public const int Id_LoginManager_Text_0 = 107000;

    /// <summary>
    /// The second text of this name, after 104600. It has offset 0 in a new block despite its
    /// suffix 1.
    /// </summary>
    public const int Id_LoginPanel_Text_1 = 107200;

    public const int Id_Spaceship_Text_0 = 107400;

    public const int Id_SPCommandComp_Text_0 = 107500;

    /// <summary>
    /// Goes on from Text_3, which is 102303. The suffix is four ahead of the offset: Text_5 is
    /// 107600 + 5 - 4 = 107601.
    /// </summary>
    public const int Id_BattleEscape_Text_4 = 107600;
    public const int Id_BattleEscape_Text_5 = 107601;

    public const int Id_OnlineArenaPanel_Text_0 = 107700;

    /// <summary>
    /// Follows Text_13, which is 102613. The suffix continues and the offset starts again at 0.
    /// </summary>
    public const int Id_DFInfoComp_Text_14 = 107800;

    public const int Id_SPBaseDevice_Text_0 = 108100;
    public const int Id_SPBaseDevice_Text_1 = 108101;
    public const int Id_SPBaseDevice_Text_2 = 108102;

    /// <summary>
    /// Has the same suffixes as SPBaseDevice, with values 900 higher. The two groups are
    /// independent rows.
    /// </summary>
    public const int Id_TacticalDevice_Text_0 = 109000;
    public const int Id_TacticalDevice_Text_1 = 109001;
    public const int Id_TacticalDevice_Text_2 = 109002;

    /// <summary>
    /// The 33 is part of the middle of the name. Only the last number, 0, is the suffix.
    /// </summary>
    public const int Id_OCSType33SkillBtn_Text_0 = 109400;

    public const int Id_StateTextDMI_Text_0 = 109500;
    public const int Id_StateTextDMI_Text_1 = 109501;
    public const int Id_StateTextDMI_Text_2 = 109502;
    public const int Id_StateTextDMI_Text_3 = 109503;
    public const int Id_StateTextDMI_Text_4 = 109504;

    /// <summary>
    /// The 2 before _Text belongs to the name, as in BaseLoginProcess2, and doesn't count the
    /// texts. The last of the eleven is 109600 + 10 = 109610.
    /// </summary>
    public const int Id_AntiAddictionManager2_Text_0 = 109600;
    public const int Id_AntiAddictionManager2_Text_1 = 109601;
    public const int Id_AntiAddictionManager2_Text_2 = 109602;
    public const int Id_AntiAddictionManager2_Text_3 = 109603;
    public const int Id_AntiAddictionManager2_Text_4 = 109604;
    public const int Id_AntiAddictionManager2_Text_5 = 109605;
    public const int Id_AntiAddictionManager2_Text_6 = 109606;
    public const int Id_AntiAddictionManager2_Text_7 = 109607;
    public const int Id_AntiAddictionManager2_Text_8 = 109608;
    public const int Id_AntiAddictionManager2_Text_9 = 109609;
    public const int Id_AntiAddictionManager2_Text_10 = 109610;

    /// <summary>
    /// Second half of the group that starts at 103400. The suffix is seven ahead of the offset:
    /// Text_13 is 111100 + 13 - 7 = 111106.
    /// </summary>
    public const int Id_BaseLoginProcess2_Text_7 = 111100;
    public const int Id_BaseLoginProcess2_Text_8 = 111101;
    public const int Id_BaseLoginProcess2_Text_9 = 111102;
    public const int Id_BaseLoginProcess2_Text_10 = 111103;
    public const int Id_BaseLoginProcess2_Text_11 = 111104;
    public const int Id_BaseLoginProcess2_Text_12 = 111105;
    public const int Id_BaseLoginProcess2_Text_13 = 111106;

    public const int Id_SDKNetworkManager_Text_0 = 111900;

    public const int Id_ElementHudBottomItem_Text_0 = 112000;

    /// <summary>
    /// Shares its hundred with LoginAccountPanel, which starts at 113320. After Text_10 only 113311
    /// to 113319 are left, so more than nine new texts would need another block.
    /// </summary>
    public const int Id_NormalLoginProcess_Text_0 = 113300;
    public const int Id_NormalLoginProcess_Text_1 = 113301;
    public const int Id_NormalLoginProcess_Text_2 = 113302;
    public const int Id_NormalLoginProcess_Text_3 = 113303;
    public const int Id_NormalLoginProcess_Text_4 = 113304;
    public const int Id_NormalLoginProcess_Text_5 = 113305;
    public const int Id_NormalLoginProcess_Text_6 = 113306;
    public const int Id_NormalLoginProcess_Text_7 = 113307;
    public const int Id_NormalLoginProcess_Text_8 = 113308;
    public const int Id_NormalLoginProcess_Text_9 = 113309;
    public const int Id_NormalLoginProcess_Text_10 = 113310;

    /// <summary>
    /// Starts at offset 20 of the hundred that NormalLoginProcess opens, so Text_2 is 113320 + 2 =
    /// 113322.
    /// </summary>
    public const int Id_LoginAccountPanel_Text_0 = 113320;
    public const int Id_LoginAccountPanel_Text_1 = 113321;
    public const int Id_LoginAccountPanel_Text_2 = 113322;

    /// <summary>
    /// Goes on from Text_0, which is 104000. The suffix is one ahead of the offset: Text_1 is
    /// 113700 and Text_4 is 113703. Adding the suffix to 113700 would pick the following text each
    /// time.
    /// </summary>
    public const int Id_CmdEngineCtrl_Text_1 = 113700;
    public const int Id_CmdEngineCtrl_Text_2 = 113701;
    public const int Id_CmdEngineCtrl_Text_3 = 113702;
    public const int Id_CmdEngineCtrl_Text_4 = 113703;

    /// <summary>
    /// The values stop rising here: this block lies below the 113700 of the previous group.
    /// </summary>
    public const int Id_CmdAICtrl_Text_0 = 113600;
    public const int Id_CmdAICtrl_Text_1 = 113601;
    public const int Id_CmdAICtrl_Text_2 = 113602;
    public const int Id_CmdAICtrl_Text_3 = 113603;
    public const int Id_CmdAICtrl_Text_4 = 113604;

    public const int Id_ReprisalBigMapManager_Text_0 = 113800;

    public const int Id_Dungeon_Net_Text_0 = 116900;
    public const int Id_Dungeon_Net_Text_1 = 116901;

    /// <summary>
    /// DungeonCtrl is also the end of LegionDungeonCtrl (118300) and ReprisalDungeonCtrl (121400).
    /// Search for the whole name, prefix included, when looking for the users of one of them.
    /// </summary>
    public const int Id_DungeonCtrl_Tips_0 = 116800;
    public const int Id_DungeonCtrl_Tips_1 = 116801;
    public const int Id_DungeonCtrl_Tips_2 = 116802;
    public const int Id_DungeonCtrl_Tips_3 = 116803;

    /// <summary>
    /// Nine blocks go down by hundreds from 117800 to 117000. Each can hold a hundred numbers
    /// before it runs into the block listed before it.
    /// </summary>
    public const int Id_SubDeIndustrialProgressPart_Text_0 = 117800;
    public const int Id_SubDeIndustrialProgressPart_Text_1 = 117801;
    public const int Id_SubDeIndustrialProgressPart_Text_2 = 117802;
    public const int Id_SubDeIndustrialProgressPart_Text_3 = 117803;
    public const int Id_SubDeIndustrialProgressPart_Text_4 = 117804;
    public const int Id_SubDeIndustrialProgressPart_Text_5 = 117805;

    public const int Id_SubDeIndustrialPropItem_Tips_0 = 117700;
    public const int Id_SubDeIndustrialPropItem_Tips_1 = 117701;

    public const int Id_SubDeIndustrialListPart_Text_0 = 117600;

    /// <summary>
    /// Tips_0 and Tips_1 are followed by Text_2, not Text_0, because both words share one counter.
    /// That keeps the suffix equal to the offset up to 117504.
    /// </summary>
    public const int Id_SubDeIndustrialInfoPart_Tips_0 = 117500;
    public const int Id_SubDeIndustrialInfoPart_Tips_1 = 117501;
    public const int Id_SubDeIndustrialInfoPart_Text_2 = 117502;
    public const int Id_SubDeIndustrialInfoPart_Text_3 = 117503;
    public const int Id_SubDeIndustrialInfoPart_Text_4 = 117504;

    public const int Id_SubDeIndustrialBlueprintListPart_Text_0 = 117400;

    public const int Id_SubDeIndustrialAwardPart_Text_0 = 117300;
    public const int Id_SubDeIndustrialAwardPart_Text_1 = 117301;
    public const int Id_SubDeIndustrialAwardPart_Text_2 = 117302;

    public const int Id_SubDeIndustrialPanel_Text_0 = 117200;

    public const int Id_DeIndustrialAwardPanel_Text_0 = 117100;

    /// <summary>
    /// The suffixes begin at 25, and no constant here has a lower one for this name. The offset
    /// still begins at 0: Text_27 is 117000 + 27 - 25 = 117002.
    /// </summary>
    public const int Id_DeIndustrial_Define_Text_25 = 117000;
    public const int Id_DeIndustrial_Define_Text_26 = 117001;
    public const int Id_DeIndustrial_Define_Text_27 = 117002;

    public const int Id_LDShipItem_Text_0 = 118200;

    public const int Id_LDPlayerInfoPanel_Text_0 = 118100;
    public const int Id_LDPlayerInfoPanel_Text_1 = 118101;
    public const int Id_LDPlayerInfoPanel_Text_2 = 118102;
    public const int Id_LDPlayerInfoPanel_Text_3 = 118103;
    public const int Id_LDPlayerInfoPanel_Text_4 = 118104;

    public const int Id_LegionDungeonInnerCtrl_Tips_0 = 118000;
    public const int Id_LegionDungeonInnerCtrl_Tips_1 = 118001;

    /// <summary>
    /// Three tips and seven texts share one counter from 0 to 9. A new id of either kind belongs at
    /// the end, as suffix 10 with 118510. Inserting it after the tips would renumber the texts and
    /// part them from their rows.
    /// </summary>
    public const int Id_LegionEntranceSubElementInfo_Tips_0 = 118500;
    public const int Id_LegionEntranceSubElementInfo_Tips_1 = 118501;
    public const int Id_LegionEntranceSubElementInfo_Tips_2 = 118502;
    public const int Id_LegionEntranceSubElementInfo_Text_3 = 118503;
    public const int Id_LegionEntranceSubElementInfo_Text_4 = 118504;
    public const int Id_LegionEntranceSubElementInfo_Text_5 = 118505;
    public const int Id_LegionEntranceSubElementInfo_Text_6 = 118506;
    public const int Id_LegionEntranceSubElementInfo_Text_7 = 118507;
    public const int Id_LegionEntranceSubElementInfo_Text_8 = 118508;
    public const int Id_LegionEntranceSubElementInfo_Text_9 = 118509;

    public const int Id_DungeonMainPanel_Text_0 = 118400;

    public const int Id_LegionDungeonCtrl_Text_0 = 118300;

    public const int Id_LegionEntranceSubRunInfo_Text_0 = 118800;
    public const int Id_LegionEntranceSubRunInfo_Text_1 = 118801;
    public const int Id_LegionEntranceSubRunInfo_Text_2 = 118802;

    public const int Id_LegionEntranceSubOpenState_Tips_0 = 118700;
    public const int Id_LegionEntranceSubOpenState_Tips_1 = 118701;
    public const int Id_LegionEntranceSubOpenState_Text_2 = 118702;
    public const int Id_LegionEntranceSubOpenState_Text_3 = 118703;
    public const int Id_LegionEntranceSubOpenState_Text_4 = 118704;
    public const int Id_LegionEntranceSubOpenState_Text_5 = 118705;
    public const int Id_LegionEntranceSubOpenState_Text_6 = 118706;
    public const int Id_LegionEntranceSubOpenState_Text_7 = 118707;

    /// <summary>
    /// The ninth id of this name, Tips_8, is 118900 and not 118608.
    /// </summary>
    public const int Id_LegionEntranceSubGalaxyOpt_Tips_0 = 118600;
    public const int Id_LegionEntranceSubGalaxyOpt_Tips_1 = 118601;
    public const int Id_LegionEntranceSubGalaxyOpt_Tips_2 = 118602;
    public const int Id_LegionEntranceSubGalaxyOpt_Tips_3 = 118603;
    public const int Id_LegionEntranceSubGalaxyOpt_Tips_4 = 118604;
    public const int Id_LegionEntranceSubGalaxyOpt_Text_5 = 118605;
    public const int Id_LegionEntranceSubGalaxyOpt_Text_6 = 118606;
    public const int Id_LegionEntranceSubGalaxyOpt_Text_7 = 118607;

    /// <summary>
    /// Eight blocks go down from 120100 to 119100, but not without a gap: after FleetGoods at
    /// 119800 the next is 119400.
    /// </summary>
    public const int Id_ResGoodsItem_Tips_0 = 120100;
    public const int Id_ResGoodsItem_Tips_1 = 120101;
    public const int Id_ResGoodsItem_Tips_2 = 120102;

    public const int Id_ResGoods_Text_0 = 120000;

    /// <summary>
    /// FleetGoods is a name of its own with a block at 119800. Both names have Text_0 and Text_1,
    /// so leaving out Item still compiles and gives another text.
    /// </summary>
    public const int Id_FleetGoodsItem_Text_0 = 119900;
    public const int Id_FleetGoodsItem_Text_1 = 119901;
    public const int Id_FleetGoodsItem_Text_2 = 119902;
    public const int Id_FleetGoodsItem_Text_3 = 119903;

    public const int Id_FleetGoods_Text_0 = 119800;
    public const int Id_FleetGoods_Text_1 = 119801;

    public const int Id_FleetSmallItem_Tips_0 = 119400;
    public const int Id_FleetSmallItem_Text_1 = 119401;
    public const int Id_FleetSmallItem_Text_2 = 119402;
    public const int Id_FleetSmallItem_Text_3 = 119403;
    public const int Id_FleetSmallItem_Text_4 = 119404;
    public const int Id_FleetSmallItem_Text_5 = 119405;
    public const int Id_FleetSmallItem_Text_6 = 119406;
    public const int Id_FleetSmallItem_Text_7 = 119407;

    public const int Id_MapPointInfo_Tips_0 = 119300;
    public const int Id_MapPointInfo_Text_1 = 119301;
    public const int Id_MapPointInfo_Text_2 = 119302;
    public const int Id_MapPointInfo_Text_3 = 119303;
    public const int Id_MapPointInfo_Text_4 = 119304;
    public const int Id_MapPointInfo_Text_5 = 119305;
    public const int Id_MapPointInfo_Text_6 = 119306;

    public const int Id_GoodsMain_Text_0 = 119200;
    public const int Id_GoodsMain_Text_1 = 119201;
    public const int Id_GoodsMain_Text_2 = 119202;

    /// <summary>
    /// The block is filled from 119100 to 119109 with two tips first, so Text_9 is the tenth id but
    /// only the eighth text.
    /// </summary>
    public const int Id_ElementInfo_Tips_0 = 119100;
    public const int Id_ElementInfo_Tips_1 = 119101;
    public const int Id_ElementInfo_Text_2 = 119102;
    public const int Id_ElementInfo_Text_3 = 119103;
    public const int Id_ElementInfo_Text_4 = 119104;
    public const int Id_ElementInfo_Text_5 = 119105;
    public const int Id_ElementInfo_Text_6 = 119106;
    public const int Id_ElementInfo_Text_7 = 119107;
    public const int Id_ElementInfo_Text_8 = 119108;
    public const int Id_ElementInfo_Text_9 = 119109;

    /// <summary>
    /// Adds to the group at 118600 to 118607. The suffix follows Text_7, while the offset is 0 in a
    /// new block.
    /// </summary>
    public const int Id_LegionEntranceSubGalaxyOpt_Tips_8 = 118900;

    /// <summary>
    /// Four blocks go down from here, from 120500 to 120200.
    /// </summary>
    public const int Id_SubPersonalRank_Text_0 = 120500;
    public const int Id_SubPersonalRank_Text_1 = 120501;
    public const int Id_SubPersonalRank_Text_2 = 120502;
    public const int Id_SubPersonalRank_Text_3 = 120503;

    public const int Id_PersonalRankItem_Tips_0 = 120400;
    public const int Id_PersonalRankItem_Text_1 = 120401;
    public const int Id_PersonalRankItem_Text_2 = 120402;

    public const int Id_GiftRankItem_Text_0 = 120300;

    public const int Id_LDOverRewardList_Text_0 = 120200;
    public const int Id_LDOverRewardList_Text_1 = 120201;
    public const int Id_LDOverRewardList_Text_2 = 120202;
    public const int Id_LDOverRewardList_Text_3 = 120203;

    /// <summary>
    /// The highest value in the class. The seven blocks from here to the end go down by hundreds to
    /// 121300.
    /// </summary>
    public const int Id_ReprisalTeammate_Text_0 = 121900;

    public const int Id_PropItem_Tips_0 = 121800;
    public const int Id_PropItem_Tips_1 = 121801;

    public const int Id_ReprisalMapMain_Text_0 = 121700;
    public const int Id_ReprisalMapMain_Text_1 = 121701;

    public const int Id_ReprisalMapGalaxyInfo_Tips_0 = 121600;

    /// <summary>
    /// The three tips come first, so the only Text of this name has suffix 3 and the value 121503.
    /// </summary>
    public const int Id_ReprisalEntrance_Tips_0 = 121500;
    public const int Id_ReprisalEntrance_Tips_1 = 121501;
    public const int Id_ReprisalEntrance_Tips_2 = 121502;
    public const int Id_ReprisalEntrance_Text_3 = 121503;

    public const int Id_ReprisalDungeonCtrl_Tips_0 = 121400;
    public const int Id_ReprisalDungeonCtrl_Text_1 = 121401;

    /// <summary>
    /// Last in the class but not the highest id, which is 121900. To find an unused block, compare
    /// the values and don't count on from the last line.
    /// </summary>
    public const int Id_ReprisalDungeon_Net_Text_0 = 121300;
}
