using System.Numerics;

namespace Orv;

/// <summary>
/// Plays the skills of one unit, a frame at each <see cref="Sample"/>. Casting a skill again drops what its last cast
/// had still to do. An action may cast, also the very skill that it belongs to: that begins with the next frame. A ship may
/// have two devices of a kind, which fire between the same two frames: both begin.
/// </summary>
public sealed class XPlayDirector
{
    /// <summary>In the order in which the unit has first used the skills.</summary>
    private readonly List<XPlayTimePointData> casts = [];

    private readonly Dictionary<int, XPlayTimePointData> timePointsDic = [];

    /// <summary>Dropped by a new cast, perhaps by one of themselves, so they go back a frame later.</summary>
    private readonly List<XPlayTimePoint> dropped = [];

    private uint previousFrame;

    public Unit? owner { get; set; }

    public bool HasExited { get; private set; }

    public uint CurrentFrame { get; private set; }

    public void BeginPlay(
        uint currentFrame, XPlayCutSceneData cutSceneData, Vector3 targetPos, int skillIndex, int muzzleIndex,
        int targetUnitId, int skillId, int deviceId)
    {
        HasExited = false;
        var cast = GetCast(cutSceneData.id);
        Drop(cast, currentFrame);
        cast.skillIndex = skillIndex;
        cast.startFrame = currentFrame;
        cast.endFrame = currentFrame
            + XPlayTimeToFrameCaculator.CaculateFrameCountFromTimeLength(cutSceneData.RelativelyEndTime);
        foreach (var group in cutSceneData.GroupDatas)
        {
            foreach (var track in group.TrackDatas)
            {
                for (var i = 0; track.isActive && i < track.ActionDatas.Count; i++)
                {
                    var data = track.ActionDatas[i];
                    data.Init(targetPos, skillIndex, muzzleIndex, targetUnitId, skillId, deviceId);
                    Add(cast, currentFrame, data);
                }
            }
        }
    }

    public void Stop() => HasExited = true;

    public void Sample()
    {
        RecycleDropped();
        if (HasExited)
        {
            return;
        }

        CurrentFrame++;
        var count = casts.Count;
        for (var i = 0; i < count && i < casts.Count; i++)
        {
            var cast = casts[i];
            var skillIndex = cast.skillIndex;
            for (var k = 0; k < cast.timePoints.Count && cast.skillIndex == skillIndex && !cast.IsOver(CurrentFrame); k++)
            {
                cast.timePoints[k].Update(CurrentFrame, previousFrame);
            }
        }

        previousFrame = CurrentFrame;
    }

    /// <summary>Whether an action of this cast may still begin.</summary>
    public bool IsWaiting(int skillIndex)
    {
        foreach (var cast in casts)
        {
            if (cast.skillIndex == skillIndex && cast.IsWaiting(CurrentFrame))
            {
                return true;
            }
        }

        return false;
    }

    public void Dispose()
    {
        (owner, CurrentFrame, previousFrame, HasExited) = (null, 0, 0, false);
        foreach (var cast in casts)
        {
            cast.Reset();
            MonoPool.Instance.Recycle(cast);
        }

        casts.Clear();
        timePointsDic.Clear();
        RecycleDropped();
    }

    private XPlayTimePointData GetCast(int skillId)
    {
        if (!timePointsDic.TryGetValue(skillId, out var cast))
        {
            timePointsDic[skillId] = cast = MonoPool.Instance.Fetch<XPlayTimePointData>();
            casts.Add(cast);
        }

        return cast;
    }

    /// <summary>What only waits for the next frame to begin stays.</summary>
    private void Drop(XPlayTimePointData cast, uint currentFrame)
    {
        var isBetweenFrames = previousFrame == CurrentFrame;
        for (var i = cast.timePoints.Count - 1; i >= 0; i--)
        {
            var point = cast.timePoints[i];
            if (!isBetweenFrames || !point.IsDue(currentFrame))
            {
                dropped.Add(point);
                cast.timePoints.RemoveAt(i);
            }
        }
    }

    private void Add(XPlayTimePointData cast, uint currentFrame, XPlayActionData data)
    {
        if (XPlayActionFactory.CreateActionType((EActionType)data.actionType) is { } action
            && action.Initialize(currentFrame, data, owner))
        {
            var point = MonoPool.Instance.Fetch<XPlayTimePoint>();
            point.Init(action);
            cast.timePoints.Add(point);
        }
    }

    private void RecycleDropped()
    {
        foreach (var point in dropped)
        {
            point.Recycle();
        }

        dropped.Clear();
    }
}
