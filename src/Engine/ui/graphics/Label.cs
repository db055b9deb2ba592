using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace FleetEngine;

/// <summary>
/// Text on a canvas, with rich text tags and links (see <see cref="RichTextParser"/>). The mesh has a quad for each visible
/// character including no-break spaces, but none for tags, spaces and line breaks.
/// </summary>
[Authored]
public class Label : Graphic, ILayoutElement
{
    /// <summary>
    /// Character that is displayed as "&lt;" but never starts a tag. Use it for text entered by players.
    /// </summary>
    public const char PlainLess = '\uE03C';

    /// <summary>
    /// The text as a string. Null if it is only in <see cref="characters"/>; the string is then created on demand.
    /// </summary>
    private string? text = "";

    private char[] characters = [];
    private int characterCount;
    private TextFormat format = new();
    private int meshedAtlasVersion;
    private float meshedScale;
    private (float Width, Vector2 Size)? cachedMeasurement;

    /// <summary>The displayed text. Never returns null; setting null clears the text.</summary>
    [AllowNull]
    public virtual string Text
    {
        get => text ??= new string(Characters);
        set
        {
            if (TranslatedText.ContainsTranslations(value))
            {
                value = TranslatedText.ResolveTranslations(value!);
            }

            if (!Characters.SequenceEqual(value))
            {
                text = value ?? "";
                Changed();
            }
        }
    }

    private ReadOnlySpan<char> Characters => text is null ? characters.AsSpan(0, characterCount) : text;

    public Font Font
    {
        get => format.Font;
        set => ChangeFormat(ref format.Font, value);
    }

    public float FontSize
    {
        get => format.Size;
        set => ChangeFormat(ref format.Size, value);
    }

    public bool IsBold
    {
        get => format.IsBold;
        set => ChangeFormat(ref format.IsBold, value);
    }

    public bool IsItalic
    {
        get => format.IsItalic;
        set => ChangeFormat(ref format.IsItalic, value);
    }

    public TextAnchor Anchor
    {
        get => format.Anchor;
        set => ChangeFormat(ref format.Anchor, value);
    }

    /// <summary>True to wrap lines at the width of the rectangle.</summary>
    public bool Wraps
    {
        get => format.Wraps;
        set => ChangeFormat(ref format.Wraps, value);
    }

    /// <summary>True to hide lines that don't fit into the height of the rectangle.</summary>
    public bool Cuts
    {
        get => format.Cuts;
        set => ChangeFormat(ref format.Cuts, value);
    }

    public float LineSpacing
    {
        get => format.LineSpacing;
        set => ChangeFormat(ref format.LineSpacing, value);
    }

    /// <summary>True to parse rich text tags.</summary>
    public bool IsRich
    {
        get => format.IsRich;
        set => ChangeFormat(ref format.IsRich, value);
    }

    /// <summary>All format settings including the colour, for use with <see cref="TextGenerator"/>.</summary>
    public TextFormat Format => format with { Color = Color };

    /// <summary>Width of the text without wrapping.</summary>
    public float PreferredWidth => MeasureSize(float.PositiveInfinity).X;

    /// <summary>Height of the text at the current width.</summary>
    public float PreferredHeight => MeasureSize(UiRect.Width).Y;

    public LayoutSize Measure(int axis)
    {
        var size = axis == 0 ? PreferredWidth : PreferredHeight;
        return new LayoutSize(0f, size, 0f);
    }

    /// <summary>
    /// Sets the text from an interpolated string such as <c>$"{left}/{all}"</c>, without allocating a string. Use it for
    /// frequently changing texts.
    /// </summary>
    public virtual void Write(ref DefaultInterpolatedStringHandler handler)
    {
        if (TranslatedText.ContainsTranslations(handler.Text))
        {
            Text = handler.Text.ToString();
        }
        else if (!Characters.SequenceEqual(handler.Text))
        {
            characterCount = handler.Text.Length;
            if (characters.Length < characterCount)
            {
                characters = new char[Math.Max(characterCount, characters.Length * 2)];
            }

            handler.Text.CopyTo(characters);
            text = null;
            Changed();
        }

        handler.Clear();
    }

    /// <summary>Returns the id of the link at a screen position; null if there is none.</summary>
    public string? FindLink(Vector2 screenPosition)
    {
        if (!UiRect.TryGetLocalPoint(screenPosition, Canvas?.Camera, out var point))
        {
            return null;
        }

        var layout = Arrange();
        point -= TopLeft;
        foreach (ref readonly var line in layout.Lines)
        {
            if (point.Y > line.Top || point.Y < line.Bottom)
            {
                continue;
            }

            foreach (ref readonly var character in layout.Characters[line.Start..line.End])
            {
                if (layout.Styles[character.Item.StyleIndex].Link is >= 0 and var link
                    && point.X >= character.X && point.X < character.X + character.Advance)
                {
                    return layout.Links[link];
                }
            }
        }

        return null;
    }

    private protected override bool IsOutdated =>
        meshedAtlasVersion != EngineHost.Current.Glyphs.Version || meshedScale != (Canvas?.PixelsPerUnit ?? 1f);

    internal override bool SnapsToPixels => true;

    /// <summary>Upper left corner of the rectangle, which is the origin of the text's coordinates.</summary>
    internal override Vector2 TopLeft => new(UiRect.Rect.X, UiRect.Rect.Max.Y);

    /// <summary>Lays out the text. The result is shared and valid until the next text is laid out.</summary>
    internal TextLayout Arrange()
    {
        TextLayout.Shared.Arrange(Characters, Format, UiRect.Size);
        return TextLayout.Shared;
    }

    protected override void FillMesh(UiMesh mesh)
    {
        (meshedAtlasVersion, meshedScale) = (EngineHost.Current.Glyphs.Version, Canvas?.PixelsPerUnit ?? 1f);
        TextMesher.FillMesh(mesh, Arrange(), TopLeft, meshedScale, EngineHost.Current.Glyphs);
    }

    /// <summary>
    /// Lists the characters in the order of their quads. Derived classes must call this directly after filling the mesh.
    /// </summary>
    protected static void ListVisibleCharacters(List<VisibleCharacter> visibleCharacters)
    {
        var layout = TextLayout.Shared;
        visibleCharacters.Clear();
        for (var line = 0; line < layout.Lines.Length; line++)
        {
            foreach (ref readonly var character in layout.Characters[layout.Lines[line].Start..layout.Lines[line].End])
            {
                if (character.IsVisible)
                {
                    visibleCharacters.Add(new VisibleCharacter(character.Item.SourceIndex, line));
                }
            }
        }
    }

    protected void Changed()
    {
        cachedMeasurement = null;
        MarkVerticesDirty();
        MarkLayoutDirty();
    }

    private void ChangeFormat<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Changed();
        }
    }

    private Vector2 MeasureSize(float width)
    {
        if (!format.Wraps && cachedMeasurement is { } unwrapped)
        {
            return unwrapped.Size;
        }

        if (cachedMeasurement is not { } cached || cached.Width != width)
        {
            cachedMeasurement = cached = (width, TextGenerator.Measure(Characters, format, width));
        }

        return cached.Size;
    }
}
