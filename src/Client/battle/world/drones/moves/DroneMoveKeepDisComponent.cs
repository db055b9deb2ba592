using System.Numerics;

namespace Orv;

/// <summary>
/// Drone movement: keeps a distance from the ship's target and fires from there, then chooses another position.
/// </summary>
public sealed class DroneMoveKeepDisComponent : DroneMover, IAwake, IFixedUpdate, IDestroy
{
    /// <summary>Distance from the target.</summary>
    public float targetDis { get; set; }

    /// <summary>Distance at which the position counts as reached.</summary>
    public float arriveDisTV { get; set; } = 20f;

    public Vector3 targetPos { get; set; }

    public bool isArrive { get; set; }

    /// <summary>Seconds to stay at a position.</summary>
    public float waitTimeTV { get; set; } = 2f;

    /// <summary>Seconds spent at the current position.</summary>
    public float waitTime { get; set; }
}

public sealed class DroneMoveKeepDisComponentAwakeSystem : AwakeSystem<DroneMoveKeepDisComponent>
{
    protected override void Awake(DroneMoveKeepDisComponent self) => self.InitSpeeds();
}

public sealed class DroneMoveKeepDisComponentFixedUpdateSystem : FixedUpdateSystem<DroneMoveKeepDisComponent>
{
    protected override void FixedUpdate(DroneMoveKeepDisComponent self)
    {
        self.DroneComponent?.CanAttack = false;
        self.UpdateFlight(static (mover, unit) => ((DroneMoveKeepDisComponent)mover).ExecuteAround(unit));
    }
}

public sealed class DroneMoveKeepDisComponentDestroySystem : DestroySystem<DroneMoveKeepDisComponent>
{
    protected override void Destroy(DroneMoveKeepDisComponent self) => self.arroundV3 = default;
}
