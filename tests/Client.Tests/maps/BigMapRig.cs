using FleetClient.Tests.Battles;
using FleetClient.Tests.Ui;

namespace FleetClient.Tests.Maps;

/// <summary>Services that big maps need, with the game's own tables, templates and panels.</summary>
internal sealed class BigMapRig : IDisposable
{
    private readonly BattleRig rig = new();

    /// <param name="script">Lua code that defines functions of <c>CSharpCallLuaPort</c>. All others return 0.</param>
    public BigMapRig(string script)
    {
        MapRig.Run("heard = {} setmetatable(CSharpCallLuaPort, { __index = function() return function() return 0 end end })");
        MapRig.Run(script);
        Orv.ConfigComponentSystem.LoadConfig(Orv.ConfigComponent.Instance!, typeof(Orv.Config.UIManageCategory));
        PanelRig.StartManagers(rig.Host.Engine);
        SceneFitManager.Instance.Init();
        UpdateTickQueueHandler.Init();
        DungeonResManager.Instance.Init();
        MapRig.AddCamera();
    }

    public TestHost Host => rig.Host;

    public void Dispose()
    {
        DungeonResManager.Instance.Destroy();
        UpdateTickQueueHandler.Destroy();
        SceneFitManager.Instance.Destroy();
        PanelRig.StopManagers();
        rig.Dispose();
    }
}
