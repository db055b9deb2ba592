using FleetEngine;
using PB;

namespace FleetClient;

// Selections on the map. A tap on a fleet is delayed in case it becomes a double tap.
public abstract partial class InnerMapManager<T>
{
    private bool isClick;
    private bool isDoubleClick;
    private double firstClickTime;
    private BaseDEntity? lastEntity;

    /// <summary>Selects an entity. An unknown id clears the selection.</summary>
    public void SelectDFleet(int dFleetEI)
    {
        m_selectEntity = DEntityManager.Instance.Get(dFleetEI);
        switch (m_selectEntity)
        {
            case null:
                ClearSelect();
                DFleetManager.Instance.SetAllNotSelected();
                Camera.CancelLerpMove();
                break;
            case DFleet fleet:
                isDoubleClick = lastEntity == fleet;
                firstClickTime = isDoubleClick ? firstClickTime : Clock.RealNow;
                (isClick, lastEntity) = (true, fleet);
                break;
            case var element:
                ClearSelect();
                Choose(element, isDoubleClick: false);
                break;
        }

        MapEvents.Chosen.Raise(dFleetEI);
        CSharpCallLuaPort.Instance.TriggerEvent(EventIdDefine.Dungeon_Operation_Map, dFleetEI);
    }

    private void ResolveTap()
    {
        if (isClick && Clock.RealNow - firstClickTime >= Fingers.TapSeconds)
        {
            var (fleet, isDouble) = (lastEntity, isDoubleClick);
            ClearSelect();

            // The fleet may have been destroyed since the tap.
            if (fleet is { m_dEntityType: MapEntityType.FLEET })
            {
                Choose(fleet, isDouble);
            }
        }
    }

    /// <summary>Cancels the delayed tap.</summary>
    public void ClearSelect() => (isClick, isDoubleClick, lastEntity) = (false, false, null);

    /// <summary>
    /// Marks the entity and moves the camera there. For the player's own fleets the camera moves only after a double tap,
    /// because they are often selected to be sent elsewhere.
    /// </summary>
    private void Choose(BaseDEntity entity, bool isDoubleClick)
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
            var place = entity.Position;
            Camera.SetFocusPos(place with { X = place.X + Camera.CalOffset() }, false);
        }
        else
        {
            OnStrangeChoice(entity);
        }
    }

    /// <summary>Called when something other than a fleet or an element was selected.</summary>
    protected virtual void OnStrangeChoice(BaseDEntity entity)
    {
    }
}
