namespace Orv;

/// <summary>Base class for the launch cycle of drones: launch condition, lifetime and cooldown.</summary>
public abstract class DroneCycle : DroneComponentBase
{
    internal long droneCDTimerId;
    internal long droneLifeTimerId;

    /// <summary>True if the cooldown is over.</summary>
    public bool isDroneCDFinish { get; set; }

    /// <summary>Logic frame in which the lifetime ends.</summary>
    public long droneLifeEndFrame { get; set; }

    /// <summary>True if the drone is removed when it returns.</summary>
    public virtual bool IsSingleUse => false;

    /// <summary>Timer type of the cooldown; 0 if there is none.</summary>
    protected internal virtual int CDTimer => 0;

    /// <summary>Timer type of the lifetime; 0 if it is unlimited.</summary>
    protected internal virtual int LifeTimer => 0;
}
