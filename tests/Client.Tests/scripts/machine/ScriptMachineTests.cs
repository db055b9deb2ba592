/*
 * Exercises the Lua machine from C#: which library functions scripts can reach, how endless or
 * oversized work is cut off, how Lua tables serve as C# interfaces, and when objects and stack
 * places are given back. A test runs Lua text through the fixture, then checks an error message,
 * an expression turned into text, or a value fetched from the globals. The last tests need objects
 * created in helper methods of their own, because a reference left in the test's frame would spoil
 * the result.
 */
namespace FleetClient.Tests;

public sealed class ScriptMachineTests : IDisposable
{
    /// <summary>
    /// xUnit creates an instance of the class for each case, so globals and the budget set in one
    /// case never reach another.
    /// </summary>
    private readonly ScriptFixture scripts = new();

    public void Dispose() => scripts.Dispose();

    /// <summary>
    /// The cases with a dot also need os, string and package to exist, since indexing nil would
    /// raise an error instead of giving "nil". For a chunk it refuses, load returns nil and a
    /// message, and the parentheses keep just the nil.
    /// </summary>
    [Theory]
    [InlineData("io")]
    [InlineData("debug")]
    [InlineData("dofile")]
    [InlineData("loadfile")]
    [InlineData("os.execute")]
    [InlineData("os.getenv")]
    [InlineData("os.remove")]
    [InlineData("string.dump")]
    [InlineData("package.loadlib")]
    [InlineData("load('\\27Lua')")]
    public void UnsafeLuaFunctionsAreRemoved(string expression) =>
        Assert.Equal("nil", scripts.Evaluate($"({expression})"));

    /// <summary>
    /// The cases hide the loop where a stop could get lost: behind pcall, in an error handler, in a
    /// coroutine, or in a few costly steps. Doubling a text, for example, reaches 1 GiB after only
    /// 30 rounds.
    /// </summary>
    [Theory]
    [InlineData("while true do end")]
    [InlineData("while true do pcall(function() while true do end end) end")]
    [InlineData("xpcall(function() while true do end end, function() while true do end end)")]
    [InlineData("while true do coroutine.resume(coroutine.create(function() while true do end end)) end")]
    [InlineData("local all = {} while true do all[#all + 1] = { #all } end")]
    [InlineData("local text = 'x' while true do text = text .. text end")]
    [InlineData("while true do pcall(function() local text = 'x' while true do text = text .. text end end) end")]
    [InlineData("coroutine.wrap(function() local text = 'x' while true do text = text .. text end end)()")]
    [InlineData("while true do ('x'):rep(1e7):gsub('.', ('x'):rep(1000)) end")]
    [InlineData("local text = ('x'):rep(6e7) while true do local other = text .. 'y' end")]
    [InlineData("coroutine.wrap(function() local text = ('x'):rep(6e7) while true do local other = text .. 'y' end end)()")]
    public void EndlessScriptIsStopped(string script)
    {
        scripts.Machine.Budget.Limit = TimeSpan.FromSeconds(0.2);
        // Only the start of the message is compared, since the reason that follows may differ
        // between the cases.
        Assert.StartsWith("test.lua:1: stopped, ", scripts.GetScriptError(script));
        // A stop must end just the one run, so the same machine has to work again right away.
        Assert.Equal("2", scripts.Evaluate("1 + 1"));
    }

    /// <summary>
    /// Each case does its work inside a single library call, so the call itself has to refuse. In
    /// the first one the text has no "b", so the four lazy items would try a vast number of ways to
    /// split a million letters before giving up.
    /// </summary>
    [Theory]
    [InlineData("('a'):rep(1e6):find('.-.-.-.-b')", "the pattern takes too long for this text")]
    [InlineData("table.move({}, 1, 3e9, 2)", "too many places to move")]
    [InlineData("('x'):rep(1e9)", "the text gets too long")]
    [InlineData("table.insert(endless, 1, 2)", "the list is too long")]
    [InlineData("table.remove(endless, 1)", "the list is too long")]
    [InlineData("table.sort(endless, rawequal)", "the list is too long")]
    [InlineData("table.concat(endless)", "the list is too long")]
    [InlineData("table.concat(endless, '', 1, 3e9)", "the list is too long")]
    public void UninterruptibleLuaCallsAreRejected(string script, string expectedError)
    {
        // The length of 3,000,000,000 is above the largest 32-bit integer, 2,147,483,647. With
        // type as __index, every absent place reads as the text "table", so the list seems filled
        // to its end although it stores nothing.
        scripts.Run("endless = setmetatable({}, { __len = function() return 3000000000 end, __index = type })");
        Assert.Equal($"test.lua:1: {expectedError}", scripts.GetScriptError(script));
    }

