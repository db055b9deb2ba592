/*
 * Compares easing functions and tests a tween group. Open fills the left panel with one button per
 * function, each with a dot that moves back and forth by itself, and the right one with six
 * tweeners under a single controller. A click on a function goes to PlayEase, which gives it to
 * the six and restarts the group. The group must exist before PlayEase runs, and its finish
 * callback then reports the result in the status label.
 */
using System.Numerics;
using FleetEngine;
using UITweening;

namespace FleetClient.Gallery;

/// <summary>
/// Easing functions, one dot each, and a group with every kind of tweener. Clicking an easing function plays the group with
/// it.
/// </summary>
internal sealed class TweenPage : UiPage
{
    /// <summary>
    /// Fits three grid columns exactly: 3 × 390 + 2 × 12 for the cells and gaps, plus 2 × 24 for
    /// the margins, is 1242.
    /// </summary>
    private const float EaseWidth = 1242f;
    private const float TrackWidth = 160f;

    private readonly List<UITweener> tweeners = [];
    private UITweenGroupController tweenGroup = null!;
    private Label status = null!;

    public override string Title => "UI: tweens";

    public override int Order => 15;

    protected override void Open(Canvas canvas)
    {
        // Open can run again on the same page object. Old entries would shift the layout in
        // AddTweener and join the new group.
        tweeners.Clear();
        var eases = UiKit.Panel(canvas, "Eases");
        eases.UiRect.SetAnchors(Vector2.Zero, Vector2.UnitY);
        (eases.UiRect.OffsetMin, eases.UiRect.OffsetMax) = (new Vector2(60f, 40f), new Vector2(60f + EaseWidth, -40f));
        var grid = new SceneObject("Grid", eases.Transform).AddComponent<GridLayout>();
        grid.UiRect.Fill(24f, 24f, 24f, 24f);
        (grid.CellSize, grid.Spacing) = (new Vector2(390f, 86f), new Vector2(12f, 10f));

        var stage = UiKit.Panel(canvas, "Stage");
        // The left panel ends at 60 + 1242 = 1302, so starting at 1326 leaves a gap of 24.
        stage.UiRect.Fill(84f + EaseWidth, 40f, 40f, 40f);
        AddGroup(stage);
        foreach (var ease in Enum.GetValues<UITweeningEaseEnum>())
        {
            AddEase(grid, ease);
        }

        PlayEase(UITweeningEaseEnum.OutBack);
    }

    private void AddEase(GridLayout grid, UITweeningEaseEnum ease)
    {
        var button = UiKit.Button(grid, $"{ease}", () => PlayEase(ease));
        // Relies on the button's label being its first child, so the track must be added later.
        var label = button.Transform.GetChild(0).GetComponent<Label>()!;
        (label.Anchor, label.FontSize) = (TextAnchor.MiddleLeft, UiTheme.SmallSize);
        var track = UiKit.Panel(button, "Track");
        track.UiRect.PlaceAt(new Vector2(1f, 0.5f), new Vector2(-30f, 0f), new Vector2(TrackWidth, 2f));
        (track.Color, track.IsRaycastTarget) = (UiTheme.Border, false);
        var dot = AddShape(track, new Vector2(16f), UiTheme.Accent);
        var tweener = dot.Owner.AddComponent<UITweenPosition>();
        // The dot moves 51.2 to either side on a track that reaches 80, which leaves room for
        // functions that overshoot their ends.
        var end = new Vector3(TrackWidth * 0.32f, 0f, 0f);
        (tweener.From, tweener.To, tweener.Ease, tweener.Duration) = (-end, end, ease, 1.6f);
        (tweener.ShakePunchAmount, tweener.ShakePunchDirection) = (3f, Vector3.UnitX);
        tweener.LoopType = UITweeningLoopTypeEnum.PingPong;
        // Starts only once range, function, duration and loop type are set.
        tweener.PlayForward();
    }

