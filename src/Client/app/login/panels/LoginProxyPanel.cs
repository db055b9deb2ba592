using FleetEngine;

namespace FleetClient;

/// <summary>Developer panel for the addresses of custom servers. Saves the last input.</summary>
[NativePanel(PanelIdEnum.LoginProxyPanel, typeof(LoginProxyCtrl))]
public sealed class LoginProxyPanel : BasePanelSingleton<LoginProxyPanel>
{
    private readonly Entry[] entries;

    public LoginProxyPanel(PanelContainer container)
        : base(container)
    {
        entries =
        [
            new("ProxyServerUrl", Find<InputFieldCus>("InputProxyUrl"), "代理服地址为空"),
            new("LoginServerUrl", Find<InputFieldCus>("InputLoginUrl"), "登录服地址为空"),
            new("GameServerUrl", Find<InputFieldCus>("InputGameUrl"), "游戏服地址为空"),
            new("GameServerPort", Find<InputFieldCus>("InputGamePort"), "游戏服端口为空"),
        ];
        foreach (var entry in entries)
        {
            entry.Field?.SetSilently(PlayerPrefsUtil.GetString(entry.PrefsKey));
        }

        OnClick("BtnClose", static () => UIManagerCS.Instance.CloseCS(PanelIdEnum.LoginProxyPanel));
        OnClick("BtnConfirm", OnClickBtnConfirm);
    }

    /// <summary>Does nothing, so that a click beside the panel doesn't close it.</summary>
    protected override void OnMaskClickCallback()
    {
    }

    protected override void OnDestroy() => UIControlManager.Instance.ClearCtrl(PanelIdEnum.LoginProxyPanel);

    private void OnClickBtnConfirm()
    {
        var texts = Array.ConvertAll(entries, static entry => entry.Field?.Text ?? "");
        if (Array.IndexOf(texts, "") is >= 0 and var emptyIndex)
        {
            CSharpCallLuaPort.Instance.ShowFlutter(entries[emptyIndex].EmptyMessage);
            return;
        }

        // Get the controller now: the panel is destroyed before the texts are saved.
        var ctrl = UIControlManager.Instance.GetUICtrl(PanelIdEnum.LoginProxyPanel) as LoginProxyCtrl;
        ctrl?.ChangeProxy(texts[0], texts[1], texts[2], texts[3], () => CacheInput(texts));
    }

    private void CacheInput(string[] texts)
    {
        EngineLog.Info("Save proxy cache");
        for (var i = 0; i < texts.Length; i++)
        {
            PlayerPrefsUtil.SetString(entries[i].PrefsKey, texts[i]);
        }
    }

    /// <param name="PrefsKey">Preferences key of the last input.</param>
    /// <param name="EmptyMessage">Message if the field is empty.</param>
    private sealed record Entry(string PrefsKey, InputFieldCus? Field, string EmptyMessage);
}
