using PB;

namespace FleetClient;

/// <summary>Handles the server's messages about the open inner map of a galaxy.</summary>
public sealed class DungeonMessageHandleMgr : MapMessageListener<DungeonMessageHandleMgr>
{
    /// <summary>
    /// Applies an update if it belongs to the open galaxy. A <paramref name="stellarId"/> of 0 means the open galaxy.
    /// </summary>
    public void DungeonUpdate(List<UpdateFleets> dungeonFleets, List<UpdateMapElements> updateMapElements, int stellarId)
    {
        if (m_isInit && (stellarId < 1 || stellarId == DungeonRDataManager.Instance.GetCurGalaxyId()))
        {
            MapUpdateHandler.Apply(dungeonFleets, updateMapElements);
        }
    }

    protected override void AddOrRemoveListeners(bool isAdd)
    {
        var network = NetworkManager.Instance;
        network.Listen<S2CLDMoveFleet>(ProtoIdDefine.LEGION_GVE_MOVE_FLEET, OnFleetMove, isAdd);
        network.Listen<S2CLDFightBegin>(ProtoIdDefine.LEGION_GVE_FIGHT_BEGIN, OnFightBegin, isAdd);
    }

    /// <summary>
    /// Starts the movement of a fleet. A message without a task only confirms an order to a fleet outside this galaxy.
    /// </summary>
    private static void OnFleetMove(S2CLDMoveFleet message)
    {
        if (message.task is not null && DEntityManager.Instance.Get(message.fleetEntityId) is not DFleet)
        {
            Logger.LogErrorUnlimited(
                $"Dungeon Message MoveFleet : can not find data : dFleetEI({message.fleetEntityId})");
        }

        MapUpdateHandler.UpdateFleetMovement(message.fleetEntityId, message.task);
    }

    private static void OnFightBegin(S2CLDFightBegin message) =>
        MapUpdateHandler.BeginFight(message.entityId1, message.entityId2);
}