    /// <summary>Lists with a metatable use a separate code path.</summary>
    [Theory]
    [InlineData("table.insert(list, 4)", "3,1,2,4")]
    [InlineData("table.insert(list, 1, 4)", "4,3,1,2")]
    [InlineData("table.insert(list, 4, 4)", "3,1,2,4")]
    [InlineData("table.insert(list, 5, 4)", "test.lua:1: position out of bounds")]
    [InlineData("table.remove(list)", "3,1")]
    [InlineData("table.remove(list, 1)", "1,2")]
    [InlineData("table.remove(list, 4)", "3,1,2")]
    [InlineData("table.sort(list)", "1,2,3")]
    [InlineData("table.sort(list, function(a, b) return a > b end)", "3,2,1")]
    public void TableFunctionsSupportListsWithAMetatable(string operation, string expected)
    {
        // With three items, insert accepts positions 1 to 4 and rejects 5, while remove at 4 finds
        // nothing and leaves 3,1,2.
        scripts.Run("list = setmetatable({ 3, 1, 2 }, { __index = {} })");
        // The expected text also selects the kind of check: if it starts with "test", it is an
        // error message, otherwise the list's content after the operation.
        if (expected.StartsWith("test", StringComparison.Ordinal))
        {
            Assert.Equal(expected, scripts.GetScriptError(operation));
            return;
        }

        scripts.Run(operation);
        Assert.Equal(expected, scripts.Evaluate("table.concat(list, ',')"));
    }

    [Fact]
    public void LuaTableImplementsAPortInterface()
    {
        // IsOpen exists only in Base, so the interface call has to follow __index to find it.
        scripts.Run("""
            local Base = { IsOpen = function(self) return self.open end }
            Port = setmetatable({ open = true }, { __index = Base })
            function Port:Greet(name, more) return name .. #more .. tostring(more[1]) end
            local row = { id = 3, time = 12, kind = 7, place = { x = 1, y = 2, z = 3 }, effects = { { "a" }, {} } }
            function Port:GetRow(id) return id == 3 and row or nil end
            function Port:GetRows(id) return id == 3 and { row, row } or id == 2 and {} or id == 1 and { {} } or nil end
            """);
        var port = scripts.Machine.GetGlobal<IProbePort>("Port")!;
        Assert.True(port.IsOpen());
        // The array arrives as a Lua table that counts from 1: "a", then its length 2, then its
        // first item true.
        Assert.Equal("a2true", port.Greet("a", [true, 5]));
        var row = port.GetRow(3)!;
        // The row has no name, which is allowed and gives null, and its whole number 12 becomes a
        // float.
        Assert.Equal((3, null, 12f, ProbeKind.Rare, 2f), (row.m_id, row.m_name, row.m_seconds, row.Kind, row.Place.Y));
        Assert.Equal([["a"], []], row.m_effects);
        Assert.Null(port.GetRow(4));
        Assert.Equal(2, port.GetRows(3)!.Count);
        Assert.Empty(port.GetRows(2)!);
        Assert.Null(port.GetRows(0));
        // For 1 the script returns a list with one empty row. A missing id is an error, unlike a
        // missing name, and the message names the row class and the key.
        Assert.Equal(
            "ProbeRow.id: whole number expected, got nil",
            Assert.Throws<ScriptException>(() => port.GetRows(1)).Message);
        Assert.Equal("The table has no 'Missing'.", Assert.Throws<ScriptException>(port.Missing).Message);
    }

