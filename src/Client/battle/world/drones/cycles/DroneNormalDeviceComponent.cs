/*
 * Holds the state of the device a drone carries and connects it to the update loop. The fixed
 * update calls TryUseDevice, which acts only while the cooldown flag is true; starting a cooldown
 * clears the flag and DroneNormalDeviceCDTimer sets it again.
 */
using PB;
using XPlay;

namespace Orv;

/// <summary>Device that a launched drone uses on its ship's target.</summary>
public sealed class DroneNormalDeviceComponent : DroneComponentBase, IAwake, IFixedUpdate, IDestroy
{
    /// <summary>
    /// Kept so that a restart or Destroy can remove the pending timer.
    /// </summary>
    internal long droneNormalDeviceCDTimerId;

    public FightDevice? fightDevice { get; set; }

    public Config.Device? deviceConfig { get; set; }

    public EDeviceMainType eDeviceMainType { get; set; } = EDeviceMainType.Weapon;

    /// <summary>
    /// Starts as false, so the device stays idle until a cooldown has been started and has run out.
    /// </summary>
    public bool isDroneNormalDeviceCDTimerFinish { get; set; }
}

public sealed class DroneNormalDeviceComponentFixedUpdateSystem : FixedUpdateSystem<DroneNormalDeviceComponent>
{
    protected override void FixedUpdate(DroneNormalDeviceComponent self) => self.TryUseDevice();
}

public sealed class DroneNormalDeviceComponentDestroySystem : DestroySystem<DroneNormalDeviceComponent>
{
    protected override void Destroy(DroneNormalDeviceComponent self)
    {
        StateFrameTimerComponent.Instance?.Remove(ref self.droneNormalDeviceCDTimerId);
        (self.fightDevice, self.deviceConfig, self.eDeviceMainType) = (null, null, EDeviceMainType.Weapon);
    }
}

[Timer(TimerType.DroneNormalDeviceCDTime)]
public sealed class DroneNormalDeviceCDTimer : ATimer<DroneNormalDeviceComponent>
{
    protected override void Run(DroneNormalDeviceComponent? t) => t?.isDroneNormalDeviceCDTimerFinish = true;
}
