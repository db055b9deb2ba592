/*
 * Runs the age verification over a real connection between the network client and a local
 * GameServer. The test logs in as a minor without play time, fails one verification, passes the
 * next, and follows the manager's state through the results of two events. Requests are answered
 * asynchronously, so each step waits for a result or popup before the next one begins.
 */
using FleetClient.LocalServer;
using FleetClient.Tests.Net;
using PB;

namespace FleetClient.Tests.AntiAddiction;

/// <summary>Age verification between client and server.</summary>
public sealed class VerificationTests : IDisposable
{
    private readonly NetworkRig rig = new();
    /// <summary>
    /// With no play time for minors, the popup that forbids playing comes right after the login.
    /// </summary>
    private readonly GameServer server = new() { MinorPlayTime = TimeSpan.Zero };

    private static AntiAddictionManager2 PlaytimeRules => AntiAddictionManager2.Instance;

    public void Dispose()
    {
        // The manager and the client go before the server that they talk to.
        PlaytimeRules.Destroy();
        rig.Dispose();
        server.Dispose();
    }

    [Fact]
    public void PlayerWithoutTimeIsWarnedUntilVerifiedAsAdult()
    {
        XmlSetting.Instance.SetLoginServerData(
            [new ClusterData { id = 1, loginSite = "http://127.0.0.1:1/", properties = new() { ["antiAddiction"] = "1" } }]);
        var checkResults = new List<bool>();
        LoginEvents.AntiAddictionChecked.Listen(checkResults.Add);
        // Both events fill the same list, so its length and order show how far the exchange has
        // come.
        LoginEvents.AntiAddictionAuthenticated.Listen(checkResults.Add);
        PlaytimeRules.Init();
        rig.FakePorts.IsInBattle = true;
        server.RunUnderLock(() => rig.FakePorts.LoginToken = server.Players.CreateLoginToken(7));
        rig.Connect(server.Port);
        rig.Client.C2SLogin();
        rig.WaitUntil(() => rig.Client.m_haveLogin);
        rig.Client.C2SInitialized();
        rig.WaitUntil(() => rig.FakePorts.Calls.Exists(static call => call.Contains("无法游玩")));

        PlaytimeRules.C2SAntiAddictionCheck(0);
        rig.WaitUntil(() => checkResults.Count == 1);
        Assert.True(PlaytimeRules.IsFirstAuthentication);
        Assert.False(PlaytimeRules.CanEnterGame());

        PlaytimeRules.C2SAntiAddictionAuth("Vega Lin", "1");
        rig.WaitUntil(() => rig.FakePorts.Calls.Exists(static call => call.Contains("身份证")));
        // Confirms the popup about the rejected ID number before the second attempt.
        rig.PressOk!();
        PlaytimeRules.C2SAntiAddictionAuth("Vega Lin", "11010519491231002X");
        rig.WaitUntil(() => checkResults.Count == 3);
        Assert.Equal([false, false, true], checkResults);
        Assert.Equal(AuthenticationStateEnum.Adult, PlaytimeRules.GetAuthenticationState());

        // An empty notice changes nothing.
        server.RunUnderLock(
            () => server.Players.Find(7)!.Push(ProtoIdDefine.ANTI_ADDICTION_PROTECT, new S2CAntiAddictionProtect()));
        PlaytimeRules.C2SAntiAddictionCheck(0);
        // A fourth result means that a whole request was answered after the notice had been
        // pushed, so the state below isn't read too early.
        rig.WaitUntil(() => checkResults.Count == 4);
        Assert.Equal(AuthenticationStateEnum.Adult, PlaytimeRules.GetAuthenticationState());

        // The scripts reset the flag of the first verification.
        Assert.False(PlaytimeRules.CanEnterGame());
        PlaytimeRules.IsFirstAuthentication = false;
        Assert.True(PlaytimeRules.CanEnterGame());
    }
}
