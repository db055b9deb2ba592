using System.Reflection;

namespace XPlay;

/// <summary>Finds types in all loaded assemblies.</summary>
public static class AssemblyUtility
{
    public static void ForeachType(Action<Type> callback)
    {
        foreach (var module in AppDomain.CurrentDomain.GetAssemblies())
        {
            Array.ForEach(TypesOf(module), callback);
        }
    }

    /// <summary>Returns all non-abstract subclasses of <typeparamref name="T"/>.</summary>
    public static List<Type> FindAllSubclass<T>()
    {
        var found = new List<Type>();
        ForeachType(type =>
        {
            if (!type.IsAbstract && type.IsSubclassOf(typeof(T)))
            {
                found.Add(type);
            }
        });
        return found;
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
        var found = new List<Type>();
        ForeachTypeWithAttr<T>((type, _) => found.Add(type));
        return found;
    }

    /// <summary>
    /// Returns the types of an assembly, without those that can't be loaded because of a missing dependency.
    /// </summary>
    private static Type[] TypesOf(Assembly module)
    {
        try
        {
            return module.GetTypes();
        }
        catch (ReflectionTypeLoadException error)
        {
            return [.. error.Types.OfType<Type>()];
        }
    }
}
