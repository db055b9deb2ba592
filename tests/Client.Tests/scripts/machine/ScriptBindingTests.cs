/*
 * Tests the binding between Lua scripts and exported C# classes, mostly with Probe as the subject.
 * A ScriptFixture runs a script, evaluates an expression to text or returns the error a script
 * raises, and the tests compare that text or the state left in Probe. Two tests instead inspect
 * ScriptOffers.Classes, the list of exported classes, so they also cover classes exported later.
 */
using System.Reflection;
using FleetEngine;

namespace FleetClient.Tests;

public sealed class ScriptBindingTests : IDisposable
{
    private readonly ScriptFixture scripts = new();

    public void Dispose() => scripts.Dispose();

    /// <summary>
    /// Each row is an expression and its result as text. Limit + Rare is 12 + 7 = 19. Other adds an
    /// apostrophe per call, so two calls give a''. The Count row joins three results: no extra
    /// argument is 0, the nil in the middle still counts for 3, and a table is spread into its 2
    /// elements. The y of Find(3) prints as -3.0 because it is a float.
    /// </summary>
    [Theory]
    [InlineData("Probe.Limit + ProbeKind.Rare", "19")]
    [InlineData("Probe('a').Name", "a")]
    [InlineData("Probe('a'):Join({ 'b', 'c' })", "ab-c")]
    [InlineData("Probe('a'):Join({ 'b', 'c' }, '+')", "ab+c")]
    [InlineData("Probe('a'):Other():Other().Name", "a''")]
    [InlineData("Probe('a'):Greet('b')", "a greets b")]
    [InlineData("ProbeExtend.Greet(Probe('a'), 'b')", "a greets b")]
    [InlineData("Probe.Instance == Probe.Instance", "true")]
    [InlineData("Probe.Take(1)", "int 1")]
    [InlineData("Probe.Take(1.5)", "float 1.5")]
    [InlineData("Probe.Take('1')", "string 1")]
    [InlineData("Probe.Take(1, true)", "int 1 True")]
    [InlineData("Probe.Move(1, print)", "any")]
    [InlineData("select('#', Probe.Find(3))", "3")]
    [InlineData("(select(3, Probe.Find(3))).y", "-3.0")]
    [InlineData("Probe.Count('a') .. Probe.Count('a', 1, nil, 3) .. Probe.Count('a', { 1, 2 })", "032")]
    [InlineData("Probe.Describe(7)", "Int32 7")]
    [InlineData("Probe.Describe(9007199254740993)", "Int64 9007199254740993")]
    [InlineData("Probe.Describe(nil)", "null ")]
    [InlineData("type(XmlSetting.Instance:GetAllServers())", "table")]
    public void ScriptsUseMembersAsTheyAreDeclared(string expression, string expected) =>
        Assert.Equal(expected, scripts.Evaluate(expression));

    [Fact]
    public void ValuesAreMarshalledBothWays()
    {
        // Plain tables stand for vectors, colours and lists here, and a colour without a gets an
        // alpha of 1. An enum value compares equal to its number, 7. The list is indexed from 1 in
        // Lua, so p.Numbers[2] is 5.
        scripts.Run("""
            local p = Probe.Instance
            p.RoleId = 9007199254740993
            p.Kind = ProbeKind.Rare
            p.Place = { x = 1, y = 2, z = 3.5 }
            p.Colour = { r = 1, g = 0.5, b = 0 }
            p.Numbers = { 4, 5 }
            p.Name = "舰队"
            same = p.RoleId == 9007199254740993 and p.Kind == 7 and p.Place.z == 3.5 and p.Colour.a == 1
              and #p.Numbers == 2 and p.Numbers[2] == 5 and p.Name == "舰队"
            """);
        Assert.Equal("true", scripts.Evaluate("same"));
        // Read back in C# as well, since a value that went wrong equally in both directions would
        // pass the script's own comparison.
        Assert.Equal(9007199254740993, Probe.Instance.RoleId);
        Assert.Equal([4, 5], Probe.Instance.Numbers);
    }

    [Fact]
    public void MethodsFillTheListThatAScriptPasses()
    {
        // KeepEven drops the 5, so the script's own table must be updated and also shortened: its
        // third entry has to be nil, not a leftover 6. The tostring is needed because Lua can't
        // join nil to text.
        scripts.Run("list = { 4, 5, 6 } Probe.KeepEven(list)");
        Assert.Equal("4 6 nil", scripts.Evaluate("list[1] .. ' ' .. list[2] .. ' ' .. tostring(list[3])"));
    }

    [Fact]
    public void LuaFunctionAlwaysGivesTheSameDelegate()
    {
        // Removing an event handler works by delegate equality, so passing the same Lua function
        // twice must yield equal delegates. If it didn't, Happen(3) would still reach add and the
        // sum would be 5 instead of 2.
        scripts.Run("""
            sum = 0
            local p = Probe.Instance
            local function add(value) sum = sum + value end
            p:AddHappened(add)
            p:Happen(2)
            p:RemoveHappened(add)
            p:Happen(3)
            p.Question = function(value) return value > 1 end
            """);
        Assert.Equal("2", scripts.Evaluate("sum"));
        Assert.True(Probe.Instance.Question!(2));
        // Here the call goes from Lua through the C# delegate back into Lua: 1 > 1 is false.
        Assert.Equal("false", scripts.Evaluate("Probe.Instance.Question(1)"));
    }

