/*
 * Drives the skill test scene through its window and editors as a user would, then checks ships,
 * camera, speed, bullets and messages. Constructing the rig opens the scene and Dispose closes it,
 * and because xUnit builds a new instance per test, each test starts from a freshly opened scene.
 * Tests set a field, click, and let the rig's host run frames, as bullets only appear while frames
 * pass. The counts returned by TriggerSkill serve as proof that a skill still works after an edit,
 * a rejected input or a scene change.
 */
using System.Numerics;
using FleetEngine;
using Orv;
using XPlay;

namespace FleetClient.Tests.Develop;

/// <summary>The skill test mode: three ships, a control window and editors for skills and emitters.</summary>
public sealed class SkillTestTests : System.IDisposable
{
    private const int MissileStorm = 210302;

    private readonly SkillRig rig = new();

    /// <summary>
    /// Looked up again at each read, so it always gives the text shown now; a missing object or
    /// label throws.
    /// </summary>
    private static string NoteText => SceneObject.Find("Main")!.Transform.FindRecursive("txtNote")!.GetComponent<TextCus>()!.Text;

    [Fact]
    public void SkillTestSlidersMoveShipsAndCamera()
    {
        var (window, height) = (SkillRig.Window, Camera.Main!.Transform.Position.Y);
        Assert.Equal((300f, 500f, 0f), GetShipPositions());
        Assert.Equal("调整时间:1.00倍速", window.txtTitleSpeed.Text);

        (window.sliderRightPos.Value, window.sliderLeftPos.Value, window.sliderCamera.Value) = (0f, 1f, 1f);
        // Ships 1001 and 1003 both move by -180 and so keep their distance of 200, while ship 1002
        // moves by +180.
        Assert.Equal((120f, 320f, 180f), GetShipPositions());
        Assert.Equal(height + 350f, Camera.Main!.Transform.Position.Y, 0.01f);

        // The right rotation slider may turn ship 1001 only, so the direction of 1003 is saved
        // first and compared afterwards.
        var otherForward = SkillRig.GetShip(1003).Forward;
        window.sliderRightRotation.Value = 0.75f;
        Assert.True(Vector3.Distance(Vector3.UnitX, SkillRig.GetShip(1001).Forward) < 0.001f);
        Assert.Equal((otherForward, -1f), (SkillRig.GetShip(1003).Forward, MathF.Round(otherForward.Z)));

        window.sliderChangeSpeed.Value = 0.75f;
        // 45 steps at 1.50 times the speed correspond to 30 at normal speed; at 0.00 the
        // simulation must stand still.
        Assert.Equal(("调整时间:1.50倍速", 45), (window.txtTitleSpeed.Text, CountStepsPerSecond()));
        window.sliderChangeSpeed.Value = 0f;
        Assert.Equal(("调整时间:0.00倍速", 0), (window.txtTitleSpeed.Text, CountStepsPerSecond()));
        window.btnReset.Click();
        Assert.Equal((300f, 500f, 0f), GetShipPositions());

        // Also resets a ship that a skill has moved while the sliders were unchanged.
        SkillRig.GetShip(1001).Position = Vector3.UnitX;
        window.btnReset.Click();
        Assert.Equal((300f, 0f), (SkillRig.GetShip(1001).Position.Z, SkillRig.GetShip(1001).Position.X));

        static (float, float, float) GetShipPositions() =>
            (SkillRig.GetShip(1001).Position.Z, SkillRig.GetShip(1003).Position.Z, SkillRig.GetShip(1002).Position.Z);
    }

    [Fact]
    public void ChangedSkillCanBeTriedWithoutABuild()
    {
        var stepsBefore = rig.TriggerSkill(MissileStorm, 100);
        // Index 12 is the thirteenth of the 24 bullets. It appears in steps 45 to 49 here, and 30
        // steps later once the draft has changed the start time.
        Assert.Equal((24, true), (stepsBefore.Count, stepsBefore[12] is >= 45 and < 50));

        var skill = EditedFile.Open(EditedFileType.Skill, $"{MissileStorm}");
        skill.Items[^1].Fields.Single(static field => field.Name == "StartTime").SetFromText("2.5");
        skill.StoreDraft();
        // TriggerSkill begins with an empty set of known ids, so a bullet left from the first run
        // would be counted in step 1 of the second. These frames give the old bullets time to
        // disappear.
        rig.Host.RunFrames(300);
        var stepsAfter = rig.TriggerSkill(MissileStorm, 130);
        Assert.Equal((24, true), (stepsAfter.Count, stepsAfter[12] is >= 75 and < 80));
    }

