/*
 * Logs in over HTTP at a LocalServers instance that keeps its accounts in a players file in the
 * test's own folder. LogIn uses SendRequest, which first asks the login proxy for the login site
 * of the first cluster; Post then signs the request with the launch key and decodes the JSON
 * reply. Requests for notices go to the proxy itself. To act as a restart, tests dispose the
 * servers and create new ones on the same file; edits of that file happen in between.
 */
using System.Text.Json.Nodes;
using FleetClient.LocalServer;

namespace FleetClient.Tests.Server;

/// <summary>Login over HTTP: login proxy, login site of the first cluster, and notices.</summary>
public sealed class LoginSiteTests : IDisposable
{
    private const string Password = "correct horse";

    private readonly TestHost host = TestHost.Create();
    /// <summary>
    /// Replaced by tests that restart the servers, so Dispose closes whichever instance is the
    /// current one.
    /// </summary>
    private LocalServers local;

    public LoginSiteTests() => local = new LocalServers("", PlayersFile);

    private string PlayersFile => Path.Combine(host.Folders.Persistent, "players.txt");

    public void Dispose()
    {
        local.Dispose();
        host.Dispose();
    }

    [Fact]
    public void FirstLoginCreatesAPersistentAccount()
    {
        var firstLogin = LogIn("vega", Password);
        var otherLogin = LogIn("altair", Password);
        local.Dispose();
        // The new instance knows only what the previous one left in the file, so a matching id
        // proves that the account was saved.
        local = new LocalServers("", PlayersFile);

        // The capital differs from the first login, yet it has to open the same account.
        var secondLogin = LogIn("Vega", Password);
        Assert.Equal((0, firstLogin.data!.accountId), (secondLogin.code, secondLogin.data!.accountId));
        Assert.NotEqual(firstLogin.data.accountId, otherLogin.data!.accountId);
        // Each login issues a new token, although the account stays the same.
        Assert.NotEqual(firstLogin.data.token, secondLogin.data.token);
        Assert.Equal(local.Game.Port, secondLogin.data.optimalApp!.port);
        Assert.True(local.Game.Players.IsLoginTokenValid(secondLogin.data.accountId, secondLogin.data.token));

        var rejectedLogin = LogIn("vega", "guess");
        // A wrong password still gets a data object, but one with an empty token and no game
        // server.
        Assert.Equal((true, "", null), (rejectedLogin.code != 0, rejectedLogin.data!.token, rejectedLogin.data.optimalApp));
        Assert.NotEqual(0, LogIn("", Password).code);
        local.Dispose();
        var savedText = File.ReadAllText(PlayersFile);
        // Neither the password nor the token may stand in the saved file as plain text.
        Assert.All([Password, secondLogin.data.token], secret => Assert.DoesNotContain(secret, savedText));
    }

    /// <summary>A player who gets another one's id would also get his fleet.</summary>
    [Fact]
    public void AccountIdsAreUnique()
    {
        // Four threads log in with the same new name, so they compete to create the account and
        // still have to end up with one id. The query runs only when Assert.Single enumerates it.
        var ids = ParallelEnumerable.Range(0, 4).WithDegreeOfParallelism(4).Select(_ => LogIn("vega", Password).data!.accountId);
        var vegaId = Assert.Single(ids.Distinct());
        var altairId = LogIn("altair", Password).data!.accountId;
        local.Dispose();
        // Renaming the saved account frees the name "vega" while its id stays taken. The next
        // "vega" is a new account and needs a third id; one computed from the name alone would
        // repeat vegaId.
        File.WriteAllText(PlayersFile, File.ReadAllText(PlayersFile).Replace("/vega", "/deneb"));
        local = new LocalServers("", PlayersFile);
        Assert.Equal(3, new[] { vegaId, altairId, LogIn("vega", Password).data!.accountId }.Distinct().Count());
    }

    /// <summary>Accounts of older versions may differ only in capitals. No player may lose his.</summary>
    [Fact]
    public void ExactNameHasPriority()
    {
        var firstId = LogIn("vega", Password).data!.accountId;
        var secondId = LogIn("altair", Password).data!.accountId;
        var store = StoreTests.FindStore(local);
        // Stores altair's account under VEGA, so that two names differ only in capitals. A search
        // that ignores them at once could return the same id for both.
        store.Write("account/VEGA", store.Read<JsonObject>("account/altair")!);
        Assert.Equal([firstId, secondId], new[] { "vega", "VEGA" }.Select(name => LogIn(name, Password).data!.accountId));
    }

