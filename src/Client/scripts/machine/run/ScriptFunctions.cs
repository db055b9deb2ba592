/*
 * Provides the native functions that the Lua side calls for class descriptions, member access,
 * modules, errors and printing. AddTo stores them by name in a table. Lua enters through
 * UnmanagedCallersOnly methods, which typically pass control to a managed method, often through
 * ScriptTurn.Run; its return value is the number of results on top of the stack. The functions
 * made by CreateMemberReader and CreateMemberWriter carry the member table and class name as
 * upvalues, on which the lookup and its error message depend.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>C# functions used by the Lua files of the virtual machine, which implement classes and the sandbox.</summary>
internal static unsafe class ScriptFunctions
{
    /// <summary>
    /// Expects the target table on top of the stack and leaves it there. The names are the keys by
    /// which Lua code finds the functions.
    /// </summary>
    public static void AddTo(nint state)
    {
        Add(state, "recover", &OnError);
        Add(state, "describe", &DescribeClass);
        Add(state, "drop", &ReleaseObject);
        Add(state, "unknown", &RaiseUnknownMember);
        Add(state, "reader", &CreateMemberReader);
        Add(state, "writer", &CreateMemberWriter);
        Add(state, "read", &ReadModule);
        Add(state, "stopToo", &PropagateStop);
        Add(state, "isNull", &IsNull);
        Add(state, "write", &Print);
        ScriptPatternFunctions.AddTo(state);
    }

    /// <summary>
    /// PCall takes the handler's stack index, so push the handler before the function and its
    /// arguments.
    /// </summary>
    public static void PushErrorHandler(nint state) =>
        Lua.PushFunction(state, (nint)(delegate* unmanaged[Cdecl]<nint, int>)&OnError, 0);

    public static void Add(nint state, string name, delegate* unmanaged[Cdecl]<nint, int> function)
    {
        Lua.Push(state, name);
        Lua.PushFunction(state, (nint)function, 0);
        // The table is now at -3, below the name and the function; RawSet pops these two.
        Lua.RawSet(state, -3);
    }

    /// <summary>Error handler that runs for every Lua error before it is caught.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnError(nint state) => OnErrorCore(state);

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static int OnErrorCore(nint state)
    {
        // Replaces the return hook that ScriptErrorRaiser sets, which would otherwise raise again
        // at a later function return.
        ScriptMachine.FromState(state).Budget.Recover(state);
        Lua.SetTop(state, 1);
        return 1;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int DescribeClass(nint state) => ScriptTurn.Run(state, &DescribeClassCore);

    private static int DescribeClassCore(nint state)
    {
        ScriptMachine.FromState(state).Classes.PushDescription(
            state, new ScriptCall(state).Read<int>(1, "The class id"));
        return 3;
    }

    /// <summary>Finalizer that Lua runs when it collects the value of a C# object. Releases the object.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int ReleaseObject(nint state) => ReleaseObjectCore(state);

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static int ReleaseObjectCore(nint state)
    {
        // The memory of the Lua value holds the int that Release takes.
        ScriptMachine.FromState(state).Objects.Release(*Lua.ToObject(state, 1));
        return 0;
    }

    /// <summary>Raises the error for access to a class member that doesn't exist.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int RaiseUnknownMember(nint state) => ScriptTurn.Run(state, &RaiseUnknownMemberCore);

    private static int RaiseUnknownMemberCore(nint state)
    {
        ScriptMarshaller<object?>.Default.TryRead(state, 1, out var name);
        ScriptMarshaller<object?>.Default.TryRead(state, 2, out var member);
        throw new ScriptException($"{name} has no '{member}'");
    }

    /// <summary>
    /// Creates the function that reads members of a class. Its upvalues are the member table and the class name.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int CreateMemberReader(nint state)
    {
        // Pops the top two arguments as upvalues: the member table becomes the first, the class
        // name the second.
        Lua.PushFunction(state, (nint)(delegate* unmanaged[Cdecl]<nint, int>)&ReadMember, 2);
        return 1;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int CreateMemberWriter(nint state)
    {
        Lua.PushFunction(state, (nint)(delegate* unmanaged[Cdecl]<nint, int>)&WriteMember, 2);
        return 1;
    }

    /// <summary>Reads a member of an exported object: returns a method, or calls a property getter.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int ReadMember(nint state) => ReadMemberCore(state);

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static int ReadMemberCore(nint state)
    {
        // The object is at 1 and the key at 2. RawGet replaces the copied key with the member's
        // entry, which lands at 3. A function is a method and is returned as it is; a pointer is
        // the address of a managed getter, which runs at once on the same stack.
        Lua.PushCopy(state, 2);
        return Lua.RawGet(state, Lua.FirstUpvalue) switch
        {
            LuaType.Function => 1,
            LuaType.Pointer => ScriptTurn.Run(state, (delegate*<nint, int>)Lua.ToObject(state, 3)),
            _ => ScriptTurn.Run(state, &RaiseMissingMember),
        };
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int WriteMember(nint state) => WriteMemberCore(state);

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static int WriteMemberCore(nint state)
    {
        // The new value is at 3 here, so the entry lands at 4. Only a pointer to a setter is
        // accepted; assigning to a name with any other entry raises the error for a missing
        // member.
        Lua.PushCopy(state, 2);
        return Lua.RawGet(state, Lua.FirstUpvalue) == LuaType.Pointer
            ? ScriptTurn.Run(state, (delegate*<nint, int>)Lua.ToObject(state, 4))
            : ScriptTurn.Run(state, &RaiseMissingMember);
    }

    private static int RaiseMissingMember(nint state)
    {
        // Upvalue indexes count down, so this is the second upvalue, the class name.
        Lua.PushCopy(state, Lua.FirstUpvalue - 1);
        Lua.PushCopy(state, 2);
        // After a failed read, turns [object, key, nil, class, key] into [class, key, object, key,
        // nil], because RaiseUnknownMemberCore reads the class from 1 and the key from 2.
        Lua.Rotate(state, 1, 2);
        return RaiseUnknownMemberCore(state);
    }

    /// <summary>Returns the source and the name of a module. The source is nil if the module doesn't exist.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int ReadModule(nint state) => ScriptTurn.Run(state, &ReadModuleCore);

    private static int ReadModuleCore(nint state)
    {
        var call = new ScriptCall(state);
        var (text, name) = ScriptMachine.FromState(state).Read(call.Read<string>(1, "The path of a module"));
        call.Give(text);
        call.Give(name);
        return 2;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int PropagateStop(nint state) => ScriptTurn.Run(state, &PropagateStopCore);

    private static int PropagateStopCore(nint state)
    {
        // Lua keeps hooks per coroutine, so a stop set in one doesn't reach another until this
        // sets the hook there too. Does nothing if the current call wasn't stopped.
        ScriptMachine.FromState(state).Budget.PropagateStop(state);
        return 0;
    }

    /// <summary>Returns true for nil and for destroyed objects.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int IsNull(nint state) => ScriptTurn.Run(state, &IsNullCore);

    private static int IsNullCore(nint state)
    {
        // A call without an argument gives Missing, which is below Nil and so counts as null too;
        // the boolean false doesn't.
        var isNull = Lua.Type(state, 1) switch
        {
            <= LuaType.Nil => true,
            LuaType.Object => ScriptMachine.FromState(state).Objects.Read(state, 1) is null,
            _ => false,
        };
        Lua.Push(state, isNull ? 1 : 0);
        return 1;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Print(nint state) => ScriptTurn.Run(state, &PrintCore);

    private static int PrintCore(nint state)
    {
        ScriptMachine.FromState(state).OnPrint(new ScriptCall(state).Read<string>(1, "The printed value"));
        return 0;
    }
}
