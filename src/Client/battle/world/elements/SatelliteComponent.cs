using FleetClient;
using Orv.Config;
using PB;
using XPlay;

namespace Orv;

/// <summary>Satellite that stays at its position and uses its device automatically.</summary>
public sealed class SatelliteComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    public Config.Drone? SatelliteConfig { get; set; }

    /// <summary>Device that belongs to the satellite's own table row.</summary>
    public Config.Device? DeviceConfig { get; set; }

    /// <summary>Device that the satellite uses.</summary>
    public Config.Device? EquipDeviceConfig { get; set; }

    public DeviceTypeWeapon? DeviceWeaponConfig { get; set; }

    public DeviceTypeAuxiliary? DeviceTypeAuxiliary { get; set; }

    public EDeviceMainType DeviceMainType { get; set; }

    public FightSatellite? FightSatellite { get; set; }

    /// <summary>
    /// Seconds since the last use. Initially set to the cooldown in milliseconds, so that the first use follows at once.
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
