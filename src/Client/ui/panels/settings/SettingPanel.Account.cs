using FleetEngine;
using Orv;

namespace FleetClient;

// Buttons for logout and web pages, and settings stored by the scripts.
public sealed partial class SettingPanel
{
    private const string ScriptPort = "CSharpCallLuaPort";

    /// <summary>URL of the player survey. The button is hidden if it is empty.</summary>
    public static string QuestionnairePage { get; set; } = "";

    private void AddButtons()
    {
        OnClick("BtnQuit", AskToLogOut);
        OnClick("BtnBackToLogin", static () => BackToLogin.EndSession(isLogout: false));
        OnClick("BtnReporter", static () => MainLoader.Instance?.IsCloseDebugger = false);
        OnClick("BtnQuestionnaire", static () => Ports.Account.OpenWebPage(QuestionnairePage));
        Find<ButtonCus>("BtnQuestionnaire")?.Owner.Active = QuestionnairePage.Length > 0;
        OnClick("BtnQuorvexLogin", static () => QuorvexSdk.Instance.Login(null));
        OnClick("BtnQuorvexAccountCenter", static () => QuorvexSdk.Instance.AccountCenter());
        AddPageButton("BtnQuorvexLicense", "License");
        AddPageButton("BtnQuorvexPrivacy", "Privacy");
        AddPageButton("BtnPrivacyCollection", "PrivacyCollection");
        AddPageButton("BtnThirdpartyCollection", "ThirdpartyCollection");
        Find<Transform>("OtherButtons")?.Owner.Active = GlobalDefine.IsEnableQuorvexSDK;
    }

    /// <summary>Asks first, because a logout deletes the saved password, and a lost password can't be recovered.</summary>
    private static void AskToLogOut() => CommonEvents.ShowTopPopup.Raise(new TopPopupInfo
    {
        m_contentText = "退出后，需要输入账号和密码才能再次登录。确定要退出吗？",
        m_buttonOkText = "退出账号",
        m_actionButtonOk = static () => BackToLogin.EndSession(isLogout: true),
        m_actionButtonCancle = static () => { },
    });

    private void AddPageButton(string buttonName, string pageName) =>
        OnClick(buttonName, () => QuorvexSdk.Instance.Start(pageName, "", ""));

    /// <summary>
    /// Adds the setting for rejecting invitations. It is stored by the scripts, so it is available only in the game.
    /// </summary>
    private void AddInvitations()
    {
        var isInGame = SettingCtrl.Instance?.IsInGame() == true;
        Find<Transform>("Invite")?.Owner.Active = isInGame;
        ToggleCus? acceptToggle = Find<ToggleCus>("tglInvite0"), rejectToggle = Find<ToggleCus>("tglInvite1");
        if (isInGame)
        {
            Show([acceptToggle, rejectToggle], CSharpCallLuaPort.Instance.IsInviteReject() ? 1 : 0);
        }

        OnSwitchedOn(
            rejectToggle, () => LuaManager.Instance.CallLuaFun(ScriptPort, "ChangeInviteSet", true, rejectToggle, acceptToggle));
        OnSwitchedOn(acceptToggle, static () => LuaManager.Instance.CallLuaFun(ScriptPort, "ChangeInviteSet", false));
    }
}
