namespace Orv;

/// <summary>Remaining actions of one skill.</summary>
public sealed class XPlayTimePointData
{
    public uint startFrame;

    /// <summary>Frame after which no action starts any more; 0 for no limit.</summary>
    public uint endFrame;

    public List<XPlayTimePoint> timePoints = [];

    /// <summary>Id of the cast. A new cast of the skill replaces the previous one.</summary>
    public int skillIndex;

    public bool IsOver(uint frame) => endFrame != 0 && endFrame < frame;

    /// <summary>True if an action can still start after this frame.</summary>
    public bool IsWaiting(uint frame)
    {
        if (!IsOver(frame + 1))
        {
            foreach (var point in timePoints)
            {
                if (!point.HasTrigger)
                {
                    return true;
                }
            }
        }

        return false;
    }

    public void Reset()
    {
        foreach (var point in timePoints)
        {
            point.Recycle();
        }

        timePoints.Clear();
    }
}
