/*
 * Turns the state of fingers and mouse into handler calls, with one lasting PointerEvent per
 * index. UpdatePointers refreshes position, hit and entered objects of a pointer first, since the
 * press, drag and release steps read them. HandlePress chooses the objects that take part,
 * HandleDrag may hand the pointer over to the dragged one, and EndPress finishes the drag, sends
 * the release and decides on the click. Selection is shared by all pointers and changes only
 * through Select.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Converts touches and the mouse to pointer events. Order per pointer: enter; down; begin drag, drag, end drag; up on the
/// pressed object; click, if released over it. Enter and exit events are also sent while the pointer moves.
/// </summary>
internal sealed class PointerSystem(UiHitTester hitTester)
{
    private const double DoubleClickSeconds = 0.3;

    /// <summary>
    /// The index in this list is the pointer id. Entries outlive a press because they carry the
    /// click history and entered objects to the next one.
    /// </summary>
    private readonly List<PointerEvent> pointers = [];

    public SceneObject? Selected { get; private set; }

    public void UpdatePointers()
    {
        // The selected object can cease to exist while the reference remains. Select then clears
        // it, and InvokeHandlers skips the deselect call for it.
        if (!EngineObject.Exists(Selected) && Selected is not null)
        {
            Select(null);
        }

        var mouseIsDown = false;
        for (var i = 0; i < Fingers.All.Count; i++)
        {
            var finger = Fingers.All[i];
            if (!finger.IsSimulated)
            {
                mouseIsDown |= finger.Index == 0;
                UpdatePointer(GetOrCreatePointer(finger.Index), finger);
            }
        }

        // The mouse hovers without being pressed. If finger 0 was handled above, a second hover
        // update would overwrite the position and delta of its pointer.
        if (!mouseIsDown)
        {
            UpdateHover(GetOrCreatePointer(0), Input.PointerPosition);
        }

        if (Input.WheelNotches != 0f)
        {
            var mouse = GetOrCreatePointer(0);
            mouse.Wheel = Input.WheelNotches;
            UiEvents.Send<IWheelHandler>(
                UiEvents.FindHandler<IWheelHandler>(mouse.Hit), mouse, static (handler, e) => handler.OnWheel(e));
        }
    }

    public void Select(SceneObject? sceneObject)
    {
        if (sceneObject != Selected)
        {
            var previous = Selected;
            // Set before the handlers run, so a deselect handler that reads Selected already sees
            // the new object.
            Selected = sceneObject;
            InvokeHandlers<IDeselectHandler>(previous, static handler => handler.OnDeselect());
            InvokeHandlers<ISelectHandler>(sceneObject, static handler => handler.OnSelect());
        }
    }

    private void UpdatePointer(PointerEvent pointer, Finger finger)
    {
        UpdateHover(pointer, finger.Position);
        if (finger.HasJustBegun)
        {
            HandlePress(pointer);
            return;
        }

        // Runs before the release, so movement in the last update still reaches the drag handlers
        // before the drag ends.
        HandleDrag(pointer);
        if (!finger.IsDown)
        {
            EndPress(pointer);
        }
    }

    private void UpdateHover(PointerEvent pointer, Vector2 position)
    {
        // Must come before the new position is stored, or the delta would be zero.
        pointer.Delta = position - pointer.Position;
        pointer.Position = position;
        pointer.Hit = hitTester.FindTopObject(position);
        pointer.Camera = GetEventCamera(pointer.Hit);
        UpdateEnteredObjects(pointer, pointer.Hit);
    }

    private void HandlePress(PointerEvent pointer)
    {
        // A touch may begin far from where the last one ended. That jump isn't movement.
        pointer.Delta = default;
        // Needs the position of the previous press, so it must run before PressPosition is
        // overwritten.
        var isSecondClick = Fingers.IsSecondClick(pointer.LastClickTime)
            && Vector2.Distance(pointer.Position, pointer.PressPosition) <= Fingers.TapDistance;
        pointer.PressPosition = pointer.Position;
        pointer.PressCamera = pointer.Camera;
        (pointer.CanClick, pointer.IsDragging, pointer.UsesDragThreshold) = (true, false, true);

        pointer.ClickTarget = UiEvents.FindHandler<IPointerClickHandler>(pointer.Hit);
        // A quick second press near the first is dropped if its click target isn't the object
        // clicked last: it sends no selection, down or drag events. The cleared target keeps
        // EndPress from sending a click.
        if (isSecondClick && pointer.ClickTarget != pointer.LastClicked && pointer.LastClicked is not null)
        {
            pointer.ClickTarget = null;
            return;
        }

        // Pressing where nothing is selectable finds no handler and so clears the selection.
        Select(UiEvents.FindHandler<ISelectHandler>(pointer.Hit));
        // An object that handles clicks but not presses still counts as pressed, so it can receive
        // the release and is compared with the dragged object in HandleDrag.
        pointer.Pressed = UiEvents.FindHandler<IPointerDownHandler>(pointer.Hit) ?? pointer.ClickTarget;
        UiEvents.Send<IPointerDownHandler>(pointer.Pressed, pointer, static (handler, e) => handler.OnPointerDown(e));

        pointer.Dragged = UiEvents.FindHandler<IDragHandler>(pointer.Hit);
        UiEvents.Send<IPotentialDragHandler>(
            pointer.Dragged, pointer, static (handler, e) => handler.OnPotentialDrag(e));
    }

    private static void HandleDrag(PointerEvent pointer)
    {
        if (pointer.Dragged is null || pointer.Delta == default)
        {
            return;
        }

        if (!pointer.IsDragging)
        {
            var distance = Vector2.Distance(pointer.Position, pointer.PressPosition);
            // Measured from the press and not per update, so slow movement adds up: steps of 4
            // pixels in one direction give 4, 8 and 12, and the third starts the drag.
            if (pointer.UsesDragThreshold && distance < UiEvents.DragThreshold)
            {
                return;
            }

            pointer.IsDragging = true;
            if (pointer.Pressed != pointer.Dragged)
            {
                // A parent, such as a scroll view, takes over the pointer.
                pointer.CanClick = false;
                // Sends the release early. It also clears Pressed, so EndPress won't send a second
                // one.
                SendPointerUp(pointer);
            }

            UiEvents.Send<IBeginDragHandler>(pointer.Dragged, pointer, static (handler, e) => handler.OnBeginDrag(e));
        }

        UiEvents.Send<IDragHandler>(pointer.Dragged, pointer, static (handler, e) => handler.OnDrag(e));
    }

    private static void EndPress(PointerEvent pointer)
    {
        var target = pointer.ClickTarget;
        var wasDragged = pointer.IsDragging;
        // Settled before the handlers below run, so changing CanClick in them no longer affects
        // this click.
        var isClick = pointer.CanClick && target is not null
            && UiEvents.FindHandler<IPointerClickHandler>(pointer.Hit) == target;
        if (pointer.IsDragging)
        {
            pointer.IsDragging = false;
            UiEvents.Send<IEndDragHandler>(pointer.Dragged, pointer, static (handler, e) => handler.OnEndDrag(e));
            var dropTarget = UiEvents.FindHandler<IDropHandler>(pointer.Hit);
            // An object can't be dropped on itself. Send does nothing for a null target.
            UiEvents.Send<IDropHandler>(
                dropTarget == pointer.Dragged ? null : dropTarget, pointer, static (handler, e) => handler.OnDrop(e));
        }

        SendPointerUp(pointer);
        if (isClick)
        {
            // A click at the end of a drag doesn't count for a double click.
            var isConsecutive = !wasDragged && target == pointer.LastClicked
                && Clock.UnscaledNow - pointer.LastClickTime < DoubleClickSeconds;
            // Clicks on one object at 0, 0.2 and 0.4 seconds count 1, 2 and 3, because only the
            // gap to the previous click matters.
            pointer.ClickCount = isConsecutive ? pointer.ClickCount + 1 : 1;
            (pointer.LastClicked, pointer.LastClickTime) = (wasDragged ? null : target, Clock.UnscaledNow);
            UiEvents.Send<IPointerClickHandler>(target, pointer, static (handler, e) => handler.OnPointerClick(e));
        }

        (pointer.Dragged, pointer.ClickTarget) = (null, null);
        if (pointer.PointerId != 0)
        {
            // A released touch is no longer over any object, but the mouse stays where it is.
            pointer.Hit = null;
            UpdateEnteredObjects(pointer, null);
        }
    }

    private static void SendPointerUp(PointerEvent pointer)
    {
        var pressed = pointer.Pressed;
        // Cleared before the handlers run, so each press gets at most one release.
        pointer.Pressed = null;
        UiEvents.Send<IPointerUpHandler>(pressed, pointer, static (handler, e) => handler.OnPointerUp(e));
    }

    /// <summary>
    /// Sends exit events to the objects that the pointer has left, innermost first, and then enter events to the new ones.
    /// </summary>
    private static void UpdateEnteredObjects(PointerEvent pointer, SceneObject? hit)
    {
        var entered = pointer.EnteredObjects;
        // The first entry is the innermost object, so if it is still hit, its parents are taken as
        // unchanged too.
        if (entered.Count == 0 ? hit is null : entered[0] == hit && EngineObject.Exists(hit))
        {
            return;
        }

        for (var i = 0; i < entered.Count; i++)
        {
            var exited = entered[i];
            if (!EngineObject.Exists(exited) || hit is null || !hit.Transform.IsSelfOrDescendantOf(exited.Transform))
            {
                // Stepping back after the removal keeps the next entry from being skipped.
                entered.RemoveAt(i--);
                UiEvents.Send<IPointerExitHandler>(exited, pointer, static (handler, e) => handler.OnPointerExit(e));
            }
        }

        var index = 0;
        for (var ancestor = hit?.Transform; ancestor is not null; ancestor = ancestor.Parent)
        {
            if (!entered.Contains(ancestor.Owner))
            {
                // Inserting at a rising index keeps the list innermost first: with a panel
                // entered, hitting a label inside a button on it gives label, button, panel.
                entered.Insert(index++, ancestor.Owner);
                UiEvents.Send<IPointerEnterHandler>(
                    ancestor.Owner, pointer, static (handler, e) => handler.OnPointerEnter(e));
            }
        }
    }

    private static Camera? GetEventCamera(SceneObject? hit) =>
        hit is null ? null : UiSystem.Current.GetCanvas(UiRect.Of(hit))?.Camera;

    private static void InvokeHandlers<T>(SceneObject? target, Action<T> action) where T : class
    {
        // Checked again on each pass, because a handler may destroy the object.
        for (var i = 0; EngineObject.Exists(target) && i < target.Components.Count; i++)
        {
            if (target.Components[i] is T handler)
            {
                EngineHost.RunAndLogErrors(() => action(handler));
            }
        }
    }

    private PointerEvent GetOrCreatePointer(int id)
    {
        // Fills all lower ids too, so that index and id stay equal: asking for 2 first creates 0,
        // 1 and 2.
        while (pointers.Count <= id)
        {
            pointers.Add(new PointerEvent(pointers.Count));
        }

        return pointers[id];
    }
}
