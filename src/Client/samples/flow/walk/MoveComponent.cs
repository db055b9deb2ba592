using System.Numerics;

namespace Orv;

/// <summary>
/// Moves its unit along a path at constant speed, in logic time. Contains the data; the code is in
/// <see cref="MoveComponentSystem"/>. Without a movement, <see cref="Targets"/> is empty.
/// </summary>
public sealed class MoveComponent : Entity, IAwake, IDestroy
{
    /// <summary>Id of the timer that updates the movement; 0 while the unit stands.</summary>
    public long MoveTimer;

    /// <summary>Start time of the whole movement.</summary>
    public long BeginTime { get; set; }

    /// <summary>
    /// Start time of the current segment: the exact end time of the previous one, independent of the logic steps.
    /// </summary>
    public long StartTime { get; set; }

    /// <summary>Position at the start of the current segment.</summary>
    public Vector3 StartPos { get; set; }

    /// <summary>Duration of the current segment in milliseconds.</summary>
    public long NeedTime { get; set; }

    /// <summary>Speed of the movement in world units per second.</summary>
    public float Speed { get; set; }

    /// <summary>Called once when the movement ends: true if the unit has arrived.</summary>
    public Action<bool>? Callback { get; set; }

    /// <summary>Points of the path. The first one is the start position.</summary>
    public List<Vector3> Targets { get; } = [];

    /// <summary>Index in <see cref="Targets"/> of the point to which the unit is moving.</summary>
    public int N { get; set; }

    /// <summary>
    /// Duration of the turn at the start of each segment, in milliseconds. 0 turns at once; a negative value never turns.
    /// </summary>
    public int TurnTime { get; set; }

    /// <summary>True to turn around the vertical axis only.</summary>
    public bool IsTurnHorizontal { get; set; }

    public Quaternion From { get; set; }

    public Quaternion To { get; set; }

    public Vector3 PreTarget => Targets[N - 1];

    public Vector3 NextTarget => Targets[N];

    public Vector3 RealPos => Targets[0];

    public Vector3 FinalTarget => Targets[^1];
}

public sealed class MoveComponentAwakeSystem : AwakeSystem<MoveComponent>
{
    protected override void Awake(MoveComponent self)
    {
        (self.StartTime, self.StartPos, self.NeedTime, self.MoveTimer) = (0, default, 0, 0);
        (self.Callback, self.Speed, self.N, self.TurnTime) = (null, 0, 0, 0);
        self.Targets.Clear();
    }
}

public sealed class MoveComponentDestroySystem : DestroySystem<MoveComponent>
{
    protected override void Destroy(MoveComponent self) => self.Clear();
}
