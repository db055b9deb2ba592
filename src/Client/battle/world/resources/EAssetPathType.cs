namespace Orv;

/// <summary>Types of battle assets. <see cref="PathDefine.GetAssetPath"/> returns their paths.</summary>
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