    [Fact]
    public void LuaObjectsAreInertAfterTheMachineIsDisposed()
    {
        scripts.Run("""
            Port = { IsOpen = function() return true end }
            Probe.Instance.Question = function() return true end
            """);
        var port = scripts.Machine.GetGlobal<IProbePort>("Port")!;
        var table = scripts.Machine.GetGlobal<ScriptTable>("Port")!;
        // The fixture disposes the machine again after the test, so a second call has to be
        // harmless.
        scripts.Machine.Dispose();
        // The script's function returns true, so false shows that Lua is no longer asked.
        Assert.False(port.IsOpen());
        Assert.False(Probe.Instance.Question!(1));
        Assert.Null(table.Get<ScriptFunction>("IsOpen"));
        Assert.Equal(0, table.Count);
    }

    [Fact]
    public void LuaCallsRestoreTheStack()
    {
        var stackTop = Lua.GetTop(scripts.Machine.State);
        // Covers the ways a call can end: more results than the interface takes, an error value
        // that is a table instead of text, an absent function, a runtime error and a syntax error.
        // A value left behind by any of them would pile up on the stack with each call.
        scripts.Run("Port = { IsOpen = function() return true, 1, {} end, Greet = function() error({}) end }");
        var port = scripts.Machine.GetGlobal<IProbePort>("Port")!;
        Assert.True(port.IsOpen());
        Assert.Throws<ScriptException>(() => port.Greet("a", []));
        Assert.Throws<ScriptException>(port.Missing);
        scripts.GetScriptError("error('no')");
        scripts.GetScriptError("no Lua");
        Assert.Equal(stackTop, Lua.GetTop(scripts.Machine.State));
    }

    [Fact]
    public void LuaCallbackErrorIsLoggedOnce()
    {
        scripts.Run("Probe.Instance.Question = function() error('no') end");
        // The caller gets the default value, not an exception, when the callback fails.
        Assert.False(Probe.Instance.Question!(1));
        Assert.False(Probe.Instance.Question(1));
        scripts.Host.ExpectError("test.lua:1: no");
    }

    [Fact]
    public void UnusedCallbacksKeepNoDestroyedObjectAlive()
    {
        var (component, button) = CreatePanelWithCallback();
        scripts.Host.RunFrames(2);
        // References run from C# to Lua and back, so one collection may only free what the next
        // one needs gone. The loop stops as soon as both objects are collected, and after 20
        // rounds at the latest.
        for (var i = 0; i < 20 && (component.IsAlive || button.IsAlive); i++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            scripts.Machine.ReleaseUnused();
        }

        Assert.False(component.IsAlive);
        // The global was never cleared, so scripts must still be able to ask about an object that
        // is gone.
        Assert.Equal("true", scripts.Evaluate("IsNull(held)"));
    }

    [Fact]
    public void ClearReleasesObjectsThatScriptsDropped()
    {
        var reference = CreateReference();
        // Drops just the script's reference. Clear must then make the machine let go too, so that
        // a single collection is enough.
        scripts.Run("held = nil");
        scripts.Machine.Clear();
        GC.Collect();
        Assert.False(reference.IsAlive);
    }

    /// <summary>
    /// If this were inlined, the local could stay in the caller's frame and keep the object alive.
    /// </summary>
    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    private WeakReference CreateReference()
    {
        var value = new object();
        scripts.Machine.GetGlobal<ScriptTable>("_G")!.Set("held", value);
        return new WeakReference(value);
    }

    /// <summary>
    /// Kept out of line so that no local outlives the call. The extra table is dropped without
    /// being cleared, so its reference to the holder must go away as well.
    /// </summary>
    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    private (WeakReference, WeakReference) CreatePanelWithCallback()
    {
        var sceneObject = new FleetEngine.SceneObject("Panel");
        var holder = sceneObject.AddComponent<CallbackHolder>();
        var table = scripts.Machine.CreateTable();
        table.Set("holder", holder);
        scripts.Machine.GetGlobal<ScriptTable>("_G")!.Set("held", holder);
        // Closes a circle: the component holds the callback, and the callback reads the global
        // that holds the component.
        scripts.Run("held.Callback = function() return held end");
        FleetEngine.EngineObject.DestroyNow(sceneObject);
        return (new WeakReference(holder), new WeakReference(sceneObject));
    }
}

[Scripted]
public sealed class CallbackHolder : FleetEngine.Component
{
    public Action? Callback { get; set; }
}
