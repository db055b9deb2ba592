using System.Numerics;

namespace FleetEngine;

/// <summary>Creates the quads of a laid out text, aligned to screen pixels if the text's rectangle is.</summary>
internal static class TextMesher
{
    /// <summary>
    /// Maximum size in pixels at which glyphs are rendered. Larger ones are scaled up, which isn't visible.
    /// </summary>
    private const float MostPixels = 256f;

    /// <param name="mesh">Receives a quad per visible character, with vertices clockwise from the upper left.</param>
    /// <param name="corner">Upper left corner of the text's rectangle.</param>
    /// <param name="scale">Screen pixels per unit.</param>
    public static void Fill(UiMesh mesh, TextLayout layout, Vector2 corner, float scale, GlyphAtlas atlas)
    {
        var pen = default(Pen);
        var style = -1;
        foreach (ref readonly var line in layout.Lines)
        {
            // Align the baseline to whole pixels for sharp letters.
            var y = corner.Y + MathF.Round(line.Baseline * scale) / scale;
            foreach (ref readonly var character in layout.Characters[line.Start..line.End])
            {
                if (!character.IsVisible)
                {
                    continue;
                }

                if (character.Item.Style != style)
                {
                    style = character.Item.Style;
                    pen = new Pen(layout.Styles[style], scale, mesh.IsOnPixels);
                    mesh.IsSharp &= pen.LeavesEdge;
                }

                AddCharacter(mesh, character, new Vector2(corner.X, y), pen, layout.Font, atlas);
            }
        }

        AddUnderlines(mesh, layout, corner, scale);
    }

    private static void AddCharacter(
        UiMesh mesh, in PlacedCharacter character, Vector2 start, in Pen pen, Font font, GlyphAtlas atlas)
    {
        if (character.Item.IsQuad)
        {
            // Transparent, because the corner of the atlas is empty. Other components draw an image in its place.
            var room = new Rect(start.X + character.X, start.Y, character.Advance, pen.Height);
            AddQuad(mesh, room, default, pen.Color);
            return;
        }

        var x = character.X * pen.Scale;
        var isWide = LineBreaks.IsWide(character.Item.Character);
        var left = isWide ? MathF.Round(x) : MathF.Floor(x);
        var shift = isWide ? 0 : (int)((x - left) * 4f);
        var picture = atlas.Find(font, character.Glyph, pen.Size, shift);
        if (pen.LeavesEdge)
        {
            picture = picture.WithoutEdge(atlas.Edge);
        }

        var area = new Rect(
            start.X + left / pen.Scale + picture.Area.X * pen.Unit, start.Y + picture.Area.Y * pen.Unit,
            picture.Area.Width * pen.Unit, picture.Area.Height * pen.Unit);
        AddQuad(mesh, area, picture.Uv, pen.Color);
        if (pen.IsItalic)
        {
            foreach (ref var vertex in mesh.Vertices[^4..])
            {
                vertex.Position.X += (vertex.Position.Y - start.Y) * FontMetrics.Slant;
            }
        }
    }

    private static void AddQuad(UiMesh mesh, Rect area, Vector4 uv, Color32 color)
    {
        var (right, top) = (area.X + area.Width, area.Y + area.Height);
        var corners = mesh.AddFlat(4);
        corners[0].Set(area.X, top, color, uv.X, uv.W);
        corners[1].Set(right, top, color, uv.Z, uv.W);
        corners[2].Set(right, area.Y, color, uv.Z, uv.Y);
        corners[3].Set(area.X, area.Y, color, uv.X, uv.Y);
    }

    private static void AddUnderlines(UiMesh mesh, TextLayout layout, Vector2 corner, float scale)
    {
        if (!layout.HasUnderlines)
        {
            return;
        }

        var characters = layout.Characters;
        foreach (ref readonly var line in layout.Lines)
        {
            for (var i = line.Start; i < line.End; i++)
            {
                ref readonly var first = ref characters[i];
                ref readonly var style = ref layout.Styles[first.Item.Style];
                if (!style.IsUnderlined)
                {
                    continue;
                }

                while (i + 1 < line.End && layout.Styles[characters[i + 1].Item.Style] == style)
                {
                    i++;
                }

                ref readonly var end = ref characters[i];
                var size = style.Size;
                var thickness = MathF.Max(1f, MathF.Round(size * scale * 0.06f)) / scale;
                var y = MathF.Round((line.Baseline - size * 0.12f) * scale) / scale;
                mesh.AddPlain(
                    new Rect(corner.X + first.X, corner.Y + y - thickness, end.X + end.Advance - first.X, thickness),
                    style.Color);
            }
        }
    }

    /// <summary>Rendering parameters that are the same for all letters of a style.</summary>
    private readonly struct Pen
    {
        public readonly Color32 Color;
        public readonly bool IsItalic;

        /// <summary>True if the letters are aligned to screen pixels and don't need a smooth border.</summary>
        public readonly bool LeavesEdge;

        /// <summary>Screen pixels per unit.</summary>
        public readonly float Scale;

        /// <summary>Font size in units.</summary>
        public readonly float Height;

        /// <summary>Size of the glyphs in the atlas, and units per atlas pixel.</summary>
        public readonly int Size;
        public readonly float Unit;

        public Pen(in TextStyle style, float scale, bool isOnPixels)
        {
            var pixels = MathF.Min(style.Size * scale, MostPixels);
            (Color, IsItalic, Scale, Height) = (style.Color, style.IsItalic, scale, style.Size);
            (Size, Unit) = (GlyphAtlas.SizeOf(pixels), style.Size / pixels);
            LeavesEdge = isOnPixels && !style.IsItalic && pixels < MostPixels;
        }
    }
}
