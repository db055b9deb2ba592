/*
 * Plays the sample game from end to end, with login, gate and map servers and two client zones
 * sharing one process and one frame loop. The constructor opens the tables, registers handlers,
 * creates the window layers, and then starts the servers before the zones. Helpers such as LogIn
 * and EnterMap act through windows and buttons as a player would, while HandleMessage bypasses the
 * network. Nothing moves between frames, so each wait runs RunFrame until its condition holds, and
 * an assertion without a wait demands an immediate effect.
 */
using System.Net;
using System.Net.Sockets;
using FleetClient.LocalServer;
using FleetClient.Tests.Framework;
using FleetEngine;
using Orv;
using Orv.EventType;
using Scene = Orv.Scene;

namespace FleetClient.Tests.Samples;

/// <summary>
/// The sample game with its servers and two players in one process, one connected by TCP and one by WebSocket: login, lobby, maps
/// and visibility.
/// </summary>
public sealed class SampleGameTests : System.IDisposable
{
    private readonly TestHost host = TestHost.Create(
        static folders => BattleTables.CreateServices(folders, Boot.SampleContent.Package));
    private readonly SampleServers servers;
    private readonly Scene vegaZone;
    private readonly Scene altairZone;

    public SampleGameTests()
    {
        // Opening the tables takes frames, so it receives a function that runs them until its
        // condition holds.
        BattleTables.OpenWithWorld(1, condition => host.WaitUntil(() => RunFrame(condition)));

        // Excludes the handlers that other tests define for the same messages.
        EventSystem.Instance.Add([.. typeof(Game).Assembly.GetTypes(), .. typeof(SampleServers).Assembly.GetTypes()]);
        // Must precede the zones, whose login windows need these layers as parents.
        CreateUiLayers();
        // Port 0 leaves the choice to the system; the tests read the resulting addresses from the
        // servers.
        servers = new SampleServers(port: 0, webPort: 0);
        (vegaZone, altairZone) = (
            SampleZoneFactory.Open(1, new TService(ThreadSynchronizationContext.Instance, ServiceType.Outer)),
            SampleZoneFactory.Open(2, new WService(ThreadSynchronizationContext.Instance)));
    }

    public void Dispose()
    {
        servers.Dispose();
        BattleTables.Close();
        FrameworkLoop.Stop();
        // The versions are static and would otherwise carry over into the next test.
        vorpack.Versions.Clear();
        host.Dispose();
    }

    [Fact]
    public void PlayersSeeEachOthersShipsOnTheSameMap()
    {
        LogIn(vegaZone, "vega");
        LogIn(altairZone, "altair");
        EnterMap(vegaZone);
        EnterMap(altairZone);
        WaitUntil(() => GetShipIds(vegaZone).Length == 2 && GetShipIds(altairZone).Length == 2);
        Assert.Equal(GetShipIds(vegaZone).Order(), GetShipIds(altairZone).Order());
        // Accepts a resting ship during the last 5 seconds of each 15-second cycle. At 27,000 ms,
        // for example, 27 % 15 = 12, so the wait ends without movement.
        WaitUntil(() => !UnitHelper.GetMyUnitFromZoneScene(vegaZone)!.GetComponent<MoveComponent>()!.IsArrived()
            || TimeHelper.ClientNow() / 1000 % 15 >= 10);

        Press(GetWindow(vegaZone.CurrentScene()!, UIType.UIHelp), "Transfer");
        // The old scene may still be current for a while, so the name and the disposal state are
        // checked along with the ships.
        WaitUntil(
            () => vegaZone.CurrentScene() is { IsDisposed: false, Name: "SampleSouth" } && GetShipIds(vegaZone).Length == 1);
        WaitUntil(() => GetShipIds(altairZone).Length == 1);
        Press(GetWindow(vegaZone.CurrentScene()!, UIType.UIHelp), "Transfer");

        // Others may see the ship before its own player gets the reply.
        WaitUntil(() => GetShipIds(altairZone).Length == 2 && GetShipIds(vegaZone).Length == 2);

        // Closing the whole zone, without leaving the map first, must also remove its ship for the
        // other player.
        vegaZone.Dispose();
        WaitUntil(() => GetShipIds(altairZone).Length == 1);
    }

