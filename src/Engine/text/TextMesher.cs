using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Turns a laid out text into quads whose pixels fall on those of the screen, as long as the text's corner does.
/// </summary>
internal static class TextMesher
{
    /// <summary>Larger letters are drawn at this many pixels and stretched; nobody sees the difference.</summary>
    private const float MostPixels = 256f;

    /// <param name="mesh">
    /// Gets a quad for each visible character: its corners clockwise from the upper left one.
    /// </param>
    /// <param name="layout">The text.</param>
    /// <param name="corner">The upper left corner of the text's rectangle.</param>
    /// <param name="scale">Pixels of the screen for each unit.</param>
    /// <param name="atlas">Where the glyphs are drawn.</param>
    public static void Fill(UiMesh mesh, TextLayout layout, Vector2 corner, float scale, GlyphAtlas atlas)
    {
        foreach (ref readonly var line in layout.Lines)
        {
            // Letters on a whole pixel are sharp; all of a line move together.
            var baseline = MathF.Round(line.Baseline * scale);
            foreach (ref readonly var character in layout.Characters[line.Start..line.End])
            {
                if (character.IsVisible)
                {
                    AddCharacter(mesh, character, corner, baseline, scale, atlas);
                }
            }
        }

        AddUnderlines(mesh, layout, corner, scale);
    }

    private static void AddCharacter(
        UiMesh mesh, in PlacedCharacter character, Vector2 corner, float baseline, float scale, GlyphAtlas atlas)
    {
        ref readonly var style = ref character.Item.Style;
        if (character.Item.IsQuad)
        {
            // Shows nothing by itself: the atlas is clear at its corner. Others draw something in its place.
            AddQuad(
                mesh,
                new Rect(corner.X + character.X, corner.Y + baseline / scale, character.Advance, style.Size),
                default,
                style.Color);
            return;
        }

        var x = character.X * scale;
        var isWide = LineBreaks.IsWide(character.Item.Character);
        var left = isWide ? MathF.Round(x) : MathF.Floor(x);
        var shift = isWide ? 0 : (int)((x - left) * 4f);
        var pixels = MathF.Min(style.Size * scale, MostPixels);
        var unit = style.Size / pixels;
        var picture = atlas.Find(character.Glyph, pixels, shift);
        if (mesh.IsOnPixels && !style.IsItalic && pixels < MostPixels)
        {
            picture = picture.WithoutEdge(atlas.Texture.Width);
        }

        var area = new Rect(
            corner.X + left / scale + picture.Area.X * unit, corner.Y + baseline / scale + picture.Area.Y * unit,
            picture.Area.Width * unit, picture.Area.Height * unit);
        AddQuad(mesh, area, picture.Uv, style.Color);
        if (style.IsItalic)
        {
            var vertices = mesh.Vertices[^4..];
            var origin = corner.Y + baseline / scale;
            for (var i = 0; i < vertices.Length; i++)
            {
                vertices[i].Position.X += (vertices[i].Position.Y - origin) * FontMetrics.Slant;
            }
        }
    }

    private static void AddQuad(UiMesh mesh, Rect area, Vector4 uv, Color32 color)
    {
        var (right, top) = (area.X + area.Width, area.Y + area.Height);
        var corners = mesh.AddCorners(4);
        corners[0].Set(area.X, top, color, uv.X, uv.W);
        corners[1].Set(right, top, color, uv.Z, uv.W);
        corners[2].Set(right, area.Y, color, uv.Z, uv.Y);
        corners[3].Set(area.X, area.Y, color, uv.X, uv.Y);
    }

    private static void AddUnderlines(UiMesh mesh, TextLayout layout, Vector2 corner, float scale)
    {
        foreach (ref readonly var line in layout.Lines)
        {
            for (var i = line.Start; i < line.End; i++)
            {
                var first = layout.Characters[i];
                if (!first.Item.Style.IsUnderlined)
                {
                    continue;
                }

                while (i + 1 < line.End && layout.Characters[i + 1].Item.Style == first.Item.Style)
                {
                    i++;
                }

                var end = layout.Characters[i];
                var size = first.Item.Style.Size;
                var thickness = MathF.Max(1f, MathF.Round(size * scale * 0.06f)) / scale;
                var y = MathF.Round((line.Baseline - size * 0.12f) * scale) / scale;
                mesh.AddPlain(
                    new Rect(corner.X + first.X, corner.Y + y - thickness, end.X + end.Advance - first.X, thickness),
                    first.Item.Style.Color);
            }
        }
    }
}
