/*
 * Checks that the editors' data survives loading, editing and saving. Content files are opened
 * through EditedFile and compared with their own serialised text, emitter and role records are
 * tested for their defaults and for independent copies, and a cut scene is built in code, turned
 * into a timeline by SkillCutSceneConverter and read back.
 */
using System.Text;
using Orv;
using XPlay;

namespace FleetClient.Tests.Develop;

/// <summary>Skills, emitters and models in the developer's editors.</summary>
public sealed class RecordTests
{
    [Fact]
    public void EditorSavesContentFilesUnchanged()
    {
        using var rig = new Ui.ContentRig();
        foreach (var kind in Enum.GetValues<EditedFileType>())
        {
            var names = EditedFile.FindAll(kind);
            // Without a minimum the test would also pass if no files were found.
            Assert.True(names.Count >= 15, $"{kind}: {names.Count}");
            foreach (var file in names.Select(name => EditedFile.Open(kind, name)))
            {
                var (source, written) = (VorpackLoader.LoadText(file.Path), file.Serialize());
                // Skill files must match character for character; roles and emitters are compared
                // after both texts have passed through the same reader and writer.
                Assert.Equal(
                    kind == EditedFileType.Skill ? source : Normalize(kind, source),
                    kind == EditedFileType.Skill ? written : Normalize(kind, written));
            }
        }

        var savedFile = EditedFile.Open(EditedFileType.Emitter, "987");
        var emitter = (EmitterData)savedFile.Items[0].Target;
        // An emitter that names itself as its successor is an error, while 0 stands for no
        // successor.
        emitter.nextEmitterId = emitter.id;
        Assert.NotNull(savedFile.GetError());
        emitter.nextEmitterId = 0;
        Assert.Null(savedFile.GetError());
        savedFile.StoreDraft();
        Assert.Contains("987", EditedFile.FindAll(EditedFileType.Emitter));
        // Drafts are shared, so this one must not remain for later tests.
        XPlayUtility.Drafts.Clear();

        // A name that leads out of the folder is refused, and so is an unusable skill name below.
        Assert.Throws<RuntimeException>(() => EditedFile.Open(EditedFileType.Role, "../Main"));
        Assert.Throws<RuntimeException>(() => EditedFile.Open(EditedFileType.Skill, "x"));
    }

    [Fact]
    public void NewEmittersFireOneBullet()
    {
        var emitter = new EmitterData();
        emitter.Init();
        // Init fills an empty emitter with one mouth that holds one bullet.
        var mouth = Assert.Single(emitter.mouths);
        var bullet = Assert.Single(mouth.bullets);
        Assert.Equal((0.1f, 1, 10000), (bullet.radius, bullet.maxHitCount, bullet.interceptEffectScale));

        var copy = EmitterMouthData.Clone(mouth)!;
        (copy.interval, copy.bullets[0].speed) = (5, 7f);
        copy.Init();
        // The original keeps its values and its single bullet, which shows that the clone has its
        // own list and its own bullets.
        Assert.Equal((0, 0f, 1), (mouth.interval, bullet.speed, mouth.bullets.Count));

        var role = new RoleData();
        role.Init();
        // The second call must not add another set of shields.
        role.Init();
        Assert.Equal(4, role.shields.Count);
    }

    [Fact]
    public void EditorClipsBecomeTimelineActions()
    {
        var skill = new SkillCutSceneConverter(new XPlayCutSceneData { id = 5 });
        var group = skill.Scene.AddGroup<XPlayGroup>();
        var track = group.AddTrack<XPlayTrack>();
        var effect = track.AddClip<XPlay.EditorAction.XPlayPlayEffect>(0.5f);
        (effect.length, effect.ActionName) = (1.25f, "Boom");
        var attack = track.AddClip<XPlay.EditorAction.XPlayAttackEvent>(2f);
        attack.m_Originlength = 2f;

        var actions = skill.WriteTimeline().GroupDatas[0].TrackDatas[0].ActionDatas;
        // Seconds become milliseconds: 0.5 starts at 500 and lasts 1250, up to 1750. The attack
        // event ends where it starts, whatever its m_Originlength.
        Assert.Equal(
            [(500L, 1750L), (2000L, 2000L)],
            actions.Select(static action => (action.RelativelyStartTime, action.RelativelyEndTime)));
        // The clip set neither value, so these are the defaults.
        Assert.Equal((10000, 5000), (((XPlayPlayEffectData)actions[0]).scale, ((XPlayPlayEffectData)actions[0]).life));
        // The timeline ends with its latest action, the attack at 2000.
        Assert.Equal(2000, skill.Timeline.RelativelyEndTime);
        // A clip shows its ActionName if it has one, otherwise the display name of its type, and
        // failing that the type name split into words.
        Assert.Equal(
            ("Boom", "攻击事件", "X Play Log Action"),
            (effect.info, attack.info, new XPlay.EditorAction.XPlayLogAction().info));
        effect.ActionName = "";
        Assert.Equal("播放特效", effect.info);
        Assert.Null(group.name);

        // The scene goes through text and back, so the length of 1.25 has to be regained from the
        // times 500 and 1750.
        var copy = new SkillCutSceneConverter(
            SkillTimelineSerializer.Read(Encoding.UTF8.GetBytes(SkillTimelineSerializer.Write(skill.WriteTimeline()))));
        // A new clip type has to be counted here as well.
        Assert.Equal(8, SkillCutSceneConverter.ClipTypes.Count);
        Assert.Equal(1.25f, copy.Scene.Groups[0].Tracks[0].Clips[0].length);
    }

    /// <summary>Normalises a file, so that omitted default values don't count as differences.</summary>
    private static string Normalize(EditedFileType kind, string text) => kind == EditedFileType.Role
        ? Orv.JsonHelper.ToJson(Orv.JsonHelper.FromJson<RoleData>(text)!)
        : Orv.JsonHelper.ToJson(Orv.JsonHelper.FromJson<EmitterData>(text)!);
}
