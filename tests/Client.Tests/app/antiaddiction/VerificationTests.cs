using FleetClient.LocalServer;
using FleetClient.Tests.Net;
using PB;

namespace FleetClient.Tests.AntiAddiction;

/// <summary>Age verification between client and server.</summary>
public sealed class VerificationTests : IDisposable
{
    private readonly NetworkRig rig = new();
    private readonly GameServer server = new() { MinorPlayTime = TimeSpan.Zero };

    private static AntiAddictionManager2 Rules => AntiAddictionManager2.Instance;

    public void Dispose()
    {
        Rules.Destroy();
        rig.Dispose();
        server.Dispose();
    }

    [Fact]
    public void PlayerWithoutTimeIsWarnedUntilVerifiedAsAdult()
    {
        XmlSetting.Instance.SetLoginServerData(
            [new ClusterData { id = 1, loginSite = "http://127.0.0.1:1/", properties = new() { ["antiAddiction"] = "1" } }]);
        var answers = new List<bool>();
        LoginEvents.AntiAddictionChecked.Listen(answers.Add);
        LoginEvents.AntiAddictionAuthenticated.Listen(answers.Add);
        Rules.Init();
        rig.Neighbours.IsInBattle = true;
        server.RunUnderLock(() => rig.Neighbours.LoginToken = server.Players.CreateLoginToken(7));
        rig.Connect(server.Port);
        rig.Client.C2SLogin();
        rig.Until(() => rig.Client.m_haveLogin);
        rig.Client.C2SInitialized();
        rig.Until(() => rig.Neighbours.Told.Exists(static told => told.Contains("无法游玩")));

        Rules.C2SAntiAddictionCheck(0);
        rig.Until(() => answers.Count == 1);
        Assert.True(Rules.IsFirstAuthentication);
        Assert.False(Rules.CanEnterGame());

        Rules.C2SAntiAddictionAuth("Vega Lin", "1");
        rig.Until(() => rig.Neighbours.Told.Exists(static told => told.Contains("身份证")));
        rig.PressOk!();
        Rules.C2SAntiAddictionAuth("Vega Lin", "11010519491231002X");
        rig.Until(() => answers.Count == 3);
        Assert.Equal([false, false, true], answers);
        Assert.Equal(AuthenticationStateEnum.Adult, Rules.GetAuthenticationState());

        // An empty notice changes nothing.
        server.RunUnderLock(() => server.Players.Find(7)!.Push(ProtoIdDefine.ANTI_ADDICTION_PROTECT, new S2CAntiAddictionProtect()));
        Rules.C2SAntiAddictionCheck(0);
        rig.Until(() => answers.Count == 4);
        Assert.Equal(AuthenticationStateEnum.Adult, Rules.GetAuthenticationState());

        // The scripts reset the flag of the first verification.
        Assert.False(Rules.CanEnterGame());
        Rules.IsFirstAuthentication = false;
        Assert.True(Rules.CanEnterGame());
    }
}
