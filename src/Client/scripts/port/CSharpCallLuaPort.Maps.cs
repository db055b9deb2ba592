using System.Numerics;

namespace FleetClient;

// Dungeon and legion maps. "EI" is an entity's id.
public sealed partial class CSharpCallLuaPort
{
    public int GetDungeonMapCellLength() => m_cSharpCallLuaInterface?.GetDungeonMapCellLength() ?? 0;

    public void SelectDEntity(int dEntityId) => m_cSharpCallLuaInterface?.SelectDEntity(dEntityId);

    public int GetSelecetDEntityId() => m_cSharpCallLuaInterface?.GetSelecetDEntityId() ?? 0;

    /// <summary>The player's own fleet that is selected; 0 for none.</summary>
    public int GetSelectMeFleetEI() => m_cSharpCallLuaInterface?.GetSelectMeFleetEI() ?? 0;

    public void SetMoveTarget(float toX, float toY, int targetEI) =>
        m_cSharpCallLuaInterface?.SetMoveTarget(toX, toY, targetEI);

    public void ClickGroundPos(Vector3 pos) => m_cSharpCallLuaInterface?.ClickGroundPos(pos);

    public void DungeonDragBenin() => m_cSharpCallLuaInterface?.DungeonDragBenin();

    public int GetToTargetEI() => m_cSharpCallLuaInterface?.GetToTargetEI() ?? 0;

    public Vector3 GetToTargetPos() => m_cSharpCallLuaInterface?.GetToTargetPos() ?? Vector3.Zero;

    public FleetOprStateEnum GetFleetMoveCtrlState(int dFleetEI) =>
        m_cSharpCallLuaInterface?.GetFleetMoveCtrlState(dFleetEI) ?? FleetOprStateEnum.Normal;

    public int GetItemLoadTime(int defineId) => m_cSharpCallLuaInterface?.GetItemLoadTime(defineId) ?? 0;

    public void UpdateFleetHP(int fleetEI, float hpPer) => m_cSharpCallLuaInterface?.UpdateFleetHP(fleetEI, hpPer);

    public int GetItemResVolume(int defineId) => m_cSharpCallLuaInterface?.GetItemResVolume(defineId) ?? 0;

    public int GetDungeonBuffValue(int buffType) => m_cSharpCallLuaInterface?.GetDungeonBuffValue(buffType) ?? 0;

    public int GetKillMonsterTaskTargetId() => m_cSharpCallLuaInterface?.GetKillMonsterTaskTargetId() ?? 0;

    public int GetTeleportRadius(int fleetEI) => m_cSharpCallLuaInterface?.GetTeleportRadius(fleetEI) ?? 0;

    public void SetFleetOprState(int fleetEI, FleetOprStateEnum state) =>
        m_cSharpCallLuaInterface?.SetFleetOprState(fleetEI, state);

    public string? GetMaxFleetCostShipId(int fleetId) => m_cSharpCallLuaInterface?.GetMaxFleetCostShipId(fleetId);

    public void OnSelectLegionEEntity(int entityId, bool isGalaxy, bool isDoubleClick) =>
        m_cSharpCallLuaInterface?.OnSelectLegionEEntity(entityId, isGalaxy, isDoubleClick);

    public void OnLegionEMapBlockUnlocking(bool isShowing) =>
        m_cSharpCallLuaInterface?.OnLegionEMapBlockUnlocking(isShowing);

    public string? GetIconByDefineId(int defineId) => m_cSharpCallLuaInterface?.GetIconByDefineId(defineId);
}
