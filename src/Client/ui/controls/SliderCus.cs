using FleetEngine;
using vorpack;

namespace FleetClient;

/// <summary>The slider of all panels, which tells when dragging begins and ends, and of clicks.</summary>
[Scripted]
public class SliderCus : Slider, IBeginDragHandler, IEndDragHandler, IPointerClickHandler
{
    /// <summary>Told with the value when dragging begins.</summary>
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

    /// <summary>A slider that goes away under the finger hears of no end.</summary>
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
