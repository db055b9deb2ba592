using FleetClient;
using PB;

namespace Orv;

/// <summary>What the cycles of all drones share. Times are milliseconds.</summary>
public static class DroneCycleSystem
{
    private const int FirstWaitInShow = 500;

    /// <summary>How long a drone waits for an answer before it asks again.</summary>
    private const int AnswerTime = 1000;

    internal static bool IsShow => BattleRDataManager.Instance.IsInBattleType(FightType.DeviceShow);

    /// <summary>Gets ready for the first time.</summary>
    public static void StartPreCDTimer(this DroneCycle self) =>
        self.StartCD(IsShow ? FirstWaitInShow : self.GetAttribute(AttributeTypeEnum.Device_PreCoolDown));

    /// <summary>Gets ready again.</summary>
    public static void StartCDTimer(this DroneCycle self) =>
        self.StartCD(self.GetAttribute(AttributeTypeEnum.Device_CoolDown));

    /// <summary>Counts the time that it stays out.</summary>
    public static void StartLifeTimer(this DroneCycle self)
    {
        if (self.LifeTimer == 0)
        {
            return;
        }

        var life = self.DroneComponent is { fightDrone: { isDivide: true } part }
            ? part.divideLifeTime
            : self.GetAttribute(AttributeTypeEnum.Device_LifeTime);
        self.droneLifeEndFrame = TimeAndFrameConverter.CalEndFrame(life);
        self.isDroneCDFinish = false;
        DroneTimers.Restart(ref self.droneLifeTimerId, life, self.LifeTimer, self);
    }

    public static long GetRemainLifeTime(this DroneCycle self) =>
        TimeAndFrameConverter.CalRemainTimeL(self.droneLifeEndFrame);

    /// <summary>Asks to start when it is ready and its ship fights. Each time that it asks is one of its uses.</summary>
    internal static void TryFlyAway(this DroneCycle self)
    {
        var uses = self.GetAttribute(AttributeTypeEnum.Device_UseNum);
        if (uses < 1 || !self.isDroneCDFinish || self.Unit is not { } unit
            || unit.GetComponent<DroneProtoCDComponent>() is not { isDroneFlyCDTimerFinish: true } answer
            || self.OwnerSP is not { } owner || !owner.IsInNormalState()
            || owner.IsInState(SpaceshipStateIdEnum.Retreating))
        {
            return;
        }

        if (!IsShow)
        {
            self.AttributeComponent?.SetAttributeByType(AttributeTypeEnum.Device_UseNum, uses - 1);
        }

        // The answer may come before the question returns.
        answer.StartDroneFlyCD(AnswerTime);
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
        // One that was shot down is home before its time is over.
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

/// <summary>The drone flies home.</summary>
[Timer(TimerType.DroneAutoLifeTime)]
[Timer(TimerType.DroneLifeTime)]
public sealed class DroneLifeTimer : ATimer<DroneCycle>
{
    protected override void Run(DroneCycle? t) => t?.DroneComponent?.SetDroneState(DroneStateEnum.TimeOut);
}
