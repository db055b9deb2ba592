/*
 * Passes the server's messages about fleet movement, fights and updates on to MapUpdateHandler.
 * AddOrRemoveListeners ties each message id to a handler, and the handlers only unpack fields and
 * keep no state.
 */
using PB;

namespace FleetClient;

/// <summary>Handles the server's messages about the open dungeon.</summary>
public sealed class DProcessorManager : MapMessageListener<DProcessorManager>
{
    /// <summary>
    /// Serves both directions: with isAdd false, the same pairs of id and handler are removed, so a
    /// message added to this list is also unregistered.
    /// </summary>
    protected override void AddOrRemoveListeners(bool isAdd)
    {
        var network = NetworkManager.Instance;
        network.Listen<S2CMoveFleet>(ProtoIdDefine.DUNGEON_MOVE_FLEET, OnFleetMove, isAdd);
        network.Listen<S2CFightBegin>(ProtoIdDefine.DUNGEON_FIGHT_BEGIN, OnFightBegin, isAdd);
        network.Listen<S2CFightEnd>(ProtoIdDefine.DUNGEON_FIGHT_END, OnFightEnd, isAdd);
        network.Listen<S2CDungeonUpdate>(ProtoIdDefine.DUNGEON_UPDATE_FLEETS, OnUpdate, isAdd);
        network.Listen<S2CDebugDungeonToJson>(ProtoIdDefine.DUNGEON_DEBUG_VIEW_JSON, OnDebugView, isAdd);
    }

    private static void OnFleetMove(S2CMoveFleet message) =>
        MapUpdateHandler.UpdateFleetMovement(message.fleetEntityId, message.task);

    private static void OnFightBegin(S2CFightBegin message) =>
        MapUpdateHandler.BeginFight(message.entityId1, message.entityId2);

    /// <summary>
    /// Also brings the outcome of a fight, which OnFightEnd leaves to this message.
    /// </summary>
    private static void OnUpdate(S2CDungeonUpdate message) => MapUpdateHandler.Apply(message.fleets, message.mapElements);

    /// <summary>Does nothing: a dungeon update with the same data follows when the fight has been shown.</summary>
    private static void OnFightEnd(S2CFightEnd message)
    {
    }

    private static void OnDebugView(S2CDebugDungeonToJson message)
    {
    }
}
