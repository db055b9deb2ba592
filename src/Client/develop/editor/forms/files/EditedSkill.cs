using FleetEngine;
using Orv;

namespace XPlay;

/// <summary>A skill file: a timeline with groups, tracks and clips.</summary>
public sealed class EditedSkill(XPlayCutSceneData timeline) : EditedFile
{
    private readonly SkillScene skill = new(timeline);

    public IReadOnlyList<CutSceneGroup> Groups => skill.Scene.Groups;

    public override IReadOnlyList<EditedItem> Items =>
    [
        new EditedItem(skill.Timeline, $"{skill.Timeline.id}", 0)
        {
            Fields = [.. FormField.Of(skill.Timeline, nameof(XPlayCutSceneData.RelativelyEndTime))],
            Additions = [(XPlayActionClip.NameOf(typeof(XPlayGroup)), skill.Scene.AddGroup<XPlayGroup>)],
        },
        .. skill.Scene.Groups.SelectMany(Show),
    ];

    public override string Write() => SkillTimeline.Write(skill.Collect());

    private IEnumerable<EditedItem> Show(CutSceneGroup group) =>
    [
        new EditedItem(group, group.name ?? XPlayActionClip.NameOf(group.GetType()), 1)
        {
            Fields = [.. FormField.AllOf(group)],
            Additions = [(XPlayActionClip.NameOf(typeof(XPlayTrack)), group.AddTrack<XPlayTrack>)],
            Remove = () => skill.Scene.Remove(group),
        },
        .. group.Tracks.SelectMany(track => Show(group, track)),
    ];

    private IEnumerable<EditedItem> Show(CutSceneGroup group, CutSceneTrack track)
    {
        var record = skill.RecordOf(track);
        return
        [
            new EditedItem(track, record.trackName == "" ? XPlayActionClip.NameOf(track.GetType()) : record.trackName, 2)
            {
                Fields =
                [
                    .. FormField.Of(record, nameof(XPlayDirectableData.trackName), nameof(XPlayDirectableData.isActive)),
                ],
                Additions = [.. SkillScene.ClipKinds.Values.Select(kind =>
                    (XPlayActionClip.NameOf(kind), (Func<object>)(() => track.AddClip(kind, EndOf(track)))))],
                Remove = () => group.Remove(track),
            },
            .. track.Clips.Cast<XPlayActionClip>().OrderBy(static clip => clip.StartTime).Select(clip => Show(track, clip)),
        ];
    }

    private static EditedItem Show(CutSceneTrack track, XPlayActionClip clip) =>
        new(clip, $"{clip.StartTime:0.00} s  {clip.info}", 3)
        {
            Fields =
            [
                .. FormField.Of(clip, nameof(CutSceneClip.StartTime), nameof(CutSceneClip.length)),
                .. FormField.AllOf(clip),
                .. FormField.AllOf(clip.BindingData!, ownOnly: true),
            ],
            Remove = () => track.Remove(clip),
        };

    private static float EndOf(CutSceneTrack track) => track.Clips.Select(static clip => clip.EndTime).DefaultIfEmpty().Max();
}
