/*
 * Runs the content's built Lua scripts in a bare ScriptMachine and checks them against what the
 * client expects of them. The machine reads each module from the content folder, the Main script
 * loads the rest, and the test then looks up functions by name and calls some through the
 * CSharpCallLuaPort interface. The host must exist for as long as the machine does, so it is
 * disposed last.
 */
using FleetClient.Tests.Boot;
using PB;

namespace FleetClient.Tests;

/// <summary>The content's own scripts in their built form.</summary>
public sealed class ContentScriptTests : IDisposable
{
    // First, because building the content needs the engine, of which only one may exist.
    private readonly string contentPath = SampleContent.Assets;
    private readonly TestHost host = TestHost.Create();
    private readonly ScriptMachine machine;

    /// <summary>
    /// The reader returns a module's bytes together with the path it was asked for.
    /// </summary>
    public ContentScriptTests() => machine = new ScriptMachine
    {
        Read = path => (File.ReadAllBytes(Path.Combine(contentPath, LuaManager.GetModulePath(path))), path),
    };

    public void Dispose()
    {
        machine.Dispose();
        host.Dispose();
    }

    [Fact]
    public void ContentScriptsDefineAllFunctionsThatTheClientCalls()
    {
        // The pb module has to be registered before Main runs, since the scripts' message handling
        // depends on it.
        machine.AddModule("pb", nameof(ProtoBuffers));
        machine.Run("require 'Main'"u8, "=test");
        AssertHasFunctions("Main", GetMethodNames<LuaMainInterface>());
        AssertHasFunctions("CSharpCallLuaPort", GetMethodNames<CSharpCallLuaPortInterface>());
        // These two are not taken from the interface's methods, so they are listed by hand.
        AssertHasFunctions("CSharpCallLuaPort", ["OnVideoPlayFinish", "ChangeInviteSet"]);

        var port = machine.GetGlobal<CSharpCallLuaPortInterface>("CSharpCallLuaPort")!;
        Assert.Equal(0, port.GetRoleId());
        // The role id is 2^53 + 1, which a double can't hold, so a detour through floating point
        // would change it. The login carries no legion name, which must read as empty text and not
        // as null.
        port.LoginNetMsg(new NetMsg(1, 101, ProtobufNetUtil.Serialize(
            new S2CLogin { roleInfo = new RoleInfo { roleId = 9007199254740993, roleName = "舰长" } })));
        Assert.Equal((9007199254740993, "舰长", ""), (port.GetRoleId(), port.GetRoleName(), port.GetLegionName()));
        Assert.Equal(("S2CFightEnter", ""), (port.GetS2CProtoNameByProtoId(2001), port.GetS2CProtoNameByProtoId(-5)));

        // The client closes the connection if it receives a message without a name.
        Assert.Equal("S2CAcceptTeam", port.GetS2CProtoNameByProtoId(ProtoIdDefine.TEAM_ACCEPT));
        // Maps every catalogued id to its name once, then requires each S2C message type to be
        // among those names.
        var messageNames = MessageCatalogue.Ids.Select(port.GetS2CProtoNameByProtoId).ToHashSet();
        Assert.All(
            MessageCatalogue.Types.Where(static type => type.Name.StartsWith("S2C", StringComparison.Ordinal)),
            type => Assert.Contains(type.Name, messageNames));
        Assert.Equal(25, port.GetBattleCameraShakeParam()!.m_randomness);
    }

    private static IEnumerable<string> GetMethodNames<T>() => typeof(T).GetMethods().Select(static method => method.Name);

    private void AssertHasFunctions(string table, IEnumerable<string> functions) => Assert.All(
        functions, name => Assert.IsType<ScriptFunction>(machine.GetGlobal<ScriptTable>(table)!.Get<object>(name)));
}
