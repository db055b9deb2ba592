/*
 * Supplies the constants that single out one asset. RN_ values lack folder and file type, so they
 * become a key only after a path format of the same class, such as RP_Battle_Misc, has put both
 * around them; RNF_ values are finished keys and skip that step. AssetLibrary looks a path up by
 * exact match, case included, so a value has to change together with the asset it names. A wrong
 * one still compiles and shows only on loading, as an error in the log and a null result.
 */
using FleetEngine;

namespace FleetClient;

// Names of single assets. ResHelper combines a name and an asset type into a path.
public static partial class ResDefine
{
    // Battles.
    public const string RN_BattleCamera = "BattleCamera";
    public const string RN_TestSpaceship = "SP_Test_001_Pre";
    /// <summary>
    /// _Pre is part of the asset's name, as the path formats add only folder and ending. Names
    /// without it, such as LSGrid, are complete as well.
    /// </summary>
    public const string RN_BattleMapBorder = "BattleMapBorder_Pre";
    public const string RN_LSGrid = "LSGrid";
    public const string RN_BattleCameraAC = "BattleCameraAC";
    public const string RN_SPMovePathHint = "SPMovePathHint";
    public const string RN_SPMovePathHintLR = "SPMovePathHintLR";
    public const string RN_EmbattleArea = "EmbattleArea_Pre";
    /// <summary>
    /// The spelling belongs to the lookup key: changed here alone, the four explosion names would
    /// no longer match their assets.
    /// </summary>
    public const string RN_SPExplosionEffect_Small_01 = "ShipExploision_SmallShipe_01_Pre";
    public const string RN_SPExplosionEffect_Small_02 = "ShipExploision_SmallShipe_02_Pre";
    public const string RN_SPExplosionEffect_Mediium_01 = "ShipExploision_MediiumShipe_01_Pre";
    public const string RN_SPExplosionEffect_Mediium_02 = "ShipExploision_MediiumShipe_02_Pre";
    public const string RN_STHRange = "AttackPlace_Pre";
    public const string RN_TargetPlace_Pre = "TargetPlace_Pre";
    public const string RN_AttackRange = "StrategySkillArea_Pre";
    public const string RN_STHPointer = "AutoSelect_Pre";
    public const string RN_STHLineMine = "AttackSpace-Line_Pre";
    public const string RN_STHLineEnemy = "AttackSpace-Line_Pre_Foe";
    public const string RN_BattleSPSelect = "SelectSelf_Pre";
    /// <summary>
    /// Same asset as RN_STHRange: a change to AttackPlace_Pre shows in both uses, and a different
    /// look for one of them needs a new value.
    /// </summary>
    public const string RN_MaxNormalDeviceShootRange = "AttackPlace_Pre";
    public const string RN_TargetArrow = "TargetArrow";
    public const string RN_SelectedTargetHint = "SelectEnemy_Pre";
    public const string RN_JumpDoor = "Retreat_Pre";
    public const string RN_ClickEffect = "Click_Pre";
    public const string RN_SPMoveToSpecifiedPosHint = "SPMoveToSpecifiedPosHint_Pre";
    public const string RN_EngineNormalEffect = "Engine_Trail_001_Pre";
    public const string RN_EngineBrokenEffect = "ShipBroken_Pre";
    public const string RN_SPSpeedUpBE_01_Pre = "Halo_0010_Pre";
    public const string RN_Batte_Shield_001 = "Shield_0001_Pre";
    /// <summary>
    /// The numbers differ between constant and asset: 003 stands for Shield_0004_Pre and 004 for
    /// Shield_0005_Pre, while 001 matches. Don't build these names from a number.
    /// </summary>
    public const string RN_Batte_Shield_003 = "Shield_0004_Pre";
    public const string RN_Batte_Shield_004 = "Shield_0005_Pre";
    /// <summary>
    /// The first variant has no number in its asset name and the second has 02, so a name made from
    /// the variant number fits only the second.
    /// </summary>
    public const string RN_SP_Collision_ShipScratch_01_Pre = "SP_Collision_ShipScratch_Pre";
    public const string RN_SP_Collision_ShipScratch_02_Pre = "SP_Collision_ShipScratch_02_Pre";
    public const string RN_Hit_0009_Pre = "Hit_0009_Pre";
    public const string RN_DroneTrail_Bat_001_Pre = "DroneTrail_Bat_001_Pre";
    public const string RN_SkillPreview_RenderTexture = "SkillPreview_RenderTexture";

