using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Detects drags with one finger. Only frames in which the finger moves fast enough raise callbacks. The end callback
/// runs for every single finger that was put down, even if it never dragged.
/// </summary>
public sealed class LTDragComp(Action<Finger>? dragBeginCB, Action<Finger>? dragingCB, Action<Finger>? dragEndCB)
{
    /// <summary>Minimum movement per frame for a drag, in squared pixels.</summary>
    private const float dragTVSqr = 10f;

    /// <summary>
    /// Frame time that the minimum refers to. It is lower for shorter frames, otherwise slow drags would be missed at
    /// high frame rates.
    /// </summary>
    private const float longestFrame = 1f / 60f;

    private Action<Finger>? dragBeginCB = dragBeginCB;
    private Action<Finger>? dragingCB = dragingCB;
    private Action<Finger>? dragEndCB = dragEndCB;
    private Finger? dragLeanFinger;
    private Vector2 beginCcreenPosition;

    public DragStateEnum DragState { get; set; } = DragStateEnum.DragEnd;

    /// <summary>Detects the start, movement and end of a drag. Call every frame with all fingers.</summary>
    public void Update(IReadOnlyList<Finger> fingers)
    {
        // A finger may be lifted and put down again between two updates.
        if (DragState != DragStateEnum.DragEnd
            && (fingers is not [{ HasJustBegun: false } held] || held.Index != dragLeanFinger?.Index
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
        else if (fingers is [{ HasJustBegun: true } first])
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
            // Report the start position, so that the next movement includes the distance covered so far.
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
