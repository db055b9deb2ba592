using System.Numerics;
using FleetClient;
using FleetEngine;
using PB;
using XPlay;

namespace Orv;

/// <summary>Creates the three ships of the skill test, then opens its test window.</summary>
public sealed class CreateSkillTest : AEvent<EventType.CreateSkillTest>
{
    public const int RightShip = 1001;
    public const int LeftShip = 1002;
    public const int SecondRightShip = 1003;

    private const long Pause = 100;

    /// <summary>Creates a ship with its model but without an owner.</summary>
    public static async OrvTask<Unit> CreateSkillActor(Scene currentScene, int unitId, int configId)
    {
        await TimerComponent.Instance!.WaitAsync(Pause);
        return await UnitFactory.CreateAsync(
            currentScene, new UnitInfo { UnitId = unitId, ConfigId = configId }, EntityType.Orv_Spaceship, isSkillTest: true);
    }

    protected override void Run(EventType.CreateSkillTest a) => RunAsync(a.zoneScene).Coroutine();

    private static async OrvTask RunAsync(Scene scene)
    {
        var right = await CreateSkillActor(scene, RightShip, 3341303);
        (right.Position, right.campId) = (new Vector3(0, 0, 300), 1);
        var second = await CreateSkillActor(scene, SecondRightShip, 3111335);
        (second.Position, second.Rotation, second.campId) =
            (new Vector3(0, 0, 500), Maths.Euler(new Vector3(0, -180, 0)), 1);
        var left = await CreateSkillActor(scene, LeftShip, 3120100);
        (left.Rotation, left.campId, left.TargetUnit) = (Quaternion.Identity, 0, right);
        (second.TargetUnit, right.TargetUnit) = (left, left);
        var window = await UIHelper.Create(scene, UIType.UISkillTest, UILayer.Mid);
        ShowRecords([left, right, second], window?.GetComponent<UISkillTestComponent>()?.targetSkillId);
    }

    /// <summary>Opens the editor panel, whose unsaved changes are used when a skill is cast.</summary>
    private static void ShowRecords(Unit[] ships, InputFieldCus? skillField)
    {
        var panel = new SceneObject("Records", GlobalComponent.Instance?.Global).AddComponent<RecordPanel>();
        panel.SkillOpened += number => skillField?.Text = number;
        panel.Changed += () => Array.ForEach(ships, UnitFactory.ReloadHull);
        panel.Owner.AddComponent<ActorStart>().Follow(panel, ships[1]);
        panel.Open(EditedKind.Skill, "1000");
    }
}
