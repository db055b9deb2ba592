using System.Buffers;
using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Draws a trail along the recent path of its object, in effect time. The trail is empty whenever the component is
/// enabled.
/// </summary>
[ExecutionOrder(ExecutionOrderAttribute.AfterAll)]
public sealed class TrailRenderer : Renderer, ILateUpdate
{
    private const int MinCapacity = 32;

    private Vector3[] points = [];
    private double[] creationTimes = [];

    /// <summary>Seconds until a point of the trail disappears.</summary>
    [Authored]
    public float Time { get; set; } = 5f;

    [Authored]
    public float StartWidth { get; set; } = 1f;

    [Authored]
    public float EndWidth { get; set; } = 1f;

    /// <summary>Factor for the width at both ends of the trail.</summary>
    [Authored]
    public float WidthMultiplier { get; set; } = 1f;

    /// <summary>Colours from the object to the end of the trail.</summary>
    [Authored]
    public Gradient Colors { get; set; } = Gradient.White;

    /// <summary>Colour at the object. Setting it keeps the rest of the gradient.</summary>
    public Color StartColor
    {
        get => Colors.Evaluate(0f);
        set => Colors = WithColorAt(0, value);
    }

    public Color EndColor
    {
        get => Colors.Evaluate(1f);
        set => Colors = WithColorAt(^1, value);
    }

    /// <summary>Distance that the object must move before a point is added.</summary>
    [Authored]
    public float MinimumDistance { get; set; } = 0.1f;

    /// <summary>If false, no points are added, and the trail shortens and fades out.</summary>
    [Authored]
    public bool IsEmitting { get; set; } = true;

    /// <summary>Number of points. The first one is the newest and moves with the object.</summary>
    public int PointCount { get; private set; }

    public override Bounds Bounds
    {
        get
        {
            var box = PointCount == 0 ? new Bounds(Transform.Position, default) : Bounds.FromPoints(Points);
            return box with { Extents = box.Extents + new Vector3(MathF.Max(StartWidth, EndWidth) * WidthMultiplier) };
        }
    }

    private ReadOnlySpan<Vector3> Points => points.AsSpan(0, PointCount);

    public void Clear() => PointCount = 0;

    void ILateUpdate.LateUpdate()
    {
        while (PointCount > 0 && Clock.EffectNow - creationTimes[PointCount - 1] > Time)
        {
            PointCount--;
        }

        if (IsEmitting)
        {
            AddPoint(Transform.Position);
        }
    }

    protected override void OnEnabled()
    {
        Clear();
        base.OnEnabled();
    }

    protected override void OnDisabled()
    {
        Clear();
        ResizeBuffer(ref points, 0);
        ResizeBuffer(ref creationTimes, 0);
        base.OnDisabled();
    }

    protected override void Draw(DrawList drawList)
    {
        if (PointCount < 2)
        {
            return;
        }

        var item = CreateItem(SharedMaterial ?? BuiltInMaterials.Flat, Transform.LocalToWorld);
        item.Distance = Vector3.Dot(Bounds.Center - drawList.ViewerPosition, drawList.Forward);
        new Ribbon(StartWidth * WidthMultiplier, EndWidth * WidthMultiplier, default, default, Repeats: false)
        {
            Colors = Colors, Opacity = IsEmitting ? 1f : 1f - (float)((Clock.EffectNow - creationTimes[0]) / Time),
        }.AddTo(drawList, item, Points);
    }

    private void AddPoint(Vector3 position)
    {
        if (PointCount < 2 || Vector3.Distance(points[1], position) >= MinimumDistance)
        {
            if (PointCount == points.Length)
            {
                ResizeBuffer(ref points, Math.Max(PointCount * 2, MinCapacity));
                ResizeBuffer(ref creationTimes, points.Length);
            }

            Array.Copy(points, 0, points, 1, PointCount);
            Array.Copy(creationTimes, 0, creationTimes, 1, PointCount);
            PointCount++;
        }

        (points[0], creationTimes[0]) = (position, Clock.EffectNow);
    }

    /// <summary>
    /// Changes the size of an array. Uses pooled arrays: there are many trails, but only a few are active at the same
    /// time.
    /// </summary>
    private void ResizeBuffer<T>(ref T[] values, int count)
    {
        var buffer = count == 0 ? [] : ArrayPool<T>.Shared.Rent(count);
        values.AsSpan(0, PointCount).CopyTo(buffer);
        if (values.Length > 0)
        {
            ArrayPool<T>.Shared.Return(values);
        }

        values = buffer;
    }

    private Gradient WithColorAt(Index key, Color color)
    {
        var colors = EnsureTwoKeys(Colors.ColorKeys);
        var alphas = EnsureTwoKeys(Colors.AlphaKeys);
        colors[key].Value = color;
        alphas[key].Value = color.A;
        return new Gradient(colors, alphas);

        static (float Time, T Value)[] EnsureTwoKeys<T>(IReadOnlyList<(float Time, T Value)> keys) =>
            keys.Count > 1 ? [.. keys] : [(0f, keys[0].Value), (1f, keys[0].Value)];
    }
}
