using System.Numerics;
using Orv.Config;
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>
/// Data of the Reprisal's big map. Layer 1 has galaxy 11 and the boss galaxy 12, which leads to 21 and 22. Layer 2 has the boss
/// galaxy 29, layer 3 only the last galaxy.
/// </summary>
public sealed class ReprisalModelTests : IDisposable
{
    private readonly MapRig rig = new();
    private readonly List<string> heard = [];

    public ReprisalModelTests()
    {
        ShellFixture.Load<ReprisalGalaxyCategory, ReprisalGalaxy>(
            Galaxy(11, layer: 1, type: 1, 12), Galaxy(12, layer: 1, type: 2, 11, 21, 22), Galaxy(21, layer: 2, type: 1, 29),
            Galaxy(22, layer: 2, type: 1), Galaxy(29, layer: 2, type: 2, 31, 99), Galaxy(31, layer: 3, type: 3));
        ShellFixture.Load<ReprisalBigMapCategory, ReprisalBigMap>(
            Row(50, (60, 11), (61, -1), (62, 12), (63, 77)), Row(51, (60, 21), (64, 22), (70, 29)), Row(52, (61, 21), (120, 31)));
        Model.Init();
        MapEvents.ReprisalMapReceived.Listen(() => heard.Add("known"));
        MapEvents.ReprisalNodeUpdated.Listen(id => heard.Add($"node {id}"));
        MapEvents.ReprisalNodesUpdated.Listen(() => heard.Add("all"));
        MapEvents.ReprisalBossUpdated.Listen(id => heard.Add($"boss {id}"));
        MapEvents.ReprisalLayerUnlocked.Listen(layer => heard.Add($"layer {layer}"));
        MapEvents.ReprisalGalaxyOpened.Listen(id => heard.Add($"opened {id}"));
    }

    private static ReprisalBigMapDataMgr Model => ReprisalBigMapDataMgr.Instance;

    public void Dispose()
    {
        Model.Destroy();
        rig.Dispose();
    }

    [Fact]
    public void ReprisalGalaxyPositionsComeFromTables()
    {
        Enter(last: 11);
        Assert.True(Model.TryGetBornGalaxyLocationData(out var home));
        Assert.Equal(new Vector3(0f, -100f, 0f), home.m_position);
        Assert.True(Model.TryGetGalaxyLocationDataById(21, out var later));
        Assert.Equal((52, 61), (later.m_row, later.m_col));
        Assert.False(Model.TryGetGalaxyLocationDataById(77, out _));
        Assert.True(Model.IsGalaxyNeighbour(22, 12));
        Assert.False(Model.IsGalaxyNeighbour(11, 21) || Model.IsGalaxyNeighbour(99, 11));
    }

    [Fact]
    public void BeatenBossOpensTheNextLayer()
    {
        Enter(last: 11, Node(11, isPassed: true), Node(12));
        Assert.Equal([1, 3], ShownLayers());
        Beat(12);
        Assert.Equal(["known", "layer 2", "node 12", "node 21", "node 22", "all"], Heard());
        Assert.Equal([1, 2, 3], ShownLayers());
        Assert.True(Model.IsGalaxyLineUnlock(12, 21) && Model.IsLineNeedOpenPerform((12, 21)));
        Assert.False(Model.IsGalaxyLineUnlock(21, 22) || Model.IsReprisalLayerUnlock(3) || Model.IsGalaxyUnlock(29));

        Beat(12);
        Beat();
        Assert.Equal(["all"], Heard());

        List<int> passed = [], waiting = [];
        Model.TryGetNewOpenPassData(passed, waiting);
        Assert.Equal([12, 21, 22], passed.Concat(waiting));
        Model.OnOpenPerformFinished(12, 21);
        Model.OnOpenPerformFinished(12, 21);
        Assert.Equal(["opened 21"], Heard());
        Assert.False(Model.IsNeedOpenPerform() || Model.IsLineNeedOpenPerform((12, 21)));
    }

    /// <summary>The server first reports the boss galaxy like any other, then in a boss message.</summary>
    [Fact]
    public void TakenRewardStaysTaken()
    {
        Enter(last: 12, Node(12, isPassed: true, isRewardTaken: true));
        Beat(12);
        Assert.True(Model.GetReprisalNodeInfoById(12)!.getRewards);
        Assert.True(Model.IsGalaxyBossPass(12));
    }

    [Fact]
    public void UnknownReprisalGalaxiesAreIgnored()
    {
        Beat(29);
        Enter(last: 500, Node(500, isPassed: true), Node(11), Node(11));
        Assert.False(Model.TryGetBornGalaxyLocationData(out _) || Model.IsGalaxyUnlock(500));
        heard.Clear();
        Beat(12, 500, 29);
        Assert.Equal(["layer 2", "boss 12", "layer 3", "boss 29", "node 500", "all"], Heard());
        Update();
        Assert.Equal(["all"], Heard());
    }

    [Fact]
    public void SecondReprisalMapMessageReplacesTheFirst()
    {
        Enter(last: 11, Node(12, isPassed: true));
        Assert.True(Model.IsReprisalLayerUnlock(2));
        Enter(last: 11, Node(11));
        Assert.False(Model.IsReprisalLayerUnlock(2));
        Assert.Null(Model.GetReprisalNodeInfoById(12));
        Assert.Equal(3, Model.GetBigMapLayerDataList().Count);
        heard.Clear();
        Update(Node(11, isPassed: true), Node(12));
        Update(Node(12, isPassed: true));
        Assert.Equal(["node 11", "node 12", "all", "layer 2", "node 12", "all"], Heard());
    }

    private static ReprisalGalaxy Galaxy(int id, int layer, int type, params int[] roads) =>
        new() { reprisalGalaxyId = id, galaxyLayer = layer, galaxyType = type, connectGalaxyList = roads };

    private static ReprisalBigMap Row(int row, params (int Column, int Galaxy)[] cells)
    {
        var line = new ReprisalBigMap { rowid = row };
        Array.ForEach(cells, cell => line[cell.Column] = cell.Galaxy);
        return line;
    }

    private static ReprisalNodeInfo Node(int id, bool isPassed = false, bool isRewardTaken = false) =>
        new() { id = id, pass = isPassed, getRewards = isRewardTaken };

    private static void Enter(int last, params ReprisalNodeInfo[] nodes) =>
        Model.S2CEnterBigMap(new S2CEnterBigMap { lastGalaxyId = last, nodes = [.. nodes] });

    private static void Update(params ReprisalNodeInfo[] nodes) =>
        Model.S2CUpdateBigMap(new S2CUpdateBigMap { nodes = [.. nodes] });

    private static void Beat(params int[] bosses) =>
        Model.S2CUpdateBossData(new S2CUpdateBossData { passBossNodes = [.. bosses] });

    private static IEnumerable<int> ShownLayers()
    {
        List<ReprisalMapLayerData> layers = [];
        Model.GetUnlockBigMapLayerList(layers);
        return layers.Select(static layer => layer.layer);
    }

    private string[] Heard()
    {
        string[] all = [.. heard];
        heard.Clear();
        return all;
    }
}
