/*
 * Checks how rich text is parsed into styled characters, wrapped into lines and placed in a
 * rectangle, and how a generator turns it into vertices. Most tests call the Arrange helper, which
 * lays out text at size 40, and then read the results from the one layout object. Each new
 * arrangement replaces those results. Y runs downwards from 0 into negative numbers, and a line at
 * size 40 is 48 high.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class TextLayoutTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly TextLayout layout = new();

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Spaces, tabs and line breaks are not visible, but a no-break space counts. Tags that are
    /// unknown or never closed stay in the text: "&lt;b&gt;", "open,", "&lt;unknown&gt;", "x" and
    /// "&lt;/unknown&gt;" make 3 + 5 + 9 + 1 + 10 = 28.
    /// </summary>
    [Theory]
    [InlineData("plain text", 9)]
    [InlineData("no\u00A0break", 8)]
    [InlineData("a<b>b</b><color=red>c</color><size=50>d</size>", 4)]
    [InlineData("a <quad size=32 width=1 /> b\n\tc", 4)]
    [InlineData("<b>open, <unknown>x</unknown>", 28)]
    [InlineData("", 0)]
    public void LayoutKnowsVisibleCharactersAndQuads(string text, int visibleCount)
    {
        Arrange(text);
        Assert.Equal(visibleCount, layout.Characters.ToArray().Count(character => character.IsVisible));
    }

    [Fact]
    public void TagsNestAndEndWhereTheyAreClosed()
    {
        Arrange("a<size=50%><color=#4FC8FF>b<b>c</b></color>d</size><link=\"id 7\">e</link>");
        var styles = layout.Characters.ToArray().Select(character => layout.Styles[character.Item.StyleIndex]).ToArray();

        // The percentage refers to the surrounding size: half of 40 is 20, until the tag closes
        // before "e".
        Assert.Equal([40f, 20f, 20f, 20f, 40f], styles.Select(style => style.Size));
        Assert.Equal([false, false, true, false, false], styles.Select(style => style.IsBold));
        Assert.Equal(new Color32(0x4F, 0xC8, 0xFF), styles[2].Color);
        Assert.Equal(Color32.White, styles[3].Color);
        Assert.Equal("id 7", layout.Links[styles[4].Link]);
    }

    /// <summary>
    /// Words without a break are split wherever the width ends. A comma must not start a line, so
    /// it takes the character before it along, although two characters of 40 would fit into 90. A
    /// no-break space joins its neighbours unless the whole is too wide. Spaces and line breaks
    /// belong to the line they end, and a final line break opens an empty line.
    /// </summary>
    [Theory]
    [InlineData("two words", 120f, new[] { "two ", "words" })]
    [InlineData("unbreakableword", 110f, new[] { "unbre", "akabl", "ewor", "d" })]
    [InlineData("中文，文字", 90f, new[] { "中", "文，", "文字" })]
    [InlineData("中\u00A0文字", 100f, new[] { "中\u00A0文", "字" })]
    [InlineData("two\u00A0words", 120f, new[] { "two\u00A0", "words" })]
    [InlineData("a\nb\n", 100f, new[] { "a\n", "b\n", "" })]
    public void TextWrapsAtAllowedBreaks(string text, float width, string[] lines)
    {
        Arrange(text, width);
        Assert.Equal(lines, GetLineTexts());
    }

    [Fact]
    public void TheHeightLimitDropsWholeLines()
    {
        var format = new TextFormat { Size = 40f, Cuts = true };
        layout.Arrange("a\nb\nc", format, new Vector2(100f, 100f));
        Assert.Equal(2, layout.Lines.Length);
        // Two lines of 48 make 96; a third would need 144 and is dropped.
        Assert.Equal(96f, layout.Size.Y, 3);

        layout.Arrange("a", format, new Vector2(100f, 10f));
        Assert.Equal(0, layout.Characters.Length);
    }

    [Theory]
    [InlineData(TextAnchor.UpperLeft, 0f, 0f)]
    [InlineData(TextAnchor.MiddleCenter, 80f, -26f)]
    [InlineData(TextAnchor.LowerRight, 160f, -52f)]
    public void AnchorsPlaceTheTextInItsRectangle(TextAnchor anchor, float x, float top)
    {
        layout.Arrange("中", new TextFormat { Size = 40f, Anchor = anchor }, new Vector2(200f, 100f));
        Assert.Equal(x, layout.Characters[0].X, 3);
        Assert.Equal(top, layout.Lines[0].Top, 3);
    }

    [Fact]
    public void MissingCharactersAndFontsAreLoggedOnce()
    {
        Arrange("\U0001F6F8\U0001F6F8");
        Arrange("\U0001F6F8");
        // The missing character still takes up space, so something is drawn in its place.
        Assert.True(layout.Size.X > 10f);
        Assert.Single(host.Lines, line => line.Contains("U+1F6F8", StringComparison.Ordinal));

        Assert.Same(Font.Default, Font.Find("No such font"));
        Assert.Same(Font.Default, Font.Find("No such font"));
        Assert.Single(host.Lines, line => line.Contains("No such font", StringComparison.Ordinal));
    }

    [Fact]
    public void AGeneratorMakesTheSameMeshAsALabel()
    {
        var generator = new TextGenerator();
        var format = new TextFormat { Size = 40f, Anchor = TextAnchor.MiddleCenter };
        generator.GenerateMesh("中 <i>文</i>\u00A0", format, new Vector2(200f, 100f));
        // Four vertices for each visible character: the two ideographs and the no-break space, but
        // not the plain space.
        Assert.Equal(3 * 4, generator.Vertices.Length);
        Assert.Equal(TextGenerator.Measure("中 <i>文</i>\u00A0", format), generator.Size);
        // At 45 only one character of 40 fits in a line, so there are two lines and half the
        // height is 48.
        Assert.Equal(48f, TextGenerator.Measure("中文", format, 45f).Y / 2f, 3);

        // The glyphs are centred vertically in the rectangle.
        var center = (generator.Vertices[0].Position + generator.Vertices[6].Position) / 2f;
        // Vertex 6 belongs to the second character. The rectangle is 100 high, so its middle is at
        // -50.
        Assert.InRange(center.Y, -55f, -45f);
    }

    private void Arrange(string text, float width = 1000f) =>
        layout.Arrange(text, new TextFormat { Size = 40f }, new Vector2(width, 1000f));

    private string[] GetLineTexts()
    {
        var characters = layout.Characters.ToArray();
        return [.. layout.Lines.ToArray().Select(line =>
            string.Concat(characters[line.Start..line.End].Select(character => character.Item.Character.ToString())))];
    }
}
