namespace FleetEngine;

public enum MeshKind
{
    Triangles,

    /// <summary>Two corners each, one pixel wide.</summary>
    Lines,

    /// <summary>One corner each; the shader sets gl_PointSize.</summary>
    Points,
}
