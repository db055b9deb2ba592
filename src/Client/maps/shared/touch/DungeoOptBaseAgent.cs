using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Touch input on a map: one finger drags the camera, two fingers zoom, a tap selects. The scripts decide what a selection
/// does.
/// </summary>
public abstract partial class DungeoOptBaseAgent : BaseAgent
{
    /// <summary>Mouse wheel steps from the greatest to the smallest camera distance.</summary>
    private const float NotchesToZoom = 12f;

    private LTDragComp? m_ltDragComp;
    private bool m_isTwoTouchState;

    protected virtual IMapCamera Camera => DungeonCameraMgr.Instance;

    public override void Init()
    {
        if (!m_isInit)
        {
            m_ltDragComp = new LTDragComp(OnDragBegin, null, _ => Camera.SetIsMoving(false));
            TouchFingerExt.AddOnFingerTap(OnFingerTap);
            m_isInit = true;
        }
    }

    public override void Update()
    {
        if (m_isInit)
        {
            Fingers.PinchPerNotch = Camera.ZoomRange / NotchesToZoom;
            UpdateDrag(Fingers.All);
            UpdatePinch(Fingers.All);
        }
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            Fingers.PinchPerNotch = 0f;
            m_ltDragComp?.Destroy();
            TouchFingerExt.RemovedOnFingerTap(OnFingerTap);
            (m_ltDragComp, m_isTwoTouchState, m_isInit) = (null, false, false);
        }
    }

    /// <summary>Called when a drag starts on the map, before the scripts are told.</summary>
    protected virtual void DragBeginCBAction()
    {
    }

    private void OnDragBegin(Finger finger)
    {
        if (!finger.StartedOverUi)
        {
            DragBeginCBAction();
            CSharpCallLuaPort.Instance.DungeonDragBenin();
        }
    }

    /// <summary>Moves the camera with the finger, however slowly it moves once the drag has started.</summary>
    private void UpdateDrag(IReadOnlyList<Finger> fingers)
    {
        var wasDragging = IsDragging();
        m_ltDragComp?.Update(fingers);
        if (wasDragging && IsDragging() && fingers[0] is { StartedOverUi: false } finger && finger.Delta != default)
        {
            Camera.MoveCamera(new Vector3(-finger.Delta.X, 0f, -finger.Delta.Y));
        }
    }

    private bool IsDragging() => m_ltDragComp?.DragState is DragStateEnum.DragBegin or DragStateEnum.Draging;

    private void UpdatePinch(IReadOnlyList<Finger> fingers)
    {
        if (fingers is [{ StartedOverUi: false } first, { StartedOverUi: false } second])
        {
            m_isTwoTouchState = true;
            Camera.ZoomCamera(Vector2.Distance(first.LastPosition, second.LastPosition)
                - Vector2.Distance(first.Position, second.Position));
        }
        else if (m_isTwoTouchState && fingers.Count < 2)
        {
            m_isTwoTouchState = false;
            Camera.OverZoomCamera();
        }
    }

    private void OnFingerTap(Finger finger)
    {
        if (Fingers.All.Count < 2)
        {
            HandleOnFingerTap(finger);
        }
    }
}
