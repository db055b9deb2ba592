/*
 * Each test gets its own store, server and logged-in client, which plays as account 7. The
 * constructor registers a listener that keeps the latest login reply, then Enter connects.
 * Requests pass through Send and come back through SendRequest or GetRejection, which turn the
 * client's callbacks into return values. To see what was saved, a test calls Disconnect and Enter
 * and then looks at the new login reply, which CheckBag examines as a whole.
 */
using FleetClient.LocalServer;
using FleetClient.Tests.Net;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>
/// Base class for tests of the server's features: a server with saved players, one of whom is connected with the real network
/// client.
/// </summary>
public abstract class FeatureRig : IDisposable
{
    private protected readonly NetworkRig rig = new();
    protected readonly string storeFile;
    private protected Store store;
    private protected GameServer server;
    protected S2CLogin loginReply = null!;

    /// <summary>Hull hit points of the player's first ship at level 1, from the table.</summary>
    protected static int HullHitPoints => FightTables.FindShip(2001)!.structureMaxHp;

    protected FeatureRig()
    {
        storeFile = Path.Combine(rig.Host.Folders.Persistent, "players.txt");
        store = new Store(storeFile);
        server = new GameServer(store: store);
        server.RunUnderLock(server.CreateFeatures); // now, so that a broken feature fails the test with its own exception
        // Stays registered for later logins and must be in place before Enter, which doesn't
        // return the reply.
        rig.Client.Listen<S2CLogin>(ProtoIdDefine.LOGIN_LOGIN, reply => loginReply = reply);
        Enter();
    }

    public void Dispose()
    {
        // The client goes first and the store last, because the server is built on the store. The
        // fields are disposed as they are now, so a test that replaces one has to dispose the old
        // object.
        rig.Dispose();
        server.Dispose();
        store.Dispose();
    }

    /// <summary>Checks that all ids in the bag exist in the tables, and that references match in both directions.</summary>
    protected void CheckBag()
    {
        // This is the state at the last login. Later changes are visible only after another one.
        var bag = loginReply.bagInfo!;
        Assert.All(bag.spaceship, ship => Assert.True(HasTableRow("Spaceship", "spaceShipId", ship.defineId)));
        Assert.All(bag.device, device => Assert.True(HasTableRow("Device", "deviceId", device.defineId)));
        Assert.All(bag.captain, captain => Assert.True(HasTableRow("Captain", "captainId", captain.id)));
        Assert.All(bag.currency, currency => Assert.True(HasTableRow("Currency", "currencyId", currency.defineId)));
        foreach (var ship in bag.spaceship)
        {
            var fittedDevices = bag.device.Where(device => device.spaceshipId == ship.id).OrderBy(static item => item.gridId);
            // Grid numbers start at 1, so the device in layerGrid[0] must have gridId 1. Empty
            // grids have device id 0 and are left out below.
            var grids = ship.layerGrid.Select(static (grid, i) => (grid.deviceId, i + 1));
            Assert.Equal(
                fittedDevices.Select(static device => (device.id, device.gridId)),
                grids.Where(static grid => grid.deviceId != 0));
            // Neither side is sorted, so captains must be listed in the bag in the order of their
            // seats.
            var crew = bag.captain.Where(captain => captain.spaceshipId == ship.id);
            var seats = ship.captainPos.Where(static seat => seat.captainId != 0);
            Assert.Equal(
                crew.Select(static captain => (captain.posId, captain.id)),
                seats.Select(static seat => (seat.id, seat.captainId)));
        }

        var ships = loginReply.fleet.Single(fleet => fleet.id == loginReply.roleInfo!.usedFleet).pos;
        Assert.All(ships, slot => Assert.Contains(bag.spaceship, ship => ship.id == slot.spaceshipId));
        var stats = SendRequest<S2CSpaceshipUpdateAttrs>(
            ProtoIdDefine.SPACESHIP_UPDATE_ATTRS, new C2SSpaceshipUpdateAttrs { id = { 1 } }).spaceshipAttrs.Single().attrs;
        // Holds only while ship 1 still has level 1.
        Assert.Equal(HullHitPoints, stats.Single(static stat => stat.id == 1101).value);
        Assert.NotEmpty(loginReply.taskData!.task);
        Assert.NotEmpty(loginReply.mailList!.mail);
    }

    /// <summary>
    /// Searches the table's text for the key, a colon, one space and the number, so it depends on
    /// that formatting.
    /// </summary>
    private static bool HasTableRow(string table, string key, int id) => File
        .ReadAllText(Path.Combine(Repository.Root, "content", "tables", $"{table}.json")).Contains($"\"{key}\": {id}");

    /// <summary>
    /// Needs a session of account 7 on the server. Tests that change the data do so within
    /// RunUnderLock.
    /// </summary>
    protected T GetData<T>()
        where T : class, new() => server.Players.Find(7)!.GetData<T>();

    protected S2CFightEnter? GetCurrentFight() =>
        SendRequest<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized()).fightReenterData;

    protected void Enter()
    {
        server.RunUnderLock(() => rig.FakePorts.LoginToken = server.Players.CreateLoginToken(7));
        rig.Connect(server.Port);
        rig.Client.C2SLogin();
        rig.WaitUntil(() => rig.Client.m_haveLogin);
    }

    /// <summary>
    /// Lets the client handle the event but doesn't wait until the server has noticed the loss.
    /// </summary>
    protected void Disconnect()
    {
        NetworkEvents.DisconnectPermanently.Raise();
        rig.Host.RunFrames(2, 0);
    }

    protected T SendRequest<T>(int protoId, object request)
        where T : class
    {
        // The listener is added before sending, so that a quick reply isn't missed, and removed
        // afterwards, so that later messages don't reach a finished request.
        T? result = null;
        void OnReply(T reply) => result = reply;
        rig.Client.Listen<T>(protoId, OnReply);
        Send(protoId, request);
        rig.WaitUntil(() => result is not null);
        rig.Client.Listen<T>(protoId, OnReply, isAdd: false);
        return result!;
    }

    /// <summary>
    /// Returns the text of the first general result after the request, so it suits requests that
    /// the server is expected to refuse.
    /// </summary>
    protected string? GetRejection(int protoId, object request)
    {
        S2CResult? result = null;
        void OnResult(S2CResult reply) => result = reply;
        rig.Client.Listen<S2CResult>(ProtoIdDefine.COMMON_RESULT, OnResult);
        Send(protoId, request);
        rig.WaitUntil(() => result is not null);
        rig.Client.Listen<S2CResult>(ProtoIdDefine.COMMON_RESULT, OnResult, isAdd: false);
        return result!.message;
    }

    private void Send(int protoId, object request)
    {
        // Replies with protocol ids from 200 are delivered only after this.
        if (protoId != ProtoIdDefine.LOGIN_INITIALIZED)
        {
            rig.Client.C2SInitialized();
        }

        rig.Client.SendMessageForLua(protoId, ProtobufNetUtil.Serialize(request));
    }
}
