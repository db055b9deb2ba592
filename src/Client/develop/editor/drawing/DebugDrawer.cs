using System.Numerics;
using FleetEngine;

namespace XPlay;

/// <summary>Draws lines that stay visible for some time, for events that last only one frame.</summary>
public sealed class DebugDrawer : DrawUtility
{
    private readonly Stack<float> durations = [];

    /// <summary>How long new lines stay visible, in seconds.</summary>
    public float duration { get; set; } = 0.033f;

    /// <summary>Sets the duration until <see cref="PopDuration"/> is called.</summary>
    public void PushDuration(float d)
    {
        durations.Push(duration);
        duration = d;
    }

    public void PopDuration() => duration = durations.TryPop(out var previousDuration) ? previousDuration : duration;

    public override void DrawLine(Vector3 start, Vector3 end) => DebugLines.Add(start, end, color, duration);
}
