/*
 * Turns the marks of a text into rich-text tags and records where each image and link lands in the
 * result. GetOutputText walks the marks in order and appends to a builder shared by all instances,
 * while AddLink and AddSprite take their indexes from its current length. The text before a mark
 * must therefore be appended first.
 */
using System.Globalization;
using System.Numerics;
using System.Text;

namespace CustomText;

/// <summary>Converts marks to rich-text tags and stores their images and links.</summary>
public partial class InlineText
{
    private static readonly StringBuilder textBuilder = new();

    private readonly PooledList<SpriteTagInfo> sprites = new();
    private readonly PooledList<HrefInfo> links = new();

    private bool HasLinks => links.Count > 0;

    /// <summary>Returns the text with a placeholder for each known image and coloured text for each link.</summary>
    private string GetOutputText(string input)
    {
        sprites.Clear();
        links.Clear();
        textBuilder.Clear();
        var (copiedEnd, searchStart) = (0, 0);
        while (InlineTag.TryFind(input, searchStart, out var tag))
        {
            searchStart = tag.End;
            if (tag.SheetOrLinkId is not { } id)
            {
                // Leaving copiedEnd unchanged keeps the mark as plain text: the next append copies
                // it along with its surroundings.
                continue;
            }

            if (id < 0)
            {
                textBuilder.Append(input, copiedEnd, tag.Start - copiedEnd);
                // Negated as a long, because the negative of int.MinValue doesn't fit in an int;
                // AddLink caps it.
                AddLink(-(long)id, input[tag.Name], input[tag.Link]);
                copiedEnd = tag.End;
            }
            else if (InlineManager?.Find(id, input[tag.Name]) is { } sprite)
            {
                textBuilder.Append(input, copiedEnd, tag.Start - copiedEnd);
                AddSprite(id, sprite);
                copiedEnd = tag.End;
            }
        }

        // Zero means that no mark was replaced, since a replaced mark ends after index 0.
        return copiedEnd == 0 ? input : textBuilder.Append(input, copiedEnd, input.Length - copiedEnd).ToString();
    }

    private void AddLink(long id, string name, string value)
    {
        var link = links.Add();
        link.linkColor = Utility.GetLinkColor(value, out var colorName);
        textBuilder.Append("<color=").Append(colorName).Append('>');
        link.StartIndex = 4 * textBuilder.Length;
        textBuilder.Append(name);
        // With 20 characters in the builder and the name "Go", the link spans 80 to 87: characters
        // 20 and 21 are inside, 22 starts at 88.
        link.EndIndex = 4 * textBuilder.Length - 1;
        textBuilder.Append("</color>");
        (link.Id, link.Name, link.HrefValue) = ((int)Math.Min(id, int.MaxValue), name, value);
        link.Boxes.Clear();
    }

    private void AddSprite(int sheetId, SpriteInforGroup sprite)
    {
        var spriteTag = sprites.Add();
        (spriteTag.Index, spriteTag.NewIndex, spriteTag.Id, spriteTag.Tag) = (4 * textBuilder.Length, -1, sheetId, sprite.Tag);
        spriteTag.Size = new Vector2(sprite.Size * sprite.Width, sprite.Size);
        spriteTag.UVs = sprite.ListSpriteInfor[0].Uv;
        textBuilder.Append(CultureInfo.InvariantCulture, $"<quad size={sprite.Size} width={sprite.Width} />");
    }
}
