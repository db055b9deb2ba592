using System.Numerics;
using System.Text.RegularExpressions;

namespace FleetEngine;

/// <summary>
/// Graphics device without a graphics processor. Returns ids, stores uniform values and reports draw calls. Reading
/// pixels returns the colour with which the target was last cleared.
/// </summary>
public sealed class HeadlessGraphics : IGraphicsDevice
{
    private readonly Dictionary<int, List<string>> uniformNames = [];
    private readonly Dictionary<(int Program, string Name), Vector4> uniformValues = [];
    private readonly Dictionary<int, Color32> clearColors = [];
    private int lastId;
    private int currentProgram;
    private int currentTarget;

    /// <summary>Raised for each draw call. Use <see cref="GetUniform"/> to read the uniform values.</summary>
    public event Action<RecordedDrawCall>? Drawn;

    public string Name => "none";

    public bool IsSoftwareRenderer => false;

    /// <summary>Number of existing resources.</summary>
    public int ResourceCount { get; private set; }

    /// <summary>Number of times a shader program was selected.</summary>
    public int ProgramChanges { get; private set; }

    /// <summary>Value of a uniform in the current program.</summary>
    public Vector4 GetUniform(string uniform) => uniformValues.GetValueOrDefault((currentProgram, uniform));

    public int CreateTexture(int width, int height, TextureFormat format) => Create();

    public void WriteTexture(int texture, PixelArea area, TextureFormat format, ReadOnlySpan<byte> pixels)
    {
    }

    public void SetSampling(int texture, TextureFilter filter, TextureWrap wrap)
    {
    }

    public int CreateTarget(int texture, int width, int height, bool hasDepth, int samples) => Create();

    public void ReadPixels(int target, PixelArea area, Span<Color32> pixels) =>
        pixels.Fill(clearColors.GetValueOrDefault(target));

    public void CopyToTexture(int target, PixelArea area, int texture)
    {
    }

    public void CopyDownscaled(int target, PixelArea area, int destination, int width, int height)
    {
    }

    public int CreateGeometry(VertexLayout layout) => Create();

    public void WriteGeometry(int geometry, ReadOnlySpan<byte> vertices, ReadOnlySpan<int> indices, MeshTopology topology)
    {
    }

    public void WriteVertices(int geometry, int firstVertex, ReadOnlySpan<byte> vertices)
    {
    }

    public int CreateProgram(ShaderCode code)
    {
        var programId = Create();
        uniformNames[programId] = [.. Regex.Matches(code.Vertex + code.Fragment, @"uniform\s+\w+\s+(\w+)")
            .Select(static match => match.Groups[1].Value).Distinct()];
        return programId;
    }

    /// <summary>The id has the program in the high bits and the uniform's index in the low 8 bits.</summary>
    public int FindUniform(int program, string name) =>
        uniformNames[program].IndexOf(name) is >= 0 and var index ? program << 8 | index : -1;

    public void Delete(DeviceResourceKind kind, int id) => ResourceCount--;

    public void SetTarget(int target, PixelArea viewport) => this.currentTarget = target;

    public void Clear(Color? color, bool clearsDepth)
    {
        if (color is { } clearColor)
        {
            clearColors[currentTarget] = clearColor;
        }
    }

    public void SetState(in RenderState state)
    {
    }

    public void SetProgram(int program)
    {
        this.currentProgram = program;
        ProgramChanges++;
    }

    public void SetUniform(int uniform, UniformKind kind, in Vector4 value)
    {
        if (uniform >= 0)
        {
            uniformValues[(uniform >> 8, uniformNames[uniform >> 8][uniform & 0xFF])] = value;
        }
    }

    public void SetUniform(int uniform, in Matrix4x4 value)
    {
    }

    public void SetTexture(int unit, int texture)
    {
    }

    public void WriteInstances(ReadOnlySpan<Matrix4x4> matrices)
    {
    }

    public void Draw(int geometry, int firstIndex, int indexCount, int firstInstance, int instanceCount) =>
        Drawn?.Invoke(new RecordedDrawCall(currentTarget, indexCount / 3, instanceCount));

    public void Dispose()
    {
    }

    private int Create()
    {
        ResourceCount++;
        return ++lastId;
    }
}
