/*
 * Sets up the skill test in a fixed order: three ships one after another, then the window, then
 * the editor panel. The ships must be placed before the window is created, because the window
 * records their poses as the origins of its sliders. The panel comes last, since it needs both the
 * ships and the window's skill field.
 */
using System.Numerics;
using FleetClient;
using FleetEngine;
using PB;
using XPlay;

namespace Orv;

/// <summary>Creates the three ships of the skill test, then opens its test window.</summary>
public sealed class CreateSkillTest : AEvent<EventType.CreateSkillTest>
{
    public const int RightShipId = 1001;
    public const int LeftShipId = 1002;
    public const int SecondRightShipId = 1003;

    private const long Pause = 100;

    /// <summary>Creates a ship with its model but without an owner.</summary>
    public static async OrvTask<Unit> CreateSkillActor(Scene currentScene, int unitId, int configId)
    {
        await TimerComponent.Instance!.WaitAsync(Pause);
        return await UnitFactory.CreateAsync(
            currentScene, new UnitInfo { UnitId = unitId, ConfigId = configId }, EntityType.Orv_Spaceship, isSkillTest: true);
    }

    /// <summary>
    /// Starts the sequence without waiting for it, so callers can't rely on the ships existing when
    /// this returns.
    /// </summary>
    protected override void Run(EventType.CreateSkillTest a) => RunAsync(a.zoneScene).Coroutine();

    private static async OrvTask RunAsync(Scene scene)
    {
        var rightShip = await CreateSkillActor(scene, RightShipId, 3341303);
        (rightShip.Position, rightShip.campId) = (new Vector3(0, 0, 300), 1);
        var secondShip = await CreateSkillActor(scene, SecondRightShipId, 3111335);
        (secondShip.Position, secondShip.Rotation, secondShip.campId) =
            (new Vector3(0, 0, 500), Maths.Euler(new Vector3(0, -180, 0)), 1);
        // Created last because it targets the right ship; the right ships get their target only
        // afterwards, when this one exists.
        var leftShip = await CreateSkillActor(scene, LeftShipId, 3120100);
        (leftShip.Rotation, leftShip.campId, leftShip.TargetUnit) = (Quaternion.Identity, 0, rightShip);
        (secondShip.TargetUnit, rightShip.TargetUnit) = (leftShip, leftShip);
        var window = await UIHelper.Create(scene, UIType.UISkillTest, UILayer.Mid);
        OpenEditorPanel([leftShip, rightShip, secondShip], window?.GetComponent<UISkillTestComponent>()?.targetSkillId);
    }

    /// <summary>Opens the editor panel, whose unsaved changes are used when a skill is cast.</summary>
    private static void OpenEditorPanel(Unit[] ships, InputFieldCus? skillField)
    {
        var panel = new SceneObject("Records", GlobalComponent.Instance?.Global).AddComponent<RecordPanel>();
        // Copies the opened skill's id to the window, so that the cast button uses it; without a
        // field, nothing is copied.
        panel.SkillOpened += skillId => skillField?.Text = skillId;
        panel.Changed += () => Array.ForEach(ships, UnitFactory.ReloadHull);
        // Index 1 is the right ship in the order passed by RunAsync, the ship that
        // OnClickTargetSkill fires with.
        panel.Owner.AddComponent<ActorStartPosition>().Bind(panel, ships[1]);
        // Opened after the handlers are attached, so that they don't miss events raised while
        // opening.
        panel.Open(EditedFileType.Skill, "1000");
    }
}
