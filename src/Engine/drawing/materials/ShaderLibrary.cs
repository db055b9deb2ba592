using System.Reflection;

namespace FleetEngine;

/// <summary>
/// Registry of all shaders by name. Shaders are ".glsl" files embedded in the engine and in registered assemblies. Each
/// is parsed on first use.
/// </summary>
public static class ShaderLibrary
{
    internal const string Placeholder = "Hidden/Missing";

    /// <summary>File whose code is inserted before that of every shader.</summary>
    internal const string CommonFile = "Common.inc.glsl";

    private static readonly Dictionary<string, (string File, string Text)> sources = [];
    private static readonly Dictionary<string, Shader> shaders = [];

    static ShaderLibrary() => Add(typeof(ShaderLibrary).Assembly);

    public static IEnumerable<string> Names => sources.Keys.Order(StringComparer.Ordinal);

    /// <summary>Files for "#pragma include", by name. They end in ".inc.glsl".</summary>
    internal static Dictionary<string, string> Includes { get; } = [];

    /// <summary>Registers all shaders embedded in an assembly.</summary>
    public static void Add(Assembly assembly)
    {
        foreach (var file in assembly.GetManifestResourceNames().Where(static name => name.EndsWith(".glsl")))
        {
            using var text = new StreamReader(assembly.GetManifestResourceStream(file)!);
            if (file.EndsWith(".inc.glsl"))
            {
                Includes[file] = text.ReadToEnd();
            }
            else
            {
                Add(file, text.ReadToEnd());
            }
        }
    }

    /// <summary>Registers a shader from its source text. The file name is used in error messages.</summary>
    public static void Add(string file, string text)
    {
        var name = ShaderSource.ParseName(file, text);
        sources[name] = (file, text);
        shaders.Remove(name);
    }

    internal static Shader? Find(string name)
    {
        if (!shaders.TryGetValue(name, out var shader) && sources.TryGetValue(name, out var source))
        {
            shaders[name] = shader = new Shader(ShaderSource.Parse(source.File, source.Text));
        }

        return shader;
    }
}
