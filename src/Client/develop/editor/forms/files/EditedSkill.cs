/*
 * Presents a skill timeline as a flat list of items whose depth marks the nesting: timeline 0,
 * groups 1, tracks 2, clips 3, with each parent ahead of its children. Items is rebuilt from the
 * converter's scene on every read, so callers must read it again after a change. The add and
 * remove delegates alter that scene, and Serialize has the converter write the scene back into a
 * timeline before producing the text.
 */
using FleetEngine;
using Orv;

namespace XPlay;

/// <summary>A skill file: a timeline with groups, tracks and clips.</summary>
public sealed class EditedSkill(XPlayCutSceneData timeline) : EditedFile
{
    private readonly SkillCutSceneConverter skillScene = new(timeline);

    public IReadOnlyList<CutSceneGroup> Groups => skillScene.Scene.Groups;

    public override IReadOnlyList<EditedItem> Items =>
    [
        new EditedItem(skillScene.Timeline, $"{skillScene.Timeline.id}", 0)
        {
            Fields = [.. FormField.CreateFields(skillScene.Timeline, nameof(XPlayCutSceneData.RelativelyEndTime))],
            AddableChildren = [(XPlayActionClip.GetDisplayName(typeof(XPlayGroup)), skillScene.Scene.AddGroup<XPlayGroup>)],
        },
        .. skillScene.Scene.Groups.SelectMany(CreateItems),
    ];

    public override string Serialize() => SkillTimelineSerializer.Write(skillScene.WriteTimeline());

    private IEnumerable<EditedItem> CreateItems(CutSceneGroup group) =>
    [
        new EditedItem(group, group.name ?? XPlayActionClip.GetDisplayName(group.GetType()), 1)
        {
            Fields = [.. FormField.CreateAllFields(group)],
            AddableChildren = [(XPlayActionClip.GetDisplayName(typeof(XPlayTrack)), group.AddTrack<XPlayTrack>)],
            Remove = () => skillScene.Scene.Remove(group),
        },
        .. group.Tracks.SelectMany(track => CreateItems(group, track)),
    ];

    private IEnumerable<EditedItem> CreateItems(CutSceneGroup group, CutSceneTrack track)
    {
        // The item's target is the track, but its name and active flag are edited on this record,
        // which the converter supplies for the track.
        var trackData = skillScene.GetOrCreateRecord(track);
        return
        [
            new EditedItem(
                track, trackData.trackName == "" ? XPlayActionClip.GetDisplayName(track.GetType()) : trackData.trackName, 2)
            {
                Fields =
                [
                    .. FormField.CreateFields(
                        trackData, nameof(XPlayDirectableData.trackName), nameof(XPlayDirectableData.isActive)),
                ],
                AddableChildren = [.. SkillCutSceneConverter.ClipTypes.Values.Select(clipType =>
                    (XPlayActionClip.GetDisplayName(clipType),
                        (Func<object>)(() => track.AddClip(clipType, GetEndTime(track)))))],
                Remove = () => group.Remove(track),
            },
            .. track.Clips.Cast<XPlayActionClip>().OrderBy(static clip => clip.StartTime).Select(clip => CreateItem(track, clip)),
        ];
    }

    /// <summary>
    /// The fields come from the clip and then from its binding data, so a listed clip must have
    /// BindingData.
    /// </summary>
    private static EditedItem CreateItem(CutSceneTrack track, XPlayActionClip clip) =>
        new(clip, $"{clip.StartTime:0.00} s  {clip.info}", 3)
        {
            Fields =
            [
                .. FormField.CreateFields(clip, nameof(CutSceneClip.StartTime), nameof(CutSceneClip.length)),
                .. FormField.CreateAllFields(clip),
                .. FormField.CreateAllFields(clip.BindingData!, declaredOnly: true),
            ],
            Remove = () => track.Remove(clip),
        };

    /// <summary>
    /// Returns the latest clip end, which is passed to AddClip when a type is picked, not when the
    /// list is built. Ends of 1.2 and 3.5 give 3.5; DefaultIfEmpty makes an empty track give 0,
    /// where Max alone would throw.
    /// </summary>
    private static float GetEndTime(CutSceneTrack track) =>
        track.Clips.Select(static clip => clip.EndTime).DefaultIfEmpty().Max();
}
