namespace FleetEngine;

/// <summary>A shader pass with its compiled programs, one for each combination of keywords in use.</summary>
internal sealed class ShaderPass(Shader shader, ShaderPassSource source)
{
    private readonly List<(string[] Keywords, ShaderProgram Program)> programs = [];

    /// <summary>
    /// Returns the pass's own state, or reads it from the material if the pass has "#pragma state material".
    /// </summary>
    public RenderState GetRenderState(Material material) =>
        source.TakesStateFromMaterial ? MaterialStateReader.ReadRenderState(material) : source.State;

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

        var program = CompileProgram(system, keywords);
        programs.Add((keywords, program));
        return program;
    }

    private ShaderProgram CompileProgram(DrawingSystem system, string[] keywords)
    {
        try
        {
            return new ShaderProgram(system, source.CreateCode(shader.Name, keywords), source.Uniforms);
        }
        catch (ShaderException error) when (!shader.IsPlaceholder)
        {
            EngineLog.Error(error.Message);
            return ShaderLibrary.Find(ShaderLibrary.Placeholder)!.Passes[0].GetProgram(system, []);
        }
    }
}
