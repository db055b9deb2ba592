/*
 * Connects the buttons of the login panel to their actions. AddButtons names each button and its
 * container, m_rootUIRef or accountWidgets, and OnClick subscribes the handler and records the
 * pair in connections. The handlers keep no state: they play the opening video, open panels, or
 * pass the click to LoginManager or LoginCtrl.
 */
namespace FleetClient;

public abstract partial class BaseLoginProcessPanel
{
    private void AddButtons()
    {
        OnClick(m_rootUIRef, "BtnVideo", OnClickBtnVideo);
        OnClick(m_rootUIRef, "BtnSetting", OnClickBtnSetting);
        OnClick(m_rootUIRef, "BtnNotice", static () => Open(PanelIdEnum.Announcement));
        OnClick(m_rootUIRef, "BtnLoginageTips", OnClickBtnLoginageTips);
        OnClick(accountWidgets, "BtnNotice2", LoginManager.Instance.GetNoticeInfo);
        OnClick(accountWidgets, "BtnChangeProxy", static () => Open(PanelIdEnum.LoginProxyPanel));
        OnClick(accountWidgets, "BtnSDKAccount", OnClickBtnSDKAccount);
        OnClick(accountWidgets, "BtnEnterLobby", OnClickBtnEnterLobby);
    }

    private void OnClick(UIReference? place, string name, Action handler)
    {
        // If no ButtonCus is found under the name, there is neither a subscription nor a record.
        if (Find<ButtonCus>(place, name) is { } button)
        {
            button.Clicked += handler;
            connections.Add((button, handler));
        }
    }

    private static void Open(PanelIdEnum panelId) => UIManagerCS.Instance.OpenCS(panelId, isAsync: true);

    private static void OnClickBtnVideo() => VideoCtrl.PlayOpening(isNewOpening: false);

    private static void OnClickBtnSetting() => UIManagerCS.Instance.Open(PanelIdEnum.Setting, isAsync: true, false);

    private static void OnClickBtnLoginageTips() =>
        UIManagerCS.Instance.OpenCS(PanelIdEnum.LoginageTips, isAsync: false);

    private static void OnClickBtnEnterLobby()
    {
        // Checked at each click: the same button starts the platform login until that has
        // succeeded, and enters the lobby afterwards.
        if (NeedsPlatformLogin)
        {
            LoginManager.Instance.OnQuorvexLogin();
        }
        else
        {
            LoginCtrl.Instance?.EnterLobby();
        }
    }

    private static void OnClickBtnSDKAccount()
    {
        // Three cases: a platform login still to be done, the platform's account center after it,
        // and the account panel without the platform.
        if (NeedsPlatformLogin)
        {
            LoginManager.Instance.OnQuorvexLogin();
        }
        else if (QuorvexSdk.IsUsed)
        {
            LoginManager.Instance.OnQuorvexAccountCenter();
        }
        else
        {
            Open(PanelIdEnum.LoginAccountPanel);
        }
    }
}
