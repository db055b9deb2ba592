using FleetEngine;
using vorpack;

namespace FleetClient;

/// <summary>Slider used by all panels. Adds events for the start and end of a drag and for clicks.</summary>
[Scripted]
public class SliderCus : Slider, IBeginDragHandler, IEndDragHandler, IPointerClickHandler
{
    /// <summary>Raised when a drag starts, with the slider's value.</summary>
    public event Action<float>? onBeginDrag;

    public event Action<float>? onEndDrag;

    public event Action<float>? onClick;

    public bool isDrag { get; private set; }

    public void OnBeginDrag(PointerEvent pointer)
    {
        isDrag = true;
        Callbacks.Raise(onBeginDrag, Value);
    }

    public void OnEndDrag(PointerEvent pointer) => EndDrag();

    public void OnPointerClick(PointerEvent pointer) => Callbacks.Raise(onClick, Value);

    /// <summary>Ends the drag, because a disabled slider receives no end event.</summary>
    protected override void OnDisabled()
    {
        EndDrag();
        base.OnDisabled();
    }

    private void EndDrag()
    {
        if (isDrag)
        {
            isDrag = false;
            Callbacks.Raise(onEndDrag, Value);
        }
    }
}
