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
    /// <param name="parts">Named components of the window.</param>
    public ReconnectWindowComp(UIReference? parts)
    {
        root = parts?.Owner;
        btnConfirm = parts?.GetComponentByName("BtnConfirm") as ButtonCus;
        status = new ReconnectStatus(parts?.GetComponentByName("TextRemainTime") as TextCus);
        (parts?.GetComponentByName("TextContent") as TextCus)?.Text = Sentences.Translate(Content);
        btnConfirm?.Clicked += Leave;
    }

    public void ShowOrHide(bool isShow) => UIUtil.SetGoActive(root, isShow);

    public void Update() => status.Update();

    public void Destroy() => btnConfirm?.Clicked -= Leave;

    private static void Leave() => BackToLogin.Go(isLogout: false);
}
