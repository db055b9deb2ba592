using PB;

namespace FleetClient;

/// <summary>Hears what the game server tells of the open inner map of a galaxy.</summary>
public sealed class DungeonMessageHandleMgr : MapListener<DungeonMessageHandleMgr>
{
    /// <summary>Applies what has changed in a galaxy, if it is the one that is open. 0 stands for that one.</summary>
    public void DungeonUpdate(List<UpdateFleets> dungeonFleets, List<UpdateMapElements> updateMapElements, int stellarId)
    {
        if (m_isInit && (stellarId < 1 || stellarId == DungeonRDataManager.Instance.GetCurGalaxyId()))
        {
            MapUpdates.Apply(dungeonFleets, updateMapElements);
        }
    }

    protected override void ListenAll(bool isAdd)
    {
        var network = NetworkManager.Instance;
        network.Listen<S2CLDMoveFleet>(ProtoIdDefine.LEGION_GVE_MOVE_FLEET, OnMove, isAdd);
        network.Listen<S2CLDFightBegin>(ProtoIdDefine.LEGION_GVE_FIGHT_BEGIN, OnFightBegin, isAdd);
    }

    /// <summary>Without a task it only answers an order to a fleet that is elsewhere.</summary>
    private static void OnMove(S2CLDMoveFleet message)
    {
        if (message.task is not null && DEntityManager.Instance.Get(message.fleetEntityId) is not DFleet)
        {
            Logger.LogErrorUnlimited(
                $"Dungeon Message MoveFleet : can not find data : dFleetEI({message.fleetEntityId})");
        }

        MapUpdates.Move(message.fleetEntityId, message.task);
    }

    private static void OnFightBegin(S2CLDFightBegin message) =>
        MapUpdates.BeginFight(message.entityId1, message.entityId2);
}
