namespace FleetEngine;

/// <summary>
/// Shows its children only where the graphic on the same object is opaque. For rectangles, <see cref="RectMask"/> is
/// faster.
/// </summary>
[Authored]
public class ShapeMask : Component
{
    private bool showsShape = true;

    /// <summary>True to draw the graphic itself as well.</summary>
    public bool ShowsShape
    {
        get => showsShape;
        set
        {
            showsShape = value;
            UiSystem.Current.MarkChanged(UiRect.Of(this));
        }
    }

    protected override void OnEnabled()
    {
        UiRect.Of(this).ShapeMask = this;
        UiSystem.Current.MarkChanged(UiRect.Of(this));
    }

    protected override void OnDisabled()
    {
        UiRect.Of(this).ShapeMask = null;
        UiSystem.Current.MarkChanged(UiRect.Of(this));
    }
}