    [Theory]
    [InlineData("Probe.Instance.RoleId = nil", "RoleId: whole number expected, got nil")]
    [InlineData("Probe.Instance.RoleId = '5'", "RoleId: whole number expected, got \"5\"")]
    [InlineData("Probe.Instance:Join('a')", "'parts' of Join: table of text expected, got \"a\"")]
    [InlineData("Probe.Instance.Join(5, {})", "The object before ':': Probe expected, got 5")]
    [InlineData("print(Probe.Instance.Nmae)", "Probe has no 'Nmae'")]
    [InlineData("Probe.Break('why')", "InvalidOperationException: why")]
    [InlineData("Probe.Take({})", "No overload of 'Take' accepts these arguments")]
    public void BindingErrorsNameTheScriptLine(string script, string expectedMessage) =>
        Assert.Equal($"test.lua:2: {expectedMessage}", scripts.GetScriptError($"\n{script}"));

    [Fact]
    public void EveryExportedClassHasAUniqueName()
    {
        var names = ScriptOffers.Classes.Select(static exportedClass => exportedClass.Name).ToList();
        // Distinct keeps the first of equal names, so the two sequences differ as soon as one name
        // repeats.
        Assert.Equal(names.Distinct(), names);
        foreach (var name in names)
        {
            // Reading an unknown member must fail with the class's own name, which also proves
            // that the name is a global in Lua.
            Assert.Equal($"test.lua:1: {name} has no 'nothing'", scripts.GetScriptError($"local _ = {name}.nothing"));
        }
    }

    /// <summary>
    /// Scripts can't use an object if neither its class nor a base class is exported. They only pass on types, curves and
    /// animator layers.
    /// </summary>
    [Fact]
    public void ExportedMembersReturnExportedObjects()
    {
        Type[] opaqueTypes = [typeof(Type), typeof(Curve), typeof(AnimatorLayer)];
        var exportedTypes = ScriptOffers.Classes.Select(static exportedClass => exportedClass.Type).ToHashSet();
        // For classes offered with a list of members, only those are checked; classes without an
        // entry here are checked in full. A second such offer for one type would make ToDictionary
        // throw.
        var chosenNames = typeof(ScriptMachine).Assembly.GetCustomAttributes<OffersAttribute>()
            .Where(static offer => offer.Members.Count > 0)
            .ToDictionary(static offer => offer.Type, static offer => offer.Members);
        // Members inherited from another exported class are left out, because they are checked
        // there. For arrays the element type is examined too, and for generic types the last
        // argument, such as the value type of a dictionary; other types stand for themselves.
        // Methods without a result, open generic results and by-ref-like types are skipped.
        Assert.Empty(
            from type in exportedTypes
            from member in type.GetMembers()
            where member.DeclaringType == type || !exportedTypes.Contains(member.DeclaringType!)
            where !chosenNames.TryGetValue(type, out var names) || names.Contains(member.Name)
            let result = (member as PropertyInfo)?.PropertyType ?? (member as FieldInfo)?.FieldType
                ?? (member as MethodInfo)?.ReturnType
            where result is { ContainsGenericParameters: false, IsByRefLike: false } && result != typeof(void)
            let item = result.GetElementType() ?? result.GetGenericArguments().LastOrDefault(result)
            where IsUnusable(result) || IsUnusable(item)
            select $"{type.Name}.{member.Name}: {result}");

        // A type is unusable if it would be passed as a plain object reference and neither it nor
        // a base type is exported. Types with a marshaller of their own, such as numbers or
        // tables, pass.
        bool IsUnusable(Type type) => !opaqueTypes.Contains(type)
            && ScriptMarshallers.GetMarshaller(type).GetType().Name == typeof(ObjectMarshaller<>).Name
            && !exportedTypes.Any(exportedType => exportedType.IsAssignableFrom(type));
    }

    [Fact]
    public void ScriptsCanReadTheAccountButNoSecrets()
    {
        // The account name and the last server id must reach the script, while the token and the
        // stored password must not.
        LoginManager.ProxyAuthResult = new AuthResult { accountName = "captain", token = "moonlight-7" };
        PlayerPrefsUtil.SetInt(PPDefine.PP_LastServerId, 7);
        PlayerPrefsUtil.SetString(PPDefine.PP_LastLoginPassword, "moonlight-7");
        // Places a C# object directly among the globals, where the script finds it as server.
        scripts.Machine.GetGlobal<ScriptTable>("_G")!.Set("server", new FleetClient.Server { Name = "Orion" });
        Assert.Equal("captain Orion 7", scripts.Evaluate("""
            LoginManager.ProxyAuthResult.accountName .. " " .. server.Name .. " "
              .. PlayerPrefsUtil.GetInt(PPDefine.PP_LastServerId, 0)
            """));
        // Nested arrays arrive as nested tables indexed from 1, so [2][2] is the 4.
        Assert.Equal("4", scripts.Evaluate("UtilCS.StringTo2Arr('[[1,2],[3,4]]')[2][2]"));
        // The read itself succeeds but must not return the stored text. The two tokens below are
        // hidden differently: the script gets the error for an unknown member.
        Assert.NotEqual("moonlight-7", scripts.Evaluate("PlayerPrefsUtil.GetString(PPDefine.PP_LastLoginPassword, '')"));
        Assert.EndsWith("AuthResult has no 'token'", scripts.GetScriptError("print(LoginManager.ProxyAuthResult.token)"));
        Assert.EndsWith("NetworkManager has no 'm_token'", scripts.GetScriptError("print(NetworkManager.Instance.m_token)"));
    }

    [Fact]
    public void ScriptsCanCatchClientExceptions()
    {
        scripts.Machine.Budget.Limit = TimeSpan.FromMinutes(1); // exceptions are slow on a busy machine
        // The script raises an error itself if a call of Break returns normally, so it runs to its
        // end only if pcall catches the exception in all 100000 rounds.
        scripts.Run("""
            for i = 1, 100000 do
              local worked, why = pcall(Probe.Break, "x")
              if worked then error("it went on") end
            end
            """);
    }
}
