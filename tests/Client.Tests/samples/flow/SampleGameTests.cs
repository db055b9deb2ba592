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
    private readonly Scene vega;
    private readonly Scene altair;

    public SampleGameTests()
    {
        BattleTables.OpenWithWorld(1, condition => host.Until(() => Step(condition)));

        // Excludes the handlers that other tests define for the same messages.
        EventSystem.Instance.Add([.. typeof(Game).Assembly.GetTypes(), .. typeof(SampleServers).Assembly.GetTypes()]);
        MakeLayers();
        servers = new SampleServers(port: 0, webPort: 0);
        (vega, altair) = (
            SampleZone.Open(1, new TService(ThreadSynchronizationContext.Instance, ServiceType.Outer)),
            SampleZone.Open(2, new WService(ThreadSynchronizationContext.Instance)));
    }

    public void Dispose()
    {
        servers.Dispose();
        BattleTables.Close();
        FrameworkLoop.Stop();
        vorpack.Versions.Clear();
        host.Dispose();
    }

    [Fact]
    public void PlayersSeeEachOthersShipsOnTheSameMap()
    {
        LogIn(vega, "vega");
        LogIn(altair, "altair");
        EnterMap(vega);
        EnterMap(altair);
        Until(() => Ships(vega).Length == 2 && Ships(altair).Length == 2);
        Assert.Equal(Ships(vega).Order(), Ships(altair).Order());
        Until(() => !UnitHelper.GetMyUnitFromZoneScene(vega)!.GetComponent<MoveComponent>()!.IsArrived()
            || TimeHelper.ClientNow() / 1000 % 15 >= 10);

        Press(Window(vega.CurrentScene()!, UIType.UIHelp), "Transfer");
        Until(() => vega.CurrentScene() is { IsDisposed: false, Name: "SampleSouth" } && Ships(vega).Length == 1);
        Until(() => Ships(altair).Length == 1);
        Press(Window(vega.CurrentScene()!, UIType.UIHelp), "Transfer");

        // Others may see the ship before its own player gets the reply.
        Until(() => Ships(altair).Length == 2 && Ships(vega).Length == 2);

        vega.Dispose();
        Until(() => Ships(altair).Length == 1);
    }

    /// <summary>Ships update their visibility one after another, so for a moment only one of two sees the other.</summary>
    [Fact]
    public void ShipThatLeavesAtOnceIsRemovedForOthers()
    {
        LogIn(vega, "vega");
        LogIn(altair, "altair");
        EnterMap(vega);
        (long Player, long Other)? first = null;
        var isLost = false;
        servers.VisibilityChanged += (player, other, isNear) =>
        {
            first ??= (player, other);
            isLost |= !isNear && (player, other) == first;
        };
        Press(Window(altair, UIType.UILobby), "EnterMap");
        Until(() => first != null);
        var map = Game.Scene.Children.Values.OfType<Scene>().Single(static one => one.SceneType == SceneType.Map);
        map.GetComponent<SessionHost>()!.GetChild<Session>(first!.Value.Other)!.Dispose();
        Assert.True(isLost);

        // One of them is still entering the map at this moment.
        Until(() => Array.Exists(
            [vega, altair], static zone => zone.GetComponent<SessionComponent>()!.Session!.IsDisposed));
        host.TakeError("session dispose");
    }

    [Fact]
    public void RejectedPlayerStaysAtTheWindowAndSeesTheReason()
    {
        LogIn(vega, "vega");
        var login = Window(altair, UIType.UILogin);
        Assert.Contains(
            "This password doesn't belong to this name.",
            Await(LoginHelper.Login(altair, servers.WebLoginAddress, "vega", "x")));
        Assert.Same(login, Window(altair, UIType.UILogin));
        Assert.Equal(SampleMessages.Unreachable, Await(LoginHelper.Login(altair, "ws://127.0.0.1:1/", "vega", "x")));
        Assert.True(host.TakeError("session dispose") && host.TakeError("Unable to connect"));

        EnterMap(vega);
        Assert.Contains("Your ship is on a map already.", Await(EnterMapHelper.EnterMapAsync(vega)));
    }

    [Fact]
    public void FailedLobbyWindowStillClosesTheLogin()
    {
        Until(() => Window(altair, UIType.UILogin) is not null);
        UIEventComponent.Instance!.UIEvents.Remove(UIType.UILobby);
        Game.EventSystem.Publish(new LoginFinish { zoneScene = altair });
        host.ExpectError("on create ui error: UILobby");
        Game.EventSystem.Publish(new LoadingFinish { scene = altair });
        Game.EventSystem.Publish(new LoadingBegin { scene = altair });
        Assert.Equal([UIType.UILoading], altair.GetComponent<UIComponent>()!.UIs.Keys);
        Game.EventSystem.Publish(new LoadingFinish { scene = altair });
        Assert.Empty(altair.GetComponent<UIComponent>()!.UIs);
    }

    [Fact]
    public void LostConnectionReturnsToTheLobbyAndCanReenterTheMap()
    {
        LogIn(vega, "vega");
        EnterMap(vega);
        vega.GetComponent<SessionComponent>()!.Session!.Dispose();
        Assert.True(vega.CurrentScene()!.IsDisposed);
        Until(() => Window(vega, UIType.UILobby) is not null);
        Assert.Equal(
            TranslatedText.ResolveTranslations(SampleMessages.ConnectionLost), Window(vega, UIType.UILobby).GetComponent<UILobbyComponent>()!.text!.Text);
        EnterMap(vega);

        // The gate server confirms, but the connection is lost before the map arrives.
        vega.GetComponent<SessionComponent>()!.Session!.Dispose();
        var entering = EnterMapHelper.EnterMapAsync(vega);
        Assert.Equal(SampleMessages.ConnectionLost, Await(entering));
        Assert.True(host.TakeError("session dispose"));
        EnterMap(vega);

        // The servers were restarted by another game process.
        vega.GetComponent<SessionComponent>()!.Session!.Dispose();
        Until(() => Window(vega, UIType.UILobby) is not null);
        SampleGame.ReturnPlayersToMap();
        Until(() => Window(vega, UIType.UILobby) is null && Ships(vega).Length == 1);
    }

    [Fact]
    public void SilentGateTimesOutAndCanBeRetried()
    {
        LogIn(vega, "vega");
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        var own = vega.GetComponent<SessionComponent>()!;
        own.Session!.Dispose();
        own.Session = vega.GetComponent<SessionHost>()!.Connect((IPEndPoint)silent.LocalEndpoint);
        Assert.Equal(SampleMessages.NoReply, Await(EnterMapHelper.EnterMapAsync(vega)));
        EnterMap(vega);
    }

    [Fact]
    public void InvalidShipMessagesAreIgnored()
    {
        LogIn(vega, "vega");
        EnterMap(vega);
        var map = vega.CurrentScene()!;
        var session = vega.GetComponent<SessionComponent>()!.Session!;
        var own = Ships(vega)[0];
        Hear(session, new M2C_CreateUnits
        {
            Units =
            [
                new UnitInfo { UnitId = 101, ConfigId = 2001 }, new UnitInfo { UnitId = own, ConfigId = 2001 },
                new UnitInfo { UnitId = 102, ConfigId = 9 }, new UnitInfo { UnitId = 103, ConfigId = 2001, X = float.NaN },
                new UnitInfo { UnitId = 104, ConfigId = 2001, Ks = [1005] }, new UnitInfo { UnitId = 105, ConfigId = 2001 },
            ],
        });
        Assert.Equal([own, 101, 105], Ships(vega));
        Hear(session, new M2C_PathfindingResult { Id = 101, Xs = [1, 2], Ys = [1], Zs = [1, 2] });
        Hear(session, new M2C_Stop { Id = 101, X = float.PositiveInfinity, W = 1 });
        Hear(session, new M2C_Stop { Id = 7 });
        Assert.Equal(default, map.GetComponent<UnitComponent>()!.Get(101)!.Position);
        Hear(session, new M2C_StartSceneChange { SceneName = "../Main" });
        Assert.False(map.IsDisposed);

        // The ship appears in the scene of the latest change.
        Hear(session, new M2C_StartSceneChange { SceneName = "SampleSouth", SceneInstanceId = 1 });
        Hear(session, new M2C_StartSceneChange { SceneName = "SampleNorth", SceneInstanceId = 2 });
        Assert.True(map.IsDisposed);
        Hear(session, new M2C_CreateMyUnit { Unit = new UnitInfo { UnitId = own, ConfigId = 2001 } });
        Assert.Equal((2, own), (vega.CurrentScene()!.Id, Assert.Single(Ships(vega))));
        Hear(session, new M2C_RemoveUnits { Units = [own, 8] });
        Assert.Empty(Ships(vega));
    }

    private static UI Window(Scene scene, string type) => scene.GetComponent<UIComponent>()!.Get(type)!;

    private static long[] Ships(Scene zone) =>
        [.. zone.CurrentScene()?.GetComponent<UnitComponent>()?.AllUnits.Select(static unit => unit.Id) ?? []];

    private static void Press(UI window, string button) =>
        window.SceneObject.GetComponent<ReferenceCollector>()!.Get<SceneObject>(button)!.GetComponent<Button>()!.Click();

    private static void Hear(Session session, IActorMessage message) => MessageDispatcherComponent.Instance!.Handle(
        session, OpcodeTypeComponent.Instance!.GetOpcode(message.GetType()), message);

    /// <summary>Creates the parent objects of windows, which persist when maps change.</summary>
    private static void MakeLayers()
    {
        var root = SceneObject.Find("/Global/UI")!;
        var parts = root.AddComponent<ReferenceCollector>();
        foreach (var layer in Enum.GetNames<UILayer>())
        {
            parts.data.Add(new ReferenceCollectorData { key = layer, gameObject = new SceneObject(layer, root.Transform) });
        }

        root.KeepAcrossScenes();
    }

    private string AddressFor(Scene zone) => zone == vega ? servers.LoginAddress : servers.WebLoginAddress;

    private void LogIn(Scene zone, string name)
    {
        Until(() => Window(zone, UIType.UILogin) is not null);
        Assert.Null(Await(LoginHelper.Login(zone, AddressFor(zone), name, name)));
        Until(() => Window(zone, UIType.UILobby) is not null);
        Assert.Null(Window(zone, UIType.UILogin));
    }

    private void EnterMap(Scene zone)
    {
        Until(() => Window(zone, UIType.UILobby) is not null);
        Press(Window(zone, UIType.UILobby), "EnterMap");
        Press(Window(zone, UIType.UILobby), "EnterMap");
        Until(() => Window(zone, UIType.UILobby) is null && Window(zone.CurrentScene()!, UIType.UIHelp) is not null);
    }

    private T Await<T>(OrvTask<T> task)
    {
        var result = default(T);
        var isOver = false;
        Wait().Coroutine();
        Until(() => isOver);
        return result!;

        async OrvTask Wait()
        {
            result = await task;
            isOver = true;
        }
    }

    private void Until(Func<bool> condition) => host.Until(() => Step(condition), 1.0 / 60);

    private static bool Step(Func<bool> condition)
    {
        TestFramework.LeaveRunnersContext();
        FrameworkLoop.Update();
        FrameworkLoop.LogicUpdate();
        FrameworkLoop.LateUpdate();
        return condition();
    }
}
