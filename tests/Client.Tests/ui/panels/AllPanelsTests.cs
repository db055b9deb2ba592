using Orv.Config;

namespace FleetClient.Tests.Ui;

public sealed class AllPanelsTests : IDisposable
{
    private readonly ContentRig rig = new();

    /// <summary>Starts the services that the panels of battles need.</summary>
    public AllPanelsTests()
    {
        NetworkManager.Instance.Init();
        BattleTimerWraperPool.Instance.Init();
    }

    public void Dispose()
    {
        BattleTimerWraperPool.Instance.Destroy();
        NetworkManager.Instance.Destroy();
        rig.Dispose();
    }

    /// <summary>A widget that is missing from a template logs an error with its name, which fails this test.</summary>
    [Fact]
    public void EveryPanelOpensAndClosesThroughItsOwnTemplate()
    {
        // Without remaining play time, the anti-addiction panel would close itself.
        AntiAddictionManager2.Instance.RefreshData(new() { remainOnlineTime = 600 });
        UIControlManager.Instance.GetUICtrl(PanelIdEnum.Login, LoginProcessTypeEnum.Normal);
        foreach (var panelId in UIDefine.PanelInstanceFuncDict.Keys.Where(UIManageCategory.Instance!.Contain).Order())
        {
            UIManagerCS.Instance.Open(panelId, isAsync: false);
            rig.Host.RunFrames(3);
            Assert.True(
                UIManagerBase.Instance.GetPanelCtrl(panelId)?.IsActve, $"Panel {UIDefine.Describe(panelId)} is not open.");
            UIManagerCS.Instance.Close(panelId);
            rig.Host.RunFrames();
        }
    }
}
