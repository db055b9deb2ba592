using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// The measures of a <see cref="BaseScrollLoop"/>: which way it grows, how many items its window needs, and where each
/// entry belongs. A line is a row of a list that scrolls up and down, a column of others.
/// </summary>
internal sealed class ScrollCircle
{
    private readonly UiRect content;
    private readonly UiRect viewport;
    private readonly GridLayout grid;
    private readonly int axis;
    private readonly float sign;

    public ScrollCircle(UiRect content, UiRect viewport, GridLayout grid)
    {
        (this.content, this.viewport, this.grid) = (content, viewport, grid);
        var (min, max) = (content.AnchorMin, content.AnchorMax);
        Mode = (min.X, min.Y, max.X, max.Y) switch
        {
            (0f, 1f, 1f, 1f) => ScrollMode.TopToBottom,
            (0f, 0f, 1f, 0f) => ScrollMode.BottomToTop,
            (0f, 0f, 0f, 1f) => ScrollMode.LeftToRight,
            (1f, 0f, 1f, 1f) => ScrollMode.RightToLeft,
            _ => ReportAnchors(),
        };
        axis = IsVertical ? 1 : 0;
        sign = Mode is ScrollMode.BottomToTop or ScrollMode.LeftToRight ? 1f : -1f;
        WindowSize = viewport.Size;
        content.Pivot = new Vector2(Mode == ScrollMode.RightToLeft ? 1f : 0f, Mode == ScrollMode.BottomToTop ? 0f : 1f);

        var across = viewport.Size[1 - axis] - grid.Padding[1 - axis] - grid.Padding[3 - axis]
            + grid.Spacing[1 - axis];
        LineLength = Fit(across, grid.CellSize[1 - axis] + grid.Spacing[1 - axis]);
        Lines = Fit(viewport.Size[axis], Step) + 2;
        if (Count == 0)
        {
            EngineLog.Error("行列可以包含的最大个数不能是0");
        }
    }

    public ScrollMode Mode { get; }

    public bool IsVertical => Mode is ScrollMode.TopToBottom or ScrollMode.BottomToTop;

    /// <summary>What all this was worked out for.</summary>
    public Vector2 WindowSize { get; }

    /// <summary>Items in a line.</summary>
    public int LineLength { get; }

    public int Lines { get; }

    /// <summary>Items that the window needs, whatever there is to show.</summary>
    public int Count => LineLength * Lines;

    /// <summary>From one line to the next.</summary>
    public float Step => grid.CellSize[axis] + grid.Spacing[axis];

    /// <summary>How far the content has moved from its beginning; below zero when it is pulled beyond that.</summary>
    public float Offset => -sign * content.AnchoredPosition[axis];

    public float LargestOffset => MathF.Max(0f, content.Size[axis] - viewport.Size[axis]);

    private float PaddingBefore => Mode switch
    {
        ScrollMode.TopToBottom => grid.Padding.W,
        ScrollMode.BottomToTop => grid.Padding.Y,
        ScrollMode.LeftToRight => grid.Padding.X,
        _ => grid.Padding.Z,
    };

    public int LineOf(int index) => index / Math.Max(LineLength, 1);

    /// <summary>Where an entry belongs, from the corner that the content grows from.</summary>
    public Vector3 PlaceOf(int index)
    {
        var along = sign * (PaddingBefore + Step * LineOf(index));
        var inLine = index % LineLength * (grid.CellSize[1 - axis] + grid.Spacing[1 - axis]);
        return IsVertical
            ? new Vector3(grid.Padding.X + inLine, along, 0f)
            : new Vector3(along, -grid.Padding.W - inLine, 0f);
    }

    /// <summary>The content's position when it has moved so far from its beginning.</summary>
    public Vector2 ContentAt(float offset) =>
        IsVertical ? new Vector2(0f, -sign * offset) : new Vector2(-sign * offset, 0f);

    /// <summary>Makes the content as long as all entries are, and at least as long as the window.</summary>
    public void SetLength(int dataCount)
    {
        var lines = LineOf(dataCount + LineLength - 1);
        var length = Step * lines - grid.Spacing[axis] + grid.Padding[axis] + grid.Padding[axis + 2];
        var size = content.Size;
        size[axis] = MathF.Max(length, viewport.Size[axis]);
        content.SetSize(size);
    }

    /// <summary>
    /// The first of the lines that have items. It changes when a line has left the window altogether, or when there is
    /// room for one before it, so that small movements back and forth change nothing.
    /// </summary>
    public int LeadingLine(int present)
    {
        var offset = Math.Clamp(Offset, 0f, LargestOffset);
        var forward = Maths.ToInt(MathF.Ceiling((offset - PaddingBefore - grid.CellSize[axis]) / Step));
        var back = Maths.ToInt(MathF.Floor((offset + grid.Spacing[axis]) / Step));
        return forward > present ? forward : Math.Min(back, present);
    }

    private static int Fit(float room, float step) => step > 0f ? Math.Max(0, Maths.ToInt(MathF.Floor(room / step))) : 0;

    private static ScrollMode ReportAnchors()
    {
        EngineLog.Error("Cotent需要设置正确的Stretch");
        return ScrollMode.TopToBottom;
    }
}
