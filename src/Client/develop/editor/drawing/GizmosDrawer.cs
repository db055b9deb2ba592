using System.Numerics;
using FleetEngine;

namespace XPlay;

/// <summary>Draws engine debug lines for one frame. Shares the colour setting of <see cref="DebugLines"/>.</summary>
public sealed class GizmosDrawer : DrawUtility
{
    public override Color color
    {
        get => DebugLines.Color;
        set => DebugLines.Color = value;
    }

    public override void DrawLine(Vector3 start, Vector3 end) => DebugLines.Add(start, end);
}
