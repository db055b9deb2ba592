namespace Orv;

/// <summary>The kinds of assets that battles use, see <see cref="PathDefine.GetAssetPath"/>.</summary>
public enum EAssetPathType
{
    ConfigData = 0,
    OriginSkillData = 1,
    SkillData = 2,
    EmitterData = 3,
    RoleData = 4,
    UI = 5,
    RolePrefab = 6,
    SpaceShipPrefab = 7,
    BulletEffect = 8,
    BulletLight = 9,
    BattleAudioClip = 10,
    BattleAudioMixer = 11,
    BattleAerolite = 12,
    BattleAeroliteHit = 13,
    BattleDrone = 14,
}
