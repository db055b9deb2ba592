using System.Reflection;

namespace FleetEngine;

/// <summary>
/// Knows all shaders by name. They are ".glsl" files embedded in the engine and in whatever assemblies were added; each
/// is taken apart when it is first asked for.
/// </summary>
public static class ShaderLibrary
{
    internal const string Placeholder = "Hidden/Missing";

    /// <summary>Stands in front of every shader's own code.</summary>
    internal const string CommonFile = "Common.inc.glsl";

    private static readonly Dictionary<string, (string File, string Text)> Sources = [];
    private static readonly Dictionary<string, Shader> Shaders = [];

    static ShaderLibrary() => Add(typeof(ShaderLibrary).Assembly);

    public static IEnumerable<string> Names => Sources.Keys.Order(StringComparer.Ordinal);

    /// <summary>Files that are no shaders themselves, by name; they end in ".inc.glsl".</summary>
    internal static Dictionary<string, string> Includes { get; } = [];

    /// <summary>Makes the shaders embedded in an assembly known.</summary>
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

    /// <summary>Makes a shader known by its text. Messages about errors name the file.</summary>
    public static void Add(string file, string text)
    {
        var name = ShaderSource.NameIn(file, text);
        Sources[name] = (file, text);
        Shaders.Remove(name);
    }

    internal static Shader? Find(string name)
    {
        if (!Shaders.TryGetValue(name, out var shader) && Sources.TryGetValue(name, out var source))
        {
            Shaders[name] = shader = new Shader(ShaderSource.Parse(source.File, source.Text));
        }

        return shader;
    }
}
