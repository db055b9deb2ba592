/*
 * Prepares the widgets of the login panel and keeps them in step with the login. The constructor
 * finds the account area, writes the version texts, subscribes to events and clicks, then hides
 * the login buttons; a subclass can reveal them with ShowLoginButtons, for example from
 * OnLoginProcessStateChange. Widgets are looked up by name through Find, which logs a missing one
 * and returns null, so the rest of the panel is still set up. Destroy has to undo both the event
 * and the click subscriptions.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Base class for the content of the login panel: version numbers, and buttons for login, settings, video, notices and age
/// rating. Updates when the login process changes.
/// </summary>
public abstract class BaseLoginProcessPanel
{
    private readonly UIReference m_rootUIRef;

    /// <summary>Widgets of the account area. Hidden when the player enters the game.</summary>
    private readonly UIReference? accountWidgets;
    /// <summary>
    /// Keeps the delegates that were added to Clicked, because Destroy needs equal ones to
    /// unsubscribe them.
    /// </summary>
    private readonly List<(Button Button, Action Handler)> clickHandlers = [];

    protected BaseLoginProcessPanel(UIReference rootUIRef)
    {
        m_rootUIRef = rootUIRef;
        // If the outer container is missing, the inner search gets null and logs an error as well.
        // accountWidgets is then null, and each later Find in it logs an error and changes
        // nothing.
        accountWidgets = Find<UIReference>(Find<UIReference>(rootUIRef, "TestLoginProcessUIRef"), "AccountLoginUIRef");
        // If the widget is missing, the whole assignment is skipped, including the lookup of the
        // text.
        Find<TextCus>(rootUIRef, "ShowVersion")?.Text = LanguageManager.Instance.GetText(
            TextIdDefine.Id_BaseLoginProcessPanel_Text_0, XmlSetting.Instance.version);
        Find<TextCus>(rootUIRef, "HotUpdateVersion")?.Text = LanguageManager.Instance.GetText(
            TextIdDefine.Id_BaseLoginProcessPanel_Text_1, vorpack.Versions.ManifestsVersion);
        Find<InputFieldCus>(accountWidgets, "IFAccount")?.SetSilently(
            PlayerPrefsUtil.GetString(LoginDefine.LastLoginAccountKey));
        AddOrRemoveListeners(isAdd: true);
        AddButtons();
        SetActiveAll(false);
        // The caption asks for a click to log in. When SdkLoggedIn is raised, SdkBackAutoLogin
        // changes it to entering the game.
        if (NeedsPlatformLogin)
        {
            SetEnterButtonText("点击登录");
        }
    }

    /// <summary>
    /// Computed anew at each read, so the buttons change their role as soon as the platform login
    /// has succeeded. Without the platform it is false.
    /// </summary>
    private static bool NeedsPlatformLogin => QuorvexSdk.IsUsed && !LoginManager.IsQuorvexLoginSuccess;

    public virtual void Destroy()
    {
        AddOrRemoveListeners(isAdd: false);
        clickHandlers.ForEach(static entry => entry.Button.Clicked -= entry.Handler);
        clickHandlers.Clear();
    }

    /// <summary>Called when the login process has reached another step.</summary>
    protected virtual void OnLoginProcessStateChange()
    {
    }

    /// <summary>Shows the buttons that are available once the player can continue.</summary>
    protected void ShowLoginButtons()
    {
        Show(m_rootUIRef, "BtnVideo", true);
        Show(m_rootUIRef, "BtnSetting", true);
        Show(m_rootUIRef, "BtnNotice", false);
        Show(accountWidgets, "BtnSDKAccount", true);
        Show(accountWidgets, "BtnEnterLobby", true);
        ShowAccountName();
    }

    /// <summary>Several people may play on this computer, so the account button names the one who would enter.</summary>
    private void ShowAccountName()
    {
        // With the platform, or without a saved name, the caption stays as it is. In a name such
        // as "a<b", only the '<' is replaced by Label.PlainLess.
        if (!QuorvexSdk.IsUsed && PlayerPrefsUtil.GetString(PPDefine.PP_LastLoginAccount) is { Length: > 0 } name)
        {
            Find<ButtonCus>(accountWidgets, "BtnSDKAccount")?.Caption = name.Replace('<', Label.PlainLess);
        }
    }

    private static T? Find<T>(UIReference? widgets, string name) where T : class
    {
        // A widget of another type counts as missing: asking for a ButtonCus under the name of a
        // plain text logs an error and returns null.
        if (widgets?.GetComponentByName(name) is T widget)
        {
            return widget;
        }

        Logger.LogErrorUnlimited($"The login panel has no {typeof(T).Name} named \"{name}\".");
        return null;
    }

    /// <summary>
    /// Asks Find for the general Component type, so it works for buttons, input fields and
    /// dropdowns alike.
    /// </summary>
    private static void Show(UIReference? widgets, string name, bool isShown) =>
        Find<Component>(widgets, name)?.Owner.Active = isShown;

    private static void Open(PanelIdEnum panelId) => UIManagerCS.Instance.OpenCS(panelId, isAsync: true);

    private static void OnClickBtnVideo() => VideoCtrl.PlayOpening(isNewOpening: false);

    private static void OnClickBtnSetting() => UIManagerCS.Instance.Open(PanelIdEnum.Setting, isAsync: true, false);

    private static void OnClickBtnLoginageTips() =>
        UIManagerCS.Instance.OpenCS(PanelIdEnum.LoginageTips, isAsync: false);

    private static void OnClickBtnEnterLobby()
    {
        // LoginCtrl is asked to enter only when no platform login is outstanding.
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
        // Example: with the platform, the first click starts its login, and a click after its
        // success opens the account center. Without the platform, the click opens the account
        // panel.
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

    private void AddOrRemoveListeners(bool isAdd)
    {
        LoginEvents.LoginStateChanged.Listen(OnLoginProcessStateChange, isAdd);
        LoginEvents.LoginReplied.Listen(OnLoginMsgBack, isAdd);
        // The saved name may have changed with the login, so the caption is refreshed at each
        // reply, whatever its result.
        LoginEvents.LoginServerReplied.Listen(ShowAccountName, isAdd);
        LoginEvents.SdkLoggedIn.Listen(SdkBackAutoLogin, isAdd);
    }

    private void SetActiveAll(bool isActive)
    {
        foreach (var name in (ReadOnlySpan<string>)["BtnVideo", "BtnSetting"])
        {
            Show(m_rootUIRef, name, isActive);
        }

        foreach (var name in (ReadOnlySpan<string>)["BtnSDKAccount", "BtnLogin", "BtnEnterLobby", "BtnLogout",
            "BtnSelectLoginServer", "IFAccount", "DropdownServerList"])
        {
            Show(accountWidgets, name, isActive);
        }

        // These three ignore isActive: BtnNotice and BtnChangeProxy are hidden and BtnNotice2 is
        // shown in either case.
        Show(m_rootUIRef, "BtnNotice", false);
        Show(accountWidgets, "BtnNotice2", true);
        Show(accountWidgets, "BtnChangeProxy", false);
    }

    private void OnLoginMsgBack(bool isVisible)
    {
        // Calls GetComponentByName directly instead of Find, so a missing RootText isn't logged by
        // this class.
        UIUtil.SetGoActive(m_rootUIRef.GetComponentByName("RootText")?.Owner, isVisible);
        UIUtil.SetGoActive(accountWidgets?.Owner, isVisible);
    }

    private void SdkBackAutoLogin() => SetEnterButtonText("进入游戏");

    /// <summary>
    /// Takes the Chinese text and translates it here, so callers pass it untranslated.
    /// </summary>
    private void SetEnterButtonText(string text) =>
        Find<ButtonCus>(accountWidgets, "BtnEnterLobby")?.Caption = Sentences.Translate(text);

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

    private void OnClick(UIReference? widgets, string name, Action handler)
    {
        // A button that isn't found leaves no entry, so Destroy visits only buttons that were
        // really subscribed.
        if (Find<ButtonCus>(widgets, name) is { } button)
        {
            button.Clicked += handler;
            clickHandlers.Add((button, handler));
        }
    }
}
