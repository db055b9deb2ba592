using System.Numerics;

namespace FleetEngine;

/// <summary>Fills its parent, less the parts of the screen that something may cover, such as a camera notch.</summary>
[Authored]
public class SafeArea : Component, IFrameUpdate
{
    private (Rect Safe, Vector2 Size, float, float) used;

    /// <summary>How much of the covered width at the left and right is kept free, 0 to 1.</summary>
    public float HorizontalInfluence { get; set; } = 1f;

    /// <summary>The same at the top and bottom.</summary>
    public float VerticalInfluence { get; set; } = 1f;

    public void FrameUpdate()
    {
        var screen = new Vector2(App.ScreenWidth, App.ScreenHeight);
        var safe = App.SafeArea;
        var rect = UiRect.Of(this);
        var canvas = UiSystem.Current.CanvasOf(rect);
        var now = (safe, screen, HorizontalInfluence, VerticalInfluence);
        if (now == used || canvas is null)
        {
            return;
        }

        used = now;
        var influence = new Vector2(HorizontalInfluence, VerticalInfluence) / canvas.PixelsPerUnit;
        var (before, behind) = (safe.Min * influence, (screen - safe.Max) * influence);
        rect.Fill(before.X, before.Y, behind.X, behind.Y);
    }

    protected override void OnEnabled() => used = default;
}
