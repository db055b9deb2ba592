using System.Reflection;

namespace FleetEngine;

/// <summary>Finds component classes by name, in the engine and all assemblies that use it.</summary>
internal static class ComponentTypes
{
    private static readonly Dictionary<string, Type?> ByName = [];
    private static readonly HashSet<Assembly> Searched = [];

    /// <summary>The class of this name, with or without its namespace; null when there is none, or more than one.</summary>
    public static Type? Find(string name)
    {
        if (!ByName.ContainsKey(name))
        {
            SearchNewAssemblies();
        }

        return ByName.GetValueOrDefault(name);
    }

    private static void SearchNewAssemblies()
    {
        var engine = typeof(Component).Assembly;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (!Searched.Add(assembly)
                || assembly != engine && !assembly.GetReferencedAssemblies().Any(name => name.Name == engine.GetName().Name))
            {
                continue;
            }

            foreach (var type in assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(Component)) && !type.IsAbstract))
            {
                ByName[type.FullName!.Replace('+', '.')] = type;
                ByName[type.Name] = ByName.ContainsKey(type.Name) ? null : type;
            }
        }
    }
}
