using System.Text;

namespace FleetEngine;

/// <summary>Returns the first characters of a text including all its tags, for typewriter effects.</summary>
internal sealed class TypewriterText
{
    private readonly string text;
    private readonly List<TextItem> items = [];

    public TypewriterText(string text, bool isRich)
    {
        this.text = text;
        new RichTextParser().Parse(text, new TextFormat { IsRich = isRich }, items);
    }

    /// <summary>Number of characters without tags.</summary>
    public int Length => items.Count;

    public string GetPrefix(int count)
    {
        if (count >= items.Count)
        {
            return text;
        }

        var prefix = new StringBuilder(text, 0, items[count].SourceIndex, text.Length);
        for (var i = count; i < items.Count; i++)
        {
            // Everything between two characters is tags.
            var end = i + 1 < items.Count ? items[i + 1].SourceIndex : text.Length;
            var start = GetEndIndex(items[i]);
            prefix.Append(text, start, end - start);
        }

        return prefix.ToString();
    }

    private int GetEndIndex(TextItem item) => item.IsQuad
        ? text.IndexOf('>', item.SourceIndex) + 1
        : item.SourceIndex + (char.IsSurrogatePair(text, item.SourceIndex) ? 2 : 1);
}
