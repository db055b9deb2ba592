using System.Runtime.Loader;

namespace FleetEngine;

/// <summary>
/// Finds the concrete subclasses of an abstract data class by name. No other classes can be found through it.
/// </summary>
internal static class DataKinds
{
    private static readonly Dictionary<Type, Dictionary<string, Type>> byBase = [];

    /// <exception cref="UnknownKindException">The base class has no subclass of this name.</exception>
    public static Type Find(Type abstractBase, string name)
    {
        lock (byBase)
        {
            if (!byBase.TryGetValue(abstractBase, out var kinds) || !kinds.ContainsKey(name))
            {
                byBase[abstractBase] = kinds = Search(abstractBase);
            }

            return kinds.GetValueOrDefault(name)
                ?? throw new UnknownKindException($"unknown {abstractBase.Name} '{name}'; expected one of "
                    + string.Join(", ", kinds.Keys.Order()));
        }
    }

    private static Dictionary<string, Type> Search(Type abstractBase)
    {
        var home = abstractBase.Assembly;
        return AssemblyLoadContext.GetLoadContext(home)!.Assemblies
            .Where(each => each == home || each.GetReferencedAssemblies().Any(name => name.Name == home.GetName().Name))
            .SelectMany(static assembly => assembly.GetTypes())
            .Where(type => !type.IsAbstract && type.IsSubclassOf(abstractBase))
            .DistinctBy(static type => type.Name)
            .ToDictionary(static type => type.Name);
    }
}
