using PB;

namespace FleetClient.LocalServer;

/// <summary>Handles the battle messages of two players who fight each other. Ignores messages from other players.</summary>
internal sealed class MatchFights : IGameFeature
{
    private GameServer server = null!;

    public void Join(GameServer server)
    {
        this.server = server;
        Follow<C2SFightResLoaded, S2CFightResLoaded>(ProtoIdDefine.FIGHT_RES_LOADED);
        Follow<C2SFightPrepared, S2CFightPrepared>(ProtoIdDefine.FIGHT_PREPARED);
        Follow<C2SFightReady, S2CFightReady>(ProtoIdDefine.FIGHT_READY);
        server.Hear<C2SFightEmbattle>(ProtoIdDefine.FIGHT_EMBATTLE, (player, request) =>
            server.Matches.Find(player)?.DrawUp(player, request));
        Judge<C2SFightLockTarget>(ProtoIdDefine.FIGHT_LOCK_TARGET);
        Judge<C2SFightOperate>(ProtoIdDefine.FIGHT_OPERATE);
        Judge<C2SFightHitTarget>(ProtoIdDefine.FIGHT_HIT_TARGET);
        Judge<C2SFightUpRapidData>(ProtoIdDefine.FIGHT_UP_RAPID_DATA);
        Judge<C2SFightShipCollide>(ProtoIdDefine.FIGHT_SHIP_COLLIDE);
        Judge<C2SFightElementCollide>(ProtoIdDefine.FIGHT_ELEMENT_COLLIDE);
        Judge<C2SSelfDiscipline>(ProtoIdDefine.FIGHT_SELF_DISCIPLINE);
        Judge<C2SDroneFly>(ProtoIdDefine.FIGHT_DRONE_FLY);
        server.Answer<C2SDroneReturn, S2CDroneReturn>(ProtoIdDefine.FIGHT_DRONE_RETURN, static (_, _) => new());
        server.Answer<C2SFightTimeSync, S2CFightTimeSync>(ProtoIdDefine.FIGHT_TIME_SYNC, (player, _) =>
            new S2CFightTimeSync
            {
                fightTime = server.Matches.Find(player)?.Clock ?? new FightTime { currentTime = GameServer.Now },
            });
    }

    private void Follow<TRequest, TReply>(int protoId)
        where TReply : class, new() => server.Answer<TRequest, TReply>(protoId, (player, _) =>
        {
            if (server.Matches.Find(player) is { IsOver: false } match)
            {
                match.Reach(player, protoId);
            }
            else
            {
                // Clients ignore this message while they load the battle, so one that was still loading needs it again.
                player.Push(ProtoIdDefine.FIGHT_FINISHED, new S2CFightFinished());
            }

            return new TReply();
        });

    private void Judge<T>(int protoId) => server.Hear<T>(protoId, (player, request) =>
        server.Matches.Find(player)?.Ask(player, protoId, request));
}
