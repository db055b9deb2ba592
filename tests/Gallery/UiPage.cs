using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Base class of UI pages: provides a canvas with a plain background.</summary>
public abstract class UiPage : GalleryPage
{
    public sealed override void Open(SceneObject root)
    {
        var canvas = UiKit.Canvas("Canvas", root.Transform);
        var background = new SceneObject("Sky", canvas.Transform).AddComponent<PanelShape>();
        background.UiRect.Fill(-2f, -2f, -2f, -2f);
        (background.Color, background.LowerColor) = (Color.Lerp(UiTheme.Space, UiTheme.Border, 0.35f), UiTheme.Space);
        Open(canvas);
    }

    protected abstract void Open(Canvas canvas);
}
