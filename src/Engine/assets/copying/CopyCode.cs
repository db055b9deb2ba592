using System.Reflection;
using System.Reflection.Emit;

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
            Call(typeof(ValueCopier<>).MakeGenericType(type).GetMethod(nameof(ValueCopier<>.Copy))!);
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

    public Delegate Finish(Type type)
    {
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate(type);
    }

    private void Call(MethodInfo called) => code.Emit(
        called.IsVirtual && !called.DeclaringType!.IsValueType ? OpCodes.Callvirt : OpCodes.Call, called);
}
