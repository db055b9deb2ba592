using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>What all parts of a battle know about sides, kinds of entities and the field.</summary>
public static partial class BattleUtil
{
    /// <summary>The server writes a side and who commands it as one number: 101 is a player of side 1.</summary>
    public const int CampCodeStep = 100;

    private const float DeviceShowHeight = 1000f;

    public static int CalCampId(int campIdS) => campIdS / CampCodeStep;

    /// <summary>How large a hit on a ship looks.</summary>
    public static float GetSkillScaleParamBySPType(EntityType entityType) => entityType switch
    {
        EntityType.Orv_Frigate => 0.8f,
        EntityType.Orv_Destroyer => 0.9f,
        EntityType.Orv_CapitalShip => 1.1f,
        EntityType.Orv_Titan => 1.2f,
        EntityType.Orv_Drone => 0.3f,
        _ => 1f,
    };

    /// <summary>How large other effects on a ship look.</summary>
    public static float GetEffectScaleParamBySPType(EntityType entityType) => entityType switch
    {
        EntityType.Orv_Destroyer => 2f,
        EntityType.Orv_Cruiser => 4f,
        EntityType.Orv_CapitalShip => 5f,
        EntityType.Orv_Titan => 7f,
        _ => 1f,
    };

    public static void InitBattlefieldHeight(FightType fightType) =>
        BattleDefine.BattlefieldHeight = fightType == FightType.DeviceShow ? DeviceShowHeight : 0;

    /// <summary>The place in the scene of one on the field.</summary>
    public static Vector3 GetWorldPos(float x, float y, float z) => new(x, BattleDefine.BattlefieldHeight + y, z);

    /// <summary>Whether a weapon aims at what others have fired.</summary>
    public static bool ContainOrvSkill(EntityType[] targetETs) =>
        Array.Exists(targetETs, static type => type is >= EntityType.Orv_Skill and <= EntityType.Orv_SkillEnd);

    public static bool ContainEntityType(EntityType[] targetETs, EntityType sourceEMT, EntityType sourceET) =>
        targetETs.AsSpan().ContainsAny(sourceEMT, sourceET);

    public static bool ContainSelfSideShipET(EntityType[] targetETs) => targetETs.Contains(EntityType.Orv_SelfSideShip);

    /// <summary>The kind that a type belongs to: ship for a cruiser. The ends of the ranges belong to none.</summary>
    public static EntityType ConvertEntityMainType(EntityType entityType) => entityType switch
    {
        >= EntityType.Orv_Spaceship and < EntityType.Orv_SpaceshipEnd => EntityType.Orv_Spaceship,
        >= EntityType.Orv_Skill and < EntityType.Orv_SkillEnd => EntityType.Orv_Skill,
        >= EntityType.Orv_Shield and < EntityType.Orv_ShieldEnd => EntityType.Orv_Shield,
        >= EntityType.Orv_Element and < EntityType.Orv_ElementEnd => EntityType.Orv_Element,
        >= EntityType.Orv_Drone and < EntityType.Orv_DroneEnd => EntityType.Orv_Drone,
        >= EntityType.Orv_ShipboardAircraft and < EntityType.Orv_ShipboardAircraftEnd =>
            EntityType.Orv_ShipboardAircraft,
        _ => entityType,
    };

    /// <summary>Whether a device is aimed at a place that those around it are warned of.</summary>
    public static bool IsDeviceNeedPrewarnning(int deviceId) => deviceId >= 1
        && Orv.Config.DeviceTypeWeaponCategory.Instance?.Get(deviceId)?.tacticalLaunchType
            == (int)TacticalLaunchTypeEnum.T_1;

    /// <summary>Whether the player wants to see the camera's way into the battle.</summary>
    public static bool IsOpenLens() => Player.Instance.GetSettingString("Opening") == "1";
}
