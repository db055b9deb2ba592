namespace FleetEngine;

public enum DeviceResourceKind
{
    Texture,
    Target,
    Geometry,
    Program,
}

public enum VertexLayout
{
    /// <summary>Made of <see cref="Vertex"/>.</summary>
    Full,

    /// <summary>Made of <see cref="FlatVertex"/>; shaders read the other values as zero.</summary>
    Flat,
}

public enum UniformKind
{
    Float,
    Int,
    Vector2,
    Vector3,
    Vector4,
    Texture,
    Matrix,
}