    [Fact]
    public void SkillTestReportsFieldsWithoutANumber()
    {
        Assert.Equal(3, rig.TriggerSkill(1000, 40).Count);
        SkillRig.Window.targetSkillId!.Text = "";
        // An empty id must not throw here. The note checked below comes from the later click with
        // "home".
        SkillRig.Window.OnClickTargetSkill();
        SkillRig.Window.battleSceneId.Text = "home";
        SkillRig.Window.btnBattleScene.Click();
        Assert.Equal("“home” 不是编号", NoteText);
    }

    [Fact]
    public void EditorRejectsImpossibleBulletCounts()
    {
        var panel = SceneObject.Find("Main")!.GetComponentInChildren<RecordPanel>()!;
        panel.Open(EditedFileType.Emitter, "1000");
        FindLabel("mouths 1").Transform.Parent!.Owner.GetComponent<Button>()!.Click();
        var roundsField = FindLabel("emitBulletRound").Transform.Parent!.Owner.GetComponentInChildren<InputField>()!;
        var previousText = roundsField.Text;
        roundsField.BeginEdit();
        roundsField.Text = "1000000000";
        roundsField.EndEdit();

        // The message ends with the old value, and the skill must still fire its 3 bullets, so the
        // rejected number has not reached the emitter.
        Assert.EndsWith($"仍为 {previousText}", FindLabel("发射口或子弹").Text);
        Assert.Equal(3, rig.TriggerSkill(1000, 40).Count);

        // Matches by prefix because labels can continue with changing text; First throws if there
        // is no such label.
        Label FindLabel(string text) => panel.Owner.GetComponentsInChildren<Label>().First(
            label => label.Text.StartsWith(text, StringComparison.Ordinal));
    }

    /// <summary>Changing the scene in the background keeps the ships.</summary>
    [Fact]
    public void SkillsCanBeTriedInFrontOfABattlefield()
    {
        var grid = SceneObject.Find("Main/LinesRoot")!.Transform;
        Assert.Equal(40, grid.ChildCount);
        Assert.Equal(-1000f, grid.Find("line-x--10")!.GetComponent<LineRenderer>()!.Points[0].Z);
        Assert.Equal(900f, grid.Find("line-x-9")!.GetComponent<LineRenderer>()!.Points[1].Z);

        SkillRig.Window.battleSceneId.Text = "99";
        SkillRig.Window.btnBattleScene.Click();
        // The number is padded to three digits for the scene name, so 99 becomes 099.
        Assert.Equal("没有场景 Battle_099_Sce", NoteText);
        SkillRig.Window.battleSceneId.Text = "1";
        SkillRig.Window.btnBattleScene.Click();
        // Loading ends in a later frame, so the skill is only triggered once the new scene is
        // current.
        rig.Host.WaitUntil(static () => Scenes.Current.Name == "Battle_001_Sce", 0.03);
        rig.Host.RunFrames(10);
        Assert.Equal(3, rig.TriggerSkill(1000, 40).Count);
    }

    [Fact]
    public void ReopenedSkillTestLeaksNoObjects()
    {
        var objectCounts = new List<int>();
        for (var i = 0; i < 4; i++)
        {
            rig.TriggerSkill(1000, 10);
            rig.CloseScene();
            objectCounts.Add(CountObjects());
            rig.Open();
        }

        // Compares the second round with the last, so objects that the first round creates once
        // and keeps do not count as a leak.
        Assert.Equal(objectCounts[1], objectCounts[^1]);
    }

    public void Dispose() => rig.Dispose();

    private static int CountObjects() =>
        Scenes.All.Sum(static scene => scene.Roots.Sum(static root => root.GetComponentsInChildren<Transform>(true).Length));

    /// <summary>
    /// Treats 60 frames as one second and rounds to a multiple of 5, so a step more or less at the
    /// edges does not matter: 44 / 5 = 8.8 rounds to 9, which gives 45.
    /// </summary>
    private int CountStepsPerSecond()
    {
        var startFrame = XFixedUpdate.Instance.ClientFrame;
        rig.Host.RunFrames(60);
        return (int)MathF.Round((XFixedUpdate.Instance.ClientFrame - startFrame) / 5f) * 5;
    }
}
