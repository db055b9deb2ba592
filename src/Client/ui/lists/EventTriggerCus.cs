using FleetEngine;

namespace FleetClient;

/// <summary>
/// Event trigger for objects in a scroll view. Passes drag and wheel events to the scroll view first, so that it can
/// still be scrolled.
/// </summary>
[Scripted]
public class EventTriggerCus : EventTrigger
{
    private ScrollRectCus? scrollrect;

    /// <summary>Finds the nearest scroll view among the parents. Keeps the previous one if there is none.</summary>
    public void InitScrollRect() =>
        scrollrect = Owner.GetComponentInParent<ScrollRectCus>(includeInactive: true) ?? scrollrect;

    public override void OnPotentialDrag(PointerEvent pointer)
    {
        Forward<IPotentialDragHandler>(pointer, static (view, e) => view.OnPotentialDrag(e));
        base.OnPotentialDrag(pointer);
    }

    public override void OnBeginDrag(PointerEvent pointer)
    {
        Forward<IBeginDragHandler>(pointer, static (view, e) => view.OnBeginDrag(e));
        base.OnBeginDrag(pointer);
    }

    public override void OnDrag(PointerEvent pointer)
    {
        Forward<IDragHandler>(pointer, static (view, e) => view.OnDrag(e));
        base.OnDrag(pointer);
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        Forward<IEndDragHandler>(pointer, static (view, e) => view.OnEndDrag(e));
        base.OnEndDrag(pointer);
    }

    public override void OnWheel(PointerEvent pointer)
    {
        Forward<IWheelHandler>(pointer, static (view, e) => view.OnWheel(e));
        base.OnWheel(pointer);
    }

    private void Forward<T>(PointerEvent pointer, Action<T, PointerEvent> handler) where T : class
    {
        InitScrollRect();

        // A scroll view on the same object receives the event anyway.
        if (Exists(scrollrect) && scrollrect.Owner != Owner)
        {
            UiEvents.Send(scrollrect.Owner, pointer, handler);
        }
    }
}
