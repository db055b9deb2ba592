using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace FleetEngine;

/// <summary>Generates a method that copies an object member by member, private members included.</summary>
internal sealed class CopyCode
{
    private readonly DynamicMethod method;
    private readonly ILGenerator code;

    public CopyCode(Type returned, params Type[] taken)
    {
        method = new DynamicMethod("Copy", returned, taken, typeof(CopyCode).Module, skipVisibility: true);
        code = method.GetILGenerator();
    }

    public ILGenerator Code => code;

    /// <param name="original">Emits code that pushes the original object, or the address of the original struct.</param>
    /// <param name="copy">Emits the same for the copy.</param>
    public void CopyMember(MemberInfo member, Action<ILGenerator> original, Action<ILGenerator> copy)
    {
        copy(code);
        original(code);
        var (field, property) = (member as FieldInfo, member as PropertyInfo);
        if (field is not null)
        {
            code.Emit(OpCodes.Ldfld, field);
        }
        else
        {
            Call(property!.GetMethod!);
        }

        var type = AuthoredMembers.TypeOf(member);
        if (!ValueCopiers.IsPlain(type))
        {
            Call(ValueCopiers.MethodFor(type));
        }

        if (field is not null)
        {
            code.Emit(OpCodes.Stfld, field);
        }
        else
        {
            Call(property!.SetMethod!);
        }
    }

    public T Finish<T>()
        where T : Delegate => (T)Finish(typeof(T));

    /// <summary>
    /// Compiles the method immediately instead of on the first call, so that this can be done on another thread.
    /// </summary>
    public Delegate Finish(Type type)
    {
        code.Emit(OpCodes.Ret);
        var finished = method.CreateDelegate(type);
        RuntimeHelpers.PrepareDelegate(finished);
        return finished;
    }

    private void Call(MethodInfo called) => code.Emit(
        called.IsVirtual && !called.DeclaringType!.IsValueType ? OpCodes.Callvirt : OpCodes.Call, called);
}
