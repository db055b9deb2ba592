/*
 * Sets an object's width, height or both from the sizes its content asks for. Enabling it
 * registers it in the UiRect's controller list and marks the object for rebuild; Arrange then
 * handles one axis per call, measuring the content and writing the result back through SetSize.
 * Disabling takes it off the list and leaves the last size in place.
 */
namespace FleetEngine;

public enum SizeFit
{
    /// <summary>Doesn't change the size along this axis.</summary>
    None,
    Minimum,
    Preferred,
}

/// <summary>Resizes its object to fit its content: a text, an image or a layout.</summary>
[Authored]
public class SizeFitter : Component, ILayoutController
{
    private SizeFit horizontal;
    private SizeFit vertical;

    public SizeFit Horizontal
    {
        get => horizontal;
        set => Change(ref horizontal, value);
    }

    public SizeFit Vertical
    {
        get => vertical;
        set => Change(ref vertical, value);
    }

    public bool ArrangesChildren => false;

    public void Arrange(int axis)
    {
        var fit = axis == 0 ? horizontal : vertical;
        if (fit == SizeFit.None)
        {
            return;
        }

        var rect = UiRect.Of(this);
        var layoutSize = Layout.Measure(rect, axis);
        var size = rect.Size;
        // Replaces one component, so the other axis keeps its current size. With anchors 0 to 1 in
        // a parent 200 wide, a measured 120 is stored as a size delta of -80.
        size[axis] = fit == SizeFit.Minimum ? layoutSize.Minimum : layoutSize.Preferred;
        rect.SetSize(size);
    }

    protected override void OnEnabled()
    {
        UiRect.Of(this).LayoutControllers.Add(this);
        Layout.MarkForRebuild(UiRect.Of(this));
    }

    protected override void OnDisabled() => UiRect.Of(this).LayoutControllers.Remove(this);

    private protected override void OnAttached() => UiRect.Of(this);

    private void Change(ref SizeFit field, SizeFit value)
    {
        field = value;
        if (IsActiveAndEnabled)
        {
            Layout.MarkForRebuild(UiRect.Of(this));
        }
    }
}
