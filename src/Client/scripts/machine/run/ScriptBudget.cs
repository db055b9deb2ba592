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
    private const int MaxInstructions = 10_000;
    private const int MinInstructions = 100;

    /// <summary>
    /// Maximum time counted between two checks, so that slow C# functions, such as loading a scene, don't use up the
    /// limit. If the Lua instructions themselves are slow, as with long strings, the check runs more often.
    /// </summary>
    private static readonly long maxCountedTicks = Stopwatch.Frequency / 10;

    private static readonly nint luaErrorFunction = LuaExports.GetAddress("luaL_error");

    private long lastCall = -1;
    private int instructions = MaxInstructions;
    private long lastCheckTime;
    private long usedTime;

    /// <summary>Maximum duration of one call from C# to a script.</summary>
    public TimeSpan Limit { get; set; } = TimeSpan.FromSeconds(2);

    /// <summary>Reason and position of the stop in the current call. Null if it wasn't stopped.</summary>
    public string? StopReason { get; private set; }

    /// <summary>Installs the instruction hook. Coroutines created afterwards inherit it.</summary>
    public void InstallHook(nint state) =>
        Lua.SetHook(
            state, (nint)(delegate* unmanaged[Cdecl]<nint, LuaDebug*, void>)&OnInstructionHook, Lua.CountHook, instructions);

    /// <summary>
    /// Makes the check run at the next instruction, in the main script and in the coroutines it has resumed. These are
    /// found in the stack frame of the function that resumed them.
    /// </summary>
    /// <param name="canReadStack">False while a stack is being resized, because it can't be read then.</param>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void CheckAtNextInstruction(bool canReadStack)
    {
        const int MaxNesting = 16;
        var state = machine.State;
        for (var i = 0; i < MaxNesting && state != 0; i++)
        {
            Lua.SetHook(state, (nint)(delegate* unmanaged[Cdecl]<nint, LuaDebug*, void>)&OnInstructionHook, Lua.CountHook, 1);
            state = !canReadStack ? 0
                : Lua.ToThread(state, 1) is not 0 and var coroutine ? coroutine
                : Lua.ToThread(state, Lua.FirstUpvalue);
        }
    }

    /// <summary>Clears the stop so that scripts can run again.</summary>
    public void ClearStop()
    {
        StopReason = null;
        InstallHook(machine.State);
    }

    /// <summary>
    /// Restores the instruction hook after an error. Also checks the limits: a script that keeps catching errors would
    /// never reach the hook.
    /// </summary>
    public void Recover(nint state)
    {
        if (StopReason is null)
        {
            InstallHook(state);
            LuaDebug frame;
            if (Lua.GetStack(state, 1, &frame) != 0)
            {
                Check(state, &frame);
            }
        }

        PropagateStop(state);
    }

    /// <summary>If the current call was stopped, also stops the script of this state at its next instruction.</summary>
    public void PropagateStop(nint state)
    {
        if (StopReason is not null)
        {
            Lua.SetHook(state, luaErrorFunction, Lua.CountHook, 1);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnInstructionHook(nint state, LuaDebug* frame) =>
        ScriptMachine.FromState(state).Budget.Check(state, frame);

    [MethodImpl(MethodImplOptions.NoInlining)]
    private void Check(nint state, LuaDebug* frame)
    {
        var time = Stopwatch.GetTimestamp();
        var elapsed = lastCall == machine.Calls ? time - lastCheckTime : 0;
        usedTime = lastCall == machine.Calls ? usedTime + Math.Min(elapsed, maxCountedTicks) : 0;
        (lastCall, lastCheckTime) = (machine.Calls, time);
        instructions = (int)Math.Clamp(
            instructions * (maxCountedTicks / 2) / Math.Max(elapsed, 1), MinInstructions, MaxInstructions);
        StopReason ??= machine.Memory.LimitError ?? (Stopwatch.GetElapsedTime(0, usedTime) > Limit
            ? $"{LuaDebug.GetPosition(state)}: stopped, because it ran for more than {Limit.TotalSeconds} s" : null);
        if (StopReason is null)
        {
            InstallHook(state);
        }
        else
        {
            PropagateStop(state);
        }
    }
}
