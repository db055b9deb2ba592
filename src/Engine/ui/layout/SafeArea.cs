using System.Numerics;

namespace FleetEngine;

/// <summary>Fills the parent except for screen areas that may be covered, such as by a camera notch.</summary>
[Authored]
public class SafeArea : Component, IFrameUpdate
{
    private (Rect Safe, Vector2 Screen, Vector2 Influence) appliedState;

    /// <summary>Fraction of the covered width to keep free on the left and right, 0 to 1.</summary>
    public float HorizontalInfluence { get; set; } = 1f;

    /// <summary>Fraction of the covered height to keep free at the top and bottom, 0 to 1.</summary>
    public float VerticalInfluence { get; set; } = 1f;

    public void FrameUpdate()
    {
        var rect = UiRect.Of(this);
        if (UiSystem.Current.GetCanvas(rect) is not { } canvas)
        {
            return;
        }

        // Include the canvas scale in the comparison, because the canvas adapts to a new screen size later in the frame.
        var influence = new Vector2(HorizontalInfluence, VerticalInfluence) / canvas.PixelsPerUnit;
        var (safe, screen) = (App.SafeArea, new Vector2(App.ScreenWidth, App.ScreenHeight));
        if ((safe, screen, influence) == appliedState)
        {
            return;
        }

        appliedState = (safe, screen, influence);
        var (marginMin, marginMax) = (safe.Min * influence, (screen - safe.Max) * influence);
        rect.Fill(marginMin.X, marginMin.Y, marginMax.X, marginMax.Y);
    }

    protected override void OnEnabled() => appliedState = default;
}
