/*
 * Loads small galaxy and map-row tables, sends server messages through NetworkManager and checks
 * the resulting state and events of ReprisalBigMapDataMgr. The constructor loads the tables first,
 * then starts the network and the model, and finally registers listeners that write into one
 * shared event list. Enter, Update and DefeatBosses build the messages, and Send serializes and
 * delivers them. TakeEvents returns the list and empties it, so an assertion sees what has
 * happened since the previous call, in the order in which it was raised.
 */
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
    /// <summary>
    /// One string per event, so that a single comparison checks kind, id and order together.
    /// </summary>
    private readonly List<string> events = [];

    public ReprisalModelTests()
    {
        // The trailing numbers are roads. Galaxy 22 lists none although 12 leads to it, and 29 has
        // a road to 99, which is not in the table.
        ClientServicesFixture.Load<ReprisalGalaxyCategory, ReprisalGalaxy>(
            Galaxy(11, layer: 1, type: 1, 12), Galaxy(12, layer: 1, type: 2, 11, 21, 22), Galaxy(21, layer: 2, type: 1, 29),
            Galaxy(22, layer: 2, type: 1), Galaxy(29, layer: 2, type: 2, 31, 99), Galaxy(31, layer: 3, type: 3));
        // Each cell is a column and a galaxy id. Galaxy 21 stands in two rows, and the cells with
        // -1 and 77 name no galaxy of the table above.
        ClientServicesFixture.Load<ReprisalBigMapCategory, ReprisalBigMap>(
            Row(50, (60, 11), (61, -1), (62, 12), (63, 77)), Row(51, (60, 21), (64, 22), (70, 29)), Row(52, (61, 21), (120, 31)));
        Ports.Set(new NullPorts());
        NetworkManager.Instance.Init();
        Send(ProtoIdDefine.LOGIN_INITIALIZED, new S2CInitialized()); // otherwise the messages would wait for it
        Model.Init();
        MapEvents.ReprisalMapReceived.Listen(() => events.Add("known"));
        MapEvents.ReprisalNodeUpdated.Listen(id => events.Add($"node {id}"));
        MapEvents.ReprisalNodesUpdated.Listen(() => events.Add("all"));
        MapEvents.ReprisalBossUpdated.Listen(id => events.Add($"boss {id}"));
        MapEvents.ReprisalLayerUnlocked.Listen(layer => events.Add($"layer {layer}"));
        MapEvents.ReprisalGalaxyOpened.Listen(id => events.Add($"opened {id}"));
    }

    private static ReprisalBigMapDataMgr Model => ReprisalBigMapDataMgr.Instance;

    public void Dispose()
    {
        // Reverse order of the set-up: the model goes before the network manager that feeds it.
        Model.Destroy();
        NetworkManager.Instance.Destroy();
        rig.Dispose();
    }

    [Fact]
    public void ReprisalGalaxyPositionsComeFromTables()
    {
        Enter(lastGalaxyId: 11);
        Assert.True(Model.TryGetBornGalaxyLocationData(out var startGalaxy));
        Assert.Equal(new Vector3(0f, -100f, 0f), startGalaxy.m_position);
        Assert.True(Model.TryGetGalaxyLocationDataById(21, out var laterGalaxy));
        // Galaxy 21 is in row 51, column 60 and again in row 52, column 61. The later row wins.
        Assert.Equal((52, 61), (laterGalaxy.m_row, laterGalaxy.m_col));
        Assert.False(Model.TryGetGalaxyLocationDataById(77, out _));
        // Only galaxy 12 lists this road, so a road counts in both directions.
        Assert.True(Model.IsGalaxyNeighbour(22, 12));
        // Galaxies 11 and 21 are connected only through 12, which does not make them neighbours.
        // The unknown id 99 gives false instead of an exception.
        Assert.False(Model.IsGalaxyNeighbour(11, 21) || Model.IsGalaxyNeighbour(99, 11));
    }

    [Fact]
    public void BeatenBossOpensTheNextLayer()
    {
        Enter(lastGalaxyId: 11, CreateNode(11, isPassed: true), CreateNode(12));
        // The last layer is shown from the start although it is still locked.
        Assert.Equal([1, 3], GetShownLayers());
        DefeatBosses(12);
        // "known" comes from Enter. The boss then opens layer 2, and its roads add nodes 21 and
        // 22, which the server has not sent.
        Assert.Equal(["known", "layer 2", "node 12", "node 21", "node 22", "all"], TakeEvents());
        Assert.Equal([1, 2, 3], GetShownLayers());
        Assert.True(Model.IsGalaxyLineUnlock(12, 21) && Model.IsLineNeedOpenPerform((12, 21)));
        // Galaxies 21 and 22 are both open now, but no road joins them. Layer 3 stays locked until
        // boss 29 is beaten.
        Assert.False(Model.IsGalaxyLineUnlock(21, 22) || Model.IsReprisalLayerUnlock(3) || Model.IsGalaxyUnlock(29));

        DefeatBosses(12);
        DefeatBosses();
        // Neither the repeated boss nor the empty message opens anything again. Just the general
        // event remains.
        Assert.Equal(["all"], TakeEvents());

        List<int> passedGalaxies = [], waitingGalaxies = [];
        Model.TryGetNewOpenPassData(passedGalaxies, waitingGalaxies);
        // Joining the lists checks the galaxies and their order, but not where the first list
        // ends.
        Assert.Equal([12, 21, 22], passedGalaxies.Concat(waitingGalaxies));
        Model.OnOpenPerformFinished(12, 21);
        // The second report of the same road must not raise the event again.
        Model.OnOpenPerformFinished(12, 21);
        Assert.Equal(["opened 21"], TakeEvents());
        // The road from 12 to 22 was never reported as finished, yet nothing is left to animate.
        Assert.False(Model.IsNeedOpenPerform() || Model.IsLineNeedOpenPerform((12, 21)));
    }

    /// <summary>The server first reports the boss galaxy like any other, then in a boss message.</summary>
    [Fact]
    public void TakenRewardStaysTaken()
    {
        Enter(lastGalaxyId: 12, CreateNode(12, isPassed: true, isRewardTaken: true));
        // A boss message carries only ids, so it must not reset the reward flag that came with the
        // node.
        DefeatBosses(12);
        Assert.True(Model.GetReprisalNodeInfoById(12)!.getRewards);
        Assert.True(Model.IsGalaxyBossPass(12));
    }

    [Fact]
    public void UnknownReprisalGalaxiesAreIgnored()
    {
        // This arrives before any map data and must not leave layer 3 open, as the events further
        // down show.
        DefeatBosses(29);
        // Galaxy 500 is not in the table, and 11 comes twice. Both must be accepted without an
        // exception.
        Enter(lastGalaxyId: 500, CreateNode(500, isPassed: true), CreateNode(11), CreateNode(11));
        Assert.False(Model.TryGetBornGalaxyLocationData(out _) || Model.IsGalaxyUnlock(500));
        events.Clear();
        DefeatBosses(12, 500, 29);
        // Galaxies 12 and 29 were not among the entered nodes, so they raise "boss" events, each
        // after the layer it opens. Galaxy 500 was entered and raises a "node" event, which comes
        // last although 500 was sent second.
        Assert.Equal(["layer 2", "boss 12", "layer 3", "boss 29", "node 500", "all"], TakeEvents());
        Update();
        Assert.Equal(["all"], TakeEvents());
    }

    [Fact]
    public void SecondReprisalMapMessageReplacesTheFirst()
    {
        Enter(lastGalaxyId: 11, CreateNode(12, isPassed: true));
        Assert.True(Model.IsReprisalLayerUnlock(2));
        Enter(lastGalaxyId: 11, CreateNode(11));
        Assert.False(Model.IsReprisalLayerUnlock(2));
        Assert.Null(Model.GetReprisalNodeInfoById(12));
        // One entry per layer of the table, so the second message has not appended the layers
        // again.
        Assert.Equal(3, Model.GetBigMapLayerDataList().Count);
        events.Clear();
        Update(CreateNode(11, isPassed: true), CreateNode(12));
        Update(CreateNode(12, isPassed: true));
        // The first update reports 12 as not passed and opens nothing. The second one opens layer
        // 2 before it announces the node.
        Assert.Equal(["node 11", "node 12", "all", "layer 2", "node 12", "all"], TakeEvents());
    }

    private static ReprisalGalaxy Galaxy(int id, int layer, int type, params int[] roads) =>
        new() { reprisalGalaxyId = id, galaxyLayer = layer, galaxyType = type, connectGalaxyList = roads };

    private static ReprisalBigMap Row(int rowId, params (int Column, int Galaxy)[] cells)
    {
        var mapRow = new ReprisalBigMap { rowid = rowId };
        Array.ForEach(cells, cell => mapRow[cell.Column] = cell.Galaxy);
        return mapRow;
    }

    private static ReprisalNodeInfo CreateNode(int id, bool isPassed = false, bool isRewardTaken = false) =>
        new() { id = id, pass = isPassed, getRewards = isRewardTaken };

    private static void Enter(int lastGalaxyId, params ReprisalNodeInfo[] nodes) =>
        Send(ProtoIdDefine.REPRISAL_ENTER_BIGMAP, new S2CEnterBigMap { lastGalaxyId = lastGalaxyId, nodes = [.. nodes] });

    private static void Update(params ReprisalNodeInfo[] nodes) =>
        Send(ProtoIdDefine.REPRISAL_UPDATE_BIGMAP_PUSH, new S2CUpdateBigMap { nodes = [.. nodes] });

    private static void DefeatBosses(params int[] bosses) =>
        Send(ProtoIdDefine.REPRISAL_UPDATE_BOSS_PUSH, new S2CUpdateBossData { passBossNodes = [.. bosses] });

    /// <summary>Delivers a message as if the server had sent it.</summary>
    private static void Send<T>(int protoId, T message)
        where T : class
    {
        // The message is handled within the Update call below, so tests can check the result right
        // after sending.
        NetworkManager.Instance.AddNetMsg(new NetMsg(0, protoId, ProtobufNetUtil.Serialize(message)));
        NetworkManager.Instance.Update();
    }

    private static IEnumerable<int> GetShownLayers()
    {
        List<ReprisalMapLayerData> layers = [];
        Model.GetUnlockBigMapLayerList(layers);
        return layers.Select(static layer => layer.layer);
    }

    private string[] TakeEvents()
    {
        // A copy is needed because the list itself is cleared before the result is used.
        string[] takenEvents = [.. events];
        events.Clear();
        return takenEvents;
    }
}
