/*
 * Opens the notice panel with three notices and checks its text, picture, scroll position and
 * tabs. ShowNotices hands the notices to the panel's controller, which also works before the panel
 * is open, and the widgets are then found by name through ContentRig.
 */
using System.Numerics;

namespace FleetClient.Tests.Ui;

public sealed class NoticePanelTests : IDisposable
{
    private readonly ContentRig rig = new();

    public void Dispose() => rig.Dispose();

    [Fact]
    public void NoticePanelShowsTheNoticesOfEachTab()
    {
        ShowNotices([Notice("one", "New_Season"), Notice("two", "../../Secret"), Notice("three", "")]);
        UIManagerCS.Instance.Open(PanelIdEnum.NoticePanel, false);
        rig.Host.RunFrames();
        var picture = Find<RawImageCus>("ImgTitle").Picture;
        Assert.NotNull(picture);
        Assert.Equal("text of one", Find<TextCus>("ContentText").text);

        // Selecting another notice scrolls back to the top.
        var content = Find<ScrollRectCus>("SVRoot").Content!;
        content.AnchoredPosition += new Vector2(0f, 200f);
        FleetClient.NoticePanel.Instance!.SelectItem(1);
        // The index counts from 0, so this selects the second notice. Its picture name is a
        // relative path that leads to no new picture, and the title keeps the first one.
        Assert.Equal(0f, content.AnchoredPosition.Y, 0.1f);
        Assert.Equal("text of two", Find<TextCus>("ContentText").text);
        Assert.Same(picture, Find<RawImageCus>("ImgTitle").Picture);

        // The notices all have the type "game", so the second tab is empty and shows its
        // placeholder instead of the list.
        Find<ToggleCus>("BtnType2").Set(true);
        Assert.True(Find<TextCus>("NoNotice").Owner.Active);
        Assert.False(Find<ScrollRectCus>("sv").Owner.Active);
        Find<ToggleCus>("BtnType1").Set(true);
        // Returning to the first tab selects its first notice again, not the second one chosen
        // earlier.
        Assert.Equal("text of one", Find<TextCus>("ContentText").text);

        ShowNotices([]);
        // An empty set of notices closes the open panel.
        Assert.Null(FleetClient.NoticePanel.Instance);
    }

    private static T Find<T>(string name) where T : class => ContentRig.Find<T>(PanelIdEnum.NoticePanel, name);

    private static void ShowNotices(ClusterNotice[] notices) =>
        UIControlManager.Instance.GetUICtrl(PanelIdEnum.NoticePanel)!.SetParm(notices);

    private static ClusterNotice Notice(string title, string picture) => new()
    {
        noticeType = "game", title1 = title, content = $"text of {title}", backgroundPicture = picture,
    };
}
