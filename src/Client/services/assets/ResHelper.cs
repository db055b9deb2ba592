/*
 * Looks up a path format in ResDefine by asset type and fills in the name. GetResPath handles two
 * cases itself: skills go through GetSkillPath, and voices take a language folder as a second
 * value. Both read the player's current settings, so a stored path can be out of date after a
 * setting changes. GetResType is a separate lookup with its own cases, so a new asset type may
 * need an entry there as well as in GetPathFormat.
 */
using static FleetClient.ResPathTypeEnum;

namespace FleetClient;

/// <summary>Converts asset names to project paths, and asset types to classes.</summary>
public static class ResHelper
{
    /// <summary>
    /// Returns the project path of an asset, "" for <see cref="None"/>. Skill effects have one variant per quality level;
    /// if the variant of the player's level is missing, the one of the highest level is used. Voices are taken from the
    /// folder of the player's voice language.
    /// </summary>
    public static string GetResPath(ResPathTypeEnum assetType, string assetName) => assetType switch
    {
        BattleSkill or DungeonSkill => GetSkillPath(GetPathFormat(assetType), assetName),
        Voice => string.Format(ResDefine.RP_Voice, Player.Instance.GetVoiceLanguageType(), assetName),
        _ => string.Format(GetPathFormat(assetType), assetName),
    };

    /// <summary>Returns the asset class of an asset type. Logs an error and returns null if none is defined.</summary>
    public static Type? GetResType(ResPathTypeEnum assetType)
    {
        switch (assetType)
        {
            // The range compares the enum's numeric values. A member inserted between BattleSP and
            // ChatPhiz gets this class without an error, and reordering the enum can change the
            // result for existing members.
            case >= BattleSP and <= ChatPhiz or ResPathTypeEnum.DungeonPlanet or DungeonSP or DungeonSkill:
                return ResDefine.RT_GameObject;
            case DungeonMat:
                return ResDefine.RT_Material;
            // Callers have to expect null here. AudioClipComp avoids this lookup and passes
            // ResDefine.RT_AudioClip itself.
            default:
                Logger.LogErrorUnlimited($"ResHelper : can not find data : resPathType({assetType})");
                return null;
        }
    }

    /// <summary>
    /// Gives the same path as GetResPath with BattleSPAI, without needing the asset type.
    /// </summary>
    public static string GetBattleSPAIResPath(string assetName) => string.Format(ResDefine.RP_Battle_SPAI, assetName);

    public static string GetBattleSpriteIconPath(string assetName) =>
        string.Format(ResDefine.RP_Battle_Skill_Icon, assetName);

    /// <summary>
    /// Expects a name without a quality suffix, since it appends one itself.
    /// </summary>
    private static string GetSkillPath(string format, string assetName)
    {
        var path = string.Format(format, assetName + Player.Instance.GetSuffixByQuality(hasMiddleVariant: true));
        // If the variant for "X" is missing, a battle skill gets
        // "Assets/Res/Prefab/Battle/Skill/X_High" plus the template extension. That path is
        // returned without a check, so the load can still fail.
        return vorpack.Asset.IsAssetExist(path) ? path : string.Format(format, assetName + "_High");
    }

    /// <summary>
    /// An unlisted type gives "", which string.Format leaves empty; AudioClipComp recognises an
    /// unknown type by that. The format for Voice has two placeholders, so filling it with a name
    /// alone would throw a FormatException. GetResPath therefore handles voices before it gets
    /// here.
    /// </summary>
    private static string GetPathFormat(ResPathTypeEnum assetType) => assetType switch
    {
        BattleScene => ResDefine.RP_Battle_Scene,
        BattleCameraPath => ResDefine.RP_Battle_CameraPath,
        BattleSP => ResDefine.RP_Battle_SP,
        BattleSkill => ResDefine.RP_Battle_Skill,
        BattleSPAI => ResDefine.RP_Battle_SPAI,
        BattleSkillIcon => ResDefine.RP_Battle_Skill_Icon,
        BattleMisc => ResDefine.RP_Battle_Misc,
        BattleDrone => ResDefine.RP_Battle_Drone,
        BattleShipIcon => ResDefine.RP_Battle_SP_Icon,
        ChatPhiz => ResDefine.RP_Chat_Phiz,
        BattleElement => ResDefine.RP_Battle_Element,
        BattleBuff => ResDefine.RP_Battle_Buff,
        DungeonScene => ResDefine.RP_Dungeon_Scene,
        DungeonMisc => ResDefine.RP_Dungeon_Misc,
        ResPathTypeEnum.DungeonPlanet => ResDefine.RP_Dungeon_Planet,
        DungeonSP => ResDefine.RP_Dungeon_SP,
        DungeonMat => ResDefine.RP_Dungeon_Mat,
        DungeonSkill => ResDefine.RP_Dungeon_Skill,
        DungeonDemolitionSpaceship => ResDefine.RP_Dungeon_SP_Demo,
        Map => ResDefine.RP_Map,
        DemolitionElement => ResDefine.RP_Battle_Element_Demo,
        DemolitionSpaceship => ResDefine.RP_Battle_SP_Demo,
        CommonSprite => ResDefine.RP_Common_Sprite,
        BuffIcon => ResDefine.RP_BuffIcon_Sprite,
        IconCaptain => ResDefine.RP_CaptainIcon_Sprite,
        LegionSprite => ResDefine.RP_Legion_Sprite,
        UIEffect => ResDefine.RP_UI_Effect,
        UIMat => ResDefine.RP_UI_Mat,
        RenderTexture => ResDefine.RP_RenderTexture,
        RoleData => ResDefine.RP_Role_Data,
        LegionEMisc => ResDefine.RP_Legion_E_Misc,
        HomeMisc => ResDefine.RP_Home_Misc,
        ReprisalMisc => ResDefine.RP_Reprisal_Misc,
        Bgm => ResDefine.RP_Bgm,
        Sound2DS => ResDefine.RP_Sound2DS,
        Sound3DS => ResDefine.RP_Sound3DS,
        Voice => ResDefine.RP_Voice,
        TextEffect => ResDefine.RP_AnimaText_Effect,
        UISPPart => ResDefine.RP_SPPart_Icon,
        CaptainTex => ResDefine.RP_Captain_Texture,
        IconReprisal => ResDefine.RP_ReprisalIcon_Sprite,
        LoadingTex => ResDefine.RP_Loading_Tex,
        _ => "",
    };
}
