/*
 * Gives each kind of asset its folder and file type as a format, so that callers can deal in bare
 * names. Filling {0} produces the full path, which is the key that AssetLibrary searches for by
 * exact match, case included. One value is enough for each format except RP_Voice, which takes
 * two. Moving a folder means changing its format here and also the finished RNF_ paths of this
 * class that lie in it.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Asset paths and names. Prefixes: RP_ is a path format with a placeholder for the name, RN_ a name, RNF_ a full path.
/// </summary>
public static partial class ResDefine
{
    // Battles.
    public const string RP_Battle_Scene = "Assets/Res/Scene/Battle/{0}" + AssetEndings.Scene;
    public const string RP_Battle_CameraPath = "Assets/Res/Prefab/CameraPath/{0}" + AssetEndings.Template;
    public const string RP_Battle_SP = "Assets/Res/Prefab/Battle/Spaceship/{0}" + AssetEndings.Template;
    public const string RP_Battle_Skill = "Assets/Res/Prefab/Battle/Skill/{0}" + AssetEndings.Template;
    public const string RP_Battle_SPAI = "Assets/Res/AI/{0}.asset";
    public const string RP_Battle_Skill_Icon = "Assets/Res/Texture/UI/Icon/{0}.png";
    public const string RP_Battle_Misc = "Assets/Res/Prefab/Battle/Misc/{0}" + AssetEndings.Template;
    public const string RP_Battle_Drone = "Assets/Res/Prefab/Battle/Drone/{0}" + AssetEndings.Template;
    public const string RP_Battle_SP_Icon = "Assets/Res/IconShip/{0}.png";
    public const string RP_Battle_Element = "Assets/Res/Prefab/Battle/Element/{0}" + AssetEndings.Template;
    /// <summary>
    /// An element and its demolition version can share a name, since the folder keeps their keys
    /// apart.
    /// </summary>
    public const string RP_Battle_Element_Demo =
        "Assets/Res/Prefab/Battle/Demolition/Element/{0}" + AssetEndings.Template;
    /// <summary>
    /// The folder is SpaceShip here but Spaceship in RP_Battle_SP and RP_Dungeon_SP_Demo; the
    /// capital matters to the lookup.
    /// </summary>
    public const string RP_Battle_SP_Demo = "Assets/Res/Prefab/Battle/Demolition/SpaceShip/{0}" + AssetEndings.Template;
    public const string RP_Battle_Buff = "Assets/Res/Prefab/Battle/Buff/{0}" + AssetEndings.Template;

    // Maps.
    public const string RP_Legion_E_Misc = "Assets/Res/Prefab/Misc/LegionEntrance/{0}" + AssetEndings.Template;
    public const string RP_Reprisal_Misc = "Assets/Res/Prefab/Misc/ReprisalMap/{0}" + AssetEndings.Template;
    public const string RP_Home_Misc = "Assets/Res/Prefab/Home/{0}" + AssetEndings.Template;
    /// <summary>
    /// In AssetLibrary, scenes go to LoadSceneAsync, which doesn't consult the table of bundles, so
    /// a wrong name isn't logged there as not found.
    /// </summary>
    public const string RP_Dungeon_Scene = "Assets/Res/Scene/Dungeon/{0}" + AssetEndings.Scene;
    public const string RP_Dungeon_Misc = "Assets/Res/Prefab/Dungeon/Misc/{0}" + AssetEndings.Template;
    public const string RP_Dungeon_Planet = "Assets/Res/Prefab/Map/{0}" + AssetEndings.Template;
    public const string RP_Dungeon_SP = "Assets/Res/Prefab/Dungeon/Spaceship/{0}" + AssetEndings.Template;
    public const string RP_Dungeon_Mat = "Assets/Res/Material/Map/{0}.mat";
    public const string RP_Dungeon_Skill = "Assets/Res/Prefab/Dungeon/Skill/{0}" + AssetEndings.Template;
    public const string RP_Dungeon_SP_Demo =
        "Assets/Res/Prefab/Dungeon/Demolition/Spaceship/{0}" + AssetEndings.Template;
    /// <summary>
    /// Same format as RP_Dungeon_Planet: a name gives the same key through either, and a change of
    /// folder has to be made in both.
    /// </summary>
    public const string RP_Map = "Assets/Res/Prefab/Map/{0}" + AssetEndings.Template;

    // Interface.
    public const string RP_Chat_Phiz = "Assets/Res/UIAtlas/Font/Sprite1/{0}.png";
    public const string RP_Common_Sprite = "Assets/Res/UIAtlas/Commonality/{0}.png";
    public const string RP_BuffIcon_Sprite = "Assets/Res/Texture/UI/IconBuff/{0}.png";
    public const string RP_CaptainIcon_Sprite = "Assets/Res/Texture/UI/IconCaptain/{0}.png";
    public const string RP_ReprisalIcon_Sprite = "Assets/Res/Texture/UI/IconReprisal/{0}.png";
    public const string RP_Legion_Sprite = "Assets/Res/UIAtlas/Legion/{0}.png";
    public const string RP_UI_Effect = "Assets/Res/Prefab/Effect/UI/{0}" + AssetEndings.Template;
    public const string RP_UI_Mat = "Assets/Res/Material/UI/{0}.mat";

    /// <summary>Path format of a text effect's animation. The placeholder is the number of the effect.</summary>
    public const string RP_AnimaText_Effect = "Assets/Res/Anim/UI/TextEffect{0}.asset";

    /// <summary>
    /// Leads to a template, not to a .png as the other icon formats do.
    /// </summary>
    public const string RP_SPPart_Icon = "Assets/Res/Prefab/UI/Battle/Ship/{0}" + AssetEndings.Template;
    public const string RP_Captain_Texture = "Assets/Res/Texture/UI/Captain/CaptainFormation/{0}.png";
    public const string RP_Loading_Tex = "Assets/Res/Texture/UI/Loading/{0}.png";

    // Audio.
    public const string RP_Bgm = "Assets/Res/Audio/Bgm/{0}.mp3";
    /// <summary>
    /// Sounds are .wav and RP_Bgm is .mp3, so a file moved between these folders also needs the
    /// matching file type.
    /// </summary>
    public const string RP_Sound2DS = "Assets/Res/Audio/Sound2DS/{0}.wav";
    public const string RP_Sound3DS = "Assets/Res/Audio/Sound3DS/{0}.wav";

    /// <summary>Path format of a voice line. The placeholders are the language folder and the name.</summary>
    public const string RP_Voice = "Assets/Res/Audio/Voice/{0}/{1}.wav";

    // Other.
    public const string RP_RenderTexture = "Assets/Res/RenderTexture/{0}.renderTexture";
    /// <summary>
    /// Only the part after role_ is passed: 12 gives Assets/Res/Data/Role/role_12.json, and role_12
    /// would give role_role_12.json.
    /// </summary>
    public const string RP_Role_Data = "Assets/Res/Data/Role/role_{0}.json";
    /// <summary>
    /// The value may include subfolders: Map/DMovePath_0001_Mat gives the same path as
    /// RP_Dungeon_Mat with DMovePath_0001_Mat.
    /// </summary>
    public const string RP_Material = "Assets/Res/Material/{0}.mat";
}
