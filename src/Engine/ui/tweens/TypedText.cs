using System.Text;

namespace FleetEngine;

/// <summary>Returns the first characters of a text including all its tags, for typewriter effects.</summary>
internal sealed class TypedText
{
    private readonly string text;
    private readonly List<TextItem> items = [];

    public TypedText(string text, bool isRich)
    {
        this.text = text;
        new RichTextReader().Read(text, new TextFormat { IsRich = isRich }, items);
    }

    /// <summary>Number of characters without tags.</summary>
    public int Length => items.Count;

    public string Take(int count)
    {
        if (count >= items.Count)
        {
            return text;
        }

        var taken = new StringBuilder(text, 0, items[count].Source, text.Length);
        for (var i = count; i < items.Count; i++)
        {
            // Everything between two characters is tags.
            var end = i + 1 < items.Count ? items[i + 1].Source : text.Length;
            var start = EndOf(items[i]);
            taken.Append(text, start, end - start);
        }

        return taken.ToString();
    }

    private int EndOf(TextItem item) => item.IsQuad
        ? text.IndexOf('>', item.Source) + 1
        : item.Source + (char.IsSurrogatePair(text, item.Source) ? 2 : 1);
}
