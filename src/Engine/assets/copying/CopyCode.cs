using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace FleetEngine;

/// <summary>
/// A method that is written member by member: each gives the copy what the original holds. It may reach private ones.
/// </summary>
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

    /// <param name="original">Puts the object, or the address of the value, on the stack.</param>
    /// <param name="copy">The same for the copy.</param>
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

    /// <summary>Compiles the method at once, so that it can be made ready on another thread.</summary>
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
