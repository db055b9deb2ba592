using FleetEngine;
using PB;

namespace FleetClient;

// What was chosen on the map. A tap on a fleet waits for a second one, which means more.
public abstract partial class InnerMapManager<T>
{
    private bool isClick;
    private bool isDoubleClick;
    private double firstClickTime;
    private BaseDEntity? lastEntity;

    /// <summary>Something was chosen; an unknown id deselects everything.</summary>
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

            // It may have been destroyed meanwhile.
            if (fleet is { m_dEntityType: MapEntityType.FLEET })
            {
                Choose(fleet, isDouble);
            }
        }
    }

    /// <summary>Forgets a tap on a fleet that still waits for a second one.</summary>
    public void ClearSelect() => (isClick, isDoubleClick, lastEntity) = (false, false, null);

    /// <summary>
    /// The camera goes to elements, and to fleets of others; to one's own only on a double tap, as those are often chosen
    /// in order to send them elsewhere.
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

    /// <summary>Something was chosen that is neither a fleet nor an element.</summary>
    protected virtual void OnStrangeChoice(BaseDEntity entity)
    {
    }
}
