using System.Numerics;

namespace FleetEngine;

/// <summary>Dragging, inertia and scroll limits.</summary>
public partial class ScrollView
{
    private const float MinSpeed = 1f;

    private bool isDragging;
    private Vector2 pointerStart;
    private Vector2 contentStart;
    private Vector2 lastPosition;
    private (Vector2 Position, Vector2 Content, Vector2 View) shown;

    public virtual void OnPotentialDrag(PointerEvent pointer) => Velocity = Vector2.Zero;

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        // At low frame rates, the pointer has already moved far beyond the threshold.
        var direction = pointer.Position - pointer.PressPosition;
        var start = pointer.PressPosition + direction * MathF.Min(UiEvents.DragThreshold / direction.Length(), 1f);
        if (Content is { } moved && Viewport.TryGetLocalPoint(start, pointer.PressCamera, out pointerStart))
        {
            isDragging = true;
            (contentStart, lastPosition) = (moved.AnchoredPosition, moved.AnchoredPosition);
        }
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (!isDragging || Content is not { } moved
            || !Viewport.TryGetLocalPoint(pointer.Position, pointer.PressCamera, out var point))
        {
            return;
        }

        var wanted = contentStart + point - pointerStart;
        var overscroll = GetOverscroll(wanted - moved.AnchoredPosition);
        wanted += overscroll;
        if (Limits == ScrollLimits.Elastic)
        {
            wanted -= new Vector2(Stretch(overscroll.X, Viewport.Width), Stretch(overscroll.Y, Viewport.Height));
        }

        SetContentPosition(wanted);
    }

    public virtual void OnEndDrag(PointerEvent pointer) => isDragging = false;

    public virtual void OnWheel(PointerEvent pointer)
    {
        if (Content is not { } moved)
        {
            return;
        }

        var notches = pointer.Wheel * ScrollSensitivity;
        var direction = IsVertical ? new Vector2(0f, -notches) : new Vector2(notches, 0f);
        SetContentPosition(
            moved.AnchoredPosition + direction + (Limits == ScrollLimits.None ? default : GetOverscroll(direction)));
    }

    public virtual void LateUpdate()
    {
        if (Content is not { } moved)
        {
            return;
        }

        var seconds = Clock.UnscaledDelta;
        var position = moved.AnchoredPosition;
        if (!isDragging)
        {
            Glide(position, seconds);
        }
        else if (HasInertia && seconds > 0f)
        {
            Velocity = Vector2.Lerp(Velocity, (position - lastPosition) / seconds, Maths.Clamp01(seconds * 10f));
        }

        lastPosition = moved.AnchoredPosition;
        RaiseScrolled(moved);
    }

    private void Glide(Vector2 position, float seconds)
    {
        var overscroll = Limits == ScrollLimits.None ? default : GetOverscroll(default);
        if (overscroll == default && Velocity == default || seconds <= 0f)
        {
            return;
        }

        var speed = Velocity;
        for (var axis = 0; axis < 2; axis++)
        {
            var along = speed[axis];
            if (overscroll[axis] != 0f && Limits == ScrollLimits.Elastic)
            {
                position[axis] = Maths.SmoothDamp(
                    position[axis], position[axis] + overscroll[axis], ref along, Elasticity, seconds);
            }
            else
            {
                along = HasInertia ? along * MathF.Pow(DecelerationRate, seconds) : 0f;
                position[axis] += along * seconds;
            }

            speed[axis] = MathF.Abs(along) < MinSpeed ? 0f : along;
        }

        if (Limits == ScrollLimits.Hard && Content is { } moved)
        {
            position += GetOverscroll(position - moved.AnchoredPosition);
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

        var (body, view) = (ContentArea(), Viewport.Rect);
        var overscroll = Vector2.Zero;
        for (var axis = 0; axis < 2; axis++)
        {
            if (axis == 0 ? !IsHorizontal : !IsVertical)
            {
                continue;
            }

            var before = view.Min[axis] - (body.Min[axis] + move[axis]);
            var behind = view.Max[axis] - (body.Max[axis] + move[axis]);
            overscroll[axis] = behind > 0.001f ? behind : before < -0.001f ? before : 0f;
        }

        return overscroll;
    }

    /// <summary>Bounds of the content relative to the viewport, at least as large as the viewport.</summary>
    private Rect ContentArea()
    {
        var body = Content!;
        var toView = body.Transform.LocalToWorld * Viewport.Transform.WorldToLocal;
        var min = Vector3.Transform(new Vector3(body.Rect.Min, 0f), toView);
        var max = Vector3.Transform(new Vector3(body.Rect.Max, 0f), toView);
        var area = Rect.FromCorners(new Vector2(min.X, min.Y), new Vector2(max.X, max.Y));
        var missing = Vector2.Max(Vector2.Zero, Viewport.Size - area.Size);
        return new Rect(area.Min - missing * body.Pivot, area.Size + missing);
    }

    private float GetNormalized(int axis)
    {
        if (Content is null)
        {
            return 0f;
        }

        var (body, view) = (ContentArea(), Viewport.Rect);
        var hidden = body.Size[axis] - view.Size[axis];
        return hidden <= 0.001f
            ? axis == 0 ? 0f : 1f
            : (view.Min[axis] - body.Min[axis]) / hidden;
    }

    private void SetNormalized(int axis, float value)
    {
        if (Content is not { } moved)
        {
            return;
        }

        var (body, view) = (ContentArea(), Viewport.Rect);
        var hidden = body.Size[axis] - view.Size[axis];
        var position = moved.AnchoredPosition;
        position[axis] += view.Min[axis] - value * hidden - body.Min[axis];
        if (MathF.Abs(position[axis] - moved.AnchoredPosition[axis]) > 0.01f)
        {
            moved.AnchoredPosition = position;
            Velocity = Velocity with { X = axis == 0 ? 0f : Velocity.X, Y = axis == 1 ? 0f : Velocity.Y };
        }
    }

    private void SetContentPosition(Vector2 position)
    {
        if (Content is { } moved)
        {
            moved.AnchoredPosition = new Vector2(
                IsHorizontal ? position.X : moved.AnchoredPosition.X,
                IsVertical ? position.Y : moved.AnchoredPosition.Y);
        }
    }

    private void RaiseScrolled(UiRect moved)
    {
        var now = (moved.AnchoredPosition, moved.Size, Viewport.Size);
        if (now == shown)
        {
            return;
        }

        shown = now;
        Show(horizontalBar, 0);
        Show(verticalBar, 1);
        Callbacks.Raise(Scrolled, NormalizedPosition);
    }

    private void Show(Scrollbar? bar, int axis)
    {
        if (Exists(bar))
        {
            var (body, view) = (ContentArea(), Viewport.Rect);
            bar.Owner.Active = !HidesIdleBars || body.Size[axis] > view.Size[axis] + 0.5f;
            var stretched = MathF.Abs(GetOverscroll(default)[axis]);
            bar.Size = (view.Size[axis] - stretched) / MathF.Max(body.Size[axis], 1f);
            bar.SetSilently(GetNormalized(axis));
        }
    }

    /// <summary>Resistance when dragging beyond the end: increases with the distance.</summary>
    private static float Stretch(float overscroll, float view) =>
        (1f - 1f / (MathF.Abs(overscroll) * 0.55f / MathF.Max(view, 1f) + 1f)) * view * MathF.Sign(overscroll);
}
