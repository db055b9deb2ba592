namespace FleetEngine;

/// <summary>
/// Base class of layouts that arrange children in a line. Children get their preferred size if there is enough space. The
/// remaining space is shared by flexible children, or by all if the layout expands them.
/// </summary>
[Authored]
public abstract class LineLayout(int lineAxis) : LayoutGroup
{
    private float spacing;
    private bool controlsWidth = true;
    private bool controlsHeight = true;
    private bool expandsWidth;
    private bool expandsHeight;
    private bool isReversed;

    public float Spacing
    {
        get => spacing;
        set => Change(ref spacing, value);
    }

    /// <summary>
    /// True to set the width of the children, false to keep it. Children without size requirements always keep their own.
    /// </summary>
    public bool ControlsWidth
    {
        get => controlsWidth;
        set => Change(ref controlsWidth, value);
    }

    public bool ControlsHeight
    {
        get => controlsHeight;
        set => Change(ref controlsHeight, value);
    }

    /// <summary>True to distribute remaining width to all children, even if they aren't flexible.</summary>
    public bool ExpandsWidth
    {
        get => expandsWidth;
        set => Change(ref expandsWidth, value);
    }

    public bool ExpandsHeight
    {
        get => expandsHeight;
        set => Change(ref expandsHeight, value);
    }

    /// <summary>True to start with the last child.</summary>
    public bool IsReversed
    {
        get => isReversed;
        set => Change(ref isReversed, value);
    }

    public override LayoutSize Measure(int axis)
    {
        FindChildren();
        var total = new LayoutSize(0f, 0f, 0f);
        foreach (var child in Children)
        {
            var size = GetSize(child, axis);
            total = axis == lineAxis
                ? new LayoutSize(
                    total.Minimum + size.Minimum, total.Preferred + size.Preferred, total.Flexible + size.Flexible)
                : new LayoutSize(
                    MathF.Max(total.Minimum, size.Minimum), MathF.Max(total.Preferred, size.Preferred),
                    MathF.Max(total.Flexible, size.Flexible));
        }

        var (paddingStart, paddingEnd) = GetPadding(axis);
        var fixedSize = paddingStart + paddingEnd + (axis == lineAxis ? spacing * Math.Max(0, Children.Count - 1) : 0f);
        return total with { Minimum = total.Minimum + fixedSize, Preferred = total.Preferred + fixedSize };
    }

    public override void Arrange(int axis)
    {
        // This also updates the list of children. The result is needed only along the line.
        var total = Measure(axis);
        if (axis == lineAxis)
        {
            ArrangeAlong(axis, total);
        }
        else
        {
            ArrangeAcross(axis);
        }
    }

    private void ArrangeAlong(int axis, LayoutSize total)
    {
        var available = UiRect.Size[axis];
        var preferredFraction = total.Preferred > total.Minimum
            ? Maths.Clamp01((available - total.Minimum) / (total.Preferred - total.Minimum))
            : 1f;
        var extra = MathF.Max(0f, available - total.Preferred);
        var extraPerFlexible = total.Flexible > 0f ? extra / total.Flexible : 0f;
        var start = total.Flexible > 0f && extra > 0f
            ? GetPadding(axis).Before
            : GetStart(axis, MathF.Min(available, total.Preferred) - GetPadding(axis).Before - GetPadding(axis).Behind);
        for (var i = 0; i < Children.Count; i++)
        {
            var child = Children[isReversed ? Children.Count - 1 - i : i];
            var size = GetSize(child, axis);
            var length = size.Minimum + (size.Preferred - size.Minimum) * preferredFraction + size.Flexible * extraPerFlexible;
            PlaceChild(child, axis, start, length);
            start += length + spacing;
        }
    }

    private void ArrangeAcross(int axis)
    {
        var (paddingStart, paddingEnd) = GetPadding(axis);
        var available = UiRect.Size[axis] - paddingStart - paddingEnd;
        foreach (var child in Children)
        {
            var size = GetSize(child, axis);
            var maxLength = size.Flexible > 0f ? available : size.Preferred;
            var length = Math.Clamp(available, size.Minimum, MathF.Max(size.Minimum, maxLength));
            PlaceChild(child, axis, GetStart(axis, length), length);
        }
    }

    /// <summary>
    /// Positions a child. If the layout doesn't control its size, the child is aligned within the available space.
    /// </summary>
    private void PlaceChild(UiRect child, int axis, float start, float length)
    {
        if (!ControlsSize(axis))
        {
            start += (length - child.Size[axis]) * GetAnchorFraction(axis);
            length = child.Size[axis];
        }

        child.SetAlongAxis(axis, start, length);
    }

    private LayoutSize GetSize(UiRect child, int axis)
    {
        var expands = axis == 0 ? expandsWidth : expandsHeight;
        if (!ControlsSize(axis) || !Layout.TryMeasure(child, axis, out var size) && !expands)
        {
            size = new LayoutSize(child.Size[axis], child.Size[axis], 0f);
        }

        return expands ? size with { Flexible = MathF.Max(size.Flexible, 1f) } : size;
    }

    private bool ControlsSize(int axis) => axis == 0 ? controlsWidth : controlsHeight;
}

/// <summary>Arranges children from left to right.</summary>
public class RowLayout() : LineLayout(0);

/// <summary>Arranges children from top to bottom.</summary>
public class ColumnLayout() : LineLayout(1);
