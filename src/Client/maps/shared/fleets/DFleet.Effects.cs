using PB;

namespace FleetClient;

// Visual effects of the fleet, except movement and fights.
public sealed partial class DFleet
{
    private bool IsInvisible => m_dungeonFleet is { inVisibleStartTime: > 0 };

    public FleetOprStateEnum m_fleetOprState { get; private set; }

    /// <inheritdoc cref="DFAHFComp.SetIsSelected"/>
    public void SetIsSelected(bool isSelected) => m_dfAHFComp.SetIsSelected(isSelected);

    /// <summary>Sets the fleet's command mode. Shows the jump range before a jump.</summary>
    public void RefreshFleetOprState(FleetOprStateEnum state)
    {
        m_fleetOprState = state;
        switch (state)
        {
            case FleetOprStateEnum.Teleporting:
                m_dfAHFComp.ShowOrHideTeleportRange(false);
                break;
            case FleetOprStateEnum.Teleport:
                m_dfAHFComp.ShowOrHideTeleportRange(true);
                IMapCamera.Current.SetFocusPos(Position, isFollowMoveDFleet: false);
                break;
            case FleetOprStateEnum.Normal:
                DMovePathManager.Instance.Refresh(this);
                m_dfAHFComp.ShowOrHideTeleportRange(false);
                break;
        }
    }

    /// <summary>Shows the fleet with an arrival flash.</summary>
    public void PlayEnterPerform()
    {
        RootGO?.Active = false;
        m_dfAHFComp.PlayDFEnterPerform(() => RootGO?.Active = true);
    }

    /// <summary>Hides the fleet with a flash and shows it with another one at its new position.</summary>
    public void RefreshTeleprotFleetData(DungeonFleet fleetData)
    {
        RefreshFleetOprState(FleetOprStateEnum.Teleporting);
        m_dungeonFleet = fleetData;
        m_dfAHFComp.PlayDFEnterPerform(() =>
        {
            SetPos(fleetData.pos);
            // Also replaces the move task: the old one would take the fleet back.
            UpdateFleetMove(m_dungeonFleet, isRefreshMoveTask: true);
            PlayEnterPerform();
            RefreshFleetOprState(FleetOprStateEnum.Normal);
            CSharpCallLuaPort.Instance.SetFleetOprState(m_entityId, FleetOprStateEnum.Normal);
        });
    }

    /// <summary>Leaves a copy of the fleet behind that disappears with a flash.</summary>
    public void Transitions() => DungeonPerformManager.Instance.AddPerform(RootGO);

    public void BuffChange(List<FunctionBuff> buffs)
    {
        m_dungeonFleet?.buffs = buffs;
        Buff();
    }

    /// <summary>Updates the stealth look. A fleet is invisible because of its data or because of a buff.</summary>
    /// <param name="isBuff">
    /// True if a buff has changed, so that the fleet's data is checked as well; false for the reverse.
    /// </param>
    /// <param name="isInvisible">New state of the source that has changed.</param>
    public void SPInvisibilityChange(bool isBuff, bool isInvisible)
    {
        if (m_dungeonFleet is not null)
        {
            m_dfFormationComp.ShowOrHideStealth(
                isInvisible || (isBuff ? IsInvisible : m_dfBuffComp.m_isInvisibility));
        }
    }

    private void Buff() => m_dfBuffComp.RefreshBuffEffect(m_dungeonFleet?.buffs ?? []);

    private void FollowWithCamera()
    {
        if (m_dfMoveComp.m_isMove && DungeonRDataManager.Instance.m_isCameraFollowDFleet
            && DFleetManager.Instance.IsSelected(m_entityId))
        {
            IMapCamera.Current.SetFocusPos(Position, isFollowMoveDFleet: false);
        }
    }
}
