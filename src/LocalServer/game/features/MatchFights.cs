/*
 * Connects the battle messages of players to their match, which is looked up anew for each
 * message. Loading steps go through ForwardStep and get an empty reply, while actions during the
 * battle go through ForwardToReferee and get none here. Returning drones and time requests are
 * answered directly.
 */
using PB;

namespace FleetClient.LocalServer;

/// <summary>Handles the battle messages of two players who fight each other. Ignores messages from other players.</summary>
internal sealed class MatchFights : IGameFeature
{
    private GameServer server = null!;

    public void RegisterHandlers(GameServer server)
    {
        // Must come first: the two helper methods register their handlers through this field.
        this.server = server;
        ForwardStep<C2SFightResLoaded, S2CFightResLoaded>(ProtoIdDefine.FIGHT_RES_LOADED);
        ForwardStep<C2SFightPrepared, S2CFightPrepared>(ProtoIdDefine.FIGHT_PREPARED);
        ForwardStep<C2SFightReady, S2CFightReady>(ProtoIdDefine.FIGHT_READY);
        // Without a match, the call is skipped and the message has no effect.
        server.Handle<C2SFightEmbattle>(ProtoIdDefine.FIGHT_EMBATTLE, (player, request) =>
            server.Matches.Find(player)?.PlaceShips(player, request));
        ForwardToReferee<C2SFightLockTarget>(ProtoIdDefine.FIGHT_LOCK_TARGET);
        ForwardToReferee<C2SFightOperate>(ProtoIdDefine.FIGHT_OPERATE);
        ForwardToReferee<C2SFightHitTarget>(ProtoIdDefine.FIGHT_HIT_TARGET);
        ForwardToReferee<C2SFightUpRapidData>(ProtoIdDefine.FIGHT_UP_RAPID_DATA);
        ForwardToReferee<C2SFightShipCollide>(ProtoIdDefine.FIGHT_SHIP_COLLIDE);
        ForwardToReferee<C2SFightElementCollide>(ProtoIdDefine.FIGHT_ELEMENT_COLLIDE);
        ForwardToReferee<C2SSelfDiscipline>(ProtoIdDefine.FIGHT_SELF_DISCIPLINE);
        ForwardToReferee<C2SDroneFly>(ProtoIdDefine.FIGHT_DRONE_FLY);
        // Only confirmed; the match isn't told.
        server.HandleRequest<C2SDroneReturn, S2CDroneReturn>(ProtoIdDefine.FIGHT_DRONE_RETURN, static (_, _) => new());
        // Gives the match's clock, or else a time that has only the server's current time set, so
        // there is an answer outside a match too.
        server.HandleRequest<C2SFightTimeSync, S2CFightTimeSync>(ProtoIdDefine.FIGHT_TIME_SYNC, (player, _) =>
            new S2CFightTimeSync
            {
                fightTime = server.Matches.Find(player)?.Clock ?? new FightTime { currentTime = GameServer.Now },
            });
    }

    /// <summary>
    /// The request's contents are dropped, as only the message id tells the match which step the
    /// player has completed.
    /// </summary>
    private void ForwardStep<TRequest, TReply>(int protoId)
        where TReply : class, new() => server.HandleRequest<TRequest, TReply>(protoId, (player, _) =>
        {
            // A player without a match is treated like one whose match is over.
            if (server.Matches.Find(player) is { IsOver: false } match)
            {
                match.CompleteStep(player, protoId);
            }
            else
            {
                // Clients ignore this message while they load the battle, so one that was still loading needs it again.
                player.Push(ProtoIdDefine.FIGHT_FINISHED, new S2CFightFinished());
            }

            return new TReply();
        });

    /// <summary>
    /// Unlike ForwardStep, this doesn't check whether the match is over, so the match itself
    /// receives late messages for as long as it can be found.
    /// </summary>
    private void ForwardToReferee<T>(int protoId) => server.Handle<T>(protoId, (player, request) =>
        server.Matches.Find(player)?.ForwardToReferee(player, protoId, request));
}
