using System.Reflection;

namespace XPlay;

/// <summary>Finds types in all loaded assemblies.</summary>
public static class AssemblyUtility
{
    public static void ForeachType(Action<Type> callback)
    {
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            Array.ForEach(GetLoadableTypes(assembly), callback);
        }
    }

    /// <summary>Returns all non-abstract subclasses of <typeparamref name="T"/>.</summary>
    public static List<Type> FindAllSubclass<T>()
    {
        var types = new List<Type>();
        ForeachType(type =>
        {
            if (!type.IsAbstract && type.IsSubclassOf(typeof(T)))
            {
                types.Add(type);
            }
        });
        return types;
    }

    /// <summary>Calls back for each type with an attribute, including inherited ones.</summary>
    public static void ForeachTypeWithAttr<T>(Action<Type, T> callback)
        where T : Attribute => ForeachType(type =>
    {
        if (type.IsDefined(typeof(T), inherit: true))
        {
            callback(type, type.GetCustomAttributes<T>(inherit: true).First());
        }
    });

    public static List<Type> FindAllTypeWithAttr<T>()
        where T : Attribute
    {
        var types = new List<Type>();
        ForeachTypeWithAttr<T>((type, _) => types.Add(type));
        return types;
    }

    /// <summary>
    /// Returns the types of an assembly, without those that can't be loaded because of a missing dependency.
    /// </summary>
    private static Type[] GetLoadableTypes(Assembly assembly)
    {
        try
        {
            return assembly.GetTypes();
        }
        catch (ReflectionTypeLoadException error)
        {
            return [.. error.Types.OfType<Type>()];
        }
    }
}
