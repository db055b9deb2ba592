using FleetEngine;

namespace FleetClient;

/// <summary>An event trigger for things in a scroll view: the view hears of drags and the wheel first.</summary>
[Scripted]
public class EventTriggerCus : EventTrigger
{
    private ScrollRectCus? scrollrect;

    /// <summary>Looks for the nearest view; without one, the last one found goes on to be told.</summary>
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

    private void Forward<T>(PointerEvent pointer, Action<T, PointerEvent> call) where T : class
    {
        InitScrollRect();

        // A view on the same object hears of the event by itself.
        if (Exists(scrollrect) && scrollrect.Owner != Owner)
        {
            UiEvents.Send(scrollrect.Owner, pointer, call);
        }
    }
}
