using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>
/// Stops a call into the scripts that runs for too long or takes too much memory. Lua asks here after a number of its
/// instructions; the error itself is raised by a function of Lua, which takes this one's place for the next one.
/// </summary>
internal sealed unsafe class ScriptBudget(ScriptMachine machine)
{
    private const int MostInstructions = 10_000;
    private const int FewestInstructions = 100;

    /// <summary>
    /// A slow function of the client, such as one that loads a scene, counts for no more than this. Where instructions are
    /// slow themselves, as on long texts, Lua is told to ask sooner.
    /// </summary>
    private static readonly long longestStep = Stopwatch.Frequency / 10;

    private static readonly nint raise = LuaExports.Of("luaL_error");

    private long call = -1;
    private int instructions = MostInstructions;
    private long lastTime;
    private long used;

    /// <summary>How long a call may run.</summary>
    public TimeSpan Limit { get; set; } = TimeSpan.FromSeconds(2);

    /// <summary>Why and where the present call was stopped.</summary>
    public string? Stopped { get; private set; }

    /// <summary>Begins to watch a state, as the coroutines are that it makes then.</summary>
    public void Watch(nint state) =>
        Lua.SetHook(state, (nint)(delegate* unmanaged[Cdecl]<nint, LuaDebug*, void>)&Ask, Lua.CountHook, instructions);

    /// <summary>
    /// Has whatever runs asked at its next instruction: the main script, or the coroutine that it has resumed. That lies
    /// where the function that did so keeps it.
    /// </summary>
    /// <param name="canLook">False while a stack grows, which can't be read then.</param>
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

    /// <summary>Lets scripts run again after one was stopped.</summary>
    public void Forgive()
    {
        Stopped = null;
        Watch(machine.State);
    }

    /// <summary>
    /// Puts a state in order after an error. A script that goes on catching errors would never be asked otherwise.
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

    /// <summary>Ends a state's script at its next instruction if the present call was stopped.</summary>
    public void StopToo(nint state)
    {
        if (Stopped is not null)
        {
            Lua.SetHook(state, raise, Lua.CountHook, 1);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ask(nint state, LuaDebug* at) => ScriptMachine.Of(state).Budget.Check(state, at);

    private void Check(nint state, LuaDebug* at)
    {
        var time = Stopwatch.GetTimestamp();
        var step = call == machine.Calls ? time - lastTime : 0;
        used = call == machine.Calls ? used + Math.Min(step, longestStep) : 0;
        (call, lastTime) = (machine.Calls, time);
        instructions = (int)Math.Clamp(
            instructions * (longestStep / 2) / Math.Max(step, 1), FewestInstructions, MostInstructions);
        Stopped ??= machine.Memory.Refusal ?? (Stopwatch.GetElapsedTime(0, used) > Limit
            ? $"{LuaDebug.Place(state)}: stopped, ran for more than {Limit.TotalSeconds} s" : null);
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
