using System.Numerics;

namespace FleetEngine;

/// <summary>A property that a shader reads, with its default value.</summary>
internal sealed record ShaderUniform(PropertyId Property, UniformKind Kind, Vector4 Default, string? DefaultTexture);

/// <summary>
/// Parsed source of one pass. Every line keeps its position, so that compiler messages have the right line numbers.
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

    /// <summary>Creates the complete source code with some keywords defined.</summary>
    public ShaderCode CreateCode(string name, IEnumerable<string> keywords)
    {
        var keywordDefines = string.Concat(keywords.Select(static keyword => $"#define {keyword} 1\n"));
        return new ShaderCode(name, CreateStageCode("VERTEX", Vertex), CreateStageCode("FRAGMENT", Fragment), Files);

        string CreateStageCode(string stage, string code) =>
            $"""
            {Version}
            #define {stage} 1
            {keywordDefines}{ShaderCode.LineDirective(0, 1)}
            {ShaderLibrary.Includes[ShaderLibrary.CommonFile]}
            {ShaderCode.LineDirective(1, 1)}
            {code}
            """;
    }
}
