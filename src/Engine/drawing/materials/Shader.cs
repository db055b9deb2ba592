namespace FleetEngine;

/// <summary>
/// A program for the graphics device, found by name: one or more passes, each with its own code and state, and the
/// properties that materials can set. The file format stands in shaders/README.md.
/// </summary>
public sealed class Shader : Asset
{
    private static readonly HashSet<string> Missing = [];

    internal Shader(ShaderSource source)
        : base(source.Name)
    {
        Queue = source.Queue;
        Passes = [.. source.Passes.Select(pass => new ShaderPass(this, pass))];
        foreach (var uniform in source.Passes.SelectMany(static pass => pass.Uniforms))
        {
            Defaults.Set(uniform.Property, uniform.Default);
        }
    }

    /// <summary>Where its materials stand in the order of drawing unless they say otherwise.</summary>
    public int Queue { get; }

    /// <summary>True for what stands in for a shader that was not found.</summary>
    public bool IsPlaceholder => Name == ShaderLibrary.Placeholder;

    internal ShaderPass[] Passes { get; }

    internal PropertyBlock Defaults { get; } = new();

    /// <summary>
    /// The shader of this name. What is missing draws in a glaring colour and leaves one line in the log.
    /// </summary>
    public static Shader Find(string name)
    {
        if (ShaderLibrary.Find(name) is { } found)
        {
            return found;
        }

        if (Missing.Add(name))
        {
            EngineLog.Warning($"There is no shader named \"{name}\".");
        }

        return ShaderLibrary.Find(ShaderLibrary.Placeholder)!;
    }
}
