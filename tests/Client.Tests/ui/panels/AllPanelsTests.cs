using FleetClient.Tests.Boot;
using FleetEngine;
using Orv;
using Orv.Config;
using vorpack;

namespace FleetClient.Tests.Ui;

/// <summary>Every panel of the client on the sample game's own content.</summary>
public sealed class AllPanelsTests : System.IDisposable
{
    private readonly TestHost host = TestHost.Create(static folders => new EngineServices
    {
        Folders = folders with { Package = SampleContent.Package },
        StartHooks = [Define.NameLayers, BundleLibrary.Start],
    });

    public void Dispose()
    {
        PanelRig.StopManagers();
        EventManager.Instance.Destroy();
        ResManager.Instance.Destroy();
        Versions.Clear();
        host.Dispose();
    }

    /// <summary>A widget that a template lacks is an error in the log, and so fails this by name.</summary>
    [Fact]
    public void EveryPanelOpensAndClosesThroughItsOwnTemplate()
    {
        Start();
        foreach (var id in UIDefine.PanelInstanceFuncDict.Keys.Where(UIManageCategory.Instance!.Contain).Order())
        {
            UIManagerCS.Instance.Open(id, isAsync: false);
            host.RunFrames(3);
            Assert.True(UIManagerBase.Instance.GetPanelCtrl(id)?.IsActve, $"Panel {UIDefine.Describe(id)} is not open.");
            UIManagerCS.Instance.Close(id);
            host.RunFrames();
        }
    }

    private void Start()
    {
        host.RunFrames();
        ResManager.Instance.Init();
        host.Until(static () => ResManager.Instance.IsInit);
        Game.EventSystem.Add(typeof(Game).Assembly);
        Game.Scene.GetOrAddComponent<ConfigComponent>().LoadConfig(typeof(UIManageCategory));
        Player.Instance.Init();
        EventManager.Instance.Init();
        PanelRig.StartManagers(host.Engine);
    }
}
