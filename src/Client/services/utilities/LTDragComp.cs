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
    private const float dragTVSqr = 10f;

    /// <summary>Shorter frames ask for less, or slow drags would be lost on fast screens.</summary>
    private const float longestFrame = 1f / 60f;

    private Action<Finger>? dragBeginCB = dragBeginCB;
    private Action<Finger>? dragingCB = dragingCB;
    private Action<Finger>? dragEndCB = dragEndCB;
    private Finger? dragLeanFinger;
    private Vector2 beginCcreenPosition;

    public DragStateEnum DragState { get; set; } = DragStateEnum.DragEnd;

    /// <summary>To be called on every frame with all fingers.</summary>
    public void Update(IReadOnlyList<Finger> fingers)
    {
        // A finger may be lifted and put down again between two updates.
        if (DragState != DragStateEnum.DragEnd
            && (fingers is not [{ WentDown: false } held] || held.Index != dragLeanFinger?.Index
                || held.StartPosition != beginCcreenPosition))
        {
            End();
        }

        if (DragState != DragStateEnum.DragEnd)
        {
            if (IsFast(fingers[0]))
            {
                Move(fingers[0]);
            }
        }
        else if (fingers is [{ WentDown: true } first])
        {
            (dragLeanFinger, beginCcreenPosition) = (first, first.Position);
            DragState = DragStateEnum.DragPrepare;
        }
    }

    public void Destroy()
    {
        (dragBeginCB, dragingCB, dragEndCB) = (null, null, null);
        (dragLeanFinger, beginCcreenPosition, DragState) = (null, default, DragStateEnum.DragEnd);
    }

    private static bool IsFast(Finger finger)
    {
        var share = MathF.Min(1f, Clock.UnscaledDelta / longestFrame);
        return finger.Delta.LengthSquared() >= dragTVSqr * share * share;
    }

    private void Move(Finger finger)
    {
        if (DragState != DragStateEnum.DragPrepare)
        {
            DragState = DragStateEnum.Draging;
            dragingCB?.Invoke(finger);
            return;
        }

        DragState = DragStateEnum.DragBegin;
        if (dragBeginCB is not null)
        {
            // Told from where it came down, the next movement makes up for the way so far.
            finger.Position = beginCcreenPosition;
            dragBeginCB(finger);
        }
    }

    private void End()
    {
        DragState = DragStateEnum.DragEnd;
        if (dragLeanFinger is { } finger)
        {
            dragEndCB?.Invoke(finger);
        }

        dragLeanFinger = null;
    }
}
