/*
 * Supplies the fixed strings and asset classes that client code needs to load content. A path
 * format is filled with a bare name by string.Format, mostly through ResHelper.GetResPath, which
 * picks the format by asset type. The result goes to ResManager together with one of the classes
 * at the end, while a full path goes there as it is. The strings are compile-time constants, so
 * code in another assembly keeps the old text until it is rebuilt. Nothing here checks that an
 * asset exists: a wrong folder or name shows only when the load fails.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Asset paths, names and types. Prefixes: RP_ is a path format with a placeholder for the name, RN_ a name, RNF_ a full
/// path, RT_ a type. <see cref="ResHelper"/> combines a name and an asset type into a path.
/// </summary>
public static class ResDefine
{
    // Battles.
    public const string RP_Battle_Scene = "Assets/Res/Scene/Battle/{0}" + AssetExtensions.Scene;
    /// <summary>
    /// The extension is joined on at compile time, so AssetExtensions.Template has to stay a
    /// constant. Pass names without an extension, or it appears twice in the path.
    /// </summary>
    public const string RP_Battle_CameraPath = "Assets/Res/Prefab/CameraPath/{0}" + AssetExtensions.Template;
    public const string RP_Battle_SP = "Assets/Res/Prefab/Battle/Spaceship/{0}" + AssetExtensions.Template;
    /// <summary>
    /// ResHelper appends a quality suffix to the name before it fills this format. Filling it
    /// directly gives a path without the suffix.
    /// </summary>
    public const string RP_Battle_Skill = "Assets/Res/Prefab/Battle/Skill/{0}" + AssetExtensions.Template;
    public const string RP_Battle_SPAI = "Assets/Res/AI/{0}.asset";
    /// <summary>
    /// Filled both by ResHelper.GetResPath for BattleSkillIcon and by
    /// ResHelper.GetBattleSpriteIconPath, so a changed folder affects both.
    /// </summary>
    public const string RP_Battle_Skill_Icon = "Assets/Res/Texture/UI/Icon/{0}.png";
    public const string RP_Battle_Misc = "Assets/Res/Prefab/Battle/Misc/{0}" + AssetExtensions.Template;
    public const string RP_Battle_Drone = "Assets/Res/Prefab/Battle/Drone/{0}" + AssetExtensions.Template;
    public const string RP_Battle_SP_Icon = "Assets/Res/IconShip/{0}.png";
    public const string RP_Battle_Element = "Assets/Res/Prefab/Battle/Element/{0}" + AssetExtensions.Template;
    /// <summary>
    /// The same name gives different paths here and in RP_Battle_Element. Only the asset type that
    /// the caller passes, DemolitionElement or BattleElement, decides between them.
    /// </summary>
    public const string RP_Battle_Element_Demo =
        "Assets/Res/Prefab/Battle/Demolition/Element/{0}" + AssetExtensions.Template;
    /// <summary>
    /// The folder is written SpaceShip here but Spaceship in RP_Battle_SP and RP_Dungeon_SP_Demo.
    /// Keep the difference when copying a path, because it matters wherever paths are compared by
    /// case.
    /// </summary>
    public const string RP_Battle_SP_Demo = "Assets/Res/Prefab/Battle/Demolition/SpaceShip/{0}" + AssetExtensions.Template;
    /// <summary>
    /// Two RNF_Legion_D_Fortress constants below spell out this folder in full, so they have to
    /// change with it.
    /// </summary>
    public const string RP_Battle_Buff = "Assets/Res/Prefab/Battle/Buff/{0}" + AssetExtensions.Template;

    // Maps.
    public const string RP_Legion_E_Misc = "Assets/Res/Prefab/Misc/LegionEntrance/{0}" + AssetExtensions.Template;
    public const string RP_Reprisal_Misc = "Assets/Res/Prefab/Misc/ReprisalMap/{0}" + AssetExtensions.Template;
    public const string RP_Home_Misc = "Assets/Res/Prefab/Home/{0}" + AssetExtensions.Template;
    public const string RP_Dungeon_Scene = "Assets/Res/Scene/Dungeon/{0}" + AssetExtensions.Scene;
    public const string RP_Dungeon_Misc = "Assets/Res/Prefab/Dungeon/Misc/{0}" + AssetExtensions.Template;
    /// <summary>
    /// Has the same value as RP_Map, so the asset types DungeonPlanet and Map give the same path
    /// for the same name. If the folder moves, change both.
    /// </summary>
    public const string RP_Dungeon_Planet = "Assets/Res/Prefab/Map/{0}" + AssetExtensions.Template;
    public const string RP_Dungeon_SP = "Assets/Res/Prefab/Dungeon/Spaceship/{0}" + AssetExtensions.Template;
    public const string RP_Dungeon_Mat = "Assets/Res/Material/Map/{0}.mat";
    /// <summary>
    /// Takes a quality suffix in the name, like RP_Battle_Skill, because ResHelper sends both skill
    /// types through the same method.
    /// </summary>
    public const string RP_Dungeon_Skill = "Assets/Res/Prefab/Dungeon/Skill/{0}" + AssetExtensions.Template;
    public const string RP_Dungeon_SP_Demo =
        "Assets/Res/Prefab/Dungeon/Demolition/Spaceship/{0}" + AssetExtensions.Template;
    public const string RP_Map = "Assets/Res/Prefab/Map/{0}" + AssetExtensions.Template;

    // Interface.
    public const string RP_Chat_Phiz = "Assets/Res/UIAtlas/Font/Sprite1/{0}.png";
    public const string RP_Common_Sprite = "Assets/Res/UIAtlas/Commonality/{0}.png";
    public const string RP_BuffIcon_Sprite = "Assets/Res/Texture/UI/IconBuff/{0}.png";
    public const string RP_CaptainIcon_Sprite = "Assets/Res/Texture/UI/IconCaptain/{0}.png";
    public const string RP_ReprisalIcon_Sprite = "Assets/Res/Texture/UI/IconReprisal/{0}.png";
    public const string RP_Legion_Sprite = "Assets/Res/UIAtlas/Legion/{0}.png";
    public const string RP_UI_Effect = "Assets/Res/Prefab/Effect/UI/{0}" + AssetExtensions.Template;
    public const string RP_UI_Mat = "Assets/Res/Material/UI/{0}.mat";

    /// <summary>Path format of a text effect's animation. The placeholder is the number of the effect.</summary>
    public const string RP_AnimaText_Effect = "Assets/Res/Anim/UI/TextEffect{0}.asset";

    /// <summary>
    /// Leads to a template, not to a picture like the other icon formats, so it can't be loaded as
    /// a sprite.
    /// </summary>
    public const string RP_SPPart_Icon = "Assets/Res/Prefab/UI/Battle/Ship/{0}" + AssetExtensions.Template;
    public const string RP_Captain_Texture = "Assets/Res/Texture/UI/Captain/CaptainFormation/{0}.png";
    public const string RP_Loading_Tex = "Assets/Res/Texture/UI/Loading/{0}.png";

    // Audio.
    public const string RP_Bgm = "Assets/Res/Audio/Bgm/{0}.mp3";
    /// <summary>
    /// The extension is fixed for each kind of sound. A .wav file in the music folder would not be
    /// found, because RP_Bgm asks for .mp3.
    /// </summary>
    public const string RP_Sound2DS = "Assets/Res/Audio/Sound2DS/{0}.wav";
    public const string RP_Sound3DS = "Assets/Res/Audio/Sound3DS/{0}.wav";

    /// <summary>Path format of a voice line. The placeholders are the language folder and the name.</summary>
    public const string RP_Voice = "Assets/Res/Audio/Voice/{0}/{1}.wav";

    // Other.
    public const string RP_RenderTexture = "Assets/Res/RenderTexture/{0}.renderTexture";
    /// <summary>
    /// The file name's prefix is part of the format: "12" becomes
    /// "Assets/Res/Data/Role/role_12.json". Pass the bare key, because "role_12" would give
    /// "role_role_12.json".
    /// </summary>
    public const string RP_Role_Data = "Assets/Res/Data/Role/role_{0}.json";
    /// <summary>
    /// ResHelper has no asset type for this format, so callers fill it themselves. The name may
    /// include a subfolder: "UI/X" gives the same path as RP_UI_Mat with "X".
    /// </summary>
    public const string RP_Material = "Assets/Res/Material/{0}.mat";

    // Battles.
    public const string RN_BattleCamera = "BattleCamera";
    public const string RN_TestSpaceship = "SP_Test_001_Pre";
    /// <summary>
    /// The ending _Pre belongs to the asset's name and has to be kept. Other names, such as LSGrid,
    /// have none, so it can't be added by rule.
    /// </summary>
    public const string RN_BattleMapBorder = "BattleMapBorder_Pre";
    public const string RN_LSGrid = "LSGrid";
    public const string RN_BattleCameraAC = "BattleCameraAC";
    public const string RN_SPMovePathHint = "SPMovePathHint";
    public const string RN_SPMovePathHintLR = "SPMovePathHintLR";
    public const string RN_EmbattleArea = "EmbattleArea_Pre";
    /// <summary>
    /// The value is what the loader looks up, so its unusual spelling can change only together with
    /// the asset's own name. The same goes for the three names below.
    /// </summary>
    public const string RN_SPExplosionEffect_Small_01 = "ShipExploision_SmallShipe_01_Pre";
    public const string RN_SPExplosionEffect_Small_02 = "ShipExploision_SmallShipe_02_Pre";
    public const string RN_SPExplosionEffect_Mediium_01 = "ShipExploision_MediiumShipe_01_Pre";
    public const string RN_SPExplosionEffect_Mediium_02 = "ShipExploision_MediiumShipe_02_Pre";
    /// <summary>
    /// Shares its asset with RN_MaxNormalDeviceShootRange. Replacing the asset changes both uses;
    /// to change one, give that constant another name.
    /// </summary>
    public const string RN_STHRange = "AttackPlace_Pre";
    public const string RN_TargetPlace_Pre = "TargetPlace_Pre";
    public const string RN_AttackRange = "StrategySkillArea_Pre";
    public const string RN_STHPointer = "AutoSelect_Pre";
    public const string RN_STHLineMine = "AttackSpace-Line_Pre";
    /// <summary>
    /// Equals RN_STHLineMine with "_Foe" appended, so here _Pre is not at the end of the name.
    /// </summary>
    public const string RN_STHLineEnemy = "AttackSpace-Line_Pre_Foe";
    public const string RN_BattleSPSelect = "SelectSelf_Pre";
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
    /// The number in the constant's name is not the asset's number: 003 stands for Shield_0004_Pre
    /// and 004 for Shield_0005_Pre. Search by value to find where an asset is used.
    /// </summary>
    public const string RN_Batte_Shield_003 = "Shield_0004_Pre";
    public const string RN_Batte_Shield_004 = "Shield_0005_Pre";
    public const string RN_SP_Collision_ShipScratch_01_Pre = "SP_Collision_ShipScratch_Pre";
    public const string RN_SP_Collision_ShipScratch_02_Pre = "SP_Collision_ShipScratch_02_Pre";
    public const string RN_Hit_0009_Pre = "Hit_0009_Pre";
    public const string RN_DroneTrail_Bat_001_Pre = "DroneTrail_Bat_001_Pre";
    /// <summary>
    /// Filled into RP_RenderTexture, this gives
    /// "Assets/Res/RenderTexture/SkillPreview_RenderTexture.renderTexture".
    /// </summary>
    public const string RN_SkillPreview_RenderTexture = "SkillPreview_RenderTexture";

    // Dungeon maps.
    public const string RN_Dungeon_Map_Pre = "Dungeon_Map_Pre";
    public const string RN_Dungeon_Map_Line_Pre = "Dungeon_Map_Line_Pre";
    public const string RN_Dungeon_Map_BorderLine_Pre = "Dungeon_Map_BorderLine_Pre";
    public const string RN_Dungeon_Planet_03_Pre = "Dungeon_Planet_03_Pre";
    public const string RN_Dungeon_Planet_05_Pre = "Dungeon_Planet_05_Pre";
    /// <summary>
    /// A material, so it needs a format that ends in .mat: RP_Dungeon_Mat gives
    /// "Assets/Res/Material/Map/DMovePath_0001_Mat.mat". A template format would give a path with
    /// the wrong extension.
    /// </summary>
    public const string RN_Dungeon_Mat_DMovePath_0001_Mat = "DMovePath_0001_Mat";
    /// <summary>
    /// Not the same asset as RN_AttackRange, whose value is StrategySkillArea_Pre.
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
    /// Equals RP_Battle_Buff filled with "Captain_Skill_0101". As a full path it is loaded without
    /// string.Format.
    /// </summary>
    public const string RNF_Legion_D_Fortress_Normal_VFX_Pre =
        "Assets/Res/Prefab/Battle/Buff/Captain_Skill_0101" + AssetExtensions.Template;
    public const string RNF_Legion_D_Fortress_Occupy_VFX_Pre =
        "Assets/Res/Prefab/Battle/Buff/Captain_Skill_0102" + AssetExtensions.Template;

    // Reprisal map. Four constants have the prefix RP_ although they are names.
    public const string RN_Reprisal_Map_Galaxy_Pre = "Reprisal_Map_Galaxy_Pre";
    public const string RN_Reprisal_Map_BG_Pre = "Reprisal_Map_BG_Pre";
    public const string RN_Reprisal_Map_Move_Ship_Pre = "Reprisal_Map_Move_Ship_Pre";
    /// <summary>
    /// Has no placeholder. Used as a format by mistake, it raises no error: string.Format returns
    /// the bare name, without folder or extension.
    /// </summary>
    public const string RP_Effect_Map_Halo_0002_Pre = "Effect_Map_Halo_0002_Pre";
    public const string RP_Reprisal_Map_Lock_Fog_Pre = "Reprisal_Map_Lock_Fog_Pre";
    public const string RP_Reprisal_Map_Unlock_Fog_Pre = "Reprisal_Map_Unlock_Fog_Pre";
    public const string RP_Reprisal_Map_Line_Pre = "Reprisal_Map_Line_Pre";

    // Loading screens.
    public const string RN_Loading_Tex_001 = "Loading_Tex_001";
    /// <summary>
    /// Filled into RP_Loading_Tex, this gives "Assets/Res/Texture/UI/Loading/Loading_Tex_024.png".
    /// </summary>
    public const string RN_Loading_Tex_024 = "Loading_Tex_024";

    // Full paths.
    public const string RNF_MainAM = "Assets/Res/Audio/AudioMixer/MainAM.mixer";
    /// <summary>
    /// Pass full paths straight to ResManager. ResHelper.GetResPath would insert the whole path
    /// into another format and repeat the folders.
    /// </summary>
    public const string RNF_UI_Common_NetDelay = "Assets/Res/Prefab/UI/Common/NetDelay" + AssetExtensions.Template;
    public const string RNF_UI_PlotEffect = "Assets/Res/Prefab/UI/Plot/PlotEffect" + AssetExtensions.Template;
    public const string RNF_Battle_BossHp = "Assets/Res/Prefab/UI/Battle/Comp/BossHp" + AssetExtensions.Template;
    public const string RNF_Battle_BtnSkill = "Assets/Res/Prefab/UI/Battle/Comp/BtnSkill" + AssetExtensions.Template;
    public const string RNF_Battle_BtnOCSSkill =
        "Assets/Res/Prefab/UI/Battle/Comp/BtnSkill/OperCommand/BtnOCSSkill" + AssetExtensions.Template;
    public const string RNF_Battle_BtnOCMSkill =
        "Assets/Res/Prefab/UI/Battle/Comp/BtnSkill/OperCommand/BtnOCMSkill" + AssetExtensions.Template;
    public const string RNF_Battle_AlienSpacesihp =
        "Assets/Res/Prefab/UI/Battle/AlienSpaceshipInfo" + AssetExtensions.Template;
    /// <summary>
    /// The value names Skybox_01, although the constant says 02. Go by the value when looking for
    /// the asset.
    /// </summary>
    public const string RNF_Battle_001_Skybox_02_Mat = "Assets/Res/Material/Battle/Map/Dock_001_Skybox_01_Mat_Test.mat";
    public const string RNF_Map_LineRender_Grey_001_Mat = "Assets/Res/Material/Misc/Map_LineRender_Grey_001_Mat.mat";
    public const string RNF_Map_LineRender_Light_001_Mat = "Assets/Res/Material/Misc/Map_LineRender_Light_001_Mat.mat";
    public const string RNF_Legion_E_Map_Block_Mat =
        "Assets/Res/Material/Misc/LegionEntrance/Legion_E_Map_Block_Mat.mat";

    /// <summary>
    /// These fields are readonly instead of const because typeof is not a constant expression. They
    /// therefore can't serve as case labels or default parameter values.
    /// </summary>
    public static readonly Type RT_GameObject = typeof(SceneObject);
    public static readonly Type RT_Material = typeof(Material);

    /// <summary>Behaviour trees are loaded as generic data assets; each file names its data class.</summary>
    public static readonly Type RT_ExternalBehaviorTree = typeof(Asset);

    public static readonly Type RT_TextAsset = typeof(TextAsset);
    /// <summary>
    /// AudioClipComp passes this for music and short sounds alike, then casts the loaded asset to
    /// AudioClip. The class here and that cast have to match, or the clip is null.
    /// </summary>
    public static readonly Type RT_AudioClip = typeof(AudioClip);
    /// <summary>
    /// The class is Texture, despite the 2D in the constant's name.
    /// </summary>
    public static readonly Type RT_Texture2D = typeof(Texture);
    public static readonly Type RT_Sprite = typeof(Sprite);
}
