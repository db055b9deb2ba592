namespace FleetEngine;

/// <summary>An action on the timeline of a cut scene.</summary>
public abstract class CutSceneClip : SequenceItem
{
    /// <summary>Start of the action, in seconds from the start of the cut scene.</summary>
    public float StartTime { get; set; }

    public float EndTime => StartTime + length;

    /// <summary>Duration in seconds. 0 for an instantaneous action.</summary>
    public virtual float length { get; set; }

    /// <summary>Label of the clip in the editor.</summary>
    public virtual string info => GetType().Name;
}
