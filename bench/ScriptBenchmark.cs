/*
 * Times calls in both directions between Lua and C# on one script machine. Run first sets the
 * globals that the scripts use, then runs a script that builds one loop function per kind of call,
 * and reads these loops back as delegates. Each loop is compared with the one that calls the bare
 * C function. For calls into Lua, a typed interface is compared with hand-written stack operations
 * on the same Lua function.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace FleetClient.Bench;

/// <summary>Calls between Lua and C#. Baseline: a plain C function registered with Lua.</summary>
public sealed unsafe class ScriptBenchmark : IBenchmark
{
    private const int Calls = 100_000;

    private readonly ScriptMachine machine = new();

    public void Run(ResultTable table)
    {
        var globals = machine.GetGlobal<ScriptTable>("_G")!;
        globals.Set("counter", new ScriptCounter());
        // The table lies below the key and the function, hence index -3. RawSet takes the key and
        // the function off the stack, and Pop removes the table, so the stack is as high as
        // before.
        globals.Push(machine.State);
        Lua.Push(machine.State, "Bare");
        Lua.PushFunction(machine.State, (nint)(delegate* unmanaged[Cdecl]<nint, int>)&AddOne, 0);
        Lua.RawSet(machine.State, -3);
        Lua.Pop(machine.State);
        // The function times pastes the body into source text and compiles it, so a loop contains
        // the call itself and no extra function call is timed. The locals c and add are read once
        // per run, before the loop starts.
        machine.Run(Encoding.UTF8.GetBytes($$"""
            Echo = { Echo = function(self, value) return value end }
            local function times(body)
              return load("local c, add = counter, counter.Add for i = 1, {{Calls}} do " .. body .. " end")
            end
            Turns = {
              bare = times("Bare(i)"), static = times("ScriptCounter.Next(i)"), method = times("c:Add(i)"),
              kept = times("add(c, i)"),
              read = times("local v = c.Value"), write = times("c.Value = i"), text = times("c:Name('fleet')"),
            }
            """), "=bench");
        var loops = machine.GetGlobal<ScriptTable>("Turns")!;
        var baseline = loops.Get<Action>("bare")!;
        foreach (var name in (string[])["static", "kept", "method", "read", "write", "text"])
        {
            var loop = loops.Get<Action>(name)!;
            table.MeasureRatio($"script to client, {name}, {Calls:N0} calls", 2, loop, baseline);
            table.MeasureAllocation($"script to client, {name}", loop, warmUpCount: 3);
        }

        var echo = machine.GetGlobal<IScriptEcho>("Echo")!;
        var function = machine.GetGlobal<ScriptTable>("Echo")!.Get<ScriptFunction>("Echo")!;
        table.MeasureRatio($"client to script, {Calls:N0} calls", 2, () => CallEcho(echo), () => CallBaseline(function));
        table.MeasureAllocation("client to script", () => CallEcho(echo), warmUpCount: 3);
        machine.Dispose();
    }

    private static void CallEcho(IScriptEcho echo)
    {
        for (var i = 0; i < Calls; i++)
        {
            echo.Echo(i);
        }
    }

    private void CallBaseline(ScriptFunction function)
    {
        // The function stays at the bottom for the whole loop. PCall consumes the function and its
        // arguments, so each turn calls a copy.
        function.Push(machine.State);
        for (var i = 0; i < Calls; i++)
        {
            Lua.PushCopy(machine.State, -1);
            // Fills the self parameter, so that the number arrives as value, the second of the two
            // arguments.
            Lua.PushNil(machine.State);
            Lua.Push(machine.State, (long)i);
            Lua.PCall(machine.State, 2, 1, 0);
            Lua.ToInteger(machine.State, -1, null);
            Lua.Pop(machine.State);
        }

        Lua.Pop(machine.State);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int AddOne(nint state) => AddOneCore(state);

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static int AddOneCore(nint state)
    {
        // The sum is left on top of the stack, and the returned 1 tells Lua that there is one
        // result.
        Lua.Push(state, Lua.ToInteger(state, 1, null) + 1);
        return 1;
    }
}
