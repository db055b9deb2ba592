using System.Numerics;

namespace Orv;

/// <summary>
/// Plays the skill timelines of one unit, one frame per <see cref="Sample"/>. Casting a skill again cancels the remaining
/// actions of its previous cast. An action may cast skills, even its own, which then starts in the next frame. If two
/// devices of the same type fire between two frames, both casts start.
/// </summary>
public sealed class XPlayDirector
{
    /// <summary>Casts in the order in which the unit first used the skills.</summary>
    private readonly List<XPlayTimePointData> casts = [];

    private readonly Dictionary<int, XPlayTimePointData> castsBySkillId = [];

    /// <summary>Cancelled actions. Returned to the pool in the next frame, as one of them may still be running.</summary>
    private readonly List<XPlayTimePoint> cancelledActions = [];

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
        RecycleCancelledActions();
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

    /// <summary>True if an action of this cast can still start.</summary>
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
        castsBySkillId.Clear();
        RecycleCancelledActions();
    }

    private XPlayTimePointData GetCast(int skillId)
    {
        if (!castsBySkillId.TryGetValue(skillId, out var cast))
        {
            castsBySkillId[skillId] = cast = MonoPool.Instance.Fetch<XPlayTimePointData>();
            casts.Add(cast);
        }

        return cast;
    }

    /// <summary>Cancels the actions of a cast, except those that are due in the next frame.</summary>
    private void Drop(XPlayTimePointData cast, uint currentFrame)
    {
        var isBetweenFrames = previousFrame == CurrentFrame;
        for (var i = cast.timePoints.Count - 1; i >= 0; i--)
        {
            var point = cast.timePoints[i];
            if (!isBetweenFrames || !point.IsDue(currentFrame))
            {
                cancelledActions.Add(point);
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

    private void RecycleCancelledActions()
    {
        foreach (var point in cancelledActions)
        {
            point.Recycle();
        }

        cancelledActions.Clear();
    }
}
