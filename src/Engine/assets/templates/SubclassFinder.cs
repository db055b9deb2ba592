using System.Runtime.Loader;

namespace FleetEngine;

/// <summary>
/// Finds the concrete subclasses of an abstract data class by name. No other classes can be found through it.
/// </summary>
internal static class SubclassFinder
{
    private static readonly Dictionary<Type, Dictionary<string, Type>> subclassesByBase = [];

    /// <exception cref="UnknownKindException">The base class has no subclass of this name.</exception>
    public static Type FindSubclass(Type abstractBase, string name)
    {
        lock (subclassesByBase)
        {
            if (!subclassesByBase.TryGetValue(abstractBase, out var subclasses) || !subclasses.ContainsKey(name))
            {
                subclassesByBase[abstractBase] = subclasses = SearchSubclasses(abstractBase);
            }

            return subclasses.GetValueOrDefault(name)
                ?? throw new UnknownKindException($"unknown {abstractBase.Name} '{name}'; expected one of "
                    + string.Join(", ", subclasses.Keys.Order()));
        }
    }

    private static Dictionary<string, Type> SearchSubclasses(Type abstractBase)
    {
        var baseAssembly = abstractBase.Assembly;
        return AssemblyLoadContext.GetLoadContext(baseAssembly)!.Assemblies
            .Where(assembly => assembly == baseAssembly
                || assembly.GetReferencedAssemblies().Any(reference => reference.Name == baseAssembly.GetName().Name))
            .SelectMany(static assembly => assembly.GetTypes())
            .Where(type => !type.IsAbstract && type.IsSubclassOf(abstractBase))
            .DistinctBy(static type => type.Name)
            .ToDictionary(static type => type.Name);
    }
}
