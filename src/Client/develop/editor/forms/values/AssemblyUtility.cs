using System.Reflection;

namespace XPlay;

/// <summary>Walks over all types that the running program knows.</summary>
public static class AssemblyUtility
{
    public static void ForeachType(Action<Type> callback)
    {
        foreach (var module in AppDomain.CurrentDomain.GetAssemblies())
        {
            Array.ForEach(TypesOf(module), callback);
        }
    }

    /// <summary>What derives from <typeparamref name="T"/> and can be made.</summary>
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

    /// <summary>Tells of every type that bears the mark, or has it from its base.</summary>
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

    /// <summary>A library that lacks another one still has the rest of its types.</summary>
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
