using System.Numerics;

namespace FleetEngine;

/// <summary>A value that a shader reads, with what it is when nobody sets it.</summary>
internal sealed record ShaderUniform(PropertyId Property, UniformKind Kind, Vector4 Default, string? DefaultTexture);

/// <summary>
/// One pass as it stands in the file, every line in its place, so that messages of compilers count right.
/// </summary>
internal sealed record ShaderPassSource(
    IReadOnlyList<string> Files,
    string Vertex,
    string Fragment,
    RenderState State,
    bool TakesStateFromMaterial,
    IReadOnlyList<ShaderUniform> Uniforms)
{
    private const string Version = "#version 330 core";

    /// <summary>The finished code with some keywords switched on.</summary>
    public ShaderCode CodeFor(string name, IEnumerable<string> keywords)
    {
        var switches = string.Concat(keywords.Select(static keyword => $"#define {keyword} 1\n"));
        return new ShaderCode(name, Complete("VERTEX", Vertex), Complete("FRAGMENT", Fragment), Files);

        string Complete(string stage, string code) =>
            $"""
            {Version}
            #define {stage} 1
            {switches}{ShaderCode.LineMark(0, 1)}
            {ShaderLibrary.Includes[ShaderLibrary.CommonFile]}
            {ShaderCode.LineMark(1, 1)}
            {code}
            """;
    }
}
