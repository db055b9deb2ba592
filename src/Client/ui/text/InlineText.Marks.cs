using System.Globalization;
using System.Numerics;
using System.Text;

namespace CustomText;

/// <summary>Converts marks to rich-text tags and stores their images and links.</summary>
public partial class InlineText
{
    private static readonly StringBuilder textBuilder = new();

    private readonly ReusedList<SpriteTagInfo> pictures = new();
    private readonly ReusedList<HrefInfo> links = new();

    private bool HasLinks => links.Count > 0;

    /// <summary>Returns the text with a placeholder for each known image and coloured text for each link.</summary>
    private string GetOutputText(string input)
    {
        pictures.Clear();
        links.Clear();
        textBuilder.Clear();
        var (used, from) = (0, 0);
        while (InlineTag.TryFind(input, from, out var tag))
        {
            from = tag.End;
            if (tag.Number is not { } number)
            {
                continue;
            }

            if (number < 0)
            {
                textBuilder.Append(input, used, tag.Start - used);
                AddLink(-(long)number, input[tag.Name], input[tag.Link]);
                used = tag.End;
            }
            else if (InlineManager?.Find(number, input[tag.Name]) is { } picture)
            {
                textBuilder.Append(input, used, tag.Start - used);
                AddPicture(number, picture);
                used = tag.End;
            }
        }

        return used == 0 ? input : textBuilder.Append(input, used, input.Length - used).ToString();
    }

    private void AddLink(long id, string name, string value)
    {
        var link = links.Add();
        link.linkColor = Utility.GetLinkColor(value, out var colorName);
        textBuilder.Append("<color=").Append(colorName).Append('>');
        link.StartIndex = 4 * textBuilder.Length;
        textBuilder.Append(name);
        link.EndIndex = 4 * textBuilder.Length - 1;
        textBuilder.Append("</color>");
        (link.Id, link.Name, link.HrefValue) = ((int)Math.Min(id, int.MaxValue), name, value);
        link.Boxes.Clear();
    }

    private void AddPicture(int sheet, SpriteInforGroup picture)
    {
        var place = pictures.Add();
        (place.Index, place.NewIndex, place.Id, place.Tag) = (4 * textBuilder.Length, -1, sheet, picture.Tag);
        place.Size = new Vector2(picture.Size * picture.Width, picture.Size);
        place.UVs = picture.ListSpriteInfor[0].Uv;
        textBuilder.Append(CultureInfo.InvariantCulture, $"<quad size={picture.Size} width={picture.Width} />");
    }
}
