/*
 * Checks the port through which C# calls the scripts, first without scripts and then bound to a
 * Lua table of the same name. Init binds the port once scripts run, and Destroy returns it to its
 * defaults. The port is a single static instance, so each test has to leave it unbound for the
 * next.
 */
using System.Numerics;

namespace FleetClient.Tests;

public sealed class CSharpCallLuaPortTests : IDisposable
{
    private readonly ScriptContent scripts = new();

    private static CSharpCallLuaPort Port => CSharpCallLuaPort.Instance;

    public void Dispose()
    {
        // Unbound first, while the scripts that it refers to still exist.
        Port.Destroy();
        scripts.Dispose();
    }

    [Fact]
    public void UnboundPortReturnsDefaults()
    {
        // No scripts are running, so Init has nothing to bind and IsInit stays false.
        Port.Init();
        Port.ShowModule(4);
        Port.ShowFlutter("Nobody shows it.");
        Assert.False(Port.IsInit);
        Assert.True(Port.IsOpenEmbattle() && Port.IsInviteReject());
        Assert.False(Port.IsShowLog() || Port.IsLoadFinish() || Port.IsCurScenePrepaired());
        Assert.Equal((0, 0L), (Port.GetCurrSceneId(), Port.GetRoleId()));
        Assert.Equal(("", ""), (Port.GetRoleName(), Port.GetGameSettingValue("Bgm")));
        Assert.Null(Port.GetCurSceneMaskFullPath());
        Assert.Null(Port.GetBattleCameraShakeParam());
        // Calls such as ShowModule are silently ignored without scripts, but this one throws.
        Assert.Throws<InvalidOperationException>(() => Port.LoginNetMsg(null));
    }

    [Fact]
    public void BoundPortCallsTheScripts()
    {
        scripts.Start("""
            Main = { Init = function() end, Destroy = function() end }
            heard = {}
            CSharpCallLuaPort = {
              GetRoleId = function() return 9007199254740993 end,
              GetToTargetPos = function() return { x = 1, y = 2, z = 3 } end,
              GetFleetMoveCtrlState = function(self, fleet) return fleet end,
              GetBattleCameraShakeParam = function()
                return { Enable = true, ShakeMaxZoom = 600, Duration = 0.5, Strength = { x = 3, y = 3, z = 3 },
                  Vibrato = 150, Randomness = 25, Snapping = false, FadeOut = true }
              end,
              ShowModule = function(self, id, more) heard[1] = id heard[2] = more[1] end,
              LoginNetMsg = function(self, message) heard[3] = message.m_protoId end,
            }
            """);
        Port.Init();
        // The number is 2^53 + 1, which a double would round to 9007199254740992, so the id has to
        // stay a 64-bit integer all the way.
        Assert.Equal(9007199254740993, Port.GetRoleId());
        Assert.Equal(new Vector3(1, 2, 3), Port.GetToTargetPos());
        // The script returns its argument, so the 2 comes back converted to the enum.
        Assert.Equal(FleetOprStateEnum.Teleport, Port.GetFleetMoveCtrlState(2));
        var shake = Port.GetBattleCameraShakeParam()!;
        Assert.Equal((150, 3f), (shake.m_vibrato, shake.m_strength.Y));
        Port.ShowModule(4, "first");
        Port.LoginNetMsg(new NetMsg(1, 101, []));
        // The optional argument reached the script as the first item of a table, and 101 was read
        // from the message object itself.
        Assert.Equal([4, "first", 101], ScriptContent.Global("heard").GetValues<object>());

        Port.Destroy();
        Assert.Equal(0, Port.GetRoleId());
    }
}
