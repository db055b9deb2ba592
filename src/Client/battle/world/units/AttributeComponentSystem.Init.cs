using FleetClient;
using PB;

namespace Orv;

// Reads initial attributes from messages. Later entries replace earlier ones.
public static partial class AttributeComponentSystem
{
    /// <summary>Minimum jump distance, and maximum jump distance without bonuses.</summary>
    private const int LeastTeleport = 100;
    private const int UsualMaxTeleport = 350;

    /// <summary>Initializes a ship's attributes. Adds the mass and jump power of all its devices.</summary>
    public static void InitAttributes(this AttributeComponent self, FightShip ship)
    {
        self.Take(ship.@base);
        var transition = 0;
        foreach (var device in ship.device)
        {
            foreach (var one in device.@base?.attrs ?? [])
            {
                if (one.id == (int)AttributeTypeEnum.Mass)
                {
                    self.Attributes[AttributeTypeEnum.Mass] = self.GetAttributeByType(AttributeTypeEnum.Mass) + one.value;
                }
                else if (one.id == (int)AttributeTypeEnum.Device_TransitionValue)
                {
                    transition += one.value;
                }
            }

            self.TakeDevice(device.@base?.defineId ?? 0, device);
        }

        self.Attributes[AttributeTypeEnum.Device_TransitionValue] = transition;
        self.InitLocalAttributes();
    }

    public static void InitAttributes(this AttributeComponent self, FightElement element) => self.Take(element.@base);

    public static void InitAttributes(this AttributeComponent self, FightDrone drone)
    {
        self.Take(drone.@base);
        self.TakeDevice(drone.device?.@base?.defineId ?? 0, drone.device);
    }

    public static void InitAttributes(this AttributeComponent self, FightSatellite satellite)
    {
        self.Take(satellite.@base);
        self.TakeDevice(satellite.deviceId, satellite.device);
    }

    public static void InitAttributes(this AttributeComponent self, FightBullet bullet) => self.Take(bullet.@base);

    /// <summary>Calculates the jump distance of a ship, which decreases with its mass.</summary>
    public static void InitLocalAttributes(this AttributeComponent self)
    {
        var mass = self.GetAttributeByType(AttributeTypeEnum.Mass);
        var transition = self.GetAttributeByType(AttributeTypeEnum.Device_TransitionValue);
        var cap = self.GetAttributeByType(AttributeTypeEnum.SP_AddTransitionMaxDis) + UsualMaxTeleport;

        // If the mass is 0, the result isn't finite and the minimum distance is used.
        var way = transition / MathF.Sqrt(mass);
        var distance = float.IsFinite(way) ? (int)way : 0;
        self.LocalAttributes[ELocalAttributeType.FinalTeleportValue] =
            Math.Max(LeastTeleport, Math.Min(distance, cap));
        self.LocalAttributes[ELocalAttributeType.MaxTeleportValue] = cap;
    }
}
