using System.Numerics;

namespace FleetEngine;

/// <summary>The way between places in a text and points of its layout, for carets and selections.</summary>
internal sealed partial class TextLayout
{
    /// <summary>Where a caret stands in front of a character of the text as written; of no width.</summary>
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

    /// <summary>The place in the text as written that is nearest to a point.</summary>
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

        // Behind a line that was wrapped, the caret stays in it.
        return chosen.End < characters.Count ? characters[chosen.End - 1].Item.Source : textLength;
    }

    /// <summary>The areas that a part of the text covers, one for each line.</summary>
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
