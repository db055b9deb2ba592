using PB;

namespace FleetClient;

// What the player sees of the fleet beside its way and its fights.
public sealed partial class DFleet
{
    private bool IsInvisible => m_dungeonFleet is { inVisibleStartTime: > 0 };

    public FleetOprStateEnum m_fleetOprState { get; private set; }

    /// <inheritdoc cref="DFAHFComp.SetIsSelected"/>
    public void SetIsSelected(bool isSelected) => m_dfAHFComp.SetIsSelected(isSelected);

    /// <summary>What the player does with it. Before a jump he sees how far it reaches.</summary>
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

    /// <summary>Comes out of a flash.</summary>
    public void PlayEnterPerform()
    {
        RootGO?.Active = false;
        m_dfAHFComp.PlayDFEnterPerform(() => RootGO?.Active = true);
    }

    /// <summary>Vanishes in a flash and comes out of another one, where its new record says.</summary>
    public void RefreshTeleprotFleetData(DungeonFleet fleetData)
    {
        RefreshFleetOprState(FleetOprStateEnum.Teleporting);
        m_dungeonFleet = fleetData;
        m_dfAHFComp.PlayDFEnterPerform(() =>
        {
            SetPos(fleetData.pos);
            // An old task would take the fleet back to where it was bound for.
            UpdateFleetMove(m_dungeonFleet, isRefreshMoveTask: true);
            PlayEnterPerform();
            RefreshFleetOprState(FleetOprStateEnum.Normal);
            CSharpCallLuaPort.Instance.SetFleetOprState(m_entityId, FleetOprStateEnum.Normal);
        });
    }

    /// <summary>Leaves a look of itself behind that vanishes in a flash.</summary>
    public void Transitions() => DungeonPerformManager.Instance.AddPerform(RootGO);

    public void BuffChange(List<FunctionBuff> buffs)
    {
        m_dungeonFleet?.buffs = buffs;
        Buff();
    }

    /// <summary>The fleet is invisible by its record or by a buff.</summary>
    /// <param name="isBuff">Whether it is the buff that changes; its record counts then.</param>
    /// <param name="isInvisibility">What whoever calls knows.</param>
    public void SPInvisibilityChange(bool isBuff, bool isInvisibility)
    {
        if (m_dungeonFleet is not null)
        {
            m_dfFormationComp.ShowOrHideStealth(
                isInvisibility || (isBuff ? IsInvisible : m_dfBuffComp.m_isInvisibility));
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
