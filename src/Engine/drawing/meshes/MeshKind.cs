namespace FleetEngine;

public enum MeshKind
{
    Triangles,

    /// <summary>Two vertices per line, drawn one pixel wide.</summary>
    Lines,

    /// <summary>One vertex per point. The shader sets its size through gl_PointSize.</summary>
    Points,
}
