/*
 * Shows in two columns how labels handle sizes, tags, alignment, cutting and links. The left
 * column has single lines of growing size, the right one the same bilingual paragraph in several
 * settings. Below that is a text with links: a click on it reaches ClickedLinkLabel, which looks
 * up the link under the pointer and writes the answer into a separate label.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Texts in all sizes, with tags and links, in Chinese and English, and line wrapping.</summary>
internal sealed class TextPage : UiPage
{
    private const float Middle = 0.52f;

    private const string SampleText =
        "The <b>Third Fleet</b> left the <color=#FFB547>Auriga Gate</color> at 04:12 ship time. "
        + "Nobody on the bridge said a word until the last beacon had gone dark.\n"
        + "第三舰队于舰内时间 04:12 离开<color=#FFB547>御夫座之门</color>。直到最后一座信标熄灭，舰桥上无人说话（甚至包括舰长）。";

    public override string Title => "UI: text";

    public override int Order => 10;

    protected override void Open(Canvas canvas)
    {
        var panel = UiKit.Panel(canvas);
        panel.UiRect.Fill(60f, 60f, 60f, 60f);
        AddSizes(AddColumn(panel, 0f, Middle));
        AddParagraphs(AddColumn(panel, Middle, 1f));
    }

    private static ColumnLayout AddColumn(Component panel, float left, float right)
    {
        var column = UiKit.Column(panel, 18f, padding: 48f);
        column.UiRect.Fill();
        // Follows Fill, so that these anchors decide the column's share of the width: 52% for the
        // left one and 48% for the right one.
        column.UiRect.SetAnchors(new Vector2(left, 0f), new Vector2(right, 1f));
        return column;
    }

    private static void AddSizes(ColumnLayout column)
    {
        foreach (var size in (ReadOnlySpan<float>)[20f, 24f, 28f, 32f, 40f, 48f, 64f, 80f, 120f])
        {
            // Sizes 64, 80 and 120 go without the style samples. These lines don't wrap, so they
            // have to stay short.
            var styleSample = size > 48f ? "" : " <b>bold 粗体</b> <i>slanted</i>";
            UiKit.Text(column, $"{size} Fleet 舰队{styleSample}", size).Wraps = false;
        }

        // Includes a tag that doesn't exist and a character that takes two UTF-16 code units, both
        // of which need care when text is split up.
        UiKit.Text(column, "<color=#4FC8FF>colour</color>, <size=150%>larger</size>, <size=70%>smaller</size>, "
            + "<u>under the line</u>, <quad size=32 width=2 /> room, <unknown> tags stay, so does \U0001F6F8");
    }

    private static void AddParagraphs(ColumnLayout column)
    {
        foreach (var anchor in new[] { TextAnchor.UpperLeft, TextAnchor.UpperCenter, TextAnchor.UpperRight })
        {
            UiKit.Text(column, SampleText, 30f, anchor);
        }

        // The limit of 74 is too low for this paragraph at size 30, so there is something to cut.
        var truncated = UiKit.Text(column, SampleText, 30f);
        truncated.Cuts = true;
        UiKit.SetPreferredSize(truncated, -1f, 74f);

        var links = UiKit.Text(column, "Reports from <link=Auriga 御夫座>Auriga</link>, <link=Vela 船帆座>Vela</link> "
            + "and <link=Carina 船底座>Carina</link>: click one");
        // Wraps each link in colour and underline, with the tags properly nested: <link=Vela
        // 船帆座>Vela</link> becomes <color=#4FC8FF><u><link=Vela 船帆座>Vela</link></u></color>. The
        // first replacement doesn't match closing tags because of their slash.
        links.Text = links.Text.Replace("<link", "<color=#4FC8FF><u><link").Replace("</link>", "</link></u></color>");
        // Lets the label receive the clicks that ClickedLinkLabel handles.
        links.IsRaycastTarget = true;
        links.Owner.AddComponent<ClickedLinkLabel>().AnswerLabel = UiKit.Text(column, " ", UiTheme.BodySize);
    }

    /// <summary>Shows which link was clicked.</summary>
    private sealed class ClickedLinkLabel : Component, IPointerClickHandler
    {
        /// <summary>
        /// Has to be set before the first click on a link.
        /// </summary>
        public Label? AnswerLabel { get; set; }

        public void OnPointerClick(PointerEvent pointer)
        {
            // A click beside the links finds none and leaves the previous answer in place.
            if (GetComponent<Label>()!.FindLink(pointer.Position) is { } link)
            {
                AnswerLabel!.Text = $"{link}: all quiet 一切平静";
            }
        }
    }
}