    // Dungeon maps.
    public const string RN_Dungeon_Map_Pre = "Dungeon_Map_Pre";
    public const string RN_Dungeon_Map_Line_Pre = "Dungeon_Map_Line_Pre";
    public const string RN_Dungeon_Map_BorderLine_Pre = "Dungeon_Map_BorderLine_Pre";
    public const string RN_Dungeon_Planet_03_Pre = "Dungeon_Planet_03_Pre";
    public const string RN_Dungeon_Planet_05_Pre = "Dungeon_Planet_05_Pre";
    /// <summary>
    /// A material, so it needs a format ending in .mat: RP_Dungeon_Mat gives
    /// Assets/Res/Material/Map/DMovePath_0001_Mat.mat, while RP_Dungeon_Misc would add the template
    /// ending.
    /// </summary>
    public const string RN_Dungeon_Mat_DMovePath_0001_Mat = "DMovePath_0001_Mat";
    /// <summary>
    /// The value resembles RN_AttackRange, but that constant holds StrategySkillArea_Pre; search by
    /// value when an asset is renamed.
    /// </summary>
    public const string RN_Dungeon_DFleet_Select = "AttackRange_Pre";
    public const string RN_Dungeon_SelectLight_Pre = "SelectLight_Pre";
    public const string RN_Dungeon_EnterPerform_Pre = "Halo_0003_Pre";
    public const string RN_Dungeon_SPExplosionEffect_01 = "Hit_0028_Pre";
    public const string RN_Dungeon_Fleet_Bat_001_Pre = "Dungeon_Fleet_Bat_001_Pre";
    public const string RN_Map_Border = "MapBorder_Mat";
    public const string RN_Map_Plant_Oval = "Map_LineRender_0002_Mat";

    // Legion maps.
    public const string RN_Legion_E_Map_Galaxy = "Legion_E_Map_Galaxy_Pre";
    public const string RN_Legion_E_Map_Boss = "Legion_E_Map_Boss_Pre";
    public const string RN_Legion_E_Map_Flag = "Legion_E_Map_Flag_Pre";
    public const string RN_Legion_E_Map_Home = "Legion_E_Map_Home_Pre";
    public const string RN_Legion_E_Map_Move = "Legion_E_Map_Move_Pre";
    public const string RN_Legion_E_Map_Fleet = "Legion_E_Map_Fleet_Pre";
    public const string RN_Legion_E_Map_Block_Plane = "Legion_E_Map_Block_Plane_Pre";
    public const string RN_Legion_E_Map_Block = "Legion_E_Map_Block_Pre";
    public const string RN_Legion_E_Map_Line_Pre = "Legion_E_Map_Line_Pre";
    public const string RN_Legion_D_Transitions_Pre = "Home_Shinning_01_Pre";
    public const string RN_Legion_E_Map_BG_Pre = "Legion_E_Map_BG_Pre";
    public const string RN_Legion_E_Map_Block_Mesh_Pre = "Legion_E_Map_Block_Mesh_Pre";
    public const string RN_Legion_E_Map_Path_Pre = "Legion_E_Map_Path_Pre";
    public const string RN_Legion_E_Map_Block_Select_Pre = "Legion_E_Map_Block_Select_Pre";
    /// <summary>
    /// Already holds the folder, so it must not go through a path format again. It equals
    /// RP_Battle_Buff filled with Captain_Skill_0101. AssetEndings.Template has to stay a constant,
    /// because a const can be built only from constants.
    /// </summary>
    public const string RNF_Legion_D_Fortress_Normal_VFX_Pre =
        "Assets/Res/Prefab/Battle/Buff/Captain_Skill_0101" + AssetEndings.Template;
    public const string RNF_Legion_D_Fortress_Occupy_VFX_Pre =
        "Assets/Res/Prefab/Battle/Buff/Captain_Skill_0102" + AssetEndings.Template;

