using System.Reflection;

namespace FleetClient;

/// <summary>Creates delegates of any type that call a Lua function.</summary>
internal static class ScriptDelegates
{
    private static readonly Dictionary<Type, MethodInfo> methods = [];

    public static T Make<T>(ScriptFunction function) where T : Delegate
    {
        if (!methods.TryGetValue(typeof(T), out var method))
        {
            methods.Add(typeof(T), method = Find(typeof(T).GetMethod(nameof(Action.Invoke))!));
        }

        return method.CreateDelegate<T>(function);
    }

    private static MethodInfo Find(MethodInfo shape)
    {
        var isVoid = shape.ReturnType == typeof(void);
        List<Type> types = [.. shape.GetParameters().Select(static parameter => parameter.ParameterType)];
        if (!isVoid)
        {
            types.Add(shape.ReturnType);
        }

        var name = isVoid ? nameof(ScriptFunction.Tell) : nameof(ScriptFunction.Ask);
        var method = typeof(ScriptFunction).GetMethods(BindingFlags.Instance | BindingFlags.NonPublic)
            .FirstOrDefault(method => method.Name == name && method.GetGenericArguments().Length == types.Count)
            ?? throw new NotSupportedException($"{shape.DeclaringType!.Name} has too many parameters for a script.");
        return types.Count == 0 ? method : method.MakeGenericMethod([.. types]);
    }
}
