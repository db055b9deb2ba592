using FleetEngine;
using Orv;

namespace XPlay;

/// <summary>
/// Converts a skill's timeline to a cut scene and back. Values that cut scenes don't support are kept in the original
/// records.
/// </summary>
public sealed class SkillCutSceneConverter
{
    private const float MillisecondsPerSecond = 1000f;

    private static readonly Dictionary<EActionType, Type> clipTypes = FindClipTypes();

    private readonly Dictionary<SequenceItem, XPlayDirectableData> records = [];

    /// <exception cref="RuntimeException">The timeline contains an unsupported action type.</exception>
    public SkillCutSceneConverter(XPlayCutSceneData timeline)
    {
        Timeline = timeline;
        foreach (var groupData in timeline.GroupDatas)
        {
            var group = Scene.AddGroup<XPlayGroup>();
            (group.name, records[group]) = (groupData.groupName, groupData);
            foreach (var trackData in groupData.TrackDatas)
            {
                var track = group.AddTrack<XPlayTrack>();
                records[track] = trackData;
                trackData.ActionDatas.ForEach(action => Add(track, action));
            }
        }
    }

    /// <summary>Clip classes by action type.</summary>
    public static IReadOnlyDictionary<EActionType, Type> ClipTypes => clipTypes;

    public CutScene Scene { get; } = new();

    /// <summary>The skill's data. Call <see cref="WriteTimeline()"/> to update its groups.</summary>
    public XPlayCutSceneData Timeline { get; }

    /// <summary>Returns the data record of a group or track, or creates one.</summary>
    public XPlayDirectableData GetOrCreateRecord(SequenceItem item)
    {
        if (!records.TryGetValue(item, out var record))
        {
            records[item] = record = item is CutSceneGroup
                ? new XPlayGroupData
                {
                    id = records.Values.OfType<XPlayGroupData>().Select(static group => group.id + 1).DefaultIfEmpty().Max(),
                }
                : new XPlayTrackData();
        }

        return record;
    }

    /// <summary>
    /// Writes the cut scene back to the timeline. Extends the timeline's duration to the end of the last clip if necessary.
    /// </summary>
    public XPlayCutSceneData WriteTimeline()
    {
        Timeline.GroupDatas = [.. Scene.Groups.Select(WriteGroup)];
        Timeline.RelativelyEndTime = Math.Max(Timeline.RelativelyEndTime, ToMilliseconds(Scene.Length));
        return Timeline;
    }

    private static long ToMilliseconds(float seconds) => (long)MathF.Round(seconds * MillisecondsPerSecond);

    private static XPlayActionData WriteClip(CutSceneClip item)
    {
        var clip = (XPlayActionClip)item;
        var actionData = clip.BindingData!;
        (actionData.RelativelyStartTime, actionData.RelativelyEndTime) =
            (ToMilliseconds(clip.StartTime), ToMilliseconds(clip.EndTime));
        actionData.trackName = clip.ActionName;
        return actionData;
    }

    private static Dictionary<EActionType, Type> FindClipTypes() => AssemblyUtility.FindAllSubclass<XPlayActionClip>()
        .ToDictionary(static clipType => ((XPlayActionClip)clipType.CreateInstance()).ActionType);

    private XPlayGroupData WriteGroup(CutSceneGroup group)
    {
        var groupData = (XPlayGroupData)GetOrCreateRecord(group);
        groupData.groupName = group.name ?? "";
        groupData.TrackDatas = [.. group.Tracks.Select(WriteTrack)];
        return groupData;
    }

    private XPlayTrackData WriteTrack(CutSceneTrack track)
    {
        var trackData = (XPlayTrackData)GetOrCreateRecord(track);
        trackData.ActionDatas = [.. track.Clips.Select(WriteClip)];
        return trackData;
    }

    private static void Add(CutSceneTrack track, XPlayActionData action)
    {
        if (!clipTypes.TryGetValue((EActionType)action.actionType, out var clipType))
        {
            throw new RuntimeException("没有类型为 {0} 的动作", action.actionType);
        }

        var clip = (XPlayActionClip)track.AddClip(clipType, action.RelativelyStartTime / MillisecondsPerSecond);
        clip.length = (action.RelativelyEndTime - action.RelativelyStartTime) / MillisecondsPerSecond;
        (clip.ActionName, clip.BindingData) = (action.trackName, action);
    }
}