    /// <summary>Ships update their visibility one after another, so for a moment only one of two sees the other.</summary>
    [Fact]
    public void ShipThatLeavesAtOnceIsRemovedForOthers()
    {
        LogIn(vegaZone, "vega");
        LogIn(altairZone, "altair");
        EnterMap(vegaZone);
        (long Player, long Other)? firstSighting = null;
        var hasDisappeared = false;
        servers.VisibilityChanged += (player, other, isNear) =>
        {
            // Fixes the first pair that is reported. A disappearance counts for that same pair in
            // the same direction: after (1, 2) was seen, losing (2, 1) doesn't count.
            firstSighting ??= (player, other);
            hasDisappeared |= !isNear && (player, other) == firstSighting;
        };
        Press(GetWindow(altairZone, UIType.UILobby), "EnterMap");
        WaitUntil(() => firstSighting != null);
        // Servers and clients share the scene tree, so the server's map is picked by its type.
        // Single would fail if there were several.
        var map = Game.Scene.Children.Values.OfType<Scene>().Single(static scene => scene.SceneType == SceneType.Map);
        // The id of a ship also finds its player's session on the map. No frame runs before the
        // assertion, so disposing the session has to update the visibility by itself.
        map.GetComponent<SessionHost>()!.GetChild<Session>(firstSighting!.Value.Other)!.Dispose();
        Assert.True(hasDisappeared);

        // One of them is still entering the map at this moment.
        WaitUntil(() => Array.Exists(
            [vegaZone, altairZone], static zone => zone.GetComponent<SessionComponent>()!.Session!.IsDisposed));
        // Removes the expected error from the host's log.
        host.TakeError("session dispose");
    }

    [Fact]
    public void RejectedPlayerStaysAtTheWindowAndSeesTheReason()
    {
        LogIn(vegaZone, "vega");
        var loginWindow = GetWindow(altairZone, UIType.UILogin);
        // LogIn used the name as the password, so "vega" now belongs to that password and "x" is
        // refused.
        Assert.Contains(
            "This password doesn't belong to this name.",
            WaitForResult(LoginHelper.Login(altairZone, servers.WebLoginAddress, "vega", "x")));
        Assert.Same(loginWindow, GetWindow(altairZone, UIType.UILogin));
        // Nothing is expected to listen on port 1, so the connection itself fails, and the player
        // gets a different message than for a wrong password.
        Assert.Equal(SampleMessages.Unreachable, WaitForResult(LoginHelper.Login(altairZone, "ws://127.0.0.1:1/", "vega", "x")));
        Assert.True(host.TakeError("session dispose") && host.TakeError("Unable to connect"));

        EnterMap(vegaZone);
        // The refusal comes back as the result of the task, not as an exception.
        Assert.Contains("Your ship is on a map already.", WaitForResult(EnterMapHelper.EnterMapAsync(vegaZone)));
    }

    [Fact]
    public void FailedLobbyWindowStillClosesTheLogin()
    {
        WaitUntil(() => GetWindow(altairZone, UIType.UILogin) is not null);
        // Without its handler the lobby window can't be created, which makes the step after login
        // fail on purpose.
        UIEventComponent.Instance!.UIEvents.Remove(UIType.UILobby);
        Game.EventSystem.Publish(new LoginFinish { zoneScene = altairZone });
        host.ExpectError("on create ui error: UILobby");
        // No loading window is open yet, so closing it must do nothing. The next lines then open
        // and close it properly.
        Game.EventSystem.Publish(new LoadingFinish { scene = altairZone });
        Game.EventSystem.Publish(new LoadingBegin { scene = altairZone });
        Assert.Equal([UIType.UILoading], altairZone.GetComponent<UIComponent>()!.UIs.Keys);
        Game.EventSystem.Publish(new LoadingFinish { scene = altairZone });
        Assert.Empty(altairZone.GetComponent<UIComponent>()!.UIs);
    }