    /// <summary>A rejected player must get neither a token nor a server address.</summary>
    [Theory]
    [InlineData("refused", 0, 2, false, false)]
    [InlineData("banned", 0, 1, true, false)]
    [InlineData("held", 0, 1, false, true)]
    [InlineData("no-game-server", 0, 1, false, false)]
    [InlineData("wrong-password", 2, 0, false, false)]
    public void RejectedLoginStatesTheReason(string scenario, int expectedCode, int expectedAuth, bool isBanned, bool hasNotice)
    {
        // Only the wrong password shows in the reply's code. The other scenarios have code 0 and
        // state the reason in the result: auth is 2 for "refused" and 1 for the other three, which
        // differ in the ban flag and the notice.
        StartScenario.Find(scenario)!.Prepare(local);
        var reply = LogIn("vega", Password);
        var result = reply.data!;
        Assert.Equal(
            (expectedCode, expectedAuth, isBanned, hasNotice), (reply.code, result.auth, result.accountBan, result.loginwaylay));
        // The notice text has to be present exactly when the flag announces it.
        Assert.Equal(hasNotice, result.loginWaylayNotice.Length > 0);
        Assert.Equal(("", null), (result.token, result.optimalApp));
    }

    [Fact]
    public void NewAccountOnAFullDiskIsRejectedWithAReason()
    {
        if (!OperatingSystem.IsLinux())
        {
            return; // only Linux has a file that is always full
        }

        StoreTests.WithFullDisk(StoreTests.FindStore(local), () =>
        {
            var reply = LogIn("vega", Password);
            // The login still gets a regular reply with code 0; its notice tells the player that
            // progress can't be saved and that he should check the disk space.
            Assert.Equal((0, "进度无法保存，请检查磁盘空间。"), (reply.code, reply.data!.loginWaylayNotice));
        });
    }

    [Fact]
    public void PlatformLoginNeedsThePlatformsToken()
    {
        var request = new C2SSDKAuth { userId = "u1", token = "t1" };
        Assert.NotEqual(0, SendRequest<AuthResult>(LoginProxyId.LoginBySDK, request).code);
        // The same request succeeds once the server knows this token for the user.
        local.Web.Logins.PlatformTokens["u1"] = "t1";
        Assert.Equal(0, SendRequest<AuthResult>(LoginProxyId.LoginBySDK, request).code);
        // The login by name must not open the platform user's account, even with his valid token
        // as the password.
        Assert.NotEqual(0, LogIn("platform:u1", "t1").code);
    }

    [Fact]
    public void NoticesHaveTitlesAndTexts()
    {
        var notices = SendRequest<ClusterNotice[]>(LoginProxyId.Notice, new C2SGetNoticeInfo()).data!;
        Assert.Equal(["activity", "game"], notices.Select(static notice => notice.noticeType!).Distinct().Order());
        // The product is 0 as soon as either text is empty, so one check covers both.
        Assert.All(notices, static notice => Assert.NotEqual(0, notice.content!.Length * notice.title1!.Length));
    }

    private LoginResponseHttpDataFormat<AuthResult> LogIn(string name, string password) =>
        SendRequest<AuthResult>(LoginProxyId.LoginNoSDK, new C2SAuth { accountName = name, password = password });

    private LoginResponseHttpDataFormat<T> SendRequest<T>(int command, object request)
    {
        // The proxy is asked again for each request, so the address fits the current servers even
        // after a restart.
        var siteUrl = command == LoginProxyId.Notice
            ? local.Launch.ProxyUrl!
            : Post<S2CLoginProxyData>(local.Launch.ProxyUrl!, LoginProxyId.LoginProxy, new C2SLoginProxyData())
                .data!.clusterDatas![0].loginSite;
        return Post<T>(siteUrl, command, request);
    }

    private LoginResponseHttpDataFormat<T> Post<T>(string address, int command, object request)
    {
        var signedRequest = LoginRequestHttpDataFormat.Create(command, request, local.Launch.LoginKey!);
        using var client = new HttpClient();
        // Task.Run starts the call on a pool thread. Blocking on Result then can't wait for a
        // continuation that needs this thread's synchronization context.
        var response = Task.Run(() => client.PostAsync(address, new StringContent($"{signedRequest}"))).Result;
        return Orv.JsonHelper.FromJson<LoginResponseHttpDataFormat<T>>(
            Task.Run(() => response.Content.ReadAsStringAsync()).Result)!;
    }
}
