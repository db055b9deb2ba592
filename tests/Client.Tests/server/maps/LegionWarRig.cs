using System.Text.Json.Nodes;
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Server with a player whose fleets win all fights. Tests advance its clock.</summary>
internal sealed class LegionWarRig : IDisposable
{
    private readonly ServerRig rig;
    private HashSet<int> sent = [];

    public LegionWarRig() => rig = new ServerRig(server =>
    {
        var seen = sent = []; // the previous server may still send
        server.FrameObserved += frame =>
        {
            lock (seen)
            {
                seen.Add(frame.IsFromClient ? 0 : frame.ProtoId);
            }
        };
        server.FleetFights.FightResolver = ServerRig.LetMeWin;
    });

    public Rival Player => rig.Player;

    public BagInfo Bag => rig.Server.Players.Find(ServerRig.Me)!.Own<BagInfo>();

    /// <summary>Amount of the player's first currency.</summary>
    public int Alloy
    {
        get
        {
            var num = 0;
            rig.Server.RunUnderLock(() => num = Bag.currency[0].num);
            return num;
        }
    }

    /// <summary>Callback that decides fights until the next restart. With null, they don't end.</summary>
    public Func<MapFleet, MapFleet, MapFightResult>? FightResolver { set => rig.Server.FleetFights.FightResolver = value; }

    public void Dispose() => rig.Dispose();

    public Rival Join(long accountId) => new(rig.Server, accountId);

    public void Restart() => rig.Restart();

    /// <inheritdoc cref="ServerRig.RestartAfterUpdate"/>
    public void RestartAfterUpdate(string name, params (string Old, string New)[] changes) =>
        rig.RestartAfterUpdate(name, changes);

    /// <summary>Restarts the server as after a crash: changes that the war made during the action aren't saved.</summary>
    public void CrashAfter(Action act)
    {
        const string War = "legion/Gve";
        var known = rig.Store.Read<JsonObject>(War)!;
        act();
        rig.Store.Write(War, known);
        Restart();
    }

    public void Wait(int seconds) => rig.Wait(seconds);

    /// <inheritdoc cref="ServerRig.Skip"/>
    public void Skip(int seconds) => rig.Skip(seconds);

    /// <inheritdoc cref="ServerRig.DropConnection"/>
    public Rival DropConnection(int seconds) => rig.DropConnection(seconds);

    /// <summary>Advances the clock by seconds until a condition holds.</summary>
    public void Until(Func<bool> condition)
    {
        const int Longest = 600;
        for (var i = 0; !condition(); i++)
        {
            Assert.InRange(i, 0, Longest);
            Wait(1);
        }
    }

    /// <summary>True if the server has sent a message with this protocol id since its last start.</summary>
    public bool Sent(int protoId)
    {
        lock (sent)
        {
            return sent.Contains(protoId);
        }
    }

    public string? Refuse(int protoId, object request)
    {
        Player.Send(protoId, request);
        return Player.Wait<S2CResult>(ProtoIdDefine.COMMON_RESULT).message;
    }

    /// <summary>Waits for an update of the big map with this type and returns its first fleet.</summary>
    public static DungeonFleet WaitForFleets(Rival player, MapUpdateType type) => WaitUntil<S2CLDBigMapUpdate, UpdateFleets>(
        player, ProtoIdDefine.LEGION_GVE_UPDATE_BIG_MAP_PUSH,
        update => update.fleets.Find(group => group.type == type)).fleets[0];

    /// <summary>Skips messages until one contains the wanted part.</summary>
    public static TPart WaitUntil<TMessage, TPart>(Rival player, int protoId, Func<TMessage, TPart?> find)
        where TPart : class
    {
        while (true)
        {
            if (find(player.Wait<TMessage>(protoId)) is { } found)
            {
                return found;
            }
        }
    }
}
