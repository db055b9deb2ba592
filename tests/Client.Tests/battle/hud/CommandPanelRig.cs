/*
 * Opens the ship command panel from its prefab over a battle provided by BattleTouchRig, so that
 * tests can operate it by touch. Objects are found by name, and their centre becomes the touch
 * position. Touching a second object without lifting the finger first makes a drag.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Battles;

/// <summary>The command panel over a running battle, with simulated touches.</summary>
internal sealed class CommandPanelRig : IDisposable
{
    private readonly BattleTouchRig touchRig = new();
    private readonly SceneObject root;
    private readonly SPOperationPanel panel;

    public CommandPanelRig()
    {
        var canvas = UiKit.Canvas("HUD");
        root = BattleResManager.Instance.GetResGOInstanceByRNF(
            "Assets/Res/Prefab/UI/Battle/SPOperation.prefab", canvas.Transform)!;
        panel = new SPOperationPanel(root.Transform);
        Run();
    }

    public void Run(float seconds = 0.1f)
    {
        // The panel is updated once, before the time passes, however long that is. A test that
        // needs the panel to react to the elapsed time has to call Run again.
        panel.Update();
        touchRig.Run(seconds);
    }

    /// <summary>The ship's entry in the list of ships.</summary>
    public SceneObject GetEntry(Spaceship ship) => Find($"SPShotcutItem_SPEI({ship.EntityId})");

    /// <summary>
    /// Finds hidden objects too, so tests can check that something is inactive. The first match in
    /// the hierarchy wins, and a missing name throws.
    /// </summary>
    public SceneObject Find(string name, SceneObject? parent = null) =>
        (parent ?? root).GetComponentsInChildren<Transform>(includeInactive: true).First(
            transform => transform.Name == name).Owner;

    public void Touch(SceneObject sceneObject)
    {
        var rect = UiRect.Of(sceneObject);
        touchRig.Touch(rect.ToScreen(rect.Rect.Center, null));
    }

    public void LiftFinger()
    {
        // The panel is updated right after the release, so the selection can be checked without
        // another Run.
        touchRig.LiftFinger();
        panel.Update();
    }

    public void Tap(SceneObject sceneObject)
    {
        Touch(sceneObject);
        LiftFinger();
    }

    public void Tap(Vector2 position) => touchRig.Tap(position);

    public void Dispose()
    {
        panel.Destroy();
        touchRig.Dispose();
    }
}
