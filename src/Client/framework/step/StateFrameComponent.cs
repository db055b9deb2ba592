namespace Orv;

/// <summary>Counts logic steps (logic frames). Component of the process scene. Reset to 0 when a battle starts.</summary>
public sealed class StateFrameComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    /// <summary>
    /// Number of the current logic step. When it is set back, pending timers are adjusted so that their remaining time
    /// stays the same.
    /// </summary>
    public uint CurrentFrame
    {
        get;
        set
        {
            var stepChange = (long)value - field;
            field = value;
            if (stepChange < 0 && StateFrameTimerComponent.Instance is { } timers)
            {
                timers.ShiftDueTimes(stepChange);
            }
        }
    }

    /// <summary>Time since the start of the battle in milliseconds, at 33 ms per logic step.</summary>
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
    /// <summary>Resets the instance but keeps the step number, because other code may still read it.</summary>
    protected override void Destroy(StateFrameComponent self)
    {
    }
}

public static class StateFrameComponentSystem
{
    /// <summary>Does nothing and completes immediately.</summary>
    public static async OrvTask Init(this StateFrameComponent self) => await OrvTask.CompletedTask;
}
