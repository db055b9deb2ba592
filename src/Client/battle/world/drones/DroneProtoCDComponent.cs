namespace Orv;

/// <summary>Limits how often a drone asks for permission to launch.</summary>
public sealed class DroneProtoCDComponent : DroneComponentBase, IAwake, IDestroy
{
    internal long droneFlyCDTimerId;

    public bool isDroneFlyCDTimerFinish { get; set; } = true;
}

public sealed class DroneProtoCDComponentDestroySystem : DestroySystem<DroneProtoCDComponent>
{
    protected override void Destroy(DroneProtoCDComponent self) =>
        StateFrameTimerComponent.Instance?.Remove(ref self.droneFlyCDTimerId);
}

public static class DroneProtoCDComponentSystem
{
    /// <summary>Starts the time during which the drone must not ask again.</summary>
    /// <param name="milliseconds">Waiting time in milliseconds.</param>
    public static void StartDroneFlyCD(this DroneProtoCDComponent self, long milliseconds)
    {
        self.isDroneFlyCDTimerFinish = false;
        DroneTimers.Restart(ref self.droneFlyCDTimerId, milliseconds, TimerType.DroneFlyCDTime, self);
    }
}

[Timer(TimerType.DroneFlyCDTime)]
public sealed class DroneFlyCDTimer : ATimer<DroneProtoCDComponent>
{
    protected override void Run(DroneProtoCDComponent? t) => t?.isDroneFlyCDTimerFinish = true;
}
