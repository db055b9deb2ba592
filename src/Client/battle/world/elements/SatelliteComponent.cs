using FleetClient;
using Orv.Config;
using PB;
using XPlay;

namespace Orv;

/// <summary>A satellite that stays where it was set and uses its device by itself.</summary>
public sealed class SatelliteComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    public Config.Drone? SatelliteConfig { get; set; }

    /// <summary>The device of its own row.</summary>
    public Config.Device? DeviceConfig { get; set; }

    /// <summary>The device that it carries.</summary>
    public Config.Device? EquipDeviceConfig { get; set; }

    public DeviceTypeWeapon? DeviceWeaponConfig { get; set; }

    public DeviceTypeAuxiliary? DeviceTypeAuxiliary { get; set; }

    public EDeviceMainType DeviceMainType { get; set; }

    public FightSatellite? FightSatellite { get; set; }

    /// <summary>
    /// Seconds since it last acted. It begins with the milliseconds of its cooldown, so that it acts at once.
    /// </summary>
    public float CD { get; set; }
}

public sealed class SatelliteComponentFixedUpdateSystem : FixedUpdateSystem<SatelliteComponent>
{
    protected override void FixedUpdate(SatelliteComponent self) => self.UpdateBehavior();
}

public sealed class SatelliteComponentDestroySystem : DestroySystem<SatelliteComponent>
{
    protected override void Destroy(SatelliteComponent self)
    {
        AudioManager.Instance.RemoveByTargetTran(self.GetParent<Unit>()?.GetView());
        self.FightSatellite = null;
    }
}
