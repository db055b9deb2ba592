/*
 * Holds size requirements set from outside and hands them to Layout.TryMeasure, which combines
 * them with those of the object's other components. It takes part only while enabled, when it is
 * in the object's list of layout elements. Setting a requirement then queues the surrounding
 * layouts, so several changes in a frame share one update.
 */
namespace FleetEngine;

/// <summary>
/// Sets size requirements that override those of other components on the object. Negative values mean that there is no
/// requirement.
/// </summary>
[Authored]
public sealed class LayoutElement : Component, ILayoutElement
{
    private float minimumWidth = -1f;
    private float minimumHeight = -1f;
    private float preferredWidth = -1f;
    private float preferredHeight = -1f;
    private float flexibleWidth = -1f;
    private float flexibleHeight = -1f;
    /// <summary>
    /// Read by LayoutGroup.FindChildren through the object's layout elements, so it has no effect
    /// while this component is disabled.
    /// </summary>
    private bool isIgnored;

    /// <summary>
    /// Above the interface's default of 0, so a preferred width of 50 here replaces 120 from a
    /// component with that default. Negative values are skipped, which leaves the other component's
    /// value in place.
    /// </summary>
    public int LayoutPriority { get; set; } = 1;

    /// <summary>True to exclude the object from its parent's layout.</summary>
    public bool IsIgnored
    {
        get => isIgnored;
        set => Change(ref isIgnored, value);
    }

    public float MinimumWidth
    {
        get => minimumWidth;
        set => Change(ref minimumWidth, value);
    }

    public float MinimumHeight
    {
        get => minimumHeight;
        set => Change(ref minimumHeight, value);
    }

    public float PreferredWidth
    {
        get => preferredWidth;
        set => Change(ref preferredWidth, value);
    }

    public float PreferredHeight
    {
        get => preferredHeight;
        set => Change(ref preferredHeight, value);
    }

    public float FlexibleWidth
    {
        get => flexibleWidth;
        set => Change(ref flexibleWidth, value);
    }

    public float FlexibleHeight
    {
        get => flexibleHeight;
        set => Change(ref flexibleHeight, value);
    }

    public LayoutSize Measure(int axis) => axis == 0
        ? new LayoutSize(minimumWidth, preferredWidth, flexibleWidth)
        : new LayoutSize(minimumHeight, preferredHeight, flexibleHeight);

    protected override void OnEnabled()
    {
        UiRect.Of(this).LayoutElements.Add(this);
        Layout.MarkForRebuild(UiRect.Of(this));
    }

    protected override void OnDisabled()
    {
        UiRect.Of(this).LayoutElements.Remove(this);
        Layout.MarkForRebuild(UiRect.Of(this));
    }

    /// <summary>
    /// Queues an update even if the value is the same. While inactive it only stores the value, and
    /// OnEnabled queues the update later.
    /// </summary>
    private void Change<T>(ref T field, T value)
    {
        field = value;
        if (IsActiveAndEnabled)
        {
            Layout.MarkForRebuild(UiRect.Of(this));
        }
    }
}
