/*
 * Drives the login panels through StartRig and compares what the player sees with the client's
 * login state, the saved preferences and the requests that reached the local server. EnterAccount
 * submits a name and password, while Enter relies on an account that is saved or comes from the
 * platform. BackToLogin.EndSession returns to the title, and its isLogout argument decides whether
 * the account is forgotten.
 */
using FleetClient.Tests.Boot;
using FleetEngine;

namespace FleetClient.Tests.Login;

/// <summary>Logging in and out through the panels, as players do.</summary>
public sealed class LoginLogoutTests
{
    /// <summary>
    /// This value is searched for in the saved files and the log, so it must not occur there by
    /// chance.
    /// </summary>
    private const string Password = "moonlight-7";

    /// <summary>
    /// Goes through three logins: with typed data, with the saved account, and with another account
    /// after a logout. The role id must stay the same for the second and change for the third.
    /// </summary>
    [Fact]
    public void LoginIsRememberedUntilLogout()
    {
        using var rig = new StartRig();
        var tokens = new List<string>();
        rig.LogIn("captain", Password);
        tokens.Add(LoginManager.ProxyAuthResult!.token);
        var roleId = CSharpCallLuaPort.Instance.GetRoleId();
        Assert.Equal(Password, PlayerPrefsUtil.GetPassword());

        // The next login uses the saved account.
        BackToLogin.EndSession(isLogout: false);
        rig.WaitUntil(() => !StartRig.IsInGame);
        rig.Enter();
        tokens.Add(LoginManager.ProxyAuthResult!.token);
        Assert.Equal(roleId, CSharpCallLuaPort.Instance.GetRoleId());

        BackToLogin.EndSession(isLogout: true);
        rig.WaitUntil(() => !StartRig.IsInGame);
        rig.WaitUntilShown("BtnEnterLobby");
        StartRig.Press("BtnEnterLobby");
        rig.WaitUntilShown("IFPassword");
        // The joined text is empty only if both fields are.
        Assert.Equal("", StartRig.Read("IFAccount") + StartRig.Read("IFPassword"));
        Assert.False(NetworkManager.Instance.IsConnectSuccess());

        // The enter button opened this login, so the game continues without a second press.
        rig.EnterAccount("admiral", Password);
        rig.WaitUntil(static () => CSharpCallLuaPort.Instance.IsInit, 1.0 / 60.0);
        tokens.Add(LoginManager.ProxyAuthResult!.token);
        Assert.NotEqual(roleId, CSharpCallLuaPort.Instance.GetRoleId());

        // Reads the saved JSON files after the last login. Finding "admiral" proves that the
        // search covers the account data, so that the missing secrets below mean something.
        var savedJson = string.Concat(Directory
            .GetFiles(rig.Host.Engine.Services.Folders.Persistent, "*.json").Select(File.ReadAllText));
        Assert.Contains("admiral", savedJson);
        // Checks the three login tokens and the password, none of which may appear in plain text
        // in the saves or in the log.
        Assert.All(tokens.Append(Password), secret =>
        {
            Assert.DoesNotContain(secret, savedJson);
            Assert.DoesNotContain(rig.Host.Lines, line => line.Contains(secret));
        });
    }

    /// <summary>Otherwise a new account would get a password that its player doesn't know.</summary>
    [Fact]
    public void AnotherNameClearsTheSavedPassword()
    {
        using var rig = new StartRig();
        rig.LogIn("captain", Password);
        BackToLogin.EndSession(isLogout: false);
        rig.WaitUntil(() => !StartRig.IsInGame);
        rig.WaitUntilShown("BtnSDKAccount");
        StartRig.Press("BtnSDKAccount");
        rig.WaitUntilShown("IFPassword");
        // Both fields must be filled first, or the empty password below would prove nothing.
        Assert.Equal(("captain", Password), (StartRig.Read("IFAccount"), StartRig.Read("IFPassword")));

        StartRig.Type("IFAccount", "admiral");
        Assert.Equal("", StartRig.Read("IFPassword"));
    }

