using PB;

namespace FleetClient.LocalServer;

/// <summary>Tells the clock of an online battle, which also keeps its channel open.</summary>
internal sealed class BattleClock : IGameFeature
{
    public void Join(GameServer server) => server.Answer<C2SFightTimeSync, S2CFightTimeSync>(
        ProtoIdDefine.FIGHT_TIME_SYNC,
        (_, _) => new S2CFightTimeSync { fightTime = new FightTime { currentTime = GameServer.Now } });
}
