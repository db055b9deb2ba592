using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Recognises drags with one finger. Only frames in which the finger moves fast enough count; the others tell nothing.
/// The end is told for every finger that came down alone, also when it never dragged.
/// </summary>
public sealed class LTDragComp(Action<Finger>? dragBeginCB, Action<Finger>? dragingCB, Action<Finger>? dragEndCB)
{
    /// <summary>Pixels that a finger moves in one frame to count as dragging, squared.</summary>
    private const float m_dragTVSqr = 10f;

    private Action<Finger>? m_dragBeginCB = dragBeginCB;
    private Action<Finger>? m_dragingCB = dragingCB;
    private Action<Finger>? m_dragEndCB = dragEndCB;
    private Finger? m_dragLeanFinger;
    private Vector2 m_beginCcreenPosition;

    public DragStateEnum DragState { get; set; } = DragStateEnum.DragEnd;

    /// <summary>To be called on every frame with all fingers.</summary>
    public void Update(IReadOnlyList<Finger> fingers)
    {
        if (DragState == DragStateEnum.DragEnd)
        {
            if (fingers is [{ WentDown: true } first])
            {
                (m_dragLeanFinger, m_beginCcreenPosition) = (first, first.Position);
                DragState = DragStateEnum.DragPrepare;
            }
        }
        else if (fingers is not [var finger] || finger.Index != m_dragLeanFinger?.Index)
        {
            End();
        }
        else if (finger.Delta.LengthSquared() >= m_dragTVSqr)
        {
            Move(finger);
        }
    }

    public void Destroy()
    {
        (m_dragBeginCB, m_dragingCB, m_dragEndCB) = (null, null, null);
        (m_dragLeanFinger, m_beginCcreenPosition, DragState) = (null, default, DragStateEnum.DragEnd);
    }

    private void Move(Finger finger)
    {
        if (DragState != DragStateEnum.DragPrepare)
        {
            DragState = DragStateEnum.Draging;
            m_dragingCB?.Invoke(finger);
            return;
        }

        DragState = DragStateEnum.DragBegin;
        if (m_dragBeginCB is not null)
        {
            // Told from where it came down, the next movement makes up for the way so far.
            finger.Position = m_beginCcreenPosition;
            m_dragBeginCB(finger);
        }
    }

    private void End()
    {
        DragState = DragStateEnum.DragEnd;
        if (m_dragLeanFinger is { } finger)
        {
            m_dragEndCB?.Invoke(finger);
        }

        m_dragLeanFinger = null;
    }
}
