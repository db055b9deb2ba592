using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Conversion between indices of the original text and positions in the layout, for carets and selections.
/// </summary>
internal sealed partial class TextLayout
{
    /// <summary>Position and height of the caret before a character of the original text. The width is 0.</summary>
    public Rect CaretAt(int index)
    {
        foreach (var line in lines)
        {
            for (var i = line.Start; i < line.End; i++)
            {
                if (characters[i].Item.Source >= index)
                {
                    return At(characters[i].X, line);
                }
            }
        }

        var last = lines[^1];
        return last.End > last.Start
            ? At(characters[last.End - 1].X + characters[last.End - 1].Advance, last)
            : At((int)anchor % 3 * 0.5f * roomWidth, last);

        static Rect At(float x, TextLine line) => new(x, line.Bottom, 0f, line.Top - line.Bottom);
    }

    /// <summary>Index in the original text that is closest to a point.</summary>
    public int IndexAt(Vector2 point)
    {
        var chosen = lines[0];
        foreach (var line in lines)
        {
            chosen = point.Y < chosen.Bottom ? line : chosen;
        }

        for (var i = chosen.Start; i < chosen.End; i++)
        {
            if (characters[i].Item.Character.Value == '\n' || point.X < characters[i].X + characters[i].Advance / 2f)
            {
                return characters[i].Item.Source;
            }
        }

        // Behind the end of a wrapped line: keep the caret in that line.
        return chosen.End < characters.Count ? characters[chosen.End - 1].Item.Source : textLength;
    }

    /// <summary>Adds the rectangles that cover a range of the text, one per line.</summary>
    public void FindArea(int from, int to, List<Rect> areas)
    {
        foreach (var line in lines)
        {
            var (left, right) = (float.MaxValue, float.MinValue);
            for (var i = line.Start; i < line.End; i++)
            {
                if (characters[i].Item.Source >= from && characters[i].Item.Source < to)
                {
                    left = MathF.Min(left, characters[i].X);
                    right = MathF.Max(right, characters[i].X + characters[i].Advance);
                }
            }

            if (left < right)
            {
                areas.Add(new Rect(left, line.Bottom, right - left, line.Top - line.Bottom));
            }
        }
    }
}
