using FleetClient.LocalServer;

namespace FleetClient.Tests.Server;

/// <summary>Login over HTTP: login proxy, login site of the first cluster, and notices.</summary>
public sealed class LoginSiteTests : IDisposable
{
    private const string Secret = "correct horse";

    private readonly TestHost host = TestHost.Create();
    private LocalServices local;

    public LoginSiteTests() => local = new LocalServices("", PlayersFile);

    private string PlayersFile => Path.Combine(host.Folders.Persistent, "players.txt");

    public void Dispose()
    {
        local.Dispose();
        host.Dispose();
    }

    [Fact]
    public void FirstLoginCreatesAPersistentAccount()
    {
        var first = LogIn("vega", Secret);
        var other = LogIn("altair", Secret);
        local.Dispose();
        local = new LocalServices("", PlayersFile);

        var again = LogIn("vega", Secret);
        Assert.Equal((0, first.data!.accountId), (again.code, again.data!.accountId));
        Assert.NotEqual(first.data.accountId, other.data!.accountId);
        Assert.NotEqual(first.data.token, again.data.token);
        Assert.Equal(local.Game.Port, again.data.optimalApp!.port);
        Assert.True(local.Game.Players.IsLoginTokenValid(again.data.accountId, again.data.token));

        var wrong = LogIn("vega", "guess");
        Assert.Equal((true, "", null), (wrong.code != 0, wrong.data!.token, wrong.data.optimalApp));
        Assert.NotEqual(0, LogIn("", Secret).code);
        local.Dispose();
        var kept = File.ReadAllText(PlayersFile);
        Assert.All([Secret, again.data.token], secret => Assert.DoesNotContain(secret, kept));
    }

    /// <summary>A player who gets another one's id would also get his fleet.</summary>
    [Fact]
    public void AccountIdsAreUnique()
    {
        var ids = ParallelEnumerable.Range(0, 4).WithDegreeOfParallelism(4).Select(_ => LogIn("vega", Secret).data!.accountId);
        var vega = Assert.Single(ids.Distinct());
        var altair = LogIn("altair", Secret).data!.accountId;
        local.Dispose();
        File.WriteAllText(PlayersFile, File.ReadAllText(PlayersFile).Replace("/vega", "/Vega"));
        local = new LocalServices("", PlayersFile);
        Assert.Equal(3, new[] { vega, altair, LogIn("vega", Secret).data!.accountId }.Distinct().Count());
    }

    /// <summary>A rejected player must get neither a token nor a server address.</summary>
    [Theory]
    [InlineData("refused", 0, 2, false, false)]
    [InlineData("banned", 0, 1, true, false)]
    [InlineData("held", 0, 1, false, true)]
    [InlineData("no-game-server", 0, 1, false, false)]
    [InlineData("wrong-password", 2, 0, false, false)]
    public void RejectedLoginStatesTheReason(string trial, int code, int auth, bool isBanned, bool isHeld)
    {
        StartScenario.Find(trial)!.Prepare(local);
        var answer = LogIn("vega", Secret);
        var result = answer.data!;
        Assert.Equal(
            (code, auth, isBanned, isHeld), (answer.code, result.auth, result.accountBan, result.loginwaylay));
        Assert.Equal(isHeld, result.loginWaylayNotice.Length > 0);
        Assert.Equal(("", null), (result.token, result.optimalApp));
    }

    [Fact]
    public void NewAccountOnAFullDiskIsRejectedWithAReason()
    {
        if (!OperatingSystem.IsLinux())
        {
            return; // only Linux has a file that is always full
        }

        StoreTests.WithFullDisk(StoreTests.Of(local), () =>
        {
            var answer = LogIn("vega", Secret);
            Assert.Equal((0, "进度无法保存，请检查磁盘空间。"), (answer.code, answer.data!.loginWaylayNotice));
        });
    }

    [Fact]
    public void PlatformLoginNeedsThePlatformsToken()
    {
        var request = new C2SSDKAuth { userId = "u1", token = "t1" };
        Assert.NotEqual(0, Ask<AuthResult>(LoginProxyId.LoginBySDK, request).code);
        local.Web.Logins.PlatformTokens["u1"] = "t1";
        Assert.Equal(0, Ask<AuthResult>(LoginProxyId.LoginBySDK, request).code);
        Assert.NotEqual(0, LogIn("platform:u1", "t1").code);
    }

    [Fact]
    public void NoticesHaveTitlesAndTexts()
    {
        var notices = Ask<ClusterNotice[]>(LoginProxyId.Notice, new C2SGetNoticeInfo()).data!;
        Assert.Equal(["activity", "game"], notices.Select(static notice => notice.noticeType!).Distinct().Order());
        Assert.All(notices, static notice => Assert.NotEqual(0, notice.content!.Length * notice.title1!.Length));
    }

    private LoginResponseHttpDataFormat<AuthResult> LogIn(string name, string password) =>
        Ask<AuthResult>(LoginProxyId.LoginNoSDK, new C2SAuth { accountName = name, password = password });

    private LoginResponseHttpDataFormat<T> Ask<T>(int command, object request)
    {
        var site = command == LoginProxyId.Notice
            ? local.Launch.ProxyUrl!
            : Post<S2CLoginProxyData>(local.Launch.ProxyUrl!, LoginProxyId.LoginProxy, new C2SLoginProxyData())
                .data!.clusterDatas![0].loginSite;
        return Post<T>(site, command, request);
    }

    private LoginResponseHttpDataFormat<T> Post<T>(string address, int command, object request)
    {
        var signed = LoginRequestHttpDataFormat.Create(command, request, local.Launch.LoginKey!);
        using var client = new HttpClient();
        var answer = Task.Run(() => client.PostAsync(address, new StringContent($"{signed}"))).Result;
        return Orv.JsonHelper.FromJson<LoginResponseHttpDataFormat<T>>(
            Task.Run(() => answer.Content.ReadAsStringAsync()).Result)!;
    }
}
