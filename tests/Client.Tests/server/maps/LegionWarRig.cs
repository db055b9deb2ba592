using System.Text.Json.Nodes;
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Server with a player whose fleets win all fights. Tests advance its clock.</summary>
internal sealed class LegionWarRig : IDisposable
{
    private readonly ServerRig rig;
    private HashSet<int> sentProtoIds = [];

    public LegionWarRig() => rig = new ServerRig(server =>
    {
        var currentProtoIds = sentProtoIds = []; // the previous server may still send
        server.FrameObserved += frame =>
        {
            lock (currentProtoIds)
            {
                currentProtoIds.Add(frame.IsFromClient ? 0 : frame.ProtoId);
            }
        };
        server.FleetFights.FightResolver = ServerRig.LetPlayerWin;
    });

    public FakePlayer Player => rig.Player;

    public BagInfo Bag => rig.Server.Players.Find(ServerRig.PlayerId)!.GetData<BagInfo>();

    /// <summary>Amount of the player's first currency.</summary>
    public int Alloy
    {
        get
        {
            var amount = 0;
            rig.Server.RunUnderLock(() => amount = Bag.currency[0].num);
            return amount;
        }
    }

    /// <summary>Callback that decides fights until the next restart. With null, they don't end.</summary>
    public Func<MapFleet, MapFleet, MapFightResult>? FightResolver { set => rig.Server.FleetFights.FightResolver = value; }

    public void Dispose() => rig.Dispose();

    public FakePlayer Join(long accountId) => new(rig.Server, accountId);

    public void Restart() => rig.Restart();

    /// <inheritdoc cref="ServerRig.RestartAfterUpdate"/>
    public void RestartAfterUpdate(string storeKey, params (string Old, string New)[] replacements) =>
        rig.RestartAfterUpdate(storeKey, replacements);

    /// <summary>Restarts the server as after a crash: changes that the war made during the action aren't saved.</summary>
    public void CrashAfter(Action action)
    {
        const string WarKey = "legion/Gve";
        var savedWar = rig.Store.Read<JsonObject>(WarKey)!;
        action();
        rig.Store.Write(WarKey, savedWar);
        Restart();
    }

    public void Wait(int seconds) => rig.Wait(seconds);

    /// <inheritdoc cref="ServerRig.AdvanceClock"/>
    public void AdvanceClock(int seconds) => rig.AdvanceClock(seconds);

    /// <inheritdoc cref="ServerRig.DropConnection"/>
    public FakePlayer DropConnection(int seconds) => rig.DropConnection(seconds);

    /// <summary>Advances the clock by seconds until a condition holds.</summary>
    public void WaitUntil(Func<bool> condition)
    {
        const int MaxSeconds = 600;
        for (var i = 0; !condition(); i++)
        {
            Assert.InRange(i, 0, MaxSeconds);
            Wait(1);
        }
    }

    /// <summary>True if the server has sent a message with this protocol id since its last start.</summary>
    public bool HasSent(int protoId)
    {
        lock (sentProtoIds)
        {
            return sentProtoIds.Contains(protoId);
        }
    }

    public string? GetRejection(int protoId, object request)
    {
        Player.Send(protoId, request);
        return Player.Wait<S2CResult>(ProtoIdDefine.COMMON_RESULT).message;
    }

    /// <summary>Waits for an update of the big map with this type and returns its first fleet.</summary>
    public static DungeonFleet WaitForFleet(FakePlayer player, MapUpdateType type) =>
        WaitForPart<S2CLDBigMapUpdate, UpdateFleets>(
        player, ProtoIdDefine.LEGION_GVE_UPDATE_BIG_MAP_PUSH,
        update => update.fleets.Find(group => group.type == type)).fleets[0];

    /// <summary>Skips messages until one contains the wanted part.</summary>
    public static TPart WaitForPart<TMessage, TPart>(FakePlayer player, int protoId, Func<TMessage, TPart?> selectPart)
        where TPart : class
    {
        while (true)
        {
            if (selectPart(player.Wait<TMessage>(protoId)) is { } part)
            {
                return part;
            }
        }
    }
}
