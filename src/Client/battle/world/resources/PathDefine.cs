using FleetClient;

namespace Orv;

/// <summary>Paths of battle assets and config tables.</summary>
public static class PathDefine
{
    /// <summary>Default trail for drones without a trail of their own.</summary>
    public const string RN_DroneTrail_Bat_001_Pre = "DroneTrail_Bat_001_Pre";

    public static string GetConfigDataPath(string tableName) => ConfigPath.GetFilePath(tableName);

    /// <summary>Template of a window in the sample game.</summary>
    public static string GetUIPath(string name) => $"Assets/Res/Prefab/UI/{name}.prefab";

    public static string GetSkillDataPath(int skillId) => $"Assets/Res/Data/Skill/skill_{skillId}_game.json";

    public static string GetEmitterDataPath(int emitterId) => $"Assets/Res/Data/Skill/emitter_{emitterId}.json";

    public static string GetRoleDataPath(string name) => $"Assets/Res/Data/Role/role_{name}.json";

    /// <summary>
    /// Returns the project path of an asset and the name of its object pool. Bullet effects have variants for quality
    /// levels. If there is none for the player's level, that of the highest level is used.
    /// </summary>
    public static (string Path, string PoolName) GetAssetPath(EAssetPathType pathType, string name) => pathType switch
    {
        EAssetPathType.ConfigData => (GetConfigDataPath(name), name),
        EAssetPathType.RoleData => (GetRoleDataPath(name), name),
        EAssetPathType.UI => (GetUIPath(name), name),
        EAssetPathType.RolePrefab => ($"Assets/Res/Prefab/Role/{name}.prefab", name),
        EAssetPathType.SpaceShipPrefab => ($"Assets/Res/Prefab/Battle/Spaceship/{name}.prefab", name),
        EAssetPathType.BulletEffect => GetBulletEffectPath(name),
        EAssetPathType.BulletLight => ($"Assets/Res/Prefab/Battle/SkillLight/{name}.prefab", name),
        EAssetPathType.BattleAudioClip => ($"Assets/Res/Audio/Sound3DS/{name}.wav", name),
        EAssetPathType.BattleAudioMixer => ($"Assets/Res/Audio/AudioMixer/{name}.mixer", name),
        EAssetPathType.BattleAerolite => ($"Assets/Res/Prefab/Battle/Element/{name}.prefab", name),
        EAssetPathType.BattleAeroliteHit => ($"Assets/Res/Prefab/Battle/Demolition/Element/{name}.prefab", name),
        EAssetPathType.BattleDrone => ($"Assets/Res/Prefab/Battle/Drone/{name}.prefab", name),
        _ => ("", name),
    };

    private static (string Path, string PoolName) GetBulletEffectPath(string name)
    {
        var variant = name + Player.Instance.GetSuffixByQuality(hasMiddleVariant: true);
        var path = $"Assets/Res/Prefab/Battle/Skill/{variant}.prefab";
        return vorpack.Asset.IsAssetExist(path)
            ? (path, variant)
            : ($"Assets/Res/Prefab/Battle/Skill/{name}_High.prefab", name + "_High");
    }
}
