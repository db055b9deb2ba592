using System.Reflection;
using System.Runtime.Loader;

namespace FleetEngine;

/// <summary>
/// Finds component and asset classes by name, in the engine and all assemblies that reference it. Thread-safe.
/// </summary>
internal static class ObjectTypes
{
    /// <summary>Scripts and stored names use "RectTransform" for <see cref="UiRect"/>.</summary>
    private static readonly Dictionary<string, Type?> typesByName = new() { ["RectTransform"] = typeof(UiRect) };

    private static readonly HashSet<Assembly> searchedAssemblies = [];

    /// <summary>Finds a class by name, with or without namespace. Engine classes take precedence.</summary>
    /// <exception cref="FormatException">No class has this name, or several have.</exception>
    public static Type FindType<TBase>(string name) =>
        FindType(name) is { } type && type.IsSubclassOf(typeof(TBase))
            ? type
            : throw new FormatException($"{typeof(TBase).Name} '{name}' is unknown or ambiguous");

    /// <summary>Like <see cref="FindType{TBase}"/>, but returns null if no class or several classes have this name.</summary>
    public static Type? FindType(string name)
    {
        lock (typesByName)
        {
            if (!typesByName.ContainsKey(name))
            {
                // Try the engine first: searching all classes takes longer than loading a small template.
                if (FindEngineType(name) is { } engineType)
                {
                    typesByName[name] = engineType;
                }
                else
                {
                    SearchNewAssemblies();
                }
            }

            return typesByName.GetValueOrDefault(name);
        }
    }

    /// <summary>True if the class can be found by this name.</summary>
    public static bool HasName(Type type, string name)
    {
        lock (typesByName)
        {
            return type.Name == name || type.FullName == name || typesByName.GetValueOrDefault(name) == type;
        }
    }

    private static void SearchNewAssemblies()
    {
        var engineName = typeof(Component).Assembly.GetName().Name;
        // Search only this load context: the referee loads a second copy of the program, with classes of the same names.
        foreach (var assembly in AssemblyLoadContext.GetLoadContext(typeof(Component).Assembly)!.Assemblies)
        {
            if (!searchedAssemblies.Add(assembly) || !assembly.GetReferencedAssemblies().Any(name => name.Name == engineName))
            {
                continue;
            }

            foreach (var type in ClassListAttribute.Read(assembly, typeof(EngineObject))
                .Where(static type => type.IsSubclassOf(typeof(EngineObject))))
            {
                typesByName[type.Name] = FindEngineType(type.Name) ?? (typesByName.ContainsKey(type.Name) ? null : type);
                typesByName[type.FullName!] = type;
            }
        }
    }

    private static Type? FindEngineType(string name) =>
        typeof(Component).Assembly.GetType($"{nameof(FleetEngine)}.{name}") is { } type
            && type.IsSubclassOf(typeof(EngineObject)) ? type : null;
}
