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
    private const int Instructions = 100_000;
    private const int MostKilobytes = 512 * 1024;

    /// <summary>A slow function of the client, such as one that loads a scene, counts for no more than this.</summary>
    private static readonly long longestStep = Stopwatch.Frequency / 10;

    private static readonly nint raise = LuaExports.Of("luaL_error");

    private long call = -1;
    private long lastTime;
    private long used;

    /// <summary>How long a call may run.</summary>
    public TimeSpan Limit { get; set; } = TimeSpan.FromSeconds(2);

    /// <summary>Why and where the present call was stopped.</summary>
    public string? Stopped { get; private set; }

    /// <summary>Begins to watch a state, as the coroutines are that it makes then.</summary>
    public void Watch(nint state) =>
        Lua.SetHook(state, (nint)(delegate* unmanaged[Cdecl]<nint, LuaDebug*, void>)&Ask, Lua.CountHook, Instructions);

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
        used = call == machine.Calls ? used + Math.Min(time - lastTime, longestStep) : 0;
        (call, lastTime) = (machine.Calls, time);
        var reason = Stopwatch.GetElapsedTime(0, used) > Limit ? $"ran for more than {Limit.TotalSeconds} s"
            : Lua.Gc(state, Lua.CountKilobytes) > MostKilobytes ? $"the scripts took more than {MostKilobytes} KB"
            : null;
        if (reason is not null)
        {
            Stopped ??= $"{LuaDebug.Place(state, at)}: stopped, {reason}";
            StopToo(state);
        }
    }
}
