using FleetEngine;
using Orv;

namespace XPlay;

/// <summary>
/// Converts a skill's timeline to a cut scene and back. Values that cut scenes don't support are kept in the original
/// records.
/// </summary>
public sealed class SkillScene
{
    private const float Thousandths = 1000f;

    private static readonly Dictionary<EActionType, Type> clipKinds = FindClipKinds();

    private readonly Dictionary<SequenceItem, XPlayDirectableData> records = [];

    /// <exception cref="RuntimeException">The timeline contains an unsupported action type.</exception>
    public SkillScene(XPlayCutSceneData timeline)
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
    public static IReadOnlyDictionary<EActionType, Type> ClipKinds => clipKinds;

    public CutScene Scene { get; } = new();

    /// <summary>The skill's data. Call <see cref="Collect()"/> to update its groups.</summary>
    public XPlayCutSceneData Timeline { get; }

    /// <summary>Returns the data record of a group or track, or creates one.</summary>
    public XPlayDirectableData RecordOf(SequenceItem item)
    {
        if (!records.TryGetValue(item, out var record))
        {
            records[item] = record = item is CutSceneGroup
                ? new XPlayGroupData
                {
                    id = records.Values.OfType<XPlayGroupData>().Select(static one => one.id + 1).DefaultIfEmpty().Max(),
                }
                : new XPlayTrackData();
        }

        return record;
    }

    /// <summary>
    /// Writes the cut scene back to the timeline. Extends the timeline's duration to the end of the last clip if necessary.
    /// </summary>
    public XPlayCutSceneData Collect()
    {
        Timeline.GroupDatas = [.. Scene.Groups.Select(Collect)];
        Timeline.RelativelyEndTime = Math.Max(Timeline.RelativelyEndTime, ToMilliseconds(Scene.Length));
        return Timeline;
    }

    private static long ToMilliseconds(float seconds) => (long)MathF.Round(seconds * Thousandths);

    private static XPlayActionData Collect(CutSceneClip item)
    {
        var clip = (XPlayActionClip)item;
        var record = clip.BindingData!;
        (record.RelativelyStartTime, record.RelativelyEndTime) = (ToMilliseconds(clip.StartTime), ToMilliseconds(clip.EndTime));
        record.trackName = clip.ActionName;
        return record;
    }

    private static Dictionary<EActionType, Type> FindClipKinds() => AssemblyUtility.FindAllSubclass<XPlayActionClip>()
        .ToDictionary(static kind => ((XPlayActionClip)kind.CreateInstance()).ActionType);

    private XPlayGroupData Collect(CutSceneGroup group)
    {
        var record = (XPlayGroupData)RecordOf(group);
        record.groupName = group.name ?? "";
        record.TrackDatas = [.. group.Tracks.Select(Collect)];
        return record;
    }

    private XPlayTrackData Collect(CutSceneTrack track)
    {
        var record = (XPlayTrackData)RecordOf(track);
        record.ActionDatas = [.. track.Clips.Select(Collect)];
        return record;
    }

    private static void Add(CutSceneTrack track, XPlayActionData action)
    {
        if (!clipKinds.TryGetValue((EActionType)action.actionType, out var kind))
        {
            throw new RuntimeException("没有类型为 {0} 的动作", action.actionType);
        }

        var clip = (XPlayActionClip)track.AddClip(kind, action.RelativelyStartTime / Thousandths);
        clip.length = (action.RelativelyEndTime - action.RelativelyStartTime) / Thousandths;
        (clip.ActionName, clip.BindingData) = (action.trackName, action);
    }
}
