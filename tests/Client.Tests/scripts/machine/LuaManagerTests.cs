/*
 * Exercises LuaManager from loading to shutdown, with small Lua scripts supplied through
 * ScriptContent. Each test adds its scripts, calls Init, either directly or through Start, and
 * reads the outcome from Lua globals; one test skips this to check the manager without scripts.
 * LuaManager is a singleton, so disposing the ScriptContent destroys it after each test.
 */
namespace FleetClient.Tests;

public sealed class LuaManagerTests : IDisposable
{
    private readonly ScriptContent scripts = new();

    public void Dispose() => scripts.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ScriptsRunFromPlainOrEncryptedContent(bool isEncrypted)
    {
        // Must agree with the way the scripts are stored below, or they couldn't be read.
        XmlSetting.Instance.encryptLuaFile = isEncrypted;
        // Bag is never created by a script, so its module only works if the loader provides that
        // table first. Area exists already and must be kept, hence seen = 1. Bag is required twice
        // but must run once, hence loaded = 1.
        scripts.Add(
            isEncrypted,
            ("Main", """
                Area = { kept = 1 }
                require "Module/Bag/Main"
                require "Module/Area/Main"
                require "Module/Bag/Main"
                Main = { calls = "" }
                for _, name in ipairs { "Init", "Update", "LateUpdate", "Destroy" } do
                  Main[name] = function(self) self.calls = self.calls .. name .. " " end
                end
                """),
            ("Module/Bag/Main", "Bag.loaded = (Bag.loaded or 0) + 1"),
            ("Module/Area/Main", "Area.seen = Area.kept"));
        LuaManager.Instance.Init();
        // A second Init must change nothing: "Init" appears once in the recorded calls.
        LuaManager.Instance.Init();
        LuaManager.Instance.Update();
        LuaManager.Instance.LateUpdate();
        Assert.Equal("Init Update LateUpdate ", ScriptContent.Global("Main").Get<string>("calls"));
        Assert.Equal(1, ScriptContent.Global("Bag").Get<int>("loaded"));
        Assert.Equal(1, ScriptContent.Global("Area").Get<int>("seen"));

        var main = ScriptContent.Global("Main");
        LuaManager.Instance.Destroy();
        // A table held from before Destroy stays usable as an object but gives null. The new Init
        // runs Main afresh, so its record starts again with "Init ".
        Assert.Null(main.Get<string>("calls"));
        LuaManager.Instance.Init();
        Assert.Equal("Init ", ScriptContent.Global("Main").Get<string>("calls"));
    }

    [Fact]
    public void LuaManagerWithoutScriptsReturnsNull()
    {
        // Before Init, calls are ignored and lookups give null; none of them may throw.
        LuaManager.Instance.CallLuaFun("CSharpCallLuaPort", "Logout");
        LuaManager.Instance.Update();
        Assert.Null(LuaManager.Instance.GetNewTable());
        Assert.Null(LuaManager.Instance.GetFromGlobal<LuaMainInterface>("Main"));
        Assert.Null(LuaManager.Instance.GetValueByCallLuaFun("Main", "Init"));
    }

    [Fact]
    public void LuaFunctionsAreCalledByName()
    {
        scripts.Start("Sum = { add = function(a, b) last = { a + b } return a, b end }");
        // The function stores 2 + 3 in the global table last, which shows that both an int and a
        // long arrive as numbers. A missing function in an existing table is ignored, while a
        // missing table throws.
        LuaManager.Instance.CallLuaFun("Sum", "add", 2, 3L);
        LuaManager.Instance.CallLuaFun("Sum", "missing");
        Assert.Equal(5, ScriptContent.Global("last").Get<int>(1));
        Assert.Throws<ScriptException>(() => LuaManager.Instance.CallLuaFun("Missing", "add"));
    }

    [Theory]
    [InlineData("\nerror('no')", "Main.lua:2: no")]
    [InlineData("\nrequire 'Other'", "Main.lua:2: module 'Other' not found: there is no Assets/Res/Lua/Other.lua.txt")]
    [InlineData("require 'ffi'", "Main.lua:1: module 'ffi' not found: this client doesn't include it")]
    [InlineData("require 'Main'", "Main.lua:1: module 'Main' requires itself")]
    [InlineData("if then", "Main.lua:1: unexpected symbol near 'then'")]
    public void FailedScriptStartNamesFileAndLine(string script, string expectedMessage)
    {
        scripts.Add(false, ("Main", script));
        Assert.Equal(expectedMessage, Assert.Throws<ScriptException>(() => LuaManager.Instance.Init()).Message);
        scripts.Shell.TakeError("FileNotFoundException");
        // The manager counts as initialised even after its Main script failed, and Update must
        // cope with that state.
        Assert.True(LuaManager.Instance.IsInit);
        LuaManager.Instance.Update();
    }

    [Fact]
    public void ScriptErrorInUpdateIsLoggedOnce()
    {
        scripts.Start("""
            count = { 0 }
            local function idle() end
            Main = { Init = idle, Destroy = idle, Update = function() count[1] = count[1] + 1 error("no") end }
            """);
        LuaManager.Instance.Update();
        LuaManager.Instance.Update();
        Assert.Equal(2, ScriptContent.Global("count").Get<int>(1));
        scripts.Shell.ExpectError("Main.lua:3: no");
    }

    [Fact]
    public void JsonAndMessagesDecodeToTables()
    {
        // The id is 2^53 + 1, so it survives only as an integer. The parentheses around pcall drop
        // its error text and keep the false that the endless table causes. C2SFightEnter comes
        // back from its id as S2CFightEnter, so the lookup by id yields the S2C name.
        scripts.Start("""
            local json, pb = require "rapidjson", require "pb"
            local value = json.decode('{"id":9007199254740993,"list":[1,2.5,null,"舰"],"no":false}')
            local bytes = pb.encode("C2SFightEnter", { fightType = 2, battleId = 10001 })
            local message = pb.decode("PB.C2SFightEnter", bytes)
            local endless = {}
            endless.itself = endless
            result = { json.encode(value), message.battleId, json.encode({ 1, { a = json.null } }),
              pb.nameOf(pb.idOf("C2SFightEnter")), (pcall(json.encode, endless)) }
            """);
        var result = ScriptContent.Global("result").GetValues<object>();
        // The text is compared after sorting because the encoder's member order isn't fixed.
        // SortMembers clones each value, since a JSON node can have only one parent, and uses the
        // relaxed encoder to keep the Chinese character unescaped.
        Assert.Equal("""{"id":9007199254740993,"list":[1,2.5,null,"舰"],"no":false}""", SortMembers((string)result[0]));
        Assert.Equal([10001, """[1,{"a":null}]""", "S2CFightEnter", false], result[1..]);
    }

    /// <summary>Sorts the members by name, because Lua tables have no order.</summary>
    private static string SortMembers(string json) => System.Text.Json.Nodes.JsonNode.Parse(json) is
        System.Text.Json.Nodes.JsonObject members
        ? new System.Text.Json.Nodes.JsonObject(members.OrderBy(static member => member.Key)
            .Select(static member => KeyValuePair.Create(member.Key, member.Value?.DeepClone())))
            .ToJsonString(new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping })
        : json;
}
