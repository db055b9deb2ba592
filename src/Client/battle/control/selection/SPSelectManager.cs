using FleetEngine;

namespace FleetClient;

/// <summary>
/// The ships that the player has selected, and the orders to them. Tactical devices are addressed by sub type, so that one
/// button uses them on all selected ships.
/// </summary>
public sealed partial class SPSelectManager : BaseManager<SPSelectManager>
{
    private readonly Dictionary<int, Spaceship> selectedById = [];

    /// <summary>Selected ships, in the order of selection or, after a move order, in the order in which they line up.</summary>
    public List<Spaceship> m_selectedSPs { get; } = [];

    public void Init(Transform? parent)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(SPSelectManager), parent);
            BattleEvents.ShipStateChanged.Listen(OnShipStateChange);
            m_isInit = true;
        }
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            m_isInit = false;
            BattleEvents.ShipStateChanged.Listen(OnShipStateChange, isAdd: false);
            ClearSelection();
            DestroyRootGO();
        }
    }

    /// <summary>Selects only this ship. If the ship can't be selected, nothing is selected afterwards.</summary>
    public void SetOneSelectedSP(int entityId)
    {
        if (m_isInit && !(m_selectedSPs.Count == 1 && IsSelected(entityId)))
        {
            Clear();
            Add(entityId);
            BattleEvents.SelectionChanged.Raise();
        }
    }

    /// <summary>Selects only these ships. An empty list changes nothing.</summary>
    public void SetSelectedSPs(List<int>? entityIds)
    {
        if (m_isInit && entityIds is { Count: > 0 })
        {
            Clear();
            entityIds.ForEach(Add);
            BattleCameraManager.Instance.SetIsFollowSP(false);
            BattleEvents.SelectionChanged.Raise();
        }
    }

    public void UnSelectedSP(int entityId)
    {
        if (selectedById.Remove(entityId, out var ship))
        {
            m_selectedSPs.Remove(ship);
            RemoveDevices(ship);
            Unmark(ship);
            BattleEvents.SelectionChanged.Raise();
        }
    }

    public void UnSelectedAllSP()
    {
        if (m_isInit)
        {
            Clear();
            BattleCameraManager.Instance.SetIsFollowSP(false);
            BattleEvents.SelectionChanged.Raise();
        }
    }

    public bool IsSelected(int entityId) => selectedById.ContainsKey(entityId);

    public bool HasSelected() => m_selectedSPs.Count > 0;

    public bool IsMultieSelect() => m_selectedSPs.Count > 1;

    public List<Spaceship> GetSelectedSPs() => m_selectedSPs;

    /// <summary>The selected ship; null unless exactly one is selected.</summary>
    public Spaceship? GetSingleSelectedSP() => m_selectedSPs is [var ship] ? ship : null;

    public SPSelectStateEnum GetSPSelectState() => m_selectedSPs.Count switch
    {
        0 => SPSelectStateEnum.None,
        1 => SPSelectStateEnum.Single,
        _ => SPSelectStateEnum.Multiple,
    };

    private static bool CanSelect(Spaceship ship) => ship.IsExist() && !ship.IsInState(SpaceshipStateIdEnum.Retreating)
        && (ship.IsBelongToMainViewRole() || XmlSetting.Instance.m_canControlEnemySP);

    private static void ShowSelectionHints(Spaceship ship)
    {
        ship.SetSPAuxiliaryHintState(SPAuxiliaryHintStateEnum.SelectSelfSP, -1);
        ship.SetSPMovePathHintState(SPMovePathHintStateEnum.CurSPMovePath);
    }

    /// <summary>Hides the ship's selection mark, path and aiming indicators.</summary>
    private static void Unmark(Spaceship ship)
    {
        ship.SetSPAuxiliaryHintState(SPAuxiliaryHintStateEnum.None, -1);
        ship.SetSPMovePathHintState(SPMovePathHintStateEnum.None);
        ship.ClearSTH();
    }

    private void Add(int entityId)
    {
        if (EntityManager.Instance.Get(entityId) is Spaceship ship && CanSelect(ship)
            && selectedById.TryAdd(entityId, ship))
        {
            ShowSelectionHints(ship);
            m_selectedSPs.Add(ship);
            AddDevices(ship);
        }
    }

    private void Clear()
    {
        m_selectedSPs.ForEach(Unmark);
        ClearSelection();
    }

    private void ClearSelection()
    {
        m_selectedSPs.Clear();
        selectedById.Clear();
        ClearDevices();
    }

    /// <summary>
    /// Deselects ships that were destroyed or have left. If a retreat was interrupted, shows the selection mark again.
    /// </summary>
    private void OnShipStateChange(int entityId)
    {
        if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare)
            || !selectedById.TryGetValue(entityId, out var ship))
        {
            return;
        }

        if (!ship.IsInNormalState())
        {
            UnSelectedSP(entityId);
        }
        else if (ship.IsInState(SpaceshipStateIdEnum.FightNormal))
        {
            ShowSelectionHints(ship);
        }
    }
}
