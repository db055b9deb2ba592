using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>
/// Stops scripts that run too long or use too much memory. An instruction hook checks the limits. To stop a script, the
/// hook is replaced by Lua's own error function, which then runs at the next instruction.
/// </summary>
internal sealed unsafe class ScriptBudget(ScriptMachine machine)
{
    private const int MostInstructions = 10_000;
    private const int FewestInstructions = 100;

    /// <summary>
    /// Maximum time counted between two checks, so that slow C# functions, such as loading a scene, don't use up the
    /// limit. If the Lua instructions themselves are slow, as with long strings, the check runs more often.
    /// </summary>
    private static readonly long longestStep = Stopwatch.Frequency / 10;

    private static readonly nint raise = LuaExports.Of("luaL_error");

    private long call = -1;
    private int instructions = MostInstructions;
    private long lastTime;
    private long used;

    /// <summary>Maximum duration of one call from C# to a script.</summary>
    public TimeSpan Limit { get; set; } = TimeSpan.FromSeconds(2);

    /// <summary>Reason and position of the stop in the current call. Null if it wasn't stopped.</summary>
    public string? Stopped { get; private set; }

    /// <summary>Installs the instruction hook. Coroutines created afterwards inherit it.</summary>
    public void Watch(nint state) =>
        Lua.SetHook(state, (nint)(delegate* unmanaged[Cdecl]<nint, LuaDebug*, void>)&Ask, Lua.CountHook, instructions);

    /// <summary>
    /// Makes the check run at the next instruction, in the main script and in the coroutines it has resumed. These are
    /// found in the stack frame of the function that resumed them.
    /// </summary>
    /// <param name="canLook">False while a stack is being resized, because it can't be read then.</param>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void AskSoon(bool canLook)
    {
        const int MostNested = 16;
        var state = machine.State;
        for (var i = 0; i < MostNested && state != 0; i++)
        {
            Lua.SetHook(state, (nint)(delegate* unmanaged[Cdecl]<nint, LuaDebug*, void>)&Ask, Lua.CountHook, 1);
            state = !canLook ? 0
                : Lua.ToThread(state, 1) is not 0 and var resumed ? resumed
                : Lua.ToThread(state, Lua.FirstOwnValue);
        }
    }

    /// <summary>Clears the stop so that scripts can run again.</summary>
    public void Forgive()
    {
        Stopped = null;
        Watch(machine.State);
    }

    /// <summary>
    /// Restores the instruction hook after an error. Also checks the limits: a script that keeps catching errors would
    /// never reach the hook.
    /// </summary>
    public void Recover(nint state)
    {
        if (Stopped is null)
        {
            Watch(state);
            LuaDebug at;
            if (Lua.GetStack(state, 1, &at) != 0)
            {
                Check(state, &at);
            }
        }

        StopToo(state);
    }

    /// <summary>If the current call was stopped, also stops the script of this state at its next instruction.</summary>
    public void StopToo(nint state)
    {
        if (Stopped is not null)
        {
            Lua.SetHook(state, raise, Lua.CountHook, 1);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ask(nint state, LuaDebug* at) => ScriptMachine.Of(state).Budget.Check(state, at);

    [MethodImpl(MethodImplOptions.NoInlining)]
    private void Check(nint state, LuaDebug* at)
    {
        var time = Stopwatch.GetTimestamp();
        var step = call == machine.Calls ? time - lastTime : 0;
        used = call == machine.Calls ? used + Math.Min(step, longestStep) : 0;
        (call, lastTime) = (machine.Calls, time);
        instructions = (int)Math.Clamp(
            instructions * (longestStep / 2) / Math.Max(step, 1), FewestInstructions, MostInstructions);
        Stopped ??= machine.Memory.Refusal ?? (Stopwatch.GetElapsedTime(0, used) > Limit
            ? $"{LuaDebug.Place(state)}: stopped, because it ran for more than {Limit.TotalSeconds} s" : null);
        if (Stopped is null)
        {
            Watch(state);
        }
        else
        {
            StopToo(state);
        }
    }
}
