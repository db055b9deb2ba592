/*
 * Connects the messages of the LegionGve and LegionGvg wars to the code that handles them. Most go
 * straight to a method of the data manager. Fleet updates reach the open inner map before the data
 * manager, inner map data is stored in a callback passed to Open, and flag messages only raise map
 * events. The two wars have separate message types, so OnUpdate and OnInnerMap exist once for each
 * and must be changed in pairs.
 */
using PB;

namespace FleetClient;

// Server messages of both legion wars. Handled even while no map is open, so that the data is up to date when one opens.
public sealed partial class DungeonLoadingMgr
{
    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    /// <summary>
    /// Registers all handlers if isAdd is true and removes them if it is false. Handlers are given
    /// as methods because delegates to the same method and object compare equal, so the ones passed
    /// for removal match those registered before. A new message needs just one line here for both
    /// directions.
    /// </summary>
    private void ListenAll(bool isAdd)
    {
        var network = NetworkManager.Instance;
        network.Listen<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, Model.S2CLDStart, isAdd);
        network.Listen<S2CLDGetBigMapInfo>(ProtoIdDefine.LEGION_GVE_BIG_MAP_INFO, Model.S2CLDGetBigMapInfo, isAdd);
        network.Listen<S2CLDBigMapUpdate>(ProtoIdDefine.LEGION_GVE_UPDATE_BIG_MAP_PUSH, Model.S2CLDBigMapUpdate, isAdd);
        // The type argument selects the overload: OnInnerMap and OnUpdate are each registered
        // twice, with a different message type per war.
        network.Listen<S2CLDGetInnerMapInfo>(ProtoIdDefine.LEGION_GVE_INNER_MAP_INFO, OnInnerMap, isAdd);
        network.Listen<S2CLDMoveFromPassGate>(
            ProtoIdDefine.LEGION_GVE_MOVE_FROM_PASS_GATE, Model.S2CLDMoveFromPassGate, isAdd);
        network.Listen<S2CLDDungeonUpdate>(ProtoIdDefine.LEGION_GVE_UPDATE_FLEETS, OnUpdate, isAdd);
        network.Listen<S2CLDAddFlag>(ProtoIdDefine.LEGION_GVE_ADD_FLAG, OnFlagAdded, isAdd);
        network.Listen<S2CLDRemoveFlag>(ProtoIdDefine.LEGION_GVE_SET_REMOVE_FLAG, OnFlagRemoved, isAdd);
        network.Listen<S2CLDSetBornStellar>(ProtoIdDefine.LEGION_GVE_SET_BORN_STELLAR, Model.S2CLDSetBornStellar, isAdd);
        network.Listen<S2CLegionGvgEnter>(ProtoIdDefine.LEGION_GVG_ENTER, Model.S2CLegionGvgEnter, isAdd);
        network.Listen<S2CLegionGvgUpdateBigMap>(
            ProtoIdDefine.LEGION_GVG_UPDATE_BIG_MAP, Model.S2CLegionGvgUpdateBigMap, isAdd);
        network.Listen<S2CLegionGvgInnerMapInfo>(ProtoIdDefine.LEGION_GVG_INNER_MAP_INFO, OnInnerMap, isAdd);
        network.Listen<S2CLegionGvgUpdateStellar>(ProtoIdDefine.LEGION_GVG_UPDATE_STELLAR, OnUpdate, isAdd);
        network.Listen<S2CLegionGvgSetBornStellar>(
            ProtoIdDefine.LEGION_GVG_SET_BORN_STELLAR, Model.S2CLegionGvgSetBornStellar, isAdd);
    }

    /// <summary>
    /// Passes on only the galaxy's id. The data manager isn't called here, so whatever shows flags
    /// has to react to the event.
    /// </summary>
    private static void OnFlagAdded(S2CLDAddFlag message) => MapEvents.LegionFlagAdded.Raise(message.stellarId);

    private static void OnFlagRemoved(S2CLDRemoveFlag message) => MapEvents.LegionFlagRemoved.Raise(message.stellarId);

    /// <summary>Updates the inner map first: it needs the old data to find fleets that are leaving the galaxy.</summary>
    private static void OnUpdate(S2CLDDungeonUpdate message)
    {
        DungeonMessageHandleMgr.Instance.DungeonUpdate(message.fleets, message.mapElements, message.stellarId);
        Model.S2CLDDungeonUpdate(message);
    }

    /// <inheritdoc cref="OnUpdate(S2CLDDungeonUpdate)"/>
    private static void OnUpdate(S2CLegionGvgUpdateStellar message)
    {
        DungeonMessageHandleMgr.Instance.DungeonUpdate(message.fleets, message.mapElements, message.stellarId);
        Model.S2CLegionGvgUpdateStellar(message);
    }

    /// <summary>
    /// The message is captured and stored only when Open runs the callback, so code after this call
    /// can't assume that the data is already there. The dungeon type tells Open which of the two
    /// wars the map belongs to.
    /// </summary>
    private void OnInnerMap(S2CLDGetInnerMapInfo message) => Open(EDungeonType.LegionGve, () =>
    {
        DungeonRDataManager.Instance.SetS2CLDGetInnerMapInfo(message);
        Model.S2CLDGetInnerMapInfo(message);
    });

    /// <summary>
    /// Same steps as for the other war, with its own dungeon type: the inner map's data is stored
    /// first, then the data manager is updated.
    /// </summary>
    private void OnInnerMap(S2CLegionGvgInnerMapInfo message) => Open(EDungeonType.LegionGvg, () =>
    {
        DungeonRDataManager.Instance.S2CLegionGvgInnerMapInfo(message);
        Model.S2CLegionGvgInnerMapInfo(message);
    });
}