    [Fact]
    public void LostConnectionReturnsToTheLobbyAndCanReenterTheMap()
    {
        LogIn(vegaZone, "vega");
        EnterMap(vegaZone);
        vegaZone.GetComponent<SessionComponent>()!.Session!.Dispose();
        // The scene has to be gone at once, before another frame runs; the lobby may take longer.
        Assert.True(vegaZone.CurrentScene()!.IsDisposed);
        WaitUntil(() => GetWindow(vegaZone, UIType.UILobby) is not null);
        Assert.Equal(
            TranslatedText.ResolveTranslations(SampleMessages.ConnectionLost),
            GetWindow(vegaZone, UIType.UILobby).GetComponent<UILobbyComponent>()!.text!.Text);
        EnterMap(vegaZone);

        // The gate server confirms, but the connection is lost before the map arrives.
        vegaZone.GetComponent<SessionComponent>()!.Session!.Dispose();
        var enterTask = EnterMapHelper.EnterMapAsync(vegaZone);
        Assert.Equal(SampleMessages.ConnectionLost, WaitForResult(enterTask));
        Assert.True(host.TakeError("session dispose"));
        EnterMap(vegaZone);

        // The servers were restarted by another game process.
        vegaZone.GetComponent<SessionComponent>()!.Session!.Dispose();
        WaitUntil(() => GetWindow(vegaZone, UIType.UILobby) is not null);
        // Nobody presses a button here: the lobby has to close and the ship appear through this
        // call alone.
        SampleGame.ReturnPlayersToMap();
        WaitUntil(() => GetWindow(vegaZone, UIType.UILobby) is null && GetShipIds(vegaZone).Length == 1);
    }

    [Fact]
    public void SilentGateTimesOutAndCanBeRetried()
    {
        LogIn(vegaZone, "vega");
        // The system completes connections to this listener, but nothing reads from them or
        // answers. The request therefore runs into its timeout, not into a connection error.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var sessionComponent = vegaZone.GetComponent<SessionComponent>()!;
        sessionComponent.Session!.Dispose();
        // Replaces the session to the gate with one to the silent listener, so that the next
        // request goes there.
        sessionComponent.Session = vegaZone.GetComponent<SessionHost>()!.Connect((IPEndPoint)listener.LocalEndpoint);
        Assert.Equal(SampleMessages.NoReply, WaitForResult(EnterMapHelper.EnterMapAsync(vegaZone)));
        // Has to work after the timeout without a new login.
        EnterMap(vegaZone);
    }

    [Fact]
    public void InvalidShipMessagesAreIgnored()
    {
        LogIn(vegaZone, "vega");
        EnterMap(vegaZone);
        var map = vegaZone.CurrentScene()!;
        var session = vegaZone.GetComponent<SessionComponent>()!.Session!;
        var shipId = GetShipIds(vegaZone)[0];
        // Two of the six units are valid. The others repeat an existing id, use an unknown config,
        // hold NaN as a coordinate, or list a key in Ks without a value. A bad entry must not stop
        // those after it, so 105 still appears.
        HandleMessage(session, new M2C_CreateUnits
        {
            Units =
            [
                new UnitInfo { UnitId = 101, ConfigId = 2001 }, new UnitInfo { UnitId = shipId, ConfigId = 2001 },
                new UnitInfo { UnitId = 102, ConfigId = 9 }, new UnitInfo { UnitId = 103, ConfigId = 2001, X = float.NaN },
                new UnitInfo { UnitId = 104, ConfigId = 2001, Ks = [1005] }, new UnitInfo { UnitId = 105, ConfigId = 2001 },
            ],
        });
        Assert.Equal([shipId, 101, 105], GetShipIds(vegaZone));
        // The lists differ in length, so the path has no complete second point.
        HandleMessage(session, new M2C_PathfindingResult { Id = 101, Xs = [1, 2], Ys = [1], Zs = [1, 2] });
        HandleMessage(session, new M2C_Stop { Id = 101, X = float.PositiveInfinity, W = 1 });
        // No unit has the id 7; the message must pass without an exception.
        HandleMessage(session, new M2C_Stop { Id = 7 });
        // Neither the broken path nor the infinite coordinate may have moved the unit from its
        // starting position.
        Assert.Equal(default, map.GetComponent<UnitComponent>()!.Get(101)!.Position);
        // A scene name that leads out of its folder is refused, and the current map stays.
        HandleMessage(session, new M2C_StartSceneChange { SceneName = "../Main" });
        Assert.False(map.IsDisposed);

        // The ship appears in the scene of the latest change.
        HandleMessage(session, new M2C_StartSceneChange { SceneName = "SampleSouth", SceneInstanceId = 1 });
        // Arrives before the first change has had a frame to finish, so two changes overlap and
        // the later one must win.
        HandleMessage(session, new M2C_StartSceneChange { SceneName = "SampleNorth", SceneInstanceId = 2 });
        Assert.True(map.IsDisposed);
        HandleMessage(session, new M2C_CreateMyUnit { Unit = new UnitInfo { UnitId = shipId, ConfigId = 2001 } });
        Assert.Equal((2, shipId), (vegaZone.CurrentScene()!.Id, Assert.Single(GetShipIds(vegaZone))));
        // The unknown id 8 is skipped while the ship is removed.
        HandleMessage(session, new M2C_RemoveUnits { Units = [shipId, 8] });
        Assert.Empty(GetShipIds(vegaZone));
    }

