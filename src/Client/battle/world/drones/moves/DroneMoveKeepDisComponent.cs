using System.Numerics;

namespace Orv;

/// <summary>Holds a place some way off its ship's target, fires from there, and looks for another one.</summary>
public sealed class DroneMoveKeepDisComponent : DroneMover, IAwake, IFixedUpdate, IDestroy
{
    /// <summary>How far off the target it keeps.</summary>
    public float targetDis { get; set; }

    /// <summary>From how near it counts as there.</summary>
    public float arriveDisTV { get; set; } = 20f;

    public Vector3 targetPos { get; set; }

    public bool isArrive { get; set; }

    /// <summary>Seconds that it stays.</summary>
    public float waitTimeTV { get; set; } = 2f;

    /// <summary>Seconds that it has stayed.</summary>
    public float waitTime { get; set; }
}

public sealed class DroneMoveKeepDisComponentAwakeSystem : AwakeSystem<DroneMoveKeepDisComponent>
{
    protected override void Awake(DroneMoveKeepDisComponent self) => self.Prepare();
}

public sealed class DroneMoveKeepDisComponentFixedUpdateSystem : FixedUpdateSystem<DroneMoveKeepDisComponent>
{
    protected override void FixedUpdate(DroneMoveKeepDisComponent self)
    {
        self.DroneComponent?.CanAttack = false;
        self.Fly(static (mover, unit) => ((DroneMoveKeepDisComponent)mover).ExecuteAround(unit));
    }
}

public sealed class DroneMoveKeepDisComponentDestroySystem : DestroySystem<DroneMoveKeepDisComponent>
{
    protected override void Destroy(DroneMoveKeepDisComponent self) => self.arroundV3 = default;
}
