using FleetEngine;
using PB;

namespace FleetClient;

// Selections on the map. A tap on a fleet is delayed in case it becomes a double tap.
public abstract partial class InnerMapManager<T>
{
    private bool isTapPending;
    private bool isDoubleClick;
    private double firstTapTime;
    private BaseDEntity? tappedEntity;

    /// <summary>Selects an entity. An unknown id clears the selection.</summary>
    public void SelectDFleet(int fleetId)
    {
        m_selectEntity = DEntityManager.Instance.Get(fleetId);
        switch (m_selectEntity)
        {
            case null:
                ClearSelect();
                DFleetManager.Instance.SetAllNotSelected();
                Camera.CancelLerpMove();
                break;
            case DFleet fleet:
                isDoubleClick = tappedEntity == fleet;
                firstTapTime = isDoubleClick ? firstTapTime : Clock.RealNow;
                (isTapPending, tappedEntity) = (true, fleet);
                break;
            case var element:
                ClearSelect();
                ApplySelection(element, isDoubleClick: false);
                break;
        }

        MapEvents.Chosen.Raise(fleetId);
        CSharpCallLuaPort.Instance.TriggerEvent(EventIdDefine.Dungeon_Operation_Map, fleetId);
    }

    private void ProcessPendingTap()
    {
        if (isTapPending && Clock.RealNow - firstTapTime >= Fingers.TapSeconds)
        {
            var (fleet, isDouble) = (tappedEntity, isDoubleClick);
            ClearSelect();

            // The fleet may have been destroyed since the tap.
            if (fleet is { m_dEntityType: MapEntityType.FLEET })
            {
                ApplySelection(fleet, isDouble);
            }
        }
    }

    /// <summary>Cancels the delayed tap.</summary>
    public void ClearSelect() => (isTapPending, isDoubleClick, tappedEntity) = (false, false, null);

    /// <summary>
    /// Marks the entity and moves the camera there. For the player's own fleets the camera moves only after a double tap,
    /// because they are often selected to be sent elsewhere.
    /// </summary>
    private void ApplySelection(BaseDEntity entity, bool isDoubleClick)
    {
        if (entity is DFleet fleet)
        {
            if (isDoubleClick || !fleet.IsMainViewRole())
            {
                DungeonRDataManager.Instance.m_isCameraFollowDFleet = true;
                Camera.SetFocusPos(fleet.Position, false);
            }

            DFleetManager.Instance.SetIsSelected(fleet.m_entityId);
            return;
        }

        DFleetManager.Instance.SetAllNotSelected();
        if (entity is DungeonElementBase)
        {
            var position = entity.Position;
            Camera.SetFocusPos(position with { X = position.X + Camera.CalOffset() }, false);
        }
        else
        {
            OnOtherSelected(entity);
        }
    }

    /// <summary>Called when something other than a fleet or an element was selected.</summary>
    protected virtual void OnOtherSelected(BaseDEntity entity)
    {
    }
}
