/*
 * Moves the content of a scroll view by drag, wheel, inertia and normalized position, within the
 * limits. The drag handlers record where a drag began and place the content relative to that.
 * LateUpdate then either measures the drag's speed or lets the content coast and spring back with
 * it, and afterwards reports the frame's movement. Limits rest on GetOverscroll, which compares
 * the content's area with the viewport; SetContentPosition keeps disabled axes still.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Dragging, inertia and scroll limits.</summary>
public partial class ScrollView
{
    /// <summary>
    /// Slowing down by a factor never reaches zero, so a speed below this ends the motion.
    /// </summary>
    private const float MinSpeed = 1f;

    private bool isDragging;
    private Vector2 pointerStart;
    private Vector2 contentStart;
    private Vector2 lastPosition;
    private (Vector2 Position, Vector2 Content, Vector2 View) lastScrollState;

    /// <summary>
    /// A press stops coasting content, even if no drag follows.
    /// </summary>
    public virtual void OnPotentialDrag(PointerEvent pointer) => Velocity = Vector2.Zero;

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        // At low frame rates, the pointer has already moved far beyond the threshold.
        var direction = pointer.Position - pointer.PressPosition;
        // The drag counts from at most one threshold away from the press. With a threshold of 10
        // and the pointer 40 away, the factor is 0.25, and the first OnDrag makes up for the other
        // 30.
        var start = pointer.PressPosition + direction * MathF.Min(UiEvents.DragThreshold / direction.Length(), 1f);
        // If the point can't be converted, no drag starts and OnDrag ignores the pointer.
        if (Content is { } contentRect && Viewport.TryGetLocalPoint(start, pointer.PressCamera, out pointerStart))
        {
            isDragging = true;
            (contentStart, lastPosition) = (contentRect.AnchoredPosition, contentRect.AnchoredPosition);
        }
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (!isDragging || Content is not { } contentRect
            || !Viewport.TryGetLocalPoint(pointer.Position, pointer.PressCamera, out var point))
        {
            return;
        }

        // Counted from the start of the drag instead of the last event, so content held back at an
        // edge stays in step with the pointer when it returns.
        var position = contentStart + point - pointerStart;
        var overscroll = GetOverscroll(position - contentRect.AnchoredPosition);
        position += overscroll;
        if (Limits == ScrollLimits.Elastic)
        {
            // The position is at the edge by now; this gives part of the excess back. With a view
            // 400 wide, pulling 100 too far moves the content about 48 past the edge.
            position -= new Vector2(
                ApplyResistance(overscroll.X, Viewport.Width), ApplyResistance(overscroll.Y, Viewport.Height));
        }

        SetContentPosition(position);
    }

    public virtual void OnEndDrag(PointerEvent pointer) => isDragging = false;

    public virtual void OnWheel(PointerEvent pointer)
    {
        if (Content is not { } contentRect)
        {
            return;
        }

        var notches = pointer.Wheel * ScrollSensitivity;
        var direction = IsVertical ? new Vector2(0f, -notches) : new Vector2(notches, 0f);
        // Adding the overscroll stops the content at its edge, for elastic limits too: 30 before
        // the end, a step of 50 moves it by 30.
        SetContentPosition(
            contentRect.AnchoredPosition + direction + (Limits == ScrollLimits.None ? default : GetOverscroll(direction)));
    }

    public virtual void LateUpdate()
    {
        if (Content is not { } contentRect)
        {
            return;
        }

        var seconds = Clock.UnscaledDelta;
        var position = contentRect.AnchoredPosition;
        if (!isDragging)
        {
            ApplyInertia(position, seconds);
        }
        else if (HasInertia && seconds > 0f)
        {
            // Smooths the measured speed: a frame of 0.02 s contributes a fifth, one of 0.1 s or
            // more replaces the old value. Holding still before the release therefore lets the
            // speed fade.
            Velocity = Vector2.Lerp(Velocity, (position - lastPosition) / seconds, Maths.Clamp01(seconds * 10f));
        }

        lastPosition = contentRect.AnchoredPosition;
        RaiseScrolled(contentRect);
    }

    private void ApplyInertia(Vector2 position, float seconds)
    {
        var overscroll = Limits == ScrollLimits.None ? default : GetOverscroll(default);
        if (overscroll == default && Velocity == default || seconds <= 0f)
        {
            return;
        }

        var speed = Velocity;
        for (var axis = 0; axis < 2; axis++)
        {
            var axisSpeed = speed[axis];
            // Each axis is handled alone: one can spring back to its edge while the other coasts.
            if (overscroll[axis] != 0f && Limits == ScrollLimits.Elastic)
            {
                position[axis] = Maths.SmoothDamp(
                    position[axis], position[axis] + overscroll[axis], ref axisSpeed, Elasticity, seconds);
            }
            else
            {
                // The power makes slowing down independent of the frame rate: a rate of 0.1 leaves
                // a tenth of the speed after one second, however many frames it took.
                axisSpeed = HasInertia ? axisSpeed * MathF.Pow(DecelerationRate, seconds) : 0f;
                position[axis] += axisSpeed * seconds;
            }

            speed[axis] = MathF.Abs(axisSpeed) < MinSpeed ? 0f : axisSpeed;
        }

        // The step may have passed the edge, which was only checked before it. Elastic content is
        // allowed to and springs back from the next frame on.
        if (Limits == ScrollLimits.Hard && Content is { } contentRect)
        {
            position += GetOverscroll(position - contentRect.AnchoredPosition);
        }

        Velocity = speed;
        SetContentPosition(position);
    }

    /// <summary>
    /// Distance to move the content back so that it covers the viewport, if it moved by the given amount.
    /// </summary>
    private Vector2 GetOverscroll(Vector2 move)
    {
        if (Limits == ScrollLimits.None || Content is null)
        {
            return default;
        }

        var (contentArea, viewArea) = (GetContentArea(), Viewport.Rect);
        var overscroll = Vector2.Zero;
        for (var axis = 0; axis < 2; axis++)
        {
            if (axis == 0 ? !IsHorizontal : !IsVertical)
            {
                continue;
            }

            // With a view from 0 to 100 and content from 0 to 300, a move of 20 gives a start gap
            // of -20, and a move of -230 an end gap of 30. Each is the way back. Both can't occur
            // at once, as the content area is at least as large as the view.
            var startGap = viewArea.Min[axis] - (contentArea.Min[axis] + move[axis]);
            var endGap = viewArea.Max[axis] - (contentArea.Max[axis] + move[axis]);
            overscroll[axis] = endGap > 0.001f ? endGap : startGap < -0.001f ? startGap : 0f;
        }

        return overscroll;
    }

    /// <summary>Bounds of the content relative to the viewport, at least as large as the viewport.</summary>
    private Rect GetContentArea()
    {
        // Callers have to make sure that there is content.
        var contentRect = Content!;
        var contentToView = contentRect.Transform.LocalToWorld * Viewport.Transform.WorldToLocal;
        var min = Vector3.Transform(new Vector3(contentRect.Rect.Min, 0f), contentToView);
        var max = Vector3.Transform(new Vector3(contentRect.Rect.Max, 0f), contentToView);
        var area = Rect.FromCorners(new Vector2(min.X, min.Y), new Vector2(max.X, max.Y));
        var missingSize = Vector2.Max(Vector2.Zero, Viewport.Size - area.Size);
        // The pivot decides where small content rests. If it is 60 high in a view of 100, a pivot
        // of 1 puts the missing 40 below it, which keeps it at the top.
        return new Rect(area.Min - missingSize * contentRect.Pivot, area.Size + missingSize);
    }

    private float GetNormalized(int axis)
    {
        if (Content is null)
        {
            return 0f;
        }

        var (contentArea, viewArea) = (GetContentArea(), Viewport.Rect);
        var hiddenLength = contentArea.Size[axis] - viewArea.Size[axis];
        // Content from -50 to 250 in a view from 0 to 100 hides 200 and gives 0.25. Beyond the
        // edges the result leaves the range 0 to 1. Content that fits counts as being at the left
        // or top.
        return hiddenLength <= 0.001f
            ? axis == 0 ? 0f : 1f
            : (viewArea.Min[axis] - contentArea.Min[axis]) / hiddenLength;
    }

    private void SetNormalized(int axis, float value)
    {
        if (Content is not { } contentRect)
        {
            return;
        }

        var (contentArea, viewArea) = (GetContentArea(), Viewport.Rect);
        var hiddenLength = contentArea.Size[axis] - viewArea.Size[axis];
        var position = contentRect.AnchoredPosition;
        // Reverses GetNormalized: with 200 hidden, 0.25 puts the start of the content 50 before
        // that of the view. LateUpdate reports the change.
        position[axis] += viewArea.Min[axis] - value * hiddenLength - contentArea.Min[axis];
        if (MathF.Abs(position[axis] - contentRect.AnchoredPosition[axis]) > 0.01f)
        {
            contentRect.AnchoredPosition = position;
            // Stops this axis only, so that inertia doesn't carry the content away from the new
            // position.
            Velocity = Velocity with { X = axis == 0 ? 0f : Velocity.X, Y = axis == 1 ? 0f : Velocity.Y };
        }
    }

    private void SetContentPosition(Vector2 position)
    {
        if (Content is { } contentRect)
        {
            contentRect.AnchoredPosition = new Vector2(
                IsHorizontal ? position.X : contentRect.AnchoredPosition.X,
                IsVertical ? position.Y : contentRect.AnchoredPosition.Y);
        }
    }

    private void RaiseScrolled(UiRect contentRect)
    {
        // Includes the sizes, so that resized content or a resized viewport also updates the bars.
        var scrollState = (contentRect.AnchoredPosition, contentRect.Size, Viewport.Size);
        if (scrollState == lastScrollState)
        {
            return;
        }

        // Stored before the handlers run: if one of them scrolls, the next LateUpdate reports
        // that.
        lastScrollState = scrollState;
        Show(horizontalBar, 0);
        Show(verticalBar, 1);
        Callbacks.Raise(Scrolled, NormalizedPosition);
    }

    private void Show(Scrollbar? bar, int axis)
    {
        if (Exists(bar))
        {
            var (contentArea, viewArea) = (GetContentArea(), Viewport.Rect);
            bar.Owner.Active = !HidesIdleBars || contentArea.Size[axis] > viewArea.Size[axis] + 0.5f;
            var overscroll = MathF.Abs(GetOverscroll(default)[axis]);
            // The handle shrinks beyond the edge: with a view of 100, content of 400 and 20 too
            // far, it is 0.2 instead of 0.25.
            bar.Size = (viewArea.Size[axis] - overscroll) / MathF.Max(contentArea.Size[axis], 1f);
            bar.SetSilently(GetNormalized(axis));
        }
    }

    /// <summary>Resistance when dragging beyond the end: increases with the distance.</summary>
    private static float ApplyResistance(float overscroll, float view) =>
        (1f - 1f / (MathF.Abs(overscroll) * 0.55f / MathF.Max(view, 1f) + 1f)) * view * MathF.Sign(overscroll);
}
