using System.Numerics;

namespace Orv;

/// <summary>
/// Walks its unit along points, at one speed and on logic time. <see cref="MoveComponentSystem"/> does it; between two
/// walks there are no points.
/// </summary>
public sealed class MoveComponent : Entity, IAwake, IDestroy
{
    /// <summary>The timer that moves the unit on; 0 while it stands.</summary>
    public long MoveTimer;

    /// <summary>When the walk began.</summary>
    public long BeginTime { get; set; }

    /// <summary>When the way to the next point began: exactly when the one before it was over, whenever a step fell.</summary>
    public long StartTime { get; set; }

    /// <summary>Where the unit was then.</summary>
    public Vector3 StartPos { get; set; }

    /// <summary>How long that way takes.</summary>
    public long NeedTime { get; set; }

    /// <summary>World units a second.</summary>
    public float Speed { get; set; }

    /// <summary>Told once how the walk has ended: whether it came to its last point.</summary>
    public Action<bool>? Callback { get; set; }

    /// <summary>The points, beginning with where the unit stood.</summary>
    public List<Vector3> Targets { get; } = [];

    /// <summary>The point that the unit is on its way to.</summary>
    public int N { get; set; }

    /// <summary>How long it turns on each way, in milliseconds. With 0 it turns at once, below that never.</summary>
    public int TurnTime { get; set; }

    /// <summary>It stays level as it turns.</summary>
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