    // Reprisal map. Four constants have the prefix RP_ although they are names.
    public const string RN_Reprisal_Map_Galaxy_Pre = "Reprisal_Map_Galaxy_Pre";
    public const string RN_Reprisal_Map_BG_Pre = "Reprisal_Map_BG_Pre";
    public const string RN_Reprisal_Map_Move_Ship_Pre = "Reprisal_Map_Move_Ship_Pre";
    /// <summary>
    /// With no placeholder in them, these four come back unchanged from string.Format when used as
    /// the format: the result is the bare name, without folder or ending, and nothing is thrown.
    /// Pass them as the value for {0} instead.
    /// </summary>
    public const string RP_Effect_Map_Halo_0002_Pre = "Effect_Map_Halo_0002_Pre";
    public const string RP_Reprisal_Map_Lock_Fog_Pre = "Reprisal_Map_Lock_Fog_Pre";
    public const string RP_Reprisal_Map_Unlock_Fog_Pre = "Reprisal_Map_Unlock_Fog_Pre";
    public const string RP_Reprisal_Map_Line_Pre = "Reprisal_Map_Line_Pre";

    // Loading screens.
    public const string RN_Loading_Tex_001 = "Loading_Tex_001";
    /// <summary>
    /// With RP_Loading_Tex this gives Assets/Res/Texture/UI/Loading/Loading_Tex_024.png.
    /// </summary>
    public const string RN_Loading_Tex_024 = "Loading_Tex_024";

    // Full paths.
    public const string RNF_MainAM = "Assets/Res/Audio/AudioMixer/MainAM.mixer";
    public const string RNF_UI_Common_NetDelay = "Assets/Res/Prefab/UI/Common/NetDelay" + AssetEndings.Template;
    public const string RNF_UI_PlotEffect = "Assets/Res/Prefab/UI/Plot/PlotEffect" + AssetEndings.Template;
    public const string RNF_Battle_BossHp = "Assets/Res/Prefab/UI/Battle/Comp/BossHp" + AssetEndings.Template;
    public const string RNF_Battle_BtnSkill = "Assets/Res/Prefab/UI/Battle/Comp/BtnSkill" + AssetEndings.Template;
    /// <summary>
    /// BtnSkill is a template in Comp and also a folder beside it, which holds this template and
    /// the next under OperCommand.
    /// </summary>
    public const string RNF_Battle_BtnOCSSkill =
        "Assets/Res/Prefab/UI/Battle/Comp/BtnSkill/OperCommand/BtnOCSSkill" + AssetEndings.Template;
    public const string RNF_Battle_BtnOCMSkill =
        "Assets/Res/Prefab/UI/Battle/Comp/BtnSkill/OperCommand/BtnOCMSkill" + AssetEndings.Template;
    public const string RNF_Battle_AlienSpacesihp =
        "Assets/Res/Prefab/UI/Battle/AlienSpaceshipInfo" + AssetEndings.Template;
    public const string RNF_Battle_001_Skybox_02_Mat = "Assets/Res/Material/Battle/Map/Dock_001_Skybox_01_Mat_Test.mat";
    public const string RNF_Map_LineRender_Grey_001_Mat = "Assets/Res/Material/Misc/Map_LineRender_Grey_001_Mat.mat";
    public const string RNF_Map_LineRender_Light_001_Mat = "Assets/Res/Material/Misc/Map_LineRender_Light_001_Mat.mat";
    /// <summary>
    /// RP_Material filled with Misc/LegionEntrance/Legion_E_Map_Block_Mat gives this same path, so
    /// moving the file affects both ways of reaching it.
    /// </summary>
    public const string RNF_Legion_E_Map_Block_Mat =
        "Assets/Res/Material/Misc/LegionEntrance/Legion_E_Map_Block_Mat.mat";
}
