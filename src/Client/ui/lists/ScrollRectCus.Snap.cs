/*
 * Moves the carousel's content so that an item ends up in the centre, either after a drag or by a
 * jump. A finished drag calls StartSnap; UpdateSnap, run every frame, then waits in Inertia until
 * the scroll speed falls below the limit, and eases the content to the nearest item in Reverse.
 * EndSnap completes the snap with the callback. A jump runs as a routine instead, and since both
 * ways write the content's position, starting a jump cancels a snap.
 */
using System.Collections;
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Carousel mode: snapping to an item, and jumping to one.</summary>
public partial class ScrollRectCus
{
    public enum SnapState
    {
        None = 0,

        /// <summary>The carousel is still moving fast after a drag.</summary>
        Inertia = 1,

        /// <summary>The carousel is moving to the nearest item.</summary>
        Reverse = 2,
    }

    private const float MinInertiaSpeed = 500f;

    /// <summary>Speed of a jump in units per second.</summary>
    private const float JumpSpeed = 2000f;

    private SnapState snapState;
    private Vector2 snapTargetPos;
    private Routine? moveRoutine;

    /// <summary>Called with the index of the item, starting at 0, after the carousel has snapped to it.</summary>
    public Action<int>? OnScrollEndDrag { get; set; }

    public void StartSnap()
    {
        if (isSnap && carouselItems.Count > 0)
        {
            snapState = SnapState.Inertia;
        }
    }

    public void StartSnapReverse()
    {
        snapState = SnapState.Reverse;
        StopMovement();
        if (FindNearest() is >= 0 and var nearest && Content is { } content)
        {
            snapTargetPos = new Vector2(scrollHalfSize.X - itemCenters[nearest].X, content.AnchoredPosition.Y);
        }
    }

    public void EndSnap()
    {
        // Without a snap in progress there is nothing to report, so a repeated call doesn't invoke
        // the callback again. The state is cleared before the callback, which can therefore start
        // a new snap.
        if (snapState == SnapState.None)
        {
            return;
        }

        StopMovement();
        snapState = SnapState.None;
        if (isScale)
        {
            UpdateScale();
        }

        OnScrollEndDrag?.Invoke(selectedIndex);
    }

    public void BreakSnap() => snapState = SnapState.None;

    public void UpdateSnapInertia()
    {
        if (MathF.Abs(Velocity.X) < MinInertiaSpeed)
        {
            StartSnapReverse();
        }
    }

    public void UpdateSnapReverse()
    {
        if (Content is not { } content)
        {
            return;
        }

        // Each step covers only a share of the remaining distance, so the content slows down as it
        // gets closer. Within 1 unit it is placed exactly on the target.
        if (MathF.Abs(content.AnchoredPosition.X - snapTargetPos.X) < 1f)
        {
            content.AnchoredPosition = snapTargetPos;
            EndSnap();
            return;
        }

        content.AnchoredPosition = Maths.Lerp(content.AnchoredPosition, snapTargetPos, DecelerationRate);
    }

    /// <summary>Scrolls an item to the centre. The index starts at 1.</summary>
    public void JumpCenterByIndex(int index)
    {
        if (carouselItems.Count > 1 && Content is { } content)
        {
            // With 5 items and a width of 2000, one step is 500 units, so index 3 moves to -1000.
            // A single item is excluded because the divisor would be 0.
            StartAutoMove(
                content.AnchoredPosition.X, -content.Width / (carouselItems.Count - 1) * (index - 1));
        }
    }

    public void StartAutoMove(float beginX, float endX)
    {
        StopAutoMove();
        BreakSnap();
        moveRoutine = StartRoutine(MoveContent(beginX, endX));
    }

    public void StopAutoMove() => StopRoutine(moveRoutine);

    private void UpdateSnap()
    {
        if (isCarouselReady && snapState == SnapState.Reverse)
        {
            UpdateSnapReverse();
        }
        else if (isCarouselReady && snapState == SnapState.Inertia)
        {
            UpdateSnapInertia();
        }
    }

    private IEnumerator MoveContent(float beginX, float endX)
    {
        // A distance of 1000 units takes 0.5 seconds. Without any distance the loop is skipped and
        // the end position is set at once.
        var duration = MathF.Abs(beginX - endX) / JumpSpeed;
        for (var elapsed = 0f; elapsed < duration; elapsed += Clock.UnscaledDelta)
        {
            Content?.AnchoredPosition = new Vector2(Maths.Lerp(beginX, endX, elapsed / duration), 0f);
            yield return null;
        }

        Content?.AnchoredPosition = new Vector2(endX, 0f);
        StopMovement();
    }
}
