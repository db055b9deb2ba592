using System.Numerics;
using FleetEngine;

namespace XPlay;

/// <summary>Draws lines that stay for a moment, so that what happens but once can be seen.</summary>
public sealed class DebugDrawer : DrawUtility
{
    private readonly Stack<float> durations = [];

    /// <summary>Seconds.</summary>
    public float duration { get; set; } = 0.033f;

    /// <summary>Changes the duration until <see cref="PopDuration"/>.</summary>
    public void PushDuration(float d)
    {
        durations.Push(duration);
        duration = d;
    }

    public void PopDuration() => duration = durations.TryPop(out var former) ? former : duration;

    public override void DrawLine(Vector3 start, Vector3 end) => DebugLines.Add(start, end, color, duration);
}
