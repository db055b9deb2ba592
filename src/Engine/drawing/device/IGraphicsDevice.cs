using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Interface to the graphics processor, implemented by each back end. Resources have ids starting at 1. As a target, 0 is
/// the window. Main thread only.
/// </summary>
public interface IGraphicsDevice : IDisposable
{
    /// <summary>Name of the graphics processor.</summary>
    string Name { get; }

    /// <summary>
    /// True if the CPU does the rendering because there is no graphics card. The number of drawn pixels then matters
    /// most.
    /// </summary>
    bool IsSoftwareRenderer { get; }

    int CreateTexture(int width, int height, TextureFormat format);

    /// <summary>Replaces an area of a texture's pixels.</summary>
    /// <param name="format">Format of the pixels. Must be the one with which the texture was created.</param>
    void WriteTexture(int texture, PixelArea area, TextureFormat format, ReadOnlySpan<byte> pixels);

    void SetSampling(int texture, TextureFilter filter, TextureWrap wrap);

    /// <summary>Creates a target that draws to a texture, optionally with a depth and stencil buffer.</summary>
    /// <param name="samples">
    /// Samples per pixel for anti-aliasing, limited by what the hardware supports. With 2 or more, the texture is only
    /// updated when another target is set.
    /// </param>
    int CreateTarget(int texture, int width, int height, bool hasDepth, int samples);

    void ReadPixels(int target, PixelArea area, Span<Color32> pixels);

    /// <summary>Copies an area of a target to the lower left corner of a texture.</summary>
    void CopyToTexture(int target, PixelArea area, int texture);

    /// <summary>
    /// Copies an area of a target to a smaller target without multisampling, which it fills. At half the size, each pixel
    /// is the average of four.
    /// </summary>
    void CopyDownscaled(int target, PixelArea area, int destination, int width, int height);

    int CreateGeometry(VertexLayout layout);

    /// <summary>
    /// Replaces all vertices and indices. The vertices must have the layout with which the geometry was created.
    /// </summary>
    void WriteGeometry(int geometry, ReadOnlySpan<byte> vertices, ReadOnlySpan<int> indices, MeshTopology topology);

    /// <summary>Replaces some vertices, starting at an index.</summary>
    void WriteVertices(int geometry, int firstVertex, ReadOnlySpan<byte> vertices);

    /// <summary>Compiles a shader program and returns its id.</summary>
    /// <exception cref="ShaderException">The code can't be compiled. The message contains file and line.</exception>
    int CreateProgram(ShaderCode code);

    /// <summary>Returns the location of a uniform, or -1 if the program doesn't use it.</summary>
    int FindUniform(int program, string name);

    void Delete(DeviceResourceKind kind, int id);

    /// <summary>Selects the target, and the area in it, for the following calls.</summary>
    void SetTarget(int target, PixelArea viewport);

    /// <summary>Clears the current viewport.</summary>
    void Clear(Color? color, bool clearsDepth);

    void SetState(in RenderState state);

    void SetProgram(int program);

    void SetUniform(int uniform, UniformKind kind, in Vector4 value);

    void SetUniform(int uniform, in Matrix4x4 value);

    void SetTexture(int unit, int texture);

    /// <summary>Replaces the instance matrices for <see cref="Draw"/>.</summary>
    void WriteInstances(ReadOnlySpan<Matrix4x4> matrices);

    /// <summary>Draws a range of a geometry once for each matrix in a range of instances.</summary>
    void Draw(int geometry, int firstIndex, int indexCount, int firstInstance, int instanceCount);
}
