using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Where the list stands, and how it gets elsewhere at once or in a glide.</summary>
public partial class BaseScrollLoop
{
    private const float JumpDelay = 0.3f;

    /// <summary>The number of lines that have been scrolled past.</summary>
    public int GetStartIndex() => Maths.ToInt(MathF.Floor(circle.Offset / circle.Step));

    /// <summary>The last entry that has an item, if there are as many entries.</summary>
    public int GetEndIndex() => leadingLine * circle.LineLength + circle.Count - 1;

    /// <summary>Puts the line of an entry to the beginning of the window, as far as there are entries behind it.</summary>
    public void JumpToIndex(int index) => JumpTo(
        circle.ContentAt(Math.Clamp(circle.Step * circle.LineOf(index), 0f, circle.LargestOffset)));

    public void JumpToEnd() => JumpTo(circle.ContentAt(circle.LargestOffset));

    /// <summary>Glides to the end after a moment, in which new entries can be seen coming.</summary>
    public void JumpToEndAnim(float animTime) =>
        content.AnchorMoveTo(circle.ContentAt(circle.LargestOffset), animTime).SetDelay(JumpDelay);

    public void JumpToPos(float x, float y) => JumpTo(new Vector2(x, y));

    private void JumpTo(Vector2 position)
    {
        ContentPosition = position;
        scrollRect.StopMovement();
        OnRefreshHandler(position);
    }
}
