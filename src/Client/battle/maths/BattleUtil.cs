using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>Helper functions for sides, entity types and the battlefield.</summary>
public static partial class BattleUtil
{
    /// <summary>The server sends side and role as one number: 101 is role 1 (a player) on side 1.</summary>
    public const int CampCodeStep = 100;

    private const float DevicePreviewHeight = 1000f;

    public static int CalCampId(int campCode) => campCode / CampCodeStep;

    /// <summary>Scale of hit effects on a ship of this type.</summary>
    public static float GetSkillScaleParamBySPType(EntityType entityType) => entityType switch
    {
        EntityType.Orv_Frigate => 0.8f,
        EntityType.Orv_Destroyer => 0.9f,
        EntityType.Orv_CapitalShip => 1.1f,
        EntityType.Orv_Titan => 1.2f,
        EntityType.Orv_Drone => 0.3f,
        _ => 1f,
    };

    /// <summary>Scale of other effects on a ship of this type.</summary>
    public static float GetEffectScaleParamBySPType(EntityType entityType) => entityType switch
    {
        EntityType.Orv_Destroyer => 2f,
        EntityType.Orv_Cruiser => 4f,
        EntityType.Orv_CapitalShip => 5f,
        EntityType.Orv_Titan => 7f,
        _ => 1f,
    };

    public static void InitBattlefieldHeight(FightType fightType) =>
        BattleDefine.BattlefieldHeight = fightType == FightType.DeviceShow ? DevicePreviewHeight : 0;

    /// <summary>Converts a battlefield position to a scene position.</summary>
    public static Vector3 GetWorldPos(float x, float y, float z) => new(x, BattleDefine.BattlefieldHeight + y, z);

    /// <summary>True if a weapon can attack projectiles.</summary>
    public static bool ContainOrvSkill(EntityType[] targetTypes) =>
        Array.Exists(targetTypes, static type => type is >= EntityType.Orv_Skill and <= EntityType.Orv_SkillEnd);

    public static bool ContainEntityType(EntityType[] targetTypes, EntityType sourceMainType, EntityType sourceType) =>
        targetTypes.AsSpan().ContainsAny(sourceMainType, sourceType);

    public static bool ContainSelfSideShipET(EntityType[] targetTypes) => targetTypes.Contains(EntityType.Orv_SelfSideShip);

    /// <summary>
    /// Main type of an entity type, for example spaceship for a cruiser. The end markers of the ranges are returned
    /// unchanged.
    /// </summary>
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

    /// <summary>True if the device's target area is shown as a warning.</summary>
    public static bool IsDeviceNeedPrewarnning(int deviceId) => deviceId >= 1
        && Orv.Config.DeviceTypeWeaponCategory.Instance?.Get(deviceId)?.tacticalLaunchType
            == (int)TacticalLaunchTypeEnum.T_1;

    /// <summary>True if the player has enabled opening camera paths in the settings.</summary>
    public static bool IsOpenLens() => Player.Instance.GetSettingString("Opening") == "1";
}
