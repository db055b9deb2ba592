/*
 * Binds a ScriptFunction as the target of a delegate, using the generic InvokeAction or InvokeFunc
 * overload that fits the delegate's signature. The closed method is cached by delegate type, so
 * reflection searches once per type.
 */
using System.Reflection;

namespace FleetClient;

/// <summary>Creates delegates of any type that call a Lua function.</summary>
internal static class ScriptDelegates
{
    private static readonly Dictionary<Type, MethodInfo> methods = [];

    public static T Create<T>(ScriptFunction function) where T : Delegate
    {
        if (!methods.TryGetValue(typeof(T), out var method))
        {
            methods.Add(typeof(T), method = FindInvokeMethod(typeof(T).GetMethod(nameof(Action.Invoke))!));
        }

        return method.CreateDelegate<T>(function);
    }

    private static MethodInfo FindInvokeMethod(MethodInfo signature)
    {
        var isVoid = signature.ReturnType == typeof(void);
        List<Type> types = [.. signature.GetParameters().Select(static parameter => parameter.ParameterType)];
        if (!isVoid)
        {
            // The result type comes last, as in InvokeFunc: a Func<int, string> gives [int,
            // string] and selects InvokeFunc<T1, TResult>.
            types.Add(signature.ReturnType);
        }

        var name = isVoid ? nameof(ScriptFunction.InvokeAction) : nameof(ScriptFunction.InvokeFunc);
        var method = typeof(ScriptFunction).GetMethods(BindingFlags.Instance | BindingFlags.NonPublic)
            .FirstOrDefault(method => method.Name == name && method.GetGenericArguments().Length == types.Count)
            ?? throw new NotSupportedException($"{signature.DeclaringType!.Name} has too many parameters for a script.");
        // InvokeAction without parameters isn't generic, and MakeGenericMethod would throw for it.
        return types.Count == 0 ? method : method.MakeGenericMethod([.. types]);
    }
}
