/*
 * Fills and reads the dictionaries of AttributeComponent. The InitAttributes overloads copy the
 * object's own attributes into Attributes and those of its devices into DeviceAttributes. For a
 * ship, they also add up device values and end with InitLocalAttributes, which derives the jump
 * distances that XPlayTeleport reads.
 */
using FleetClient;
using PB;

namespace Orv;

/// <summary>
/// Access to attributes. Missing ones are 0. The initial ones are from messages, in which later entries replace earlier ones.
/// </summary>
public static class AttributeComponentSystem
{
    /// <summary>Minimum jump distance, and maximum jump distance without bonuses.</summary>
    private const int MinTeleportDistance = 100;
    private const int DefaultMaxTeleportDistance = 350;

    public static int GetAttributeByType(this AttributeComponent self, AttributeTypeEnum type) =>
        self.Attributes.GetValueOrDefault(type);

    /// <summary>
    /// Only InitLocalAttributes fills these values here, so a unit that never ran it reads 0.
    /// </summary>
    public static int GetLocalAttributeByType(this AttributeComponent self, ELocalAttributeType type) =>
        self.LocalAttributes.GetValueOrDefault(type);

    /// <summary>
    /// Devices are told apart by the id they were stored under: the define id for ships and drones,
    /// the satellite's own deviceId for satellites.
    /// </summary>
    public static int GetDeviceAttributeByType(this AttributeComponent self, AttributeTypeEnum type, int deviceId) =>
        self.DeviceAttributes.GetValueOrDefault((deviceId, type));

    /// <summary>
    /// Doesn't recalculate jump distances. After a change to mass, jump power or the maximum's
    /// bonus, InitLocalAttributes must run again.
    /// </summary>
    public static void SetAttributeByType(this AttributeComponent self, AttributeTypeEnum type, int value) =>
        self.Attributes[type] = value;

    /// <summary>Restores the hit points of hull and shield.</summary>
    public static void ResetAttribute(this AttributeComponent self)
    {
        // A missing maximum counts as 0 and sets the hit points to 0.
        self.Attributes[AttributeTypeEnum.SP_StructureHp] = self.GetAttributeByType(AttributeTypeEnum.SP_StructureMaxHp);
        self.Attributes[AttributeTypeEnum.SP_ShieldHp] = self.GetAttributeByType(AttributeTypeEnum.SP_ShieldMaxHp);
    }

    /// <summary>Initializes a ship's attributes. Adds the mass and jump power of all its devices.</summary>
    public static void InitAttributes(this AttributeComponent self, FightShip ship)
    {
        // Must precede the loop, as it would overwrite a mass that already includes the devices.
        self.CopyAttributes(ship.@base);
        var jumpPower = 0;
        foreach (var device in ship.device)
        {
            foreach (var attribute in device.@base?.attrs ?? [])
            {
                if (attribute.id == (int)AttributeTypeEnum.Mass)
                {
                    // A hull of 400 with devices of 100 and 400 ends at 900.
                    self.Attributes[AttributeTypeEnum.Mass] = self.GetAttributeByType(AttributeTypeEnum.Mass) + attribute.value;
                }
                else if (attribute.id == (int)AttributeTypeEnum.Device_TransitionValue)
                {
                    jumpPower += attribute.value;
                }
            }

            // Two devices with the same define id share their entries and the later one wins,
            // although both count towards mass and jump power.
            self.AddDeviceAttributes(device.@base?.defineId ?? 0, device);
        }

        // Replaces a value copied from the ship itself; only devices contribute jump power.
        self.Attributes[AttributeTypeEnum.Device_TransitionValue] = jumpPower;
        // Comes last because it reads the finished totals.
        self.InitLocalAttributes();
    }

    public static void InitAttributes(this AttributeComponent self, FightElement element) => self.CopyAttributes(element.@base);

    public static void InitAttributes(this AttributeComponent self, FightDrone drone)
    {
        self.CopyAttributes(drone.@base);
        self.AddDeviceAttributes(drone.device?.@base?.defineId ?? 0, drone.device);
    }

    public static void InitAttributes(this AttributeComponent self, FightSatellite satellite)
    {
        self.CopyAttributes(satellite.@base);
        self.AddDeviceAttributes(satellite.deviceId, satellite.device);
    }

    public static void InitAttributes(this AttributeComponent self, FightBullet bullet) => self.CopyAttributes(bullet.@base);

    /// <summary>Calculates the jump distance of a ship, which decreases with its mass.</summary>
    public static void InitLocalAttributes(this AttributeComponent self)
    {
        var mass = self.GetAttributeByType(AttributeTypeEnum.Mass);
        var jumpPower = self.GetAttributeByType(AttributeTypeEnum.Device_TransitionValue);
        var maxDistance = self.GetAttributeByType(AttributeTypeEnum.SP_AddTransitionMaxDis) + DefaultMaxTeleportDistance;

        // If the mass is 0, the result isn't finite and the minimum distance is used.
        var rawDistance = jumpPower / MathF.Sqrt(mass);
        // Jump power 6000 and mass 900 give 6000 / 30 = 200. Jump power 12000 gives 400, which is
        // cut to 350 without a bonus.
        var distance = float.IsFinite(rawDistance) ? (int)rawDistance : 0;
        // The minimum is applied last, so it wins even over a maximum below 100.
        self.LocalAttributes[ELocalAttributeType.FinalTeleportValue] =
            Math.Max(MinTeleportDistance, Math.Min(distance, maxDistance));
        self.LocalAttributes[ELocalAttributeType.MaxTeleportValue] = maxDistance;
    }

    private static void CopyAttributes(this AttributeComponent self, FightObject? fightObject)
    {
        // A missing object or list leaves the existing attributes as they are.
        foreach (var attribute in fightObject?.attrs ?? [])
        {
            self.Attributes[(AttributeTypeEnum)attribute.id] = attribute.value;
        }
    }

    private static void AddDeviceAttributes(this AttributeComponent self, int deviceId, FightDevice? device)
    {
        // Drones and satellites may come without a device, and then nothing is stored.
        foreach (var attribute in device?.@base?.attrs ?? [])
        {
            self.DeviceAttributes[(deviceId, (AttributeTypeEnum)attribute.id)] = attribute.value;
        }
    }
}
