/*
 * Stacks the content update screen and a message box over the login scene, then fills in sample
 * texts. Each screen is instantiated from a template, and its labels are found by object name.
 */
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Startup screens from the built content: the content update with a dialog on top.</summary>
internal sealed class StartupScreensPage : GalleryPage
{
    public override string Title => "Startup screens";

    public override int Order => 6;

    public override void Open(SceneObject root)
    {
        ShowScreen("Login/Login_002_FX_01_Pre_Low", root);
        var canvas = UiKit.Canvas("UIRoot", root.Transform);
        ShowScreen("Art/UI/UICheckHotupdate", canvas.Owner);
        SetText(canvas, "StateText", "正在更新　12.4 兆 / 38.1 兆　5.2 兆/秒");
        SetText(canvas, "PercentText", "40%");
        SetText(canvas, "VersionText", "版本 1.0.0　资源 1.1");
        // The box is added to the same canvas after the update screen. Its texts can be set only
        // now, since SetText searches the objects that exist below the canvas.
        ShowScreen("UI/MessageBox", canvas.Owner);
        SetText(canvas, "TextMsg", "正在使用移动网络，还需要下载 25.7 兆，是否继续？");
        SetText(canvas, "txtBtnLeft", "退出游戏");
        SetText(canvas, "txtBtnRight", "继续下载");
    }

    private static void ShowScreen(string name, SceneObject parent)
    {
        if (ApplicationAssets.Load<SceneObject>(name) is { } template)
        {
            SceneObject.Instantiate(template, parent.Transform);
        }
    }

    private static void SetText(Component root, string name, string text)
    {
        // A name that is not found, or has no label, is skipped silently.
        if (root.Transform.FindRecursive(name)?.GetComponent<Label>() is { } label)
        {
            label.Text = text;
        }
    }
}
