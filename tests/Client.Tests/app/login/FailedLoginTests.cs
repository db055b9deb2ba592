/*
 * Starts the client against a local server whose StartScenario makes the login fail in one
 * particular way, then checks the message and what the player can do next. ConfirmMessage reads
 * and closes the popup for the tests that expect one. Some failures leave the player at the
 * account panel, others lead back to the title, and they differ in whether the saved password
 * survives.
 */
using FleetClient.LocalServer;
using FleetClient.Tests.Boot;
using FleetEngine;

namespace FleetClient.Tests.Login;

/// <summary>Error messages of failed logins, and how players continue.</summary>
public sealed class FailedLoginTests
{
    /// <summary>
    /// The same message must appear for a second attempt without retyping, and the login must
    /// succeed once the server stops rejecting it.
    /// </summary>
    [Theory]
    [InlineData("wrong-password", "密码错误。")]
    [InlineData("refused", "登录失败，服务器没有说明原因。")]
    public void RejectedAccountCanBeCorrectedAtOnce(string scenario, string message)
    {
        using var rig = new StartRig(StartScenario.Find(scenario)!.Prepare);
        rig.EnterAccount("captain", "stars");
        ConfirmMessage(rig, message);
        Assert.Equal("captain", StartRig.Read("IFAccount"));
        StartRig.Press("BtnConfirm");
        ConfirmMessage(rig, message);

        (rig.Local.Web.Logins.RejectsPasswords, rig.Local.Web.Logins.RejectsLogins) = (false, false);
        rig.LogIn();
    }

    /// <summary>
    /// These failures come only after the enter button is pressed. The saved password must survive,
    /// because the account itself was accepted.
    /// </summary>
    [Theory]
    [InlineData("banned", "您的账号已被封禁")]
    [InlineData("held", "服务器维护中")]
    [InlineData("no-game-server", "服务器下发的登录数据为空")]
    public void BlockedPlayerReturnsToTheTitle(string scenario, string message)
    {
        using var rig = new StartRig(StartScenario.Find(scenario)!.Prepare);
        rig.EnterAccount("captain", "stars");
        rig.PressEnterLobby();
        ConfirmMessage(rig, message);
        rig.WaitUntil(() => !StartRig.IsInGame);
        Assert.NotEqual("", PlayerPrefsUtil.GetPassword());
    }

    /// <summary>
    /// Here the password field comes back empty, unlike after the failures above, which keep the
    /// saved password.
    /// </summary>
    [Fact]
    public void GameServerRejectionDeletesTheSavedPassword()
    {
        using var rig = new StartRig(StartScenario.Find("expired-login")!.Prepare);
        rig.EnterAccount("captain", "stars");
        rig.PressEnterLobby();
        rig.WaitUntilShown("IFPassword");
        Assert.Equal("", StartRig.Read("IFPassword"));
    }

    /// <summary>
    /// The test passes only if LogIn completes although the scenario loses a login reply.
    /// </summary>
    [Fact]
    public void LoginIsRepeatedAfterALostReply()
    {
        using var rig = new StartRig(StartScenario.Find("lost-login")!.Prepare);
        rig.LogIn();
    }

    /// <summary>The login site's reply for one account must not admit another one.</summary>
    [Fact]
    public void OldLoginDoesNotAdmitAnotherAccount()
    {
        using var rig = new StartRig();
        rig.EnterAccount("captain", "stars");
        rig.WaitUntil(static () => LoginManager.m_isLogined);
        rig.WaitUntil(static () => UIManagerCS.Instance.GetPanel<LoginAccountPanel>(PanelIdEnum.LoginAccountPanel) is null);
        // Rejection starts only after captain has logged in, so his result is still in memory when
        // admiral is refused.
        rig.Local.Web.Logins.RejectsPasswords = true;
        rig.EnterAccount("admiral", "moons");
        ConfirmMessage(rig, "密码错误。");

        Assert.Equal("captain", LoginManager.ProxyAuthResult!.accountName);
        StartRig.Press("BtnEnterLobby");
        // The frames give a wrongly started connection time to show up before the state is
        // checked.
        rig.Host.RunFrames(30);
        Assert.Equal(NetworkDefine.ConnectStateEnum.Disconnect, NetworkManager.Instance.GetConnectState());
    }

    /// <summary>
    /// Waits for the button first, because the popup and its label are read without null checks.
    /// The text only has to start with the message, so details may follow it.
    /// </summary>
    private static void ConfirmMessage(StartRig rig, string message)
    {
        rig.WaitUntilShown("BtnOk");

        // Search in this panel only, because the notices panel, which may open meanwhile, has a text of the same name.
        var popup = UIManagerBase.Instance.GetPanelCtrl((int)PanelIdEnum.TopPopupPanel)!;
        Assert.StartsWith(
            message,
            popup.RootTran.Owner.FindChildCustom("ContentText", includeInactive: true)!.GetComponent<Label>()!.Text);
        StartRig.Press("BtnOk");
    }
}
