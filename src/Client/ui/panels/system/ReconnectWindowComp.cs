using FleetEngine;

namespace FleetClient;

/// <summary>Window in the waiting panel that reports a lost connection and offers to return to the login.</summary>
internal sealed class ReconnectWindowComp
{
    internal const string Content = "与服务器断开连接，正在重新连接";

    private readonly SceneObject? root;
    private readonly ButtonCus? btnConfirm;
    private readonly ReconnectStatus status;

    /// <summary>Finds the controls of the window and handles their clicks.</summary>
    /// <param name="widgets">Named components of the window.</param>
    public ReconnectWindowComp(UIReference? widgets)
    {
        root = widgets?.Owner;
        btnConfirm = widgets?.GetComponentByName("BtnConfirm") as ButtonCus;
        status = new ReconnectStatus(widgets?.GetComponentByName("TextRemainTime") as TextCus);
        (widgets?.GetComponentByName("TextContent") as TextCus)?.Text = Sentences.Translate(Content);
        btnConfirm?.Clicked += ReturnToLogin;
    }

    public void ShowOrHide(bool isVisible) => UIUtil.SetGoActive(root, isVisible);

    public void Update() => status.Update();

    public void Destroy() => btnConfirm?.Clicked -= ReturnToLogin;

    private static void ReturnToLogin() => BackToLogin.EndSession(isLogout: false);
}
