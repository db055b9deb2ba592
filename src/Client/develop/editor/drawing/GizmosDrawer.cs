using System.Numerics;
using FleetEngine;

namespace XPlay;

/// <summary>Draws with the engine's own lines, in the colour that those have at present, for one frame.</summary>
public sealed class GizmosDrawer : DrawUtility
{
    public override Color color
    {
        get => DebugLines.Color;
        set => DebugLines.Color = value;
    }

    public override void DrawLine(Vector3 start, Vector3 end) => DebugLines.Add(start, end);
}
