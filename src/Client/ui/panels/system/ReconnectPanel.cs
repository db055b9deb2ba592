using FleetEngine;

namespace FleetClient;

/// <summary>
/// Panel for a lost connection. While the device seems to be online it only waits. After the first sign that it is
/// offline, it offers to return to the login.
/// </summary>
[NativePanel(PanelIdEnum.ReconnectPanel, typeof(ReconnectCtrl))]
public sealed class ReconnectPanel : BasePanelSingleton<ReconnectPanel>
{
    private readonly Transform? windowTran;
    private readonly Transform? rotationTran;
    private readonly ReconnectStatus status;

    public ReconnectPanel(PanelContainer container)
        : base(container)
    {
        windowTran = Find<UiRect>("WindowTran")?.Transform;
        rotationTran = Find<UiRect>("RotationTran")?.Transform;
        status = new ReconnectStatus(Find<TextCus>("TextRemainTime"));
        Find<TextCus>("TextContent")?.Text = Sentences.Translate(ReconnectWindowComp.Content);
        OnClick("BtnConfirm", static () => BackToLogin.EndSession(isLogout: false));

        var isOnline = Device.Reachability != Reachability.None;
        if (isOnline)
        {
            NetworkEvents.ClearWaiting.Raise();
        }

        ShowWindow(!isOnline);
        HttpRequestManager.Instance.CheckNet(XmlSetting.Instance.UsingServer.Url, (result, _) =>
        {
            if (result != HttpRequestDefine.HttpRequestResultTypeEnum.Success && Instance == this)
            {
                ShowWindow(true);
            }
        });
    }

    protected override void OnUpdate() => status.Update();

    protected override void OnMaskClickCallback()
    {
    }

    private void ShowWindow(bool isShown)
    {
        UIUtil.SetGoActive(windowTran?.Owner, isShown);
        UIUtil.SetGoActive(rotationTran?.Owner, !isShown);
    }
}
