using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Conversion between indices of the original text and positions in the layout, for carets and selections.
/// </summary>
internal sealed partial class TextLayout
{
    /// <summary>Position and height of the caret before a character of the original text. The width is 0.</summary>
    public Rect GetCaretRect(int index)
    {
        foreach (var line in lines)
        {
            for (var i = line.Start; i < line.End; i++)
            {
                if (characters[i].Item.SourceIndex >= index)
                {
                    return CreateCaretRect(characters[i].X, line);
                }
            }
        }

        var lastLine = lines[^1];
        return lastLine.End > lastLine.Start
            ? CreateCaretRect(characters[lastLine.End - 1].X + characters[lastLine.End - 1].Advance, lastLine)
            : CreateCaretRect((int)anchor % 3 * 0.5f * availableWidth, lastLine);

        static Rect CreateCaretRect(float x, TextLine line) => new(x, line.Bottom, 0f, line.Top - line.Bottom);
    }

    /// <summary>Index in the original text that is closest to a point.</summary>
    public int GetIndexAt(Vector2 point)
    {
        var closestLine = lines[0];
        foreach (var line in lines)
        {
            closestLine = point.Y < closestLine.Bottom ? line : closestLine;
        }

        for (var i = closestLine.Start; i < closestLine.End; i++)
        {
            if (characters[i].Item.Character.Value == '\n' || point.X < characters[i].X + characters[i].Advance / 2f)
            {
                return characters[i].Item.SourceIndex;
            }
        }

        // Behind the end of a wrapped line: keep the caret in that line.
        return closestLine.End < characters.Count ? characters[closestLine.End - 1].Item.SourceIndex : textLength;
    }

    /// <summary>Adds the rectangles that cover a range of the text, one per line.</summary>
    public void FindSelectionRects(int from, int to, List<Rect> rects)
    {
        foreach (var line in lines)
        {
            var (left, right) = (float.MaxValue, float.MinValue);
            for (var i = line.Start; i < line.End; i++)
            {
                if (characters[i].Item.SourceIndex >= from && characters[i].Item.SourceIndex < to)
                {
                    left = MathF.Min(left, characters[i].X);
                    right = MathF.Max(right, characters[i].X + characters[i].Advance);
                }
            }

            if (left < right)
            {
                rects.Add(new Rect(left, line.Bottom, right - left, line.Top - line.Bottom));
            }
        }
    }
}
