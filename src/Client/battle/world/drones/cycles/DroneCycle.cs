namespace Orv;

/// <summary>Says when a drone asks to start, how long it stays out and when it may start again.</summary>
public abstract class DroneCycle : DronePart
{
    internal long droneCDTimerId;
    internal long droneLifeTimerId;

    /// <summary>Whether it is ready to start.</summary>
    public bool isDroneCDFinish { get; set; }

    /// <summary>The logic frame in which its time is over.</summary>
    public long droneLifeEndFrame { get; set; }

    /// <summary>Gone once it is home.</summary>
    public virtual bool IsForOneUse => false;

    /// <summary>0 when nothing has to pass before it starts.</summary>
    protected internal virtual int CDTimer => 0;

    /// <summary>0 when it isn't time that brings it home.</summary>
    protected internal virtual int LifeTimer => 0;
}
