namespace FleetEngine;

// Implement these interfaces in components to receive pointer events of their object. Enter and exit events are sent to the
// object and all its parents. Other events are sent only to the nearest object with a handler, starting at the object under
// the pointer.

public interface IPointerEnterHandler
{
    void OnPointerEnter(PointerEvent pointer);
}

public interface IPointerExitHandler
{
    void OnPointerExit(PointerEvent pointer);
}

public interface IPointerDownHandler
{
    void OnPointerDown(PointerEvent pointer);
}

/// <summary>
/// Receives the release of a pointer. Called on the object that was pressed, wherever the pointer is released.
/// </summary>
public interface IPointerUpHandler
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>
/// Receives clicks. Called after the release, if the pointer is still over the object that was pressed.
/// </summary>
public interface IPointerClickHandler
{
    void OnPointerClick(PointerEvent pointer);
}

/// <summary>
/// Receives presses before they become a drag, for example to turn off the drag threshold. Called for every press that
/// may become a drag.
/// </summary>
public interface IPotentialDragHandler
{
    void OnPotentialDrag(PointerEvent pointer);
}

public interface IBeginDragHandler
{
    void OnBeginDrag(PointerEvent pointer);
}

/// <summary>
/// Receives drags. Called for every movement during a drag. Required: objects without this handler can't be dragged.
/// </summary>
public interface IDragHandler
{
    void OnDrag(PointerEvent pointer);
}

public interface IEndDragHandler
{
    void OnEndDrag(PointerEvent pointer);
}

/// <summary>
/// Receives dropped objects. Called on the object under the pointer when the drag of another object ends.
/// </summary>
public interface IDropHandler
{
    void OnDrop(PointerEvent pointer);
}

public interface IWheelHandler
{
    void OnWheel(PointerEvent pointer);
}

/// <summary>Called when the object is selected. The selected object receives keyboard input.</summary>
public interface ISelectHandler
{
    void OnSelect();
}

public interface IDeselectHandler
{
    void OnDeselect();
}