    /// <summary>The name may belong to somebody else, so the player can also choose another one for his password.</summary>
    [Fact]
    public void RejectedLoginCanBeCorrectedAtOnce()
    {
        // Captain's account exists with another password before the client starts, so "guess" is
        // rejected.
        using var rig = new StartRig(static local => local.Game.Accounts.LogIn("captain", Password));
        rig.EnterAccount("captain", "guess");
        rig.WaitUntilShown("BtnOk");
        rig.WaitUntil(IsMessageUncovered, 1.0 / 60.0); // the waiting screen may still be in front of it
        rig.Host.Input.Press(Key.Escape);
        rig.WaitUntil(static () => !UIManagerCS.Instance.IsOpen(PanelIdEnum.TopPopupPanel), 1.0 / 60.0);
        StartRig.Type("IFAccount", "admiral");
        // A password that was typed stays when the name changes, unlike the saved one in
        // AnotherNameClearsTheSavedPassword.
        Assert.Equal("guess", StartRig.Read("IFPassword"));

        // The text goes to whichever field has the focus. Reading exactly the new password
        // afterwards shows that it was the password field and that "guess" was replaced, not
        // extended.
        rig.Host.Input.TypeText(Password);
        rig.Host.RunFrames();
        Assert.Equal(Password, StartRig.Read("IFPassword"));

        // Takes the button's center in screen coordinates and asks what a finger would hit there.
        // The message is uncovered when the first hit is the button itself.
        static bool IsMessageUncovered()
        {
            var button = UiRect.Of(StartRig.Find("BtnOk")!.GetComponent<Button>()!);
            var position = button.ToScreen(button.Rect.Center, UIManagerBase.Instance.UICamera);
            return Fingers.GetUiHits(position).FirstOrDefault() == button.Owner;
        }
    }

    /// <summary>
    /// EnterAccount already submits the login, so the extra press on the confirm button must not
    /// send a second request. Choosing another server then clears the logged-in flag and saves that
    /// server's zone id.
    /// </summary>
    [Fact]
    public void LoginIsSentOnceAndAgainForAnotherServer()
    {
        using var rig = new StartRig();
        rig.EnterAccount("captain", Password);
        StartRig.Press("BtnConfirm");
        rig.WaitUntil(static () => LoginManager.m_isLogined);
        // A repeated request would need some frames to arrive, so the count is taken only after
        // these.
        rig.Host.RunFrames(30);
        Assert.Single(rig.Requests, static request => request.cmd == LoginProxyId.LoginNoSDK);
        Assert.Equal("captain", PlayerPrefsUtil.LoginAccount);

        Assert.True(LoginCtrl.Instance!.SetLoginServerListIndex(1));
        Assert.Equal(
            (false, LoginCtrl.Instance.GetLoginServerInfoByIndex(1)!.zoneId),
            (LoginManager.m_isLogined, PlayerPrefsUtil.GetInt(PPDefine.PP_LastServerId)));
    }

    /// <summary>
    /// Nothing is awaited between submitting the account and pressing the button, so the press has
    /// to take effect once the reply arrives.
    /// </summary>
    [Fact]
    public void EnterPressedBeforeTheLoginReplyStillWorks()
    {
        using var rig = new StartRig();
        rig.EnterAccount("captain", Password);
        StartRig.Press("BtnEnterLobby");
        rig.WaitUntil(static () => CSharpCallLuaPort.Instance.IsInit, 1.0 / 60.0);
    }

    /// <summary>
    /// With a battle to resume, the client must go straight into it without opening the home panel.
    /// </summary>
    [Fact]
    public void LoginResumesABattleInProgress()
    {
        using var rig = new StartRig(static local => local.Game.ResumedBattleId = 10001);
        rig.LogIn();
        rig.WaitUntil(static () => BattleManager.Instance.IsInit, 1.0 / 60.0);
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.Home));
        BattleLoadManager.Instance.EndBattleOnly();
    }

    /// <summary>
    /// No account is typed here. The request must be the platform's LoginBySDK, and a logout from
    /// the platform must also end the game session.
    /// </summary>
    [Fact]
    public void PublisherPlatformLogsPlayersInAutomatically()
    {
        using var rig = new StartRig(static local =>
        {
            local.Launch = local.Launch with { UsesPlatform = true };
            local.Web.Logins.PlatformTokens["10000001"] = "0123456789abcdef0123456789abcdef";
        });
        rig.Enter();
        Assert.Contains(rig.Requests, static request => request.cmd == LoginProxyId.LoginBySDK);

        QuorvexSdk.Instance.Logout(LoginManager.Instance.OnQuorvexLogout);
        rig.WaitUntil(() => !StartRig.IsInGame);
        Assert.False(LoginManager.IsQuorvexLoginSuccess);
    }
}