    /// <summary>
    /// Returns null for a window that isn't open, despite the null-forgiving operator; callers test
    /// for it.
    /// </summary>
    private static UI GetWindow(Scene scene, string type) => scene.GetComponent<UIComponent>()!.Get(type)!;

    /// <summary>
    /// Gives an empty array while the zone has no current scene or no units component, so waits can
    /// call it during a change of maps.
    /// </summary>
    private static long[] GetShipIds(Scene zone) =>
        [.. zone.CurrentScene()?.GetComponent<UnitComponent>()?.AllUnits.Select(static unit => unit.Id) ?? []];

    private static void Press(UI window, string button) =>
        window.SceneObject.GetComponent<ReferenceCollector>()!.Get<SceneObject>(button)!.GetComponent<Button>()!.Click();

    /// <summary>
    /// Calls the handler directly, as if the session had just received the message, so its effects
    /// can be checked without running frames.
    /// </summary>
    private static void HandleMessage(Session session, IActorMessage message) => MessageDispatcherComponent.Instance!.Handle(
        session, OpcodeTypeComponent.Instance!.GetOpcode(message.GetType()), message);

    /// <summary>Creates the parent objects of windows, which persist when maps change.</summary>
    private static void CreateUiLayers()
    {
        var root = SceneObject.Find("/Global/UI")!;
        var references = root.AddComponent<ReferenceCollector>();
        foreach (var layer in Enum.GetNames<UILayer>())
        {
            // Each layer is registered under the name of its enum value, the key by which it can
            // be looked up.
            references.data.Add(new ReferenceCollectorData { key = layer, gameObject = new SceneObject(layer, root.Transform) });
        }

        root.KeepAcrossScenes();
    }

    /// <summary>
    /// Must match the services given to the zones in the constructor: TCP for vegaZone, WebSocket
    /// for altairZone.
    /// </summary>
    private string GetLoginAddress(Scene zone) => zone == vegaZone ? servers.LoginAddress : servers.WebLoginAddress;

    private void LogIn(Scene zone, string name)
    {
        WaitUntil(() => GetWindow(zone, UIType.UILogin) is not null);
        // Null means success; any text would be the reason for a refusal.
        Assert.Null(WaitForResult(LoginHelper.Login(zone, GetLoginAddress(zone), name, name)));
        WaitUntil(() => GetWindow(zone, UIType.UILobby) is not null);
        Assert.Null(GetWindow(zone, UIType.UILogin));
    }

    private void EnterMap(Scene zone)
    {
        WaitUntil(() => GetWindow(zone, UIType.UILobby) is not null);
        Press(GetWindow(zone, UIType.UILobby), "EnterMap");
        // The second press comes while the first request is pending, with no frame in between. A
        // double click must have the effect of one, since a ship that is already on a map is
        // refused.
        Press(GetWindow(zone, UIType.UILobby), "EnterMap");
        WaitUntil(() => GetWindow(zone, UIType.UILobby) is null && GetWindow(zone.CurrentScene()!, UIType.UIHelp) is not null);
    }

    /// <summary>
    /// Starts the task as a coroutine that copies its result into local variables, then runs frames
    /// until it is done. If the task throws, isDone stays false and the wait can't succeed.
    /// </summary>
    private T WaitForResult<T>(OrvTask<T> task)
    {
        var result = default(T);
        var isDone = false;
        StoreResult().Coroutine();
        WaitUntil(() => isDone);
        return result!;

        async OrvTask StoreResult()
        {
            result = await task;
            isDone = true;
        }
    }

    /// <summary>
    /// Passes a step of one sixtieth of a second to the host for each frame.
    /// </summary>
    private void WaitUntil(Func<bool> condition) => host.WaitUntil(() => RunFrame(condition), 1.0 / 60);

    /// <summary>
    /// Runs one whole frame in the order of the loop's phases and checks the condition last, so it
    /// sees the state after LateUpdate.
    /// </summary>
    private static bool RunFrame(Func<bool> condition)
    {
        TestFramework.ClearSynchronizationContext();
        FrameworkLoop.Update();
        FrameworkLoop.LogicUpdate();
        FrameworkLoop.LateUpdate();
        return condition();
    }
}
