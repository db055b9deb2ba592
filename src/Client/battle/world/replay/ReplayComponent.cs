using PB;

namespace Orv;

/// <summary>Plays a replay, one recorded frame per logic step. Added to the battle's zone scene for replays only.</summary>
public sealed class ReplayComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    /// <summary>The loaded replay data. Don't change it.</summary>
    public LogData? replayData { get; set; }

    /// <summary>Counts logic steps. Its current frame is the index of the recorded frame to play.</summary>
    public StateFrameComponent? stateFrameComponent { get; set; }

    public Dictionary<int, LogFrame> frameDic { get; } = [];

    /// <summary>Index of the last frame.</summary>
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
