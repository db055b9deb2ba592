/*
 * Logs in to a local GameServer three times and checks that the real Lua scripts start each time
 * with the player's role. The constructor puts the script files into a bundle, and ScriptService
 * starts them during the login, while the rig's fakes stand in for the other ports. Scripts and
 * client are singletons, so each round has to clean up after itself.
 */
using FleetClient.LocalServer;
using FleetClient.Tests.Boot;
using FleetClient.Tests.Net;
using vorpack;

namespace FleetClient.Tests;

/// <summary>Login at the game server up to the start of the content's own scripts.</summary>
public sealed class GameServerLoginTests : IDisposable
{
    // First, because building the content needs the engine, of which only one may exist.
    private readonly string contentPath = SampleContent.Assets;
    private readonly GameServer server = new();
    private readonly NetworkRig rig = new(resentProtoIds: [ProtoIdDefine.LOGIN_LOGIN]);

    public GameServerLoginTests()
    {
        Orv.GlobalDefine.VideoState = Orv.EVideoState.None;
        Ports.Set(new ScriptService(), rig.FakePorts, rig.FakePorts, rig.FakePorts);
        BundleLibrary.Start();
        var scriptFiles = Directory.GetFiles(Path.Combine(contentPath, "Assets/Res/Lua"), "*", SearchOption.AllDirectories);
        // Asset names are relative to the content folder and use forward slashes on every
        // platform.
        ClientServicesFixture.AddBundle(scriptFiles.Select(file => (
            Path.GetRelativePath(contentPath, file).Replace('\\', '/'), File.ReadAllBytes(file))));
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
        for (var attempt = 1; attempt <= 3; attempt++)
        {
            server.RunUnderLock(() => rig.FakePorts.LoginToken = server.Players.CreateLoginToken(7));
            rig.Connect(server.Port);
            rig.Client.C2SLogin();
            rig.WaitUntil(() => CSharpCallLuaPort.Instance.IsInit);
            Assert.Equal(Player.Instance.RoleInfo!.roleId, CSharpCallLuaPort.Instance.GetRoleId());

            // The next round waits for IsInit, which the old scripts would otherwise satisfy at
            // once.
            CSharpCallLuaPort.Instance.Destroy();
            LuaManager.Instance.Destroy();
            rig.Client.m_haveLogin = false;
        }
    }
}
