/*
 * Feeds 20,000 generated texts and patterns to find, match, gsub and gmatch of two string
 * libraries and stops at the first difference. The constructor stores Lua's own library in the
 * global "native", while "string" stays the machine's version. The random numbers start from a
 * fixed seed, so a failure can be repeated.
 */
namespace FleetClient.Tests;

/// <summary>Compares the client's own implementation of Lua's pattern functions with the original.</summary>
public sealed class ScriptTextTests : IDisposable
{
    private readonly ScriptFixture scripts = new(quickSteps: 0);

    public ScriptTextTests()
    {
        var machine = scripts.Machine;
        machine.Budget.Limit = TimeSpan.FromMinutes(1);
        // Opening the library by hand leaves its table on the stack and doesn't replace the global
        // "string".
        Lua.PushFunction(machine.State, LuaExports.GetAddress("luaopen_string"), 0);
        machine.Call(machine.State, 0);
        using var globals = new ScriptTableAccess(machine);
        Lua.Push(machine.State, "native");
        // The library's table lies just below the globals table, as it was pushed right before.
        // RawSet then takes the key and this copy off the stack.
        Lua.PushCopy(machine.State, globals.Table - 1);
        Lua.RawSet(machine.State, globals.Table);
    }

    public void Dispose() => scripts.Dispose();

    /// <summary>
    /// Errors are compared only as "fails", not by their text. The start position runs from -4 to
    /// 13, so it also falls before and behind the text. Results are packed with their count, or a
    /// nil among them would cut the list short. In each comparison the machine's version runs last,
    /// so isOpen tells whether that one complained about an unfinished capture, and only then is a
    /// difference accepted.
    /// </summary>
    [Fact]
    public void RandomPatternsMatchLikeLua() => scripts.Run("""
        local seed = 1
        local function random(most)
          seed = seed * 1103515245 + 12345 & 0x7fffffff
          return (seed >> 8) % most + 1
        end
        local items = {
          "a", "b", "1", ".", "%a", "%d", "%s", "%W", "%%", "[ab]", "[^a]", "[a-c%d]", "[]a]", "(", ")", "()", "%1", "%b()",
          "%f[%w]", "^", "$", "*", "+", "-", "?", "*", "-", "%", "[", "\0", "%z", "é",
        }
        local letters = { "a", "b", "c", "1", "2", " ", "(", ")", "%", "]", "-", "\0", "é", "$" }
        local function make(from, most)
          local parts = {}
          for i = 1, random(most) do parts[i] = from[random(#from)] end
          return table.concat(parts)
        end
        -- Lua minds a capture that never ends only where it is read.
        local isOpen
        local function show(...)
          local all = table.pack(...)
          isOpen = not all[1] and string.find(all[2], "unfinished", 1, true)
          if not all[1] then return "fails" end
          for i = 1, all.n do all[i] = tostring(all[i]) end
          return table.concat(all, "|")
        end
        local function gather(library, text, pattern, from)
          local all = {}
          for one, two in library.gmatch(text, pattern, from) do all[#all + 1] = tostring(one) .. tostring(two) end
          return table.concat(all, "|")
        end
        local news = {
          "<%0%1>", "%%", "%2", "x", { a = "A", b = false, ["1"] = 7 },
          function(one) return one == "a" and "!" or nil end }
        for i = 1, 20000 do
          local text, pattern, from, new = make(letters, 12), make(items, 6), random(18) - 5, news[random(#news)]
          local function check(name, ...)
            local luas, own = show(pcall(native[name], ...)), show(pcall(string[name], ...))
            if own ~= luas and not isOpen then
              error(("%s %q %q %d: %s in place of %s"):format(name, text, pattern, from, own, luas))
            end
          end
          check("find", text, pattern, from)
          check("find", text, pattern, from, true)
          check("match", text, pattern, from)
          check("gsub", text, pattern, new)
          check("gsub", text, pattern, new, from)
          local luas = show(pcall(gather, native, text, pattern, from))
          local own = show(pcall(gather, string, text, pattern, from))
          if own ~= luas and not isOpen then
            error(("gmatch %q %q %d: %s in place of %s"):format(text, pattern, from, own, luas))
          end
        end
        """);
}
