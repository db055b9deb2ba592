namespace FleetEngine;

/// <summary>
/// Shows what is below it only where the graphic on its own object is solid. A rectangle is cheaper as a <see
/// cref="RectMask"/>.
/// </summary>
[Authored]
public class ShapeMask : Component
{
    private bool showsShape = true;

    /// <summary>Whether the graphic itself is seen.</summary>
    public bool ShowsShape
    {
        get => showsShape;
        set
        {
            showsShape = value;
            UiSystem.Current.Changed(UiRect.Of(this));
        }
    }

    protected override void OnEnabled()
    {
        UiRect.Of(this).ShapeMask = this;
        UiSystem.Current.Changed(UiRect.Of(this));
    }

    protected override void OnDisabled()
    {
        UiRect.Of(this).ShapeMask = null;
        UiSystem.Current.Changed(UiRect.Of(this));
    }
}
