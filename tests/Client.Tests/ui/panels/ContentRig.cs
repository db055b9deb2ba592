/*
 * Starts the client's managers on a test host with the sample game's package, so that panel tests
 * can open real templates. The Host property is initialised first, then the constructor passes
 * Start to Rig.RunSetUp. Start brings up resources, configuration, events and timers before the
 * panel managers, and Dispose stops the panel managers first and the host last.
 */
using FleetClient.Tests.Boot;
using FleetEngine;
using Orv;
using Orv.Config;
using vorpack;

namespace FleetClient.Tests.Ui;

/// <summary>Panel managers with the real content of the sample game.</summary>
public sealed class ContentRig : System.IDisposable
{
    public ContentRig() => Rig.RunSetUp(this, Start);

    public TestHost Host { get; } = TestHost.Create(static folders => new EngineServices
    {
        Folders = folders with { Package = SampleContent.Package },
        FirstScene = null,
        StartHooks = [Define.RegisterAllLayers, BundleLibrary.Start],
    });

    /// <summary>Finds a component of an open panel by the name of its object.</summary>
    public static T Find<T>(PanelIdEnum panel, string name) where T : class =>
        UIManagerBase.Instance.GetPanelCtrl((int)panel)!.RootTran.FindRecursive(name)!.GetComponent<T>()!;

    public void Dispose()
    {
        PanelRig.StopManagers();
        Orv.Game.Close();
        TimerManager.Instance.Destroy();
        TimerWraperPool.Instance.Destroy();
        EventManager.Instance.Destroy();
        ResManager.Instance.Destroy();
        Versions.Clear();
        Host.Dispose();
    }

    private void Start()
    {
        Host.RunFrames();
        ResManager.Instance.Init();
        // Resources finish starting over several frames, and the configuration below is loaded
        // only after that.
        Host.WaitUntil(static () => ResManager.Instance.IsInit);
        Orv.Game.EventSystem.Add(typeof(Orv.Game).Assembly);
        Orv.Game.Scene.GetOrAddComponent<ConfigComponent>().LoadConfig(typeof(UIManageCategory));
        Player.Instance.Init();
        XmlSetting.Instance.SetLoginServerData([new ClusterData { id = 1, loginSite = "http://127.0.0.1:1/" }]);
        EventManager.Instance.Init();
        TimerWraperPool.Instance.Init();
        TimerManager.Instance.Init();
        // Timers advance only through this system, so they move with the host's frames.
        Host.Engine.AddSystem(FramePhase.Update, TimerManager.Instance.Update);
        PanelRig.StartManagers(Host.Engine);
    }
}
