using System.Reflection;
using System.Runtime.Loader;

namespace FleetEngine;

/// <summary>
/// Finds component and asset classes by name, in the engine and all assemblies that reference it. Thread-safe.
/// </summary>
internal static class ObjectTypes
{
    /// <summary>Scripts and stored names use "RectTransform" for <see cref="UiRect"/>.</summary>
    private static readonly Dictionary<string, Type?> byName = new() { ["RectTransform"] = typeof(UiRect) };

    private static readonly HashSet<Assembly> searched = [];

    /// <summary>Finds a class by name, with or without namespace. Engine classes take precedence.</summary>
    /// <exception cref="FormatException">No class has this name, or several have.</exception>
    public static Type Find<TBase>(string name) =>
        Find(name) is { } type && type.IsSubclassOf(typeof(TBase))
            ? type
            : throw new FormatException($"{typeof(TBase).Name} '{name}' is unknown or ambiguous");

    /// <summary>Like <see cref="Find{TBase}"/>, but returns null if no class or several classes have this name.</summary>
    public static Type? Find(string name)
    {
        lock (byName)
        {
            if (!byName.ContainsKey(name))
            {
                // Try the engine first: searching all classes takes longer than loading a small template.
                if (FindOwn(name) is { } own)
                {
                    byName[name] = own;
                }
                else
                {
                    SearchNewAssemblies();
                }
            }

            return byName.GetValueOrDefault(name);
        }
    }

    /// <summary>True if the class can be found by this name.</summary>
    public static bool IsNamed(Type type, string name)
    {
        lock (byName)
        {
            return type.Name == name || type.FullName == name || byName.GetValueOrDefault(name) == type;
        }
    }

    private static void SearchNewAssemblies()
    {
        var engine = typeof(Component).Assembly.GetName().Name;
        // Search only this load context: the referee loads a second copy of the program, with classes of the same names.
        foreach (var assembly in AssemblyLoadContext.GetLoadContext(typeof(Component).Assembly)!.Assemblies)
        {
            if (!searched.Add(assembly) || !assembly.GetReferencedAssemblies().Any(name => name.Name == engine))
            {
                continue;
            }

            foreach (var type in ClassListAttribute.Read(assembly, typeof(EngineObject))
                .Where(static type => type.IsSubclassOf(typeof(EngineObject))))
            {
                byName[type.Name] = FindOwn(type.Name) ?? (byName.ContainsKey(type.Name) ? null : type);
                byName[type.FullName!] = type;
            }
        }
    }

    private static Type? FindOwn(string name) =>
        typeof(Component).Assembly.GetType($"{nameof(FleetEngine)}.{name}") is { } type
            && type.IsSubclassOf(typeof(EngineObject)) ? type : null;
}
