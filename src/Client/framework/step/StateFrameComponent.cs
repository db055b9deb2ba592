namespace Orv;

/// <summary>
/// Counts the logic steps; a service of the process scene. A battle sets the count to 0 as it begins.
/// </summary>
public sealed class StateFrameComponent : Entity, IAwake, IFixedUpdate
{
    public uint CurrentFrame { get; set; }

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
