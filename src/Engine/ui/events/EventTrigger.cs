/*
 * Keeps a list of callbacks, each paired with an event kind, and calls the matching ones when its
 * object receives an event. The handler methods only pass their kind to Run, which walks the list.
 * Since the component implements the handler interfaces, UiEvents.FindHandler stops its upward
 * search here even if no callback is registered for that event. An override that doesn't call its
 * base method silences the callbacks of that kind.
 */
namespace FleetEngine;

public enum PointerEventKind
{
    Enter,
    Exit,
    Down,
    Up,
    Click,
    Drag,
    Drop,
    Wheel,
    Select,
    Deselect,
    PotentialDrag,
    BeginDrag,
    EndDrag,
}

/// <summary>
/// Calls registered callbacks for pointer events. Handles all events of its object, so drags and the mouse wheel don't
/// reach parents such as scroll views, unless a derived class forwards them.
/// </summary>
public class EventTrigger : Component,
    IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler,
    IPotentialDragHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, IDropHandler, IWheelHandler,
    ISelectHandler, IDeselectHandler
{
    /// <summary>
    /// Selection has no pointer, so its callbacks share this event. Its id of -1 differs from the
    /// mouse and all touches, which start at 0.
    /// </summary>
    private static readonly PointerEvent noPointer = new(-1);

    /// <summary>
    /// Callbacks run in the order of this list. Remove compares whole pairs, so it needs the same
    /// kind and an equal delegate, meaning the same method on the same target.
    /// </summary>
    private readonly List<(PointerEventKind Kind, Action<PointerEvent> Callback)> entries = [];

    public int Count => entries.Count;

    /// <summary>Adds a callback. If added twice, it is called twice.</summary>
    public void Add(PointerEventKind kind, Action<PointerEvent> callback) => entries.Add((kind, callback));

    /// <summary>Removes one occurrence of a callback.</summary>
    public void Remove(PointerEventKind kind, Action<PointerEvent> callback) => entries.Remove((kind, callback));

    public void Clear() => entries.Clear();

    public virtual void OnPointerEnter(PointerEvent pointer) => Run(PointerEventKind.Enter, pointer);

    public virtual void OnPointerExit(PointerEvent pointer) => Run(PointerEventKind.Exit, pointer);

    public virtual void OnPointerDown(PointerEvent pointer) => Run(PointerEventKind.Down, pointer);

    public virtual void OnPointerUp(PointerEvent pointer) => Run(PointerEventKind.Up, pointer);

    public virtual void OnPointerClick(PointerEvent pointer) => Run(PointerEventKind.Click, pointer);

    public virtual void OnPotentialDrag(PointerEvent pointer) => Run(PointerEventKind.PotentialDrag, pointer);

    public virtual void OnBeginDrag(PointerEvent pointer) => Run(PointerEventKind.BeginDrag, pointer);

    public virtual void OnDrag(PointerEvent pointer) => Run(PointerEventKind.Drag, pointer);

    public virtual void OnEndDrag(PointerEvent pointer) => Run(PointerEventKind.EndDrag, pointer);

    public virtual void OnDrop(PointerEvent pointer) => Run(PointerEventKind.Drop, pointer);

    public virtual void OnWheel(PointerEvent pointer) => Run(PointerEventKind.Wheel, pointer);

    public virtual void OnSelect() => Run(PointerEventKind.Select, noPointer);

    public virtual void OnDeselect() => Run(PointerEventKind.Deselect, noPointer);

    private void Run(PointerEventKind kind, PointerEvent pointer)
    {
        // Indexing with a fresh Count lets callbacks add entries during the loop, where foreach
        // would throw. An added entry of the same kind still runs in this pass.
        for (var i = 0; i < entries.Count; i++)
        {
            if (entries[i].Kind == kind)
            {
                Callbacks.Raise(entries[i].Callback, pointer);
            }
        }
    }
}
