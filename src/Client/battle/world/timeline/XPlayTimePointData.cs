namespace Orv;

/// <summary>What one skill of a unit still has to do.</summary>
public sealed class XPlayTimePointData
{
    public uint startFrame;

    /// <summary>What hasn't begun by then never does; 0 has no end.</summary>
    public uint endFrame;

    public List<XPlayTimePoint> timePoints = [];

    /// <summary>The cast that it belongs to; a new cast of the skill takes the place of the one before.</summary>
    public int skillIndex;

    public bool IsOver(uint frame) => endFrame != 0 && endFrame < frame;

    /// <summary>Whether an action may still begin after a frame.</summary>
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
