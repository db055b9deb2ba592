namespace FleetEngine;

/// <summary>
/// A shader program, found by name. Has one or more passes, each with its own code and state, and the properties that
/// materials can set. shaders/README.md describes the file format.
/// </summary>
public sealed class Shader : Asset
{
    private static readonly HashSet<string> missing = [];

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

    /// <summary>Default <see cref="RenderQueue"/> position of its materials.</summary>
    public int Queue { get; }

    /// <summary>True if this shader replaces one that was not found.</summary>
    public bool IsPlaceholder => Name == ShaderLibrary.Placeholder;

    internal ShaderPass[] Passes { get; }

    internal PropertyBlock Defaults { get; } = new();

    /// <summary>
    /// Finds a shader by name. If it doesn't exist, logs one warning and returns a placeholder with a conspicuous colour.
    /// </summary>
    public static Shader Find(string name)
    {
        if (ShaderLibrary.Find(name) is { } found)
        {
            return found;
        }

        if (missing.Add(name))
        {
            EngineLog.Warning($"Unknown shader \"{name}\".");
        }

        return ShaderLibrary.Find(ShaderLibrary.Placeholder)!;
    }
}
