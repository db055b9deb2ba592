/*
 * Forwards map, fleet and item calls to the Lua functions behind port, which Init sets and Destroy
 * clears. While port is null, commands are dropped and queries give a fallback: 0, Vector3.Zero,
 * FleetOprStateEnum.Normal or null. Arguments pass through unchecked.
 */
using System.Numerics;

namespace FleetClient;

// Script functions for dungeon and legion maps. "EI" in names stands for entity id.
public sealed partial class CSharpCallLuaPort
{
    /// <summary>
    /// The call on a null port yields a null int, which becomes 0. Check for 0 before dividing by
    /// the length.
    /// </summary>
    public int GetDungeonMapCellLength() => port?.GetDungeonMapCellLength() ?? 0;

    public void SelectDEntity(int dEntityId) => port?.SelectDEntity(dEntityId);

    public int GetSelecetDEntityId() => port?.GetSelecetDEntityId() ?? 0;

    /// <summary>Entity id of the player's selected fleet; 0 for none.</summary>
    public int GetSelectMeFleetEI() => port?.GetSelectMeFleetEI() ?? 0;

    public void SetMoveTarget(float toX, float toY, int targetEntityId) =>
        port?.SetMoveTarget(toX, toY, targetEntityId);

    public void ClickGroundPos(Vector3 position) => port?.ClickGroundPos(position);

    public void DungeonDragBenin() => port?.DungeonDragBenin();

    public int GetToTargetEI() => port?.GetToTargetEI() ?? 0;

    /// <summary>
    /// The fallback is also a valid position, so a zero vector doesn't prove that a target was set
    /// there.
    /// </summary>
    public Vector3 GetToTargetPos() => port?.GetToTargetPos() ?? Vector3.Zero;

    /// <summary>
    /// Without scripts a fleet reports Normal, which can't be told from a real Normal state.
    /// </summary>
    public FleetOprStateEnum GetFleetMoveCtrlState(int fleetEntityId) =>
        port?.GetFleetMoveCtrlState(fleetEntityId) ?? FleetOprStateEnum.Normal;

    public int GetItemLoadTime(int defineId) => port?.GetItemLoadTime(defineId) ?? 0;

    public void UpdateFleetHP(int fleetEntityId, float hpPer) => port?.UpdateFleetHP(fleetEntityId, hpPer);

    public int GetItemResVolume(int defineId) => port?.GetItemResVolume(defineId) ?? 0;

    public int GetDungeonBuffValue(int buffType) => port?.GetDungeonBuffValue(buffType) ?? 0;

    public int GetKillMonsterTaskTargetId() => port?.GetKillMonsterTaskTargetId() ?? 0;

    public int GetTeleportRadius(int fleetEntityId) => port?.GetTeleportRadius(fleetEntityId) ?? 0;

    public void SetFleetOprState(int fleetEntityId, FleetOprStateEnum state) =>
        port?.SetFleetOprState(fleetEntityId, state);

    /// <summary>
    /// Needs no fallback, as the result is nullable: null means either no port or no id from the
    /// scripts.
    /// </summary>
    public string? GetMaxFleetCostShipId(int fleetId) => port?.GetMaxFleetCostShipId(fleetId);

    public void OnSelectLegionEEntity(int entityId, bool isGalaxy, bool isDoubleClick) =>
        port?.OnSelectLegionEEntity(entityId, isGalaxy, isDoubleClick);

    public void OnLegionEMapBlockUnlocking(bool isShowing) =>
        port?.OnLegionEMapBlockUnlocking(isShowing);

    public string? GetIconByDefineId(int defineId) => port?.GetIconByDefineId(defineId);
}
