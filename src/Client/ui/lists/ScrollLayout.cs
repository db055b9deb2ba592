using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Layout calculations of a <see cref="BaseScrollLoop"/>: scroll direction, number of items needed, and position of each
/// entry. A line is a row in vertical lists and a column in horizontal ones.
/// </summary>
internal sealed class ScrollLayout
{
    private readonly UiRect content;
    private readonly UiRect viewport;
    private readonly GridLayout grid;
    private readonly int axis;
    private readonly float sign;

    public ScrollLayout(UiRect content, UiRect viewport, GridLayout grid)
    {
        (this.content, this.viewport, this.grid) = (content, viewport, grid);
        var (min, max) = (content.AnchorMin, content.AnchorMax);
        Mode = (min.X, min.Y, max.X, max.Y) switch
        {
            (0f, 1f, 1f, 1f) => ScrollMode.TopToBottom,
            (0f, 0f, 1f, 0f) => ScrollMode.BottomToTop,
            (0f, 0f, 0f, 1f) => ScrollMode.LeftToRight,
            (1f, 0f, 1f, 1f) => ScrollMode.RightToLeft,
            _ => LogInvalidAnchors(),
        };
        axis = IsVertical ? 1 : 0;
        sign = Mode is ScrollMode.BottomToTop or ScrollMode.LeftToRight ? 1f : -1f;
        ViewportSize = viewport.Size;
        content.Pivot = new Vector2(Mode == ScrollMode.RightToLeft ? 1f : 0f, Mode == ScrollMode.BottomToTop ? 0f : 1f);

        var crossSize = viewport.Size[1 - axis] - grid.Padding[1 - axis] - grid.Padding[3 - axis]
            + grid.Spacing[1 - axis];
        ItemsPerLine = CountFitting(crossSize, grid.CellSize[1 - axis] + grid.Spacing[1 - axis]);
        Lines = CountFitting(viewport.Size[axis], LineStep) + 2;
        if (Count == 0)
        {
            EngineLog.Error("行列可以包含的最大个数不能是0");
        }
    }

    public ScrollMode Mode { get; }

    public bool IsVertical => Mode is ScrollMode.TopToBottom or ScrollMode.BottomToTop;

    /// <summary>Size of the view for which the layout was calculated.</summary>
    public Vector2 ViewportSize { get; }

    /// <summary>Number of items per line.</summary>
    public int ItemsPerLine { get; }

    public int Lines { get; }

    /// <summary>Number of items needed to fill the view.</summary>
    public int Count => ItemsPerLine * Lines;

    /// <summary>Distance between two lines.</summary>
    public float LineStep => grid.CellSize[axis] + grid.Spacing[axis];

    /// <summary>Scroll distance from the start. Negative if the content is pulled beyond it.</summary>
    public float Offset => -sign * content.AnchoredPosition[axis];

    public float MaxOffset => MathF.Max(0f, content.Size[axis] - viewport.Size[axis]);

    private float PaddingBefore => Mode switch
    {
        ScrollMode.TopToBottom => grid.Padding.W,
        ScrollMode.BottomToTop => grid.Padding.Y,
        ScrollMode.LeftToRight => grid.Padding.X,
        _ => grid.Padding.Z,
    };

    public int GetLine(int index) => index / Math.Max(ItemsPerLine, 1);

    /// <summary>Returns the position of an entry, relative to the corner where the list starts.</summary>
    public Vector3 GetPosition(int index)
    {
        var offsetAlongAxis = sign * (PaddingBefore + LineStep * GetLine(index));
        var offsetInLine = index % ItemsPerLine * (grid.CellSize[1 - axis] + grid.Spacing[1 - axis]);
        return IsVertical
            ? new Vector3(grid.Padding.X + offsetInLine, offsetAlongAxis, 0f)
            : new Vector3(offsetAlongAxis, -grid.Padding.W - offsetInLine, 0f);
    }

    /// <summary>Returns the position that the content must have for a scroll distance.</summary>
    public Vector2 GetContentPosition(float offset) =>
        IsVertical ? new Vector2(0f, -sign * offset) : new Vector2(-sign * offset, 0f);

    /// <summary>Sets the content's length to that of all entries, but at least to that of the view.</summary>
    public void SetLength(int dataCount)
    {
        var lines = GetLine(dataCount + ItemsPerLine - 1);
        var length = LineStep * lines - grid.Spacing[axis] + grid.Padding[axis] + grid.Padding[axis + 2];
        var size = content.Size;
        size[axis] = MathF.Max(length, viewport.Size[axis]);
        content.SetSize(size);
    }

    /// <summary>
    /// Returns the first line that needs items. It changes only when a line has left the view completely or when another
    /// one fits in before it, so that small movements don't cause updates.
    /// </summary>
    public int GetLeadingLine(int currentLine)
    {
        var offset = Math.Clamp(Offset, 0f, MaxOffset);
        var nextLine = Maths.ToInt(MathF.Ceiling((offset - PaddingBefore - grid.CellSize[axis]) / LineStep));
        var firstVisible = Maths.ToInt(MathF.Floor((offset + grid.Spacing[axis]) / LineStep));
        return nextLine > currentLine ? nextLine : Math.Min(firstVisible, currentLine);
    }

    private static int CountFitting(float available, float step) =>
        step > 0f ? Math.Max(0, Maths.ToInt(MathF.Floor(available / step))) : 0;

    private static ScrollMode LogInvalidAnchors()
    {
        EngineLog.Error("Cotent需要设置正确的Stretch");
        return ScrollMode.TopToBottom;
    }
}
