using System.Numerics;

namespace FleetEngine;

/// <summary>
/// What the engine asks of a graphics processor, and all a back end must do. Things are known by numbers from 1 on; 0
/// is the window as a target and nothing elsewhere. Only the main thread calls.
/// </summary>
public interface IGraphicsDevice : IDisposable
{
    /// <summary>The processor's own name.</summary>
    string Name { get; }

    /// <summary>Whether the main processor draws, for want of a graphics card: each pixel counts there.</summary>
    bool IsEmulated { get; }

    int CreateTexture(int width, int height, TextureFormat format);

    /// <param name="format">The one that the texture was made with; pixels come in it.</param>
    void WriteTexture(int texture, PixelArea area, TextureFormat format, ReadOnlySpan<byte> pixels);

    void SetSampling(int texture, TextureFilter filter, TextureWrap wrap);

    /// <summary>A target that draws into a texture, with depth and masks if wanted.</summary>
    /// <param name="samples">
    /// From 2 on edges are smoothed: each pixel is drawn at so many points, or as many as the processor can. The
    /// texture then has the picture only once another target is set.
    /// </param>
    int CreateTarget(int texture, int width, int height, bool hasDepth, int samples);

    void ReadPixels(int target, PixelArea area, Span<Color32> pixels);

    /// <summary>Copies a part of a target to the lower left corner of a texture.</summary>
    void CopyToTexture(int target, PixelArea area, int texture);

    /// <summary>
    /// Copies a part of a target over a whole smaller one without samples. At half the size each pixel is the mean of four.
    /// </summary>
    void CopySmaller(int target, PixelArea area, int smaller, int width, int height);

    int CreateGeometry(VertexLayout layout);

    /// <summary>
    /// Replaces vertices, laid out as the geometry was made for, and the corners of what it is made of.
    /// </summary>
    void WriteGeometry(int geometry, ReadOnlySpan<byte> vertices, ReadOnlySpan<int> indices, MeshKind kind);

    /// <summary>Replaces some of the vertices, from a number on.</summary>
    void WriteVertices(int geometry, int first, ReadOnlySpan<byte> vertices);

    /// <exception cref="ShaderException">The code can't be used; the message names file and line.</exception>
    int CreateProgram(ShaderCode code);

    /// <summary>-1 when the program does not use such a value.</summary>
    int FindUniform(int program, string name);

    void Delete(DeviceResourceKind kind, int number);

    /// <summary>Later calls draw into this part of a target.</summary>
    void SetTarget(int target, PixelArea viewport);

    /// <summary>Clears the viewport.</summary>
    void Clear(Color? color, bool depth);

    /// <summary>Pixels outside are left alone; null ends that.</summary>
    void SetScissor(PixelArea? area);

    void SetState(in RenderState state);

    void SetProgram(int program);

    void SetUniform(int uniform, UniformKind kind, in Vector4 value);

    void SetUniform(int uniform, in Matrix4x4 value);

    void SetTexture(int unit, int texture);

    /// <summary>Replaces the places that <see cref="Draw"/> can put geometry at.</summary>
    void WritePlaces(ReadOnlySpan<Matrix4x4> places);

    /// <summary>Draws a part of a geometry once for each of some places.</summary>
    void Draw(int geometry, int firstIndex, int indexCount, int firstPlace, int placeCount);
}
