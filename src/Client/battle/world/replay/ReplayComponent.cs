using PB;

namespace Orv;

/// <summary>
/// Plays a recorded battle, one frame of the record in each logic step. Is on the battle's zone scene while there is one.
/// </summary>
public sealed class ReplayComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    /// <summary>The battle's own; nobody changes it.</summary>
    public LogData? replayData { get; set; }

    /// <summary>Counts the steps. Its number is that of the frame to play.</summary>
    public StateFrameComponent? stateFrameComponent { get; set; }

    public Dictionary<int, LogFrame> frameDic { get; } = [];

    /// <summary>The number of the last frame.</summary>
    public int maxFrame { get; set; }

    public bool isStart { get; set; }

    public bool isEnd { get; set; }
}

public sealed class ReplayComponentAwakeSystem : AwakeSystem<ReplayComponent>
{
    protected override void Awake(ReplayComponent self) => ReplayComponentSystem.Awake(self);
}

public sealed class ReplayComponentFixedUpdateSystem : FixedUpdateSystem<ReplayComponent>
{
    protected override void FixedUpdate(ReplayComponent self) => ReplayComponentSystem.FixedUpdate(self);
}

public sealed class ReplayComponentDestroySystem : DestroySystem<ReplayComponent>
{
    protected override void Destroy(ReplayComponent self) => ReplayComponentSystem.Clear(self);
}
