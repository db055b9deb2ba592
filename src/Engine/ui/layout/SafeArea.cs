using System.Numerics;

namespace FleetEngine;

/// <summary>Fills its parent, less the parts of the screen that something may cover, such as a camera notch.</summary>
[Authored]
public class SafeArea : Component, IFrameUpdate
{
    private (Rect Safe, Vector2 Screen, Vector2 Influence) used;

    /// <summary>How much of the covered width at the left and right is kept free, 0 to 1.</summary>
    public float HorizontalInfluence { get; set; } = 1f;

    /// <summary>The same at the top and bottom.</summary>
    public float VerticalInfluence { get; set; } = 1f;

    public void FrameUpdate()
    {
        var rect = UiRect.Of(this);
        if (UiSystem.Current.CanvasOf(rect) is not { } canvas)
        {
            return;
        }

        // The canvas takes over a new size of the screen later in the frame, so its scale counts as a change too.
        var influence = new Vector2(HorizontalInfluence, VerticalInfluence) / canvas.PixelsPerUnit;
        var (safe, screen) = (App.SafeArea, new Vector2(App.ScreenWidth, App.ScreenHeight));
        if ((safe, screen, influence) == used)
        {
            return;
        }

        used = (safe, screen, influence);
        var (before, behind) = (safe.Min * influence, (screen - safe.Max) * influence);
        rect.Fill(before.X, before.Y, behind.X, behind.Y);
    }

    protected override void OnEnabled() => used = default;
}
