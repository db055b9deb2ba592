using FleetClient;
using PB;

namespace Orv;

/// <summary>Functions shared by the launch cycles of all drones. Times are in milliseconds.</summary>
public static class DroneCycleSystem
{
    private const int PreviewLaunchDelay = 500;

    /// <summary>Time to wait for a reply before asking again.</summary>
    private const int ReplyTimeout = 1000;

    internal static bool IsDevicePreview => BattleRDataManager.Instance.IsInBattleType(FightType.DeviceShow);

    /// <summary>Starts the initial cooldown.</summary>
    public static void StartPreCDTimer(this DroneCycle self) =>
        self.StartCD(IsDevicePreview ? PreviewLaunchDelay : self.GetAttribute(AttributeTypeEnum.Device_PreCoolDown));

    /// <summary>Starts the cooldown after a use.</summary>
    public static void StartCDTimer(this DroneCycle self) =>
        self.StartCD(self.GetAttribute(AttributeTypeEnum.Device_CoolDown));

    /// <summary>Starts the lifetime of a launched drone.</summary>
    public static void StartLifeTimer(this DroneCycle self)
    {
        if (self.LifeTimer == 0)
        {
            return;
        }

        var lifeTime = self.DroneComponent is { fightDrone: { isDivide: true } splitDrone }
            ? splitDrone.divideLifeTime
            : self.GetAttribute(AttributeTypeEnum.Device_LifeTime);
        self.droneLifeEndFrame = TimeAndFrameConverter.CalEndFrame(lifeTime);
        self.isDroneCDFinish = false;
        DroneTimers.Restart(ref self.droneLifeTimerId, lifeTime, self.LifeTimer, self);
    }

    public static long GetRemainLifeTime(this DroneCycle self) =>
        TimeAndFrameConverter.CalRemainTimeL(self.droneLifeEndFrame);

    /// <summary>
    /// Asks for permission to launch if the cooldown is over and the ship is fighting. Each request counts as a use.
    /// </summary>
    internal static void TryFlyAway(this DroneCycle self)
    {
        var remainingUses = self.GetAttribute(AttributeTypeEnum.Device_UseNum);
        if (remainingUses < 1 || !self.isDroneCDFinish || self.Unit is not { } unit
            || unit.GetComponent<DroneProtoCDComponent>() is not { isDroneFlyCDTimerFinish: true } requestCooldown
            || self.OwnerSP is not { } owner || !owner.IsInNormalState()
            || owner.IsInState(SpaceshipStateIdEnum.Retreating))
        {
            return;
        }

        if (!IsDevicePreview)
        {
            self.AttributeComponent?.SetAttributeByType(AttributeTypeEnum.Device_UseNum, remainingUses - 1);
        }

        // Start the timer first, as the reply may arrive before the request returns.
        requestCooldown.StartDroneFlyCD(ReplyTimeout);
        DroneHelper.FlyAway(unit);
    }

    internal static void Stop(this DroneCycle self)
    {
        StateFrameTimerComponent.Instance?.Remove(ref self.droneCDTimerId);
        StateFrameTimerComponent.Instance?.Remove(ref self.droneLifeTimerId);
        self.isDroneCDFinish = false;
    }

    private static void StartCD(this DroneCycle self, int milliseconds)
    {
        // A drone that was shot down is back before its lifetime has ended.
        StateFrameTimerComponent.Instance?.Remove(ref self.droneLifeTimerId);
        self.isDroneCDFinish = false;
        DroneTimers.Restart(ref self.droneCDTimerId, milliseconds, self.CDTimer, self);
    }
}

[Timer(TimerType.DroneAutoCDTime)]
[Timer(TimerType.DroneBombingCDTime)]
[Timer(TimerType.DroneCooperateCDTime)]
public sealed class DroneCDTimer : ATimer<DroneCycle>
{
    protected override void Run(DroneCycle? t) => t?.isDroneCDFinish = true;
}

/// <summary>Lets the drone return at the end of its lifetime.</summary>
[Timer(TimerType.DroneAutoLifeTime)]
[Timer(TimerType.DroneLifeTime)]
public sealed class DroneLifeTimer : ATimer<DroneCycle>
{
    protected override void Run(DroneCycle? t) => t?.DroneComponent?.SetDroneState(DroneStateEnum.TimeOut);
}
