using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Detects drags with one finger. Only frames in which the finger moves fast enough raise callbacks. The end callback
/// runs for every single finger that was put down, even if it never dragged.
/// </summary>
public sealed class LTDragComp(Action<Finger>? onDragBegin, Action<Finger>? onDrag, Action<Finger>? onDragEnd)
{
    /// <summary>Minimum movement per frame for a drag, in squared pixels.</summary>
    private const float MinDragDistanceSquared = 10f;

    /// <summary>
    /// Frame time that the minimum refers to. It is lower for shorter frames, otherwise slow drags would be missed at
    /// high frame rates.
    /// </summary>
    private const float ReferenceFrameTime = 1f / 60f;

    private Action<Finger>? onDragBegin = onDragBegin;
    private Action<Finger>? onDrag = onDrag;
    private Action<Finger>? onDragEnd = onDragEnd;
    private Finger? dragFinger;
    private Vector2 startPosition;

    public DragStateEnum DragState { get; set; } = DragStateEnum.DragEnd;

    /// <summary>Detects the start, movement and end of a drag. Call every frame with all fingers.</summary>
    public void Update(IReadOnlyList<Finger> fingers)
    {
        // A finger may be lifted and put down again between two updates.
        if (DragState != DragStateEnum.DragEnd
            && (fingers is not [{ HasJustBegun: false } finger] || finger.Index != dragFinger?.Index
                || finger.StartPosition != startPosition))
        {
            End();
        }

        if (DragState != DragStateEnum.DragEnd)
        {
            if (IsFastEnough(fingers[0]))
            {
                Move(fingers[0]);
            }
        }
        else if (fingers is [{ HasJustBegun: true } newFinger])
        {
            (dragFinger, startPosition) = (newFinger, newFinger.Position);
            DragState = DragStateEnum.DragPrepare;
        }
    }

    public void Destroy()
    {
        (onDragBegin, onDrag, onDragEnd) = (null, null, null);
        (dragFinger, startPosition, DragState) = (null, default, DragStateEnum.DragEnd);
    }

    private static bool IsFastEnough(Finger finger)
    {
        var fraction = MathF.Min(1f, Clock.UnscaledDelta / ReferenceFrameTime);
        return finger.Delta.LengthSquared() >= MinDragDistanceSquared * fraction * fraction;
    }

    private void Move(Finger finger)
    {
        if (DragState != DragStateEnum.DragPrepare)
        {
            DragState = DragStateEnum.Draging;
            onDrag?.Invoke(finger);
            return;
        }

        DragState = DragStateEnum.DragBegin;
        if (onDragBegin is not null)
        {
            // Report the start position, so that the next movement includes the distance covered so far.
            finger.Position = startPosition;
            onDragBegin(finger);
        }
    }

    private void End()
    {
        DragState = DragStateEnum.DragEnd;
        if (dragFinger is { } finger)
        {
            onDragEnd?.Invoke(finger);
        }

        dragFinger = null;
    }
}
