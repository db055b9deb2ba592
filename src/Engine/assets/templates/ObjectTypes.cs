using System.Reflection;
using System.Runtime.Loader;

namespace FleetEngine;

/// <summary>
/// Finds classes of components and assets by name, in the engine and all assemblies that use it. Any thread.
/// </summary>
internal static class ObjectTypes
{
    /// <summary>Scripts and stored names know the rectangle of a UI object by a name of its own.</summary>
    private static readonly Dictionary<string, Type?> ByName = new() { ["RectTransform"] = typeof(UiRect) };

    private static readonly HashSet<Assembly> Searched = [];

    /// <summary>The class of this name, with or without its namespace; the engine's own go before all others.</summary>
    /// <exception cref="FormatException">There is none, or more than one.</exception>
    public static Type Find<TBase>(string name) =>
        Find(name) is { } type && type.IsSubclassOf(typeof(TBase))
            ? type
            : throw new FormatException($"there is no {typeof(TBase).Name} '{name}', or more than one");

    /// <summary>The same for a name that may mean something else: null where there is none, or more than one.</summary>
    public static Type? Find(string name)
    {
        lock (ByName)
        {
            if (!ByName.ContainsKey(name))
            {
                // Going through all classes takes longer than all else about a small template.
                if (FindOwn(name) is { } own)
                {
                    ByName[name] = own;
                }
                else
                {
                    SearchNewAssemblies();
                }
            }

            return ByName.GetValueOrDefault(name);
        }
    }

    /// <summary>Whether a class goes by this name.</summary>
    public static bool IsNamed(Type type, string name)
    {
        lock (ByName)
        {
            return type.Name == name || type.FullName == name || ByName.GetValueOrDefault(name) == type;
        }
    }

    private static void SearchNewAssemblies()
    {
        var engine = typeof(Component).Assembly.GetName().Name;
        // A referee's copy of the program has classes of the same names.
        foreach (var assembly in AssemblyLoadContext.GetLoadContext(typeof(Component).Assembly)!.Assemblies)
        {
            if (!Searched.Add(assembly) || !assembly.GetReferencedAssemblies().Any(name => name.Name == engine))
            {
                continue;
            }

            foreach (var type in ClassListAttribute.Read(assembly, typeof(EngineObject))
                .Where(static type => type.IsSubclassOf(typeof(EngineObject))))
            {
                ByName[type.Name] = FindOwn(type.Name) ?? (ByName.ContainsKey(type.Name) ? null : type);
                ByName[type.FullName!] = type;
            }
        }
    }

    private static Type? FindOwn(string name) =>
        typeof(Component).Assembly.GetType($"{nameof(FleetEngine)}.{name}") is { } type
            && type.IsSubclassOf(typeof(EngineObject)) ? type : null;
}
