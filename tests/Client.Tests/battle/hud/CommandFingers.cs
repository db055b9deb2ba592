/*
 * Opens the ship command panel from its prefab over a battle provided by FieldFingers, and turns
 * scene objects into touches on the screen. Callers find an object by name, touch or tap it, and
 * use Run to let time pass.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Battles;

/// <summary>The command panel over a running battle, with simulated touches.</summary>
internal sealed class CommandFingers : IDisposable
{
    private readonly FieldFingers fingers = new();
    private readonly SceneObject root;
    private readonly SPOperationPanel panel;

    public CommandFingers()
    {
        var canvas = UiKit.Canvas("HUD");
        root = BattleResManager.Instance.GetResGOInstanceByRNF(
            "Assets/Res/Prefab/UI/Battle/SPOperation.prefab", canvas.Transform)!;
        panel = new SPOperationPanel(root.Transform);
        Run();
    }

    public void Run(float seconds = 0.1f)
    {
        // The panel is updated once per call, before the time passes. What happens during that
        // time reaches it with the next Run or Lift.
        panel.Update();
        fingers.Run(seconds);
    }

    /// <summary>The ship's entry in the list of ships.</summary>
    public SceneObject EntryOf(Spaceship ship) => Find($"SPShotcutItem_SPEI({ship.EntityId})");

    public SceneObject Find(string name, SceneObject? within = null) =>
        (within ?? root).GetComponentsInChildren<Transform>(includeInactive: true).First(one => one.Name == name).Owner;

    public void Touch(SceneObject thing)
    {
        // The touch lands on the middle of the rectangle, converted to screen coordinates.
        var rect = UiRect.Of(thing);
        fingers.Touch(rect.ToScreen(rect.Rect.Center, null));
    }

    public void Lift()
    {
        fingers.Lift();
        // Lets the panel handle the release at once, without waiting for the next Run.
        panel.Update();
    }

    public void Tap(SceneObject thing)
    {
        Touch(thing);
        Lift();
    }

    public void Tap(Vector2 place) => fingers.Tap(place);

    public void Dispose()
    {
        panel.Destroy();
        fingers.Dispose();
    }
}
