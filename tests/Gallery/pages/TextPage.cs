using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Texts in all sizes, with tags, in Chinese and English, and how they wrap.</summary>
internal sealed class TextPage : UiPage
{
    private const string Story =
        "The <b>Third Fleet</b> left the <color=#FFB547>Auriga Gate</color> at 04:12 ship time. "
        + "Nobody on the bridge said a word until the last beacon had gone dark.\n"
        + "第三舰队于舰内时间 04:12 离开<color=#FFB547>御夫座之门</color>。直到最后一座信标熄灭，舰桥上无人说话（甚至包括舰长）。";

    public override string Title => "UI: text";

    public override int Order => 10;

    protected override void Open(Canvas canvas)
    {
        var panel = UiKit.Panel(canvas);
        panel.UiRect.Fill(90f, 60f, 60f, 60f);
        var columns = UiKit.Row(panel, 60f);
        columns.UiRect.Fill(48f, 40f, 48f, 40f);
        (columns.ChildAnchor, columns.ExpandsHeight) = (TextAnchor.UpperLeft, true);

        var sizes = UiKit.Stretched(UiKit.Column(columns, 6f), 1.2f);
        foreach (var size in (ReadOnlySpan<float>)[20f, 24f, 28f, 32f, 40f, 48f, 64f, 80f, 120f])
        {
            var looks = size > 64f ? "" : " <b>bold 粗体</b> <i>slanted</i>";
            UiKit.Text(sizes, $"{size} Fleet 舰队{looks}", size).Wraps = false;
        }

        UiKit.Text(sizes, "<color=#4FC8FF>colour</color>, <size=150%>larger</size>, <size=70%>smaller</size>, "
            + "<u>under the line</u>, <quad size=32 width=2 /> room, <unknown> tags stay, so does \U0001F6F8");

        var story = UiKit.Stretched(UiKit.Column(columns));
        foreach (var anchor in new[] { TextAnchor.UpperLeft, TextAnchor.UpperCenter, TextAnchor.UpperRight })
        {
            UiKit.Text(story, Story, UiTheme.SmallSize, anchor);
        }

        var cut = UiKit.Text(story, Story, UiTheme.SmallSize);
        cut.Cuts = true;
        UiKit.Sized(cut, -1f, 64f);
    }
}