    private void AddGroup(PanelShape stage)
    {
        status = UiKit.Text(stage, "", UiTheme.BodySize, TextAnchor.MiddleCenter);
        status.UiRect.SetAnchors(new Vector2(0f, 1f), Vector2.One);
        (status.UiRect.AnchoredPosition, status.UiRect.SizeDelta) = (new Vector2(0f, -60f), new Vector2(0f, 60f));

        AddTweener<UITweenPosition, Vector3>(stage, "Position", new Vector3(-80f, 0f, 0f), new Vector3(80f, 0f, 0f), 60f);
        AddTweener<UITweenRotation, Vector3>(stage, "Rotation", Vector3.Zero, new Vector3(0f, 0f, -135f), 1f);
        AddTweener<UITweenScale, Vector3>(stage, "Scale", new Vector3(0.4f), Vector3.One, 0.05f);
        AddTweener<UITweenSize, Vector2>(stage, "Size", new Vector2(60f), new Vector2(240f, 120f), 6f);
        AddTweener<UITweenColor, Color>(stage, "Colour", UiTheme.Enemy, UiTheme.Accent, 0f);
        AddTweener<UITweenAlpha, float>(stage, "Alpha", 0.1f, 1f, 0f);

        // The object stays dormant until the controller has its trigger type and tweeners, so that
        // it doesn't start up half configured.
        var owner = SceneObject.CreateDormant("Group", stage.Transform);
        tweenGroup = owner.AddComponent<UITweenGroupController>();
        tweenGroup.m_triggerType = ETriggerType.Command;
        tweeners.ForEach(tweener => tweenGroup.TryAddTween(tweener.Owner));
        owner.Wake();
        // PlayEase gives the same function to all six, so the first one's name stands for the
        // group.
        tweenGroup.onFinishCallback += isForward => status.Text = $"{tweeners[0].Ease}: {(isForward ? "at its end" : "back")}";

        var buttons = UiKit.Row(stage);
        // Stretches the row along the bottom edge. A width of -64 together with an offset of 32
        // leaves a margin of 32 on both sides.
        buttons.UiRect.SetAnchors(Vector2.Zero, Vector2.UnitX);
        (buttons.UiRect.Pivot, buttons.UiRect.SizeDelta) = (Vector2.Zero, new Vector2(-64f, UiTheme.ControlHeight));
        buttons.UiRect.AnchoredPosition = new Vector2(32f, 32f);
        // The buttons are bound to the controller that tweenGroup holds now, so they have to be
        // created after it.
        UiKit.StretchWidth(UiKit.Button(buttons, "Forward", tweenGroup.PlayForward));
        UiKit.StretchWidth(UiKit.Button(buttons, "Back", tweenGroup.PlayRevert));
        UiKit.StretchWidth(UiKit.Button(buttons, "Stop", tweenGroup.Stop, UiTheme.Warning));
    }

    private void AddTweener<TTweener, T>(PanelShape stage, string title, T from, T to, float shake)
        where TTweener : UITweenFromTo<T>, new()
    {
        // The number of tweeners so far picks the cell in a grid of two columns. The fourth, with
        // a count of 3, gets column 1 and row 1, and so the anchor (0.72, 0.495).
        var (column, row) = (tweeners.Count % 2, tweeners.Count / 2);
        var rect = UiRect.Of(new SceneObject(title, stage.Transform));
        rect.SetAnchors(new Vector2(0.28f + column * 0.44f, 0.73f - row * 0.235f), default);
        // Makes both anchors the same point, replacing the default passed above, so the cell
        // doesn't stretch with the stage.
        rect.AnchorMax = rect.AnchorMin;
        var label = UiKit.Text(rect, title, UiTheme.SmallSize, TextAnchor.MiddleCenter);
        label.UiRect.PlaceAt(new Vector2(0.5f), new Vector2(0f, -110f), new Vector2(300f, 50f));
        label.Color = UiTheme.SecondaryText;

        // The tweener sits on the shape and not on the cell, so the title stays still while the
        // shape moves, turns or fades.
        var tweener = AddShape(rect, new Vector2(120f), UiTheme.Accent).Owner.AddComponent<TTweener>();
        tweener.Owner.Name = title;
        (tweener.From, tweener.To, tweener.Duration) = (from, to, 0.8f);
        (tweener.ShakePunchAmount, tweener.ShakePunchDirection) = (shake, Vector3.One);
        // Comes last, because the count above must not yet include this tweener.
        tweeners.Add(tweener);
    }

    private static PanelShape AddShape(Component parent, Vector2 size, Color color)
    {
        var shape = new SceneObject("Shape", parent.Transform).AddComponent<PanelShape>();
        // The cuts are a quarter of the height: 30 for the shapes of 120, and 4 for the dots of
        // 16.
        shape.UiRect.PlaceAt(new Vector2(0.5f), Vector2.Zero, size);
        (shape.Color, shape.Cuts, shape.IsRaycastTarget) = (color, new Vector4(0f, size.Y / 4f, 0f, size.Y / 4f), false);
        return shape;
    }

    private void PlayEase(UITweeningEaseEnum ease)
    {
        status.Text = $"{ease}";
        // The function is set before InitFrom and PlayForward, so that the new run uses it from
        // its first step.
        tweeners.ForEach(tweener => tweener.SetEase(ease));
        tweenGroup.InitFrom();
        tweenGroup.PlayForward();
    }
}
