/*
 * Checks the login request, the choice of server from the proxy's reply, version comparison, HTTP
 * posts and JSON writing. The server list and the selected server live in the XmlSetting
 * singleton, so the constructor empties the list before each test. HTTP tests talk to a local
 * server and go through Finish, which keeps engine frames running until the reply is there.
 */
using System.Text.Json.Nodes;
using FleetClient.LocalServer;

namespace FleetClient.Tests.Boot;

/// <summary>Requests to the login proxy and handling of its replies.</summary>
public sealed class LoginProxyTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();

    public LoginProxyTests() => XmlSetting.Instance.loginServerDic.Clear();

    public void Dispose() => host.Dispose();

    [Fact]
    public void LoginRequestSignatureCoversItsExactText()
    {
        const string Key = "0123456789abcdefghijk";
        var request = LoginRequestHttpDataFormat.Create(
            LoginProxyId.LoginProxy, new C2SLoginProxyData { env = nameof(EAppEnv.test) }, Key);
        Assert.Equal("717B53280326574BD58C304F9FA0C79A", MainLoader.CalcMD5("" + Key));
        // The order of the properties and the lack of spaces are part of the expected text;
        // changing either would no longer fit the fixed signature below.
        Assert.Equal(
            """{"platform":2,"packageVersion":"","language":"","device":"","packageSign":"","env":"test"}""",
            request.data);
        Assert.Equal("FA0123D9C0EAEBD21705F8830890767B", request.sign);
        // The data is embedded as an escaped string, not as a nested object, so its exact
        // characters are kept.
        Assert.StartsWith("""{"cmd":40007,"data":"{\"platform\":2,""", request.ToString());
    }

    [Theory]
    [InlineData(2, 2)]
    [InlineData(9, 1)]
    [InlineData(0, 1)]
    public void LastServerIsSelectedIfStillOffered(int lastServerId, int expectedServerId)
    {
        // Must be stored before the server list is set, because setting the list picks the server.
        PlayerPrefsUtil.SetInt(PPDefine.PP_LastServerId, lastServerId);
        XmlSetting.Instance.SetLoginServerData(
        [
            new ClusterData { id = 1, name = "one" },
            new ClusterData { id = 2, name = "two" },
            new ClusterData
            {
                id = 1,
                name = "one again",
                properties = new JsonObject { ["antiAddiction"] = "2", ["auth.nosdk"] = "True" },
            },
        ]);
        // A remembered id that isn't in the list, such as 9 or 0, gives way to server 1, and the
        // choice is saved again.
        Assert.Equal(
            (expectedServerId, expectedServerId), (XmlSetting.Instance.sid, PlayerPrefsUtil.GetInt(PPDefine.PP_LastServerId)));
        var servers = XmlSetting.Instance.GetAllServers();
        // Id 1 occurs twice: the later entry replaces the earlier one.
        Assert.Equal(["one again", "two"], servers.Values.Select(static server => server.Name));
        // Properties arrive as text: \"2\" and \"True\" both count as true here, and missing ones
        // give false or 0.
        Assert.True(servers[1] is { AntiAddiction: true, AuthNoSdk: true, QuorvexSdkLoginTest: false, Language: 0 });
    }

    [Fact]
    public void EmptyServerListGivesAnEmptyServer()
    {
        XmlSetting.Instance.SetLoginServerData([]);
        host.ExpectError("服务端下发的服务器列表为空");
        // Reading UsingServer gives an empty server instead of null and logs the second error.
        Assert.Equal("", XmlSetting.Instance.UsingServer.Url);
        host.ExpectError("不存在服务器id");
    }

    /// <summary>
    /// Parts are compared as numbers, so 1.2.0 is older than 1.10.0 although it sorts after it as
    /// text. 1.9.9 against 2.0 is settled by the first part. The result is null if the shared parts
    /// are equal but the lengths differ, or if a part isn't a number.
    /// </summary>
    [Theory]
    [InlineData("1.2.0", "1.10.0", true)]
    [InlineData("2.0.0", "1.5.9", false)]
    [InlineData("1.0.0", "1.0.0", false)]
    [InlineData("1.9.9", "2.0", true)]
    [InlineData("1.0.0", "1.0", null)]
    [InlineData("1.0.0", "1.x.0", null)]
    public void AppVersionsAreComparedNumerically(string installed, string required, bool? isOlder) =>
        Assert.Equal(isOlder, AppVersion.IsOlder(installed, required));

    [Fact]
    public void FailedPostStillReturnsAText()
    {
        using var web = new LocalHttpServer();
        web.Proxy.InvalidReply = "body";
        Assert.Equal("body", Finish(HttpClientHelper.PostAsync(web.ProxyAddress, "text")));
        Assert.Equal("body", Finish(Post(web.ProxyAddress)));
        // An error status still returns the body, but is logged.
        web.Proxy.Status = 500;
        Assert.Equal("body", Finish(HttpClientHelper.PostAsync(web.ProxyAddress, "text")));
        host.ExpectError("http request fail, code:InternalServerError");
        // Nothing is expected to listen on this local port, so there is no reply at all and the
        // fixed text \"failed\" comes back.
        Assert.Equal("failed", Finish(HttpClientHelper.PostAsync("http://127.0.0.1:9/", "text")));
        host.ExpectError("http request fail, code:NoContent");

        // Wraps the awaited result in a Task, which Finish needs.
        static async Task<string> Post(string address) => await HttpClientHelper.Post(address, "text");
    }

    /// <summary>
    /// Enums are written by name. A slash is escaped only after \"&lt;\", so the second slash in
    /// the last case stays as it is.
    /// </summary>
    [Theory]
    [InlineData(null, "null")]
    [InlineData(false, "false")]
    [InlineData(1.5, "1.5")]
    [InlineData(EAppEnv.gray, "\"gray\"")]
    [InlineData("a\"b\\</i>/\n\u0001", "\"a\\\"b\\\\<\\/i>/\\n\\u0001\"")]
    public void ToJsonStringWritesValues(object? value, string expected) =>
        Assert.Equal(expected, JsonHelper.ToJsonString(value));

    /// <summary>
    /// A complete surrogate pair is kept, while a half without its partner is written as a
    /// lower-case escape, as it isn't a valid character by itself.
    /// </summary>
    [Fact]
    public void LoneSurrogateIsEscaped() =>
        Assert.Equal("\uD83D\uDE80 \\ud83d", JsonHelper.EscapeString("\uD83D\uDE80 \uD83D"));

    [Fact]
    public void ToJsonStringWritesPublicProperties()
    {
        Assert.Equal("{ \"A\": 1, \"B\": \"x\" }", JsonHelper.ToJsonString(new { A = 1, B = "x" }));
        Assert.Equal("{ }", JsonHelper.ToJsonString(new object()));
    }

    /// <summary>Waits for a task whose continuation needs engine frames.</summary>
    private string Finish(Task<string> reply)
    {
        // Blocking on the task would stop the frames it waits for. There is no time limit, so a
        // reply that never completes hangs the test.
        SpinWait.SpinUntil(() =>
        {
            host.RunFrames();
            return reply.IsCompleted;
        });
        return reply.GetAwaiter().GetResult();
    }
}
