using FleetEngine;
using Orv;
using vorpack;

namespace FleetClient.Tests.Develop;

/// <summary>The skill test mode with the sample game's content.</summary>
internal sealed class SkillRig : System.IDisposable
{
    public SkillRig() => Rig.RunSetUp(this, Open);

    public TestHost Host { get; } = TestHost.Create(static folders => new EngineServices
    {
        Folders = folders with { Package = Boot.SampleContent.Package },
        FirstScene = null,
        StartHooks = [Define.RegisterAllLayers, BundleLibrary.Start],
    });

    public static Orv.Scene World => ZoneSceneManagerComponent.Instance!.Get(1)!;

    public static UISkillTestComponent Window =>
        World.GetComponent<UIComponent>()!.Get(UIType.UISkillTest)!.GetComponent<UISkillTestComponent>()!;

    public static Unit GetShip(int id) => World.GetComponent<UnitComponent>()!.Get(id)!;

    /// <summary>Opens the scene like its start mode, and waits for the window.</summary>
    public void Open()
    {
        Host.RunFrames();
        Scenes.Load("SkillTest");
        Host.WaitUntil(
            static () => ZoneSceneManagerComponent.Instance?.Get(1)?.GetComponent<UIComponent>()
                ?.Get(UIType.UISkillTest) is not null,
            secondsPerFrame: 0.03);
        Host.RunFrames(2);
    }

    /// <summary>Closes the scene and releases everything that it loaded.</summary>
    public void CloseScene()
    {
        EngineObject.Destroy(SceneObject.Find("Main"));
        Host.RunFrames(2);
        Versions.Clear();
    }

    /// <summary>Triggers a skill and returns the step in which each of its bullets appeared.</summary>
    public List<int> TriggerSkill(int skillId, int stepCount)
    {
        Window.targetSkillId!.Text = $"{skillId}";
        Window.OnClickTargetSkill();
        var knownIds = new HashSet<long>();
        var bulletSteps = new List<int>();
        for (var step = 1; step <= stepCount; step++)
        {
            Host.RunFrames(1, GlobalDefine.FixedDeltaTime);
            bulletSteps.AddRange(World.GetComponent<UnitComponent>()!.AllUnits
                .Where(unit => unit.EntityType == PB.EntityType.Orv_Bullet && knownIds.Add(unit.Id)).Select(_ => step));
        }

        return bulletSteps;
    }

    public void Dispose()
    {
        CloseScene();
        Host.Dispose();
    }
}
