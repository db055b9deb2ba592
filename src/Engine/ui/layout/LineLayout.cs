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

    public override LayoutNeeds Measure(int axis)
    {
        FindChildren();
        var total = new LayoutNeeds(0f, 0f, 0f);
        foreach (var child in Children)
        {
            var needs = NeedsOf(child, axis);
            total = axis == lineAxis
                ? new LayoutNeeds(
                    total.Minimum + needs.Minimum, total.Preferred + needs.Preferred, total.Flexible + needs.Flexible)
                : new LayoutNeeds(
                    MathF.Max(total.Minimum, needs.Minimum), MathF.Max(total.Preferred, needs.Preferred),
                    MathF.Max(total.Flexible, needs.Flexible));
        }

        var (before, behind) = PaddingAlong(axis);
        var fixedRoom = before + behind + (axis == lineAxis ? spacing * Math.Max(0, Children.Count - 1) : 0f);
        return total with { Minimum = total.Minimum + fixedRoom, Preferred = total.Preferred + fixedRoom };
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

    private void ArrangeAlong(int axis, LayoutNeeds total)
    {
        var room = UiRect.Size[axis];
        var between = total.Preferred > total.Minimum
            ? Maths.Clamp01((room - total.Minimum) / (total.Preferred - total.Minimum))
            : 1f;
        var surplus = MathF.Max(0f, room - total.Preferred);
        var share = total.Flexible > 0f ? surplus / total.Flexible : 0f;
        var place = total.Flexible > 0f && surplus > 0f
            ? PaddingAlong(axis).Before
            : StartOf(axis, MathF.Min(room, total.Preferred) - PaddingAlong(axis).Before - PaddingAlong(axis).Behind);
        for (var i = 0; i < Children.Count; i++)
        {
            var child = Children[isReversed ? Children.Count - 1 - i : i];
            var needs = NeedsOf(child, axis);
            var length = needs.Minimum + (needs.Preferred - needs.Minimum) * between + needs.Flexible * share;
            Put(child, axis, place, length);
            place += length + spacing;
        }
    }

    private void ArrangeAcross(int axis)
    {
        var (before, behind) = PaddingAlong(axis);
        var room = UiRect.Size[axis] - before - behind;
        foreach (var child in Children)
        {
            var needs = NeedsOf(child, axis);
            var most = needs.Flexible > 0f ? room : needs.Preferred;
            var length = Math.Clamp(room, needs.Minimum, MathF.Max(needs.Minimum, most));
            Put(child, axis, StartOf(axis, length), length);
        }
    }

    /// <summary>
    /// Positions a child. If the layout doesn't control its size, the child is aligned within the available space.
    /// </summary>
    private void Put(UiRect child, int axis, float start, float length)
    {
        if (!Controls(axis))
        {
            start += (length - child.Size[axis]) * AnchorShare(axis);
            length = child.Size[axis];
        }

        child.PlaceAlong(axis, start, length);
    }

    private LayoutNeeds NeedsOf(UiRect child, int axis)
    {
        var expands = axis == 0 ? expandsWidth : expandsHeight;
        if (!Controls(axis) || !Layout.TryMeasure(child, axis, out var needs) && !expands)
        {
            needs = new LayoutNeeds(child.Size[axis], child.Size[axis], 0f);
        }

        return expands ? needs with { Flexible = MathF.Max(needs.Flexible, 1f) } : needs;
    }

    private bool Controls(int axis) => axis == 0 ? controlsWidth : controlsHeight;
}

/// <summary>Arranges children from left to right.</summary>
public class RowLayout() : LineLayout(0);

/// <summary>Arranges children from top to bottom.</summary>
public class ColumnLayout() : LineLayout(1);
