/*
 * Lets the user pick a weapon and watch it fire at targets. Each button in the list calls Fire,
 * which replaces the whole battle with one built for that device. AutoDeviceLauncher then triggers
 * the device whenever it is available, which makes the firing repeat. The other buttons change the
 * stage's speed or toggle the drawn outlines.
 */
using System.Numerics;
using FleetClient.Testing;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// A ship fires one weapon repeatedly at two stationary targets and an approaching one. Shows colliders, occupied grid
/// cells and a list of hits.
/// </summary>
internal sealed class FiringRangePage : BattleStagePage
{
    private const int Shooter = 2001;
    private const int Target = 2101;
    private const float Zoom = 600f;

    private static readonly Vector3 focus = new(-30, 0, 0);

    public override string Title => "Battle: firing range";

    public override int Order => 50;

    protected override void Open(SceneObject root, Canvas canvas)
    {
        var list = UiKit.List(canvas);
        // Takes the left fifth of the canvas. The button row below starts at 0.22, just beside it.
        UiRect.Of(list).SetAnchors(Vector2.Zero, new Vector2(0.2f, 1f));
        (UiRect.Of(list).OffsetMin, UiRect.Of(list).OffsetMax) = (new Vector2(20f, 40f), new Vector2(0f, -40f));
        foreach (var (id, name) in TestFights.Devices)
        {
            UiKit.Button(list.Content!, name, () => Fire(id));
        }

        var cells = root.AddComponent<GridCellLines>();
        var outlines = root.AddComponent<UnitOutlines>();
        outlines.ShowsProjectiles = true;
        var row = UiKit.Row(canvas);
        UiRect.Of(row).PlaceAt(new Vector2(0.22f, 0f), new Vector2(0f, 40f), new Vector2(1800f, UiTheme.ControlHeight));
        UiRect.Of(row).Pivot = Vector2.Zero;
        UiKit.Button(row, "Normal speed", () => Stage!.Speed = 1f);
        UiKit.Button(row, "Slow", () => Stage!.Speed = 0.1f);
        UiKit.Button(row, "Pause", () => Stage!.Speed = 0f);
        UiKit.Button(row, "Step", Stage!.StepFrame);
        // Both follow the cells' old value, so the two can't get out of step.
        UiKit.Button(row, "Colliders", () => cells.Enabled = outlines.Enabled = !cells.Enabled);

        var hits = UiKit.Text(canvas, "", UiTheme.SmallSize, TextAnchor.UpperRight);
        hits.UiRect.Fill(0f, 40f, 40f, 40f);
        hits.Owner.AddComponent<RecentHitsLabel>();
        root.AddComponent<AutoDeviceLauncher>();
        // Starts with the first device, so that a battle is visible before any button is pressed.
        Fire(TestFights.Devices.First().Id);
    }

    private void Fire(int deviceId)
    {
        Stage!.Show(TestFights.BuildFiringRange(Shooter, deviceId, Target, BattleStage.RoleId));
        // Set again after every Show, so that each new battle is seen from the same view.
        BattleCameraManager.Instance.SetParam(focus, Zoom, 0f);
    }
}
