namespace Orv;

/// <summary>
/// Counts the logic steps; a service of the process scene. A battle sets the count to 0 as it begins.
/// </summary>
public sealed class StateFrameComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    /// <summary>Timers keep the steps that they have left when the count is set back.</summary>
    public uint CurrentFrame
    {
        get;
        set
        {
            var by = (long)value - field;
            field = value;
            if (by < 0 && StateFrameTimerComponent.Instance is { } timers)
            {
                timers.Shift(by);
            }
        }
    }

    /// <summary>Logic time in milliseconds.</summary>
    public long CurrentTime => CurrentFrame * (long)GlobalDefine.FixedDeltaTimeInt;
}

public sealed class StateFrameComponentAwakeSystem : AwakeSystem<StateFrameComponent>
{
    protected override void Awake(StateFrameComponent self) => self.CurrentFrame = 0;
}

public sealed class StateFrameComponentFixedUpdateSystem : FixedUpdateSystem<StateFrameComponent>
{
    protected override void FixedUpdate(StateFrameComponent self) => self.CurrentFrame++;
}

public sealed class StateFrameComponentDestroySystem : DestroySystem<StateFrameComponent>
{
    /// <summary>The count stays readable for whoever still holds the component.</summary>
    protected override void Destroy(StateFrameComponent self)
    {
    }
}

public static class StateFrameComponentSystem
{
    /// <summary>The counter needs no time to get ready: the task is complete at once.</summary>
    public static async OrvTask Init(this StateFrameComponent self) => await OrvTask.CompletedTask;
}
