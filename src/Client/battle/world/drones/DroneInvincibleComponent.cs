namespace Orv;

/// <summary>Makes a drone that was created by a split invincible for a moment. Removes itself afterwards.</summary>
public sealed class DroneInvincibleComponent : DroneComponentBase, IAwake, IDestroy
{
    internal long droneInvincibleTimerId;

    /// <summary>Duration of the invincibility, in milliseconds.</summary>
    public long droneInvincibleTime { get; set; } = 1500;
}

public sealed class DroneInvincibleComponentAwakeSystem : AwakeSystem<DroneInvincibleComponent>
{
    protected override void Awake(DroneInvincibleComponent self) => DroneTimers.Restart(
        ref self.droneInvincibleTimerId, self.droneInvincibleTime, TimerType.DroneInvincibleTime, self);
}

public sealed class DroneInvincibleComponentDestroySystem : DestroySystem<DroneInvincibleComponent>
{
    protected override void Destroy(DroneInvincibleComponent self) =>
        StateFrameTimerComponent.Instance?.Remove(ref self.droneInvincibleTimerId);
}

[Timer(TimerType.DroneInvincibleTime)]
public sealed class DroneInvincibleTimer : ATimer<DroneInvincibleComponent>
{
    protected override void Run(DroneInvincibleComponent? t) => t?.Unit?.RemoveComponent(t);
}
