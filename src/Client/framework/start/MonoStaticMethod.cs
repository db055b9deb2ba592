using System.Reflection;

namespace Orv;

/// <summary>A static method of an assembly. The constructor throws if the class or method doesn't exist.</summary>
public sealed class MonoStaticMethod : IStaticMethod
{
    private readonly MethodInfo methodInfo;
    private readonly object?[] param;

    public MonoStaticMethod(Assembly assembly, string typeName, string methodName)
    {
        methodInfo = assembly.GetType(typeName, throwOnError: true)!.GetMethod(methodName)
            ?? throw new MissingMethodException(typeName, methodName);
        param = new object?[methodInfo.GetParameters().Length];
    }

    public override object? Run(params ReadOnlySpan<object?> arguments)
    {
        arguments.CopyTo(param);
        return methodInfo.Invoke(null, param);
    }
}
