namespace FleetEngine;

public enum MeshTopology
{
    Triangles,

    /// <summary>Lines with two vertices each, drawn one pixel wide.</summary>
    Lines,

    /// <summary>Points with one vertex each. The shader sets their size through gl_PointSize.</summary>
    Points,
}
