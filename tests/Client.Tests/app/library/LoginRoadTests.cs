/*
 * Takes the client through three logins at a local GameServer, each ending when the content's Lua
 * scripts are bound and know the player's role ID. ScriptHost is the real script port, and the
 * rig's neighbours fill the other three. The constructor must set the ports and load the script
 * bundle before the first login, and each round ends by destroying the scripts.
 */
using FleetClient.LocalServer;
using FleetClient.Tests.Boot;
using FleetClient.Tests.Net;
using vorpack;

namespace FleetClient.Tests;

/// <summary>Login at the game server up to the start of the content's own scripts.</summary>
public sealed class LoginRoadTests : IDisposable
{
    // First, because building the content needs the engine, of which only one may exist.
    private readonly string content = SampleContent.Assets;
    private readonly GameServer server = new();
    private readonly NetworkRig rig = new(resent: [ProtoIdDefine.LOGIN_LOGIN]);

    public LoginRoadTests()
    {
        Orv.GlobalDefine.VideoState = Orv.EVideoState.None;
        Ports.Set(new ScriptHost(), rig.Neighbours, rig.Neighbours, rig.Neighbours);
        BundleLibrary.Start();
        var scripts = Directory.GetFiles(Path.Combine(content, "Assets/Res/Lua"), "*", SearchOption.AllDirectories);
        // File paths become asset names: relative to the content folder, with forward slashes.
        ShellFixture.AddBundle(scripts.Select(file => (
            Path.GetRelativePath(content, file).Replace('\\', '/'), File.ReadAllBytes(file))));
    }

    public void Dispose()
    {
        CSharpCallLuaPort.Instance.Destroy();
        LuaManager.Instance.Destroy();
        rig.Dispose();
        server.Dispose();
    }

    [Fact]
    public void EveryLoginPassesThePlayerToNewScripts()
    {
        for (var login = 1; login <= 3; login++)
        {
            server.RunUnderLock(() => rig.Neighbours.LoginToken = server.Players.CreateLoginToken(7));
            rig.Connect(server.Port);
            rig.Client.C2SLogin();
            rig.Until(() => CSharpCallLuaPort.Instance.IsInit);
            Assert.Equal(Player.Instance.RoleInfo!.roleId, CSharpCallLuaPort.Instance.GetRoleId());

            // Without this, the wait in the next round would end at once, because the old scripts
            // are still bound.
            CSharpCallLuaPort.Instance.Destroy();
            LuaManager.Instance.Destroy();
            rig.Client.m_haveLogin = false;
        }
    }
}
