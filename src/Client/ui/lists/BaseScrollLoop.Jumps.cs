using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Scroll position and jumps, with or without animation.</summary>
public partial class BaseScrollLoop
{
    private const float JumpDelay = 0.3f;

    /// <summary>Index of the first visible line.</summary>
    public int GetStartIndex() => Maths.ToInt(MathF.Floor(layout.Offset / layout.LineStep));

    /// <summary>Index of the last entry that has an item. May exceed the number of entries.</summary>
    public int GetEndIndex() => leadingLine * layout.ItemsPerLine + layout.Count - 1;

    /// <summary>Scrolls an entry's line to the start of the view, or as close as the end of the list allows.</summary>
    public void JumpToIndex(int index) => JumpTo(
        layout.GetContentPosition(Math.Clamp(layout.LineStep * layout.GetLine(index), 0f, layout.MaxOffset)));

    public void JumpToEnd() => JumpTo(layout.GetContentPosition(layout.MaxOffset));

    /// <summary>Scrolls smoothly to the end, after a short delay in which new entries appear.</summary>
    public void JumpToEndAnim(float animTime) =>
        content.AnchorMoveTo(layout.GetContentPosition(layout.MaxOffset), animTime).SetDelay(JumpDelay);

    public void JumpToPos(float x, float y) => JumpTo(new Vector2(x, y));

    private void JumpTo(Vector2 position)
    {
        ContentPosition = position;
        scrollRect.StopMovement();
        OnRefreshHandler(position);
    }
}
