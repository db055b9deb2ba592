namespace FleetEngine;

/// <summary>One action on the time ruler.</summary>
public abstract class CutSceneClip : SequenceItem
{
    /// <summary>Seconds.</summary>
    public float StartTime { get; set; }

    public float EndTime => StartTime + length;

    /// <summary>Seconds; 0 for what happens in a moment.</summary>
    public virtual float length { get; set; }

    /// <summary>The text on the clip.</summary>
    public virtual string info => GetType().Name;
}
