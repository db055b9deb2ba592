/*
 * Plays through the lobby of a running client that talks to a local server, and checks the texts,
 * scenes and panels a player would see. LobbyRig supplies both sides: its static helpers press
 * buttons, find widgets and run Lua, while the instance waits for conditions and reaches the
 * server's data through Local.Game. Loading and replies take time, so a test acts, waits for a
 * visible effect, and only then asserts. What must not happen is asserted after a wait that gave
 * it the chance to happen.
 */
using FleetClient.LocalServer;
using FleetClient.Tests.Boot;
using FleetEngine;
using static FleetClient.Tests.Lobby.LobbyRig;

namespace FleetClient.Tests.Lobby;

/// <summary>The home screen, and what all screens of the lobby have in common.</summary>
public sealed class LobbyTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test, so no test sees the money, panels
    /// or quality level that another has left behind.
    /// </summary>
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    /// <summary>Script errors and missing widgets are logged as errors, which fail the test.</summary>
    [Fact]
    public void EveryPanelShowsTheStateOfANewPlayer() => lobby.CheckPanels("NewPlayerPanels.txt");

    [Fact]
    public void HomeShowsThePlayersOwnFleetAndMoneyAndScansTheColony()
    {
        // Ships are loaded after the scene, so the test waits until the third place is filled.
        // Only then does the empty fourth place mean something: before loading, its count would be
        // 0 in any case.
        lobby.WaitUntil(static () => SceneObject.Find("Scene/Fleet/Place3")?.Transform.ChildCount == 1);
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Home, "txtAlloy").Text == "600");
        Assert.Equal(0, SceneObject.Find("Scene/Fleet/Place4")!.Transform.ChildCount);
        Assert.Equal("启航", LobbyRig.Find<TextCus>(PanelIdEnum.Home, "txtMission").Text);
        Assert.Contains("晨曦", LobbyRig.Find<TextCus>(PanelIdEnum.Home, "txtPrize").Text); // of the third mission
        // A locked button answers with a toast that contains the name 穿越封锁.
        Press(PanelIdEnum.Home, "btnArena"); // still locked
        lobby.WaitUntil(static () => FindToast()?.Contains("穿越封锁") == true);
        Press(PanelIdEnum.Home, "btnScan");

        // The caption begins with the time left.
        lobby.WaitUntil(static () =>
            LobbyRig.Find<ButtonCus>(PanelIdEnum.Home, "btnScan").Caption is [>= '1' and <= '9', .., '报', '告']);

        // The report says how much alloy was found.
        var server = lobby.Local.Game;
        // The scan's end is moved far into the past, so the test needn't wait for it. This changes
        // only the server's data and pushes nothing, so the client has to log in again to learn of
        // it.
        server.RunUnderLock(() => server.Players.All.Single().GetData<Scans.ColonyScan>().End = 1);
        lobby.LogInAgain();
        Press(PanelIdEnum.Home, "btnScan");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        Assert.Contains("300 合金", LobbyRig.Find<TextCus>(PanelIdEnum.BoxMsg, "txtAsk").Text);
        // The 600 alloy from the start and the 300 of the report make 900. After that the button
        // offers a new scan.
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Home, "txtAlloy").Text == "900");
        Assert.Equal("扫描寻找合金", LobbyRig.Find<ButtonCus>(PanelIdEnum.Home, "btnScan").Caption);
    }

    /// <summary>
    /// Walks through a table of place, button and panel. A place is opened only if it isn't shown
    /// yet, as the map is for btnGvg after the rows of the home screen.
    /// </summary>
    [Fact]
    public void ButtonsOpenTheirPanels()
    {
        const PanelIdEnum Mail = (PanelIdEnum)301, Tasks = (PanelIdEnum)302;
        foreach (var (place, button, panel) in new[]
        {
            (PanelIdEnum.Home, "btnTasks", Tasks), (PanelIdEnum.Home, "btnMail", Mail),
            (PanelIdEnum.Home, "btnChat", PanelIdEnum.MiniChat), (PanelIdEnum.Home, "btnLessons", PanelIdEnum.Teach),
            (PanelIdEnum.Map, "btnGvg", PanelIdEnum.LegionEntranceGVGMain),
            (PanelIdEnum.Map, "btnReprisal", PanelIdEnum.ReprisalMap),
        })
        {
            if (!LobbyRig.IsShown(place))
            {
                UIManagerCS.Instance.OpenLua((int)place, []);
                lobby.WaitUntil(() => LobbyRig.IsShown(place));
            }

            Press(place, button);
            lobby.WaitUntil(() => LobbyRig.IsShown(panel));
            UIManagerCS.Instance.Close(panel);
            // Closing takes effect later, so the next row starts only when this panel is gone.
            lobby.WaitUntil(() => !LobbyRig.IsShown(panel));
        }
    }

    /// <summary>Scenes contain all details; those too expensive for the quality level are removed after loading.</summary>
    [Fact]
    public void LowQualitySimplifiesScenesAndDisablesBloom()
    {
        // The level must be set before a scene loads, because details are removed after loading.
        // The home scene may already be there in full, so the test goes to the dock and back to
        // load it anew.
        Player.Instance.QualityLevel = EQualityLevel.Low;
        UIManagerCS.Instance.Open(PanelIdEnum.Dock, isAsync: false);
        // Being prepared isn't enough, as that could still refer to the old scene. The missing
        // fleet shows that the home scene has gone.
        lobby.WaitUntil(static () => IsPrepared() && SceneObject.Find("Scene/Fleet") is null);
        UIManagerCS.Instance.Open(PanelIdEnum.Home, isAsync: false);
        lobby.WaitUntil(static () => IsPrepared() && SceneObject.Find("Scene/Fleet") is not null);
        Assert.Null(SceneObject.Find("Scene/Traffic"));

        foreach (var mapPanel in (PanelIdEnum[])[PanelIdEnum.LegionEntraceMain, PanelIdEnum.ReprisalMap])
        {
            UIManagerCS.Instance.Open(mapPanel, isAsync: false);
            lobby.WaitUntil(static () => IsPrepared() && SceneObject.Find("BattleCamera") is not null);
            // The message names the panel, since both maps share this assertion.
            Assert.False(SceneObject.Find("BattleCamera")!.GetComponent<PostProcessing>()!.Enabled, $"{mapPanel}");
            UIManagerCS.Instance.Open(PanelIdEnum.Home, isAsync: false);
            // Without this wait, the next round could find the camera of the previous map and
            // check the wrong one.
            lobby.WaitUntil(static () => IsPrepared() && SceneObject.Find("BattleCamera") is null);
        }

        // Battles load their scene in another way than panels do, so bloom is checked there, too.
        LobbyRig.Run("require('Module/Battle/Sortie').fight(10001, 1)");
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        Assert.False(SceneObject.Find("BattleCamera")!.GetComponent<PostProcessing>()!.Enabled);
        BattleLoadManager.Instance.EndBattleOnly();

        static bool IsPrepared() => CSharpCallLuaPort.Instance.IsCurScenePrepaired();
    }

    /// <summary>
    /// The listener is registered before the request is sent, so that even an immediate answer is
    /// heard. The result goes into a global table, where the test can read it.
    /// </summary>
    [Fact]
    public void ScriptsReceiveTheVerificationResult()
    {
        LobbyRig.Run("""
            Heard = {}
            require('Core/Events').listen(EventIdDefine.S2CAntiAddictionCheck, function(isVerified) Heard.answer = isVerified end)
            AntiAddictionManager2.Instance:C2SAntiAddictionCheck(0)
            """);
        // A field that isn't set reads as null. The test thus ends with either answer, true or
        // false, and fails only if none arrives.
        lobby.WaitUntil(static () => LobbyRig.Global("Heard").Get<bool?>("answer") is not null);
    }

    /// <summary>
    /// Visits the dock, the home screen and the legion map in turn, so that ships and pictures of
    /// several places have been in use before the session ends.
    /// </summary>
    [Fact]
    public void LogoutReleasesShipsAndPicturesOfTheLobby()
    {
        UIManagerCS.Instance.Open(PanelIdEnum.Dock, isAsync: false);
        lobby.WaitUntil(static () => SceneObject.Find("Scene/Stand/Ship") is { Transform.ChildCount: > 0 });
        UIManagerCS.Instance.Open(PanelIdEnum.Home, isAsync: false);
        lobby.WaitUntil(static () => SceneObject.Find("Scene/Fleet/Place1") is { Transform.ChildCount: > 0 });
        // Proves that the search finds such assets at all. Otherwise the last assertion could pass
        // with a wrong path.
        Assert.Contains(GetUsedAssetPaths(), static path => path.Contains("/Home/"));
        UIManagerCS.Instance.Open(PanelIdEnum.LegionEntranceGVGMain, isAsync: false);
        lobby.WaitUntil(static () => GetUsedAssetPaths().Any(static path => path.Contains("LegionLogo")));
        BackToLogin.EndSession(isLogout: false);
        // The client is still in the game at first, so waiting only for IsInGame would succeed at
        // once, before anything is released.
        lobby.WaitUntil(static () => !StartRig.IsInGame);
        lobby.WaitUntil(static () => StartRig.IsInGame);
        Assert.DoesNotContain(GetUsedAssetPaths(), static path => path.Contains("/Home/") || path.EndsWith(".png"));

        // An asset may stay in the cache after its last use. Only a reference count above zero
        // means that something still holds it.
        static IEnumerable<string> GetUsedAssetPaths() =>
            vorpack.Asset.Cache.Values.Where(static asset => asset.referenceCount > 0).Select(static asset => asset.pathOrURL);
    }

    /// <summary>For example if the player accepts an invitation there. They would stay open over the next map.</summary>
    [Fact]
    public void SettingsCloseWithTheHomeScreen()
    {
        Press(PanelIdEnum.Home, "btnSettings");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Setting));
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        lobby.WaitUntil(static () => !UIManagerCS.Instance.IsOpen(PanelIdEnum.Setting));
    }

    [Fact]
    public void LateNoticesDoNotCoverTheNextPlace()
    {
        // There is deliberately no wait after the press: the map has to open while the notices are
        // still being requested.
        Press(PanelIdEnum.Home, "btnNotice");
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        lobby.WaitUntil(static () => HttpRequestManager.Instance.GetAllRequestCount() == 0);
        // The last request has ended, but its handler may act a little later. Without this extra
        // time the assertion could pass too early.
        lobby.Run(1f);
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.NoticePanel));
    }
}
