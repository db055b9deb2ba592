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
    /// <summary>Complete vertices, of the type <see cref="Vertex"/>.</summary>
    Full,

    /// <summary>
    /// Small vertices, of the type <see cref="DynamicVertex"/>. Shaders read the missing attributes as zero.
    /// </summary>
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
