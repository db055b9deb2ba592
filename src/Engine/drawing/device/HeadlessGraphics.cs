using System.Numerics;
using System.Text.RegularExpressions;

namespace FleetEngine;

/// <summary>
/// Graphics device without a graphics processor. Returns ids, stores uniform values and reports draw calls. Reading
/// pixels returns the colour with which the target was last cleared.
/// </summary>
public sealed class HeadlessGraphics : IGraphicsDevice
{
    private readonly Dictionary<int, List<string>> uniforms = [];
    private readonly Dictionary<(int Program, string Name), Vector4> values = [];
    private readonly Dictionary<int, Color32> cleared = [];
    private int lastNumber;
    private int program;
    private int target;

    /// <summary>Raised for each draw call. Use <see cref="ValueOf"/> to read the uniform values.</summary>
    public event Action<HeadlessDraw>? Drew;

    public string Name => "none";

    public bool IsEmulated => false;

    /// <summary>Number of existing resources.</summary>
    public int ResourceCount { get; private set; }

    /// <summary>Number of times a shader program was selected.</summary>
    public int Passes { get; private set; }

    /// <summary>Value of a uniform in the current program.</summary>
    public Vector4 ValueOf(string uniform) => values.GetValueOrDefault((program, uniform));

    public int CreateTexture(int width, int height, TextureFormat format) => Create();

    public void WriteTexture(int texture, PixelArea area, TextureFormat format, ReadOnlySpan<byte> pixels)
    {
    }

    public void SetSampling(int texture, TextureFilter filter, TextureWrap wrap)
    {
    }

    public int CreateTarget(int texture, int width, int height, bool hasDepth, int samples) => Create();

    public void ReadPixels(int target, PixelArea area, Span<Color32> pixels) =>
        pixels.Fill(cleared.GetValueOrDefault(target));

    public void CopyToTexture(int target, PixelArea area, int texture)
    {
    }

    public void CopySmaller(int target, PixelArea area, int smaller, int width, int height)
    {
    }

    public int CreateGeometry(VertexLayout layout) => Create();

    public void WriteGeometry(int geometry, ReadOnlySpan<byte> vertices, ReadOnlySpan<int> indices, MeshKind kind)
    {
    }

    public void WriteVertices(int geometry, int first, ReadOnlySpan<byte> vertices)
    {
    }

    public int CreateProgram(ShaderCode code)
    {
        var number = Create();
        uniforms[number] = [.. Regex.Matches(code.Vertex + code.Fragment, @"uniform\s+\w+\s+(\w+)")
            .Select(static match => match.Groups[1].Value).Distinct()];
        return number;
    }

    /// <summary>The id has the program in the high bits and the uniform's index in the low 8 bits.</summary>
    public int FindUniform(int program, string name) =>
        uniforms[program].IndexOf(name) is >= 0 and var index ? program << 8 | index : -1;

    public void Delete(DeviceResourceKind kind, int number) => ResourceCount--;

    public void SetTarget(int target, PixelArea viewport) => this.target = target;

    public void Clear(Color? color, bool depth)
    {
        if (color is { } wanted)
        {
            cleared[target] = wanted;
        }
    }

    public void SetScissor(PixelArea? area)
    {
    }

    public void SetState(in RenderState state)
    {
    }

    public void SetProgram(int program)
    {
        this.program = program;
        Passes++;
    }

    public void SetUniform(int uniform, UniformKind kind, in Vector4 value)
    {
        if (uniform >= 0)
        {
            values[(uniform >> 8, uniforms[uniform >> 8][uniform & 0xFF])] = value;
        }
    }

    public void SetUniform(int uniform, in Matrix4x4 value)
    {
    }

    public void SetTexture(int unit, int texture)
    {
    }

    public void WritePlaces(ReadOnlySpan<Matrix4x4> places)
    {
    }

    public void Draw(int geometry, int firstIndex, int indexCount, int firstPlace, int placeCount) =>
        Drew?.Invoke(new HeadlessDraw(target, indexCount / 3, placeCount));

    public void Dispose()
    {
    }

    private int Create()
    {
        ResourceCount++;
        return ++lastNumber;
    }
}
