/*
 * Tests how ScriptService starts Lua, completes a login and compiles script texts, without a
 * server. A small Lua main script takes the place of the content's scripts and writes each call it
 * receives to the global list "heard", which the test compares with the expected order. The video
 * state is static, so it is reset before and after each test.
 */
using PB;
using EVideoState = Orv.EVideoState;
using GlobalDefine = Orv.GlobalDefine;

namespace FleetClient.Tests;

public sealed class LoginCompletionTests : IDisposable
{
    /// <summary>
    /// Hear isn't called by the client but by the listener in the constructor, so that C# events
    /// end up in the same list as the Lua calls.
    /// </summary>
    private const string MainScript = """
        Main = { Init = function() end, Destroy = function() end }
        heard = {}
        CSharpCallLuaPort = {
          LoginNetMsg = function(self, message) heard[#heard + 1] = "login " .. message.m_protoId end,
          CsInitComplete = function() heard[#heard + 1] = "ready" end,
          OnVideoPlayFinish = function(name) heard[#heard + 1] = name end,
          Hear = function(text) heard[#heard + 1] = text end,
        }
        """;

    private readonly ScriptContent scripts = new();
    private readonly ScriptService host = new();

    public LoginCompletionTests()
    {
        GlobalDefine.VideoState = EVideoState.None;
        // Also records whether the scripts were already bound when the loading screen closed.
        UIEvents.CloseLoading.Listen(static () => LuaManager.Instance.CallLuaFun(
            "CSharpCallLuaPort", "Hear", $"shown, bound {CSharpCallLuaPort.Instance.IsInit}"));
    }

    public void Dispose()
    {
        GlobalDefine.VideoState = EVideoState.None;
        CSharpCallLuaPort.Instance.Destroy();
        scripts.Dispose();
    }

    /// <summary>
    /// Without a battle or video, the loading screen closes before the scripts are bound and get
    /// the login message. With a battle to return to, or with a video, it isn't closed here. A
    /// pending video is reported as finished, but only after "ready".
    /// </summary>
    [Theory]
    [InlineData(EVideoState.None, false, "shown, bound False|login 101|ready")]
    [InlineData(EVideoState.None, true, "login 101|ready")]
    [InlineData(EVideoState.BeginToBattle, false, "login 101|ready|Begin.mp4")]
    public void LoginCompletesInOrder(EVideoState videoState, bool hasBattle, string expectedSteps)
    {
        scripts.Add(false, ("Main", MainScript));
        host.Start();
        // The message arrives before the scripts are ready for it, so it is kept and passed on by
        // NotifyServerReady.
        host.SaveLogin(new NetMsg(1, 101, []));
        GlobalDefine.VideoState = videoState;
        host.NotifyServerReady(hasBattle ? new S2CFightEnter() : null);
        Assert.Equal(expectedSteps, string.Join('|', ScriptContent.Global("heard").GetValues<string>()));
        Assert.Equal(hasBattle, LuaCallFunc.IsBackToBattle());
        Assert.Equal(EVideoState.None, GlobalDefine.VideoState);
    }

    [Fact]
    public void FailedScriptStartShowsAPopupWithAWayBack()
    {
        TopPopupInfo? lastPopup = null;
        CommonEvents.ShowTopPopup.Listen(popup => lastPopup = popup);
        scripts.Add(false, ("Main", "error('no lobby')"));
        host.Start();
        scripts.Shell.ExpectError("Main.lua:1: no lobby");
        Assert.NotNull(lastPopup?.m_actionButtonOk);
        Assert.Throws<InvalidOperationException>(() => host.NotifyServerReady(null));
        scripts.Shell.ExpectError("LoadingCompleteSync");
    }

    [Fact]
    public void ScriptTextsAreCompiled()
    {
        // No scripts are running yet, so there is nothing to compile with and the result is null.
        Assert.Null(host.Compile("return 1", "chunk"));
        scripts.Start(MainScript);
        Assert.Equal([3], ((ScriptFunction)host.Compile("return 1 + 2", "chunk")!).Call()!);
        var error = Assert.Throws<ScriptException>(() => host.Compile("return return", "chunk"));
        Assert.StartsWith("chunk:1:", error.Message);
    }
}
