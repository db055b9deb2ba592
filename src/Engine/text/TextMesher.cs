using System.Numerics;

namespace FleetEngine;

/// <summary>Creates the quads of a laid out text, aligned to screen pixels if the text's rectangle is.</summary>
internal static class TextMesher
{
    /// <summary>
    /// Maximum size in pixels at which glyphs are rendered. Larger ones are scaled up, which isn't visible.
    /// </summary>
    private const float MaxGlyphPixels = 256f;

    /// <param name="mesh">Receives a quad per visible character, with vertices clockwise from the upper left.</param>
    /// <param name="origin">Upper left corner of the text's rectangle.</param>
    /// <param name="scale">Screen pixels per unit.</param>
    public static void FillMesh(UiMesh mesh, TextLayout layout, Vector2 origin, float scale, GlyphAtlas atlas)
    {
        var letterStyle = default(LetterStyle);
        var styleIndex = -1;
        foreach (ref readonly var line in layout.Lines)
        {
            // Align the baseline to whole pixels for sharp letters.
            var y = origin.Y + MathF.Round(line.Baseline * scale) / scale;
            foreach (ref readonly var character in layout.Characters[line.Start..line.End])
            {
                if (!character.IsVisible)
                {
                    continue;
                }

                if (character.Item.StyleIndex != styleIndex)
                {
                    styleIndex = character.Item.StyleIndex;
                    letterStyle = new LetterStyle(layout.Styles[styleIndex], scale, mesh.IsSnappedToPixels);
                    mesh.IsPixelAligned &= letterStyle.IsPixelAligned;
                }

                AddCharacter(mesh, character, new Vector2(origin.X, y), letterStyle, layout.Font, atlas);
            }
        }

        AddUnderlines(mesh, layout, origin, scale);
    }

    private static void AddCharacter(
        UiMesh mesh, in PlacedCharacter character, Vector2 start, in LetterStyle letterStyle, Font font, GlyphAtlas atlas)
    {
        if (character.Item.IsQuad)
        {
            // Transparent, because the corner of the atlas is empty. Other components draw an image in its place.
            var characterArea = new Rect(start.X + character.X, start.Y, character.Advance, letterStyle.Height);
            AddQuad(mesh, characterArea, default, letterStyle.Color);
            return;
        }

        var x = character.X * letterStyle.Scale;
        var isWide = LineBreakRules.IsWide(character.Item.Character);
        var pixelX = isWide ? MathF.Round(x) : MathF.Floor(x);
        var subpixelOffset = isWide ? 0 : (int)((x - pixelX) * 4f);
        var atlasGlyph = atlas.GetGlyph(font, character.Glyph, letterStyle.Size, subpixelOffset);
        if (letterStyle.IsPixelAligned)
        {
            atlasGlyph = atlasGlyph.WithoutBorder(atlas.Edge);
        }

        var area = new Rect(
            start.X + pixelX / letterStyle.Scale + atlasGlyph.Area.X * letterStyle.Unit,
            start.Y + atlasGlyph.Area.Y * letterStyle.Unit,
            atlasGlyph.Area.Width * letterStyle.Unit, atlasGlyph.Area.Height * letterStyle.Unit);
        AddQuad(mesh, area, atlasGlyph.Uv, letterStyle.Color);
        if (letterStyle.IsItalic)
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
        var vertices = mesh.AddVertices(4);
        vertices[0].Set(area.X, top, color, uv.X, uv.W);
        vertices[1].Set(right, top, color, uv.Z, uv.W);
        vertices[2].Set(right, area.Y, color, uv.Z, uv.Y);
        vertices[3].Set(area.X, area.Y, color, uv.X, uv.Y);
    }

    private static void AddUnderlines(UiMesh mesh, TextLayout layout, Vector2 origin, float scale)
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
                ref readonly var firstCharacter = ref characters[i];
                ref readonly var style = ref layout.Styles[firstCharacter.Item.StyleIndex];
                if (!style.IsUnderlined)
                {
                    continue;
                }

                while (i + 1 < line.End && layout.Styles[characters[i + 1].Item.StyleIndex] == style)
                {
                    i++;
                }

                ref readonly var lastCharacter = ref characters[i];
                var size = style.Size;
                var thickness = MathF.Max(1f, MathF.Round(size * scale * 0.06f)) / scale;
                var y = MathF.Round((line.Baseline - size * 0.12f) * scale) / scale;
                mesh.AddRectangle(
                    new Rect(
                        origin.X + firstCharacter.X, origin.Y + y - thickness,
                        lastCharacter.X + lastCharacter.Advance - firstCharacter.X, thickness),
                    style.Color);
            }
        }
    }

    /// <summary>Rendering parameters that are the same for all letters of a style.</summary>
    private readonly struct LetterStyle
    {
        public readonly Color32 Color;
        public readonly bool IsItalic;

        /// <summary>True if the letters are aligned to screen pixels and don't need a smooth border.</summary>
        public readonly bool IsPixelAligned;

        /// <summary>Screen pixels per unit.</summary>
        public readonly float Scale;

        /// <summary>Font size in units.</summary>
        public readonly float Height;

        /// <summary>Size of the glyphs in the atlas, and units per atlas pixel.</summary>
        public readonly int Size;
        public readonly float Unit;

        public LetterStyle(in TextStyle style, float scale, bool isSnappedToPixels)
        {
            var pixels = MathF.Min(style.Size * scale, MaxGlyphPixels);
            (Color, IsItalic, Scale, Height) = (style.Color, style.IsItalic, scale, style.Size);
            (Size, Unit) = (GlyphAtlas.QuantizeSize(pixels), style.Size / pixels);
            IsPixelAligned = isSnappedToPixels && !style.IsItalic && pixels < MaxGlyphPixels;
        }
    }
}
