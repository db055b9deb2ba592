namespace FleetEngine;

/// <summary>A pass of a shader with its programs: one for each set of keywords that was asked for.</summary>
internal sealed class ShaderPass(Shader shader, ShaderPassSource source)
{
    private readonly List<(string[] Keywords, ShaderProgram Program)> programs = [];

    /// <summary>The pass's own state, or what the material's properties say where the pass leaves it to them.</summary>
    public RenderState StateFor(Material material) =>
        source.TakesStateFromMaterial ? MaterialState.Read(material) : source.State;

    public ShaderProgram GetProgram(DrawingSystem system, string[] keywords)
    {
        for (var i = 0; i < programs.Count; i++)
        {
            if (programs[i].Keywords.AsSpan().SequenceEqual(keywords))
            {
                if (programs[i].Program.BelongsTo(system))
                {
                    return programs[i].Program;
                }

                programs.RemoveAt(i--);
            }
        }

        var program = Compile(system, keywords);
        programs.Add((keywords, program));
        return program;
    }

    private ShaderProgram Compile(DrawingSystem system, string[] keywords)
    {
        try
        {
            return new ShaderProgram(system, source.CodeFor(shader.Name, keywords), source.Uniforms);
        }
        catch (ShaderException error) when (!shader.IsPlaceholder)
        {
            EngineLog.Error(error.Message);
            return ShaderLibrary.Find(ShaderLibrary.Placeholder)!.Passes[0].GetProgram(system, []);
        }
    }
}
