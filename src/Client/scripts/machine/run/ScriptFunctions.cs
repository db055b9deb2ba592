using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>C# functions used by the Lua files of the virtual machine, which implement classes and the sandbox.</summary>
internal static unsafe class ScriptFunctions
{
    public static void AddTo(nint state)
    {
        Add(state, "recover", &Recover);
        Add(state, "describe", &Describe);
        Add(state, "drop", &Drop);
        Add(state, "unknown", &Unknown);
        Add(state, "reader", &MakeReader);
        Add(state, "writer", &MakeWriter);
        Add(state, "read", &Read);
        Add(state, "stopToo", &StopToo);
        Add(state, "isNull", &IsNull);
        Add(state, "write", &Write);
        ScriptTexts.AddTo(state);
    }

    public static void PushRecover(nint state) =>
        Lua.PushFunction(state, (nint)(delegate* unmanaged[Cdecl]<nint, int>)&Recover, 0);

    public static void Add(nint state, string name, delegate* unmanaged[Cdecl]<nint, int> function)
    {
        Lua.Push(state, name);
        Lua.PushFunction(state, (nint)function, 0);
        Lua.RawSet(state, -3);
    }

    /// <summary>Error handler that runs for every Lua error before it is caught.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Recover(nint state) => DoRecover(state);

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static int DoRecover(nint state)
    {
        ScriptMachine.Of(state).Budget.Recover(state);
        Lua.SetTop(state, 1);
        return 1;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Describe(nint state) => ScriptTurn.Run(state, &DoDescribe);

    private static int DoDescribe(nint state)
    {
        ScriptMachine.Of(state).Classes.PushDescription(
            state, new ScriptCall(state).Read<int>(1, "The class id"));
        return 3;
    }

    /// <summary>Finalizer that Lua runs when it collects the value of a C# object. Releases the object.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Drop(nint state) => DoDrop(state);

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static int DoDrop(nint state)
    {
        ScriptMachine.Of(state).Objects.Drop(*Lua.ToObject(state, 1));
        return 0;
    }

    /// <summary>Raises the error for access to a class member that doesn't exist.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Unknown(nint state) => ScriptTurn.Run(state, &DoUnknown);

    private static int DoUnknown(nint state)
    {
        ScriptMarshaller<object?>.Of.TryRead(state, 1, out var name);
        ScriptMarshaller<object?>.Of.TryRead(state, 2, out var member);
        throw new ScriptException($"{name} has no '{member}'");
    }

    /// <summary>
    /// Creates the function that reads members of a class. Its upvalues are the member table and the class name.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int MakeReader(nint state)
    {
        Lua.PushFunction(state, (nint)(delegate* unmanaged[Cdecl]<nint, int>)&ReadMember, 2);
        return 1;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int MakeWriter(nint state)
    {
        Lua.PushFunction(state, (nint)(delegate* unmanaged[Cdecl]<nint, int>)&WriteMember, 2);
        return 1;
    }

    /// <summary>Reads a member of an exported object: returns a method, or calls a property getter.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int ReadMember(nint state) => DoReadMember(state);

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static int DoReadMember(nint state)
    {
        Lua.PushCopy(state, 2);
        return Lua.RawGet(state, Lua.FirstOwnValue) switch
        {
            LuaType.Function => 1,
            LuaType.Mark => ScriptTurn.Run(state, (delegate*<nint, int>)Lua.ToObject(state, 3)),
            _ => ScriptTurn.Run(state, &DoMissMember),
        };
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int WriteMember(nint state) => DoWriteMember(state);

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static int DoWriteMember(nint state)
    {
        Lua.PushCopy(state, 2);
        return Lua.RawGet(state, Lua.FirstOwnValue) == LuaType.Mark
            ? ScriptTurn.Run(state, (delegate*<nint, int>)Lua.ToObject(state, 4))
            : ScriptTurn.Run(state, &DoMissMember);
    }

    private static int DoMissMember(nint state)
    {
        Lua.PushCopy(state, Lua.FirstOwnValue - 1);
        Lua.PushCopy(state, 2);
        Lua.Rotate(state, 1, 2);
        return DoUnknown(state);
    }

    /// <summary>Returns the source and the name of a module. The source is nil if the module doesn't exist.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Read(nint state) => ScriptTurn.Run(state, &DoRead);

    private static int DoRead(nint state)
    {
        var call = new ScriptCall(state);
        var (text, name) = ScriptMachine.Of(state).Read(call.Read<string>(1, "The path of a module"));
        call.Give(text);
        call.Give(name);
        return 2;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int StopToo(nint state) => ScriptTurn.Run(state, &DoStopToo);

    private static int DoStopToo(nint state)
    {
        ScriptMachine.Of(state).Budget.StopToo(state);
        return 0;
    }

    /// <summary>Returns true for nil and for destroyed objects.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int IsNull(nint state) => ScriptTurn.Run(state, &DoIsNull);

    private static int DoIsNull(nint state)
    {
        var isNull = Lua.Type(state, 1) switch
        {
            <= LuaType.Nil => true,
            LuaType.Object => ScriptMachine.Of(state).Objects.Read(state, 1) is null,
            _ => false,
        };
        Lua.Push(state, isNull ? 1 : 0);
        return 1;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Write(nint state) => ScriptTurn.Run(state, &DoWrite);

    private static int DoWrite(nint state)
    {
        ScriptMachine.Of(state).Say(new ScriptCall(state).Read<string>(1, "The printed value"));
        return 0;
    }
}
