using FleetClient;
using PB;

namespace Orv;

// What battles say of the units. Later entries replace earlier ones.
public static partial class AttributeComponentSystem
{
    /// <summary>The shortest way that a ship jumps, and the least that its own numbers allow for.</summary>
    private const int LeastTeleport = 100;
    private const int UsualMaxTeleport = 350;

    /// <summary>A ship weighs and jumps with all its devices.</summary>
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

    /// <summary>How far a ship jumps: the less it weighs, the farther.</summary>
    public static void InitLocalAttributes(this AttributeComponent self)
    {
        var mass = self.GetAttributeByType(AttributeTypeEnum.Mass);
        var transition = self.GetAttributeByType(AttributeTypeEnum.Device_TransitionValue);
        var cap = self.GetAttributeByType(AttributeTypeEnum.SP_AddTransitionMaxDis) + UsualMaxTeleport;

        // Without mass there is nothing to divide by, and the ship jumps the shortest way.
        var way = transition / MathF.Sqrt(mass);
        var distance = float.IsFinite(way) ? (int)way : 0;
        self.LocalAttributes[ELocalAttributeType.FinalTeleportValue] =
            Math.Max(LeastTeleport, Math.Min(distance, cap));
        self.LocalAttributes[ELocalAttributeType.MaxTeleportValue] = cap;
    }
}
