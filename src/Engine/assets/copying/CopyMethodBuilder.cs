using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace FleetEngine;

/// <summary>Generates a method that copies an object member by member, private members included.</summary>
internal sealed class CopyMethodBuilder
{
    private readonly DynamicMethod method;
    private readonly ILGenerator generator;

    public CopyMethodBuilder(Type returnType, params Type[] parameterTypes)
    {
        method = new DynamicMethod("Copy", returnType, parameterTypes, typeof(CopyMethodBuilder).Module, skipVisibility: true);
        generator = method.GetILGenerator();
    }

    public ILGenerator Generator => generator;

    /// <param name="loadOriginal">Emits code that pushes the original object, or the address of the original struct.</param>
    /// <param name="loadCopy">Emits the same for the copy.</param>
    public void CopyMember(MemberInfo member, Action<ILGenerator> loadOriginal, Action<ILGenerator> loadCopy)
    {
        loadCopy(generator);
        loadOriginal(generator);
        var (field, property) = (member as FieldInfo, member as PropertyInfo);
        if (field is not null)
        {
            generator.Emit(OpCodes.Ldfld, field);
        }
        else
        {
            EmitCall(property!.GetMethod!);
        }

        var type = AuthoredMembers.GetMemberType(member);
        if (!ValueCopiers.IsAssignable(type))
        {
            EmitCall(ValueCopiers.GetCopyMethod(type));
        }

        if (field is not null)
        {
            generator.Emit(OpCodes.Stfld, field);
        }
        else
        {
            EmitCall(property!.SetMethod!);
        }
    }

    public T CreateDelegate<T>()
        where T : Delegate => (T)CreateDelegate(typeof(T));

    /// <summary>
    /// Compiles the method immediately instead of on the first call, so that this can be done on another thread.
    /// </summary>
    public Delegate CreateDelegate(Type type)
    {
        generator.Emit(OpCodes.Ret);
        var compiled = method.CreateDelegate(type);
        RuntimeHelpers.PrepareDelegate(compiled);
        return compiled;
    }

    private void EmitCall(MethodInfo method) => generator.Emit(
        method.IsVirtual && !method.DeclaringType!.IsValueType ? OpCodes.Callvirt : OpCodes.Call, method);
}
