/*
 * Starts the panel managers on a test engine, fills their table and stops them again. The
 * constructor creates a camera and root canvas, initializes the managers and adds their updates to
 * the engine, so panels progress only while frames run. Tests first call Add, then open panels
 * with Show or through the managers.
 */
using FleetEngine;
using Orv.Config;

namespace FleetClient.Tests.Ui;

/// <summary>Panel managers with their own UI root and test panels.</summary>
internal sealed class PanelRig : IDisposable
{
    public PanelRig() => StartManagers(Shell.Engine);

    public ClientServicesFixture Shell { get; } = new();

    public static UIManagerBase Panels => UIManagerBase.Instance;

    /// <summary>Replaces the panel table. Panels without a template path get an empty template.</summary>
    public void Add(params UIManage[] rows)
    {
        // The path is written into the row itself, so the table and the assets below use the same
        // one.
        foreach (var row in rows)
        {
            row.resNameFull ??= $"Assets/Panel{row.panelId}.prefab";
        }

        ClientServicesFixture.Load<UIManageCategory, UIManage>(rows);
        // Rows may share a template, which must be registered only once.
        Shell.AddAssets(rows.Select(static row => row.resNameFull!).Distinct()
            .Select(static path => (path, ClientServicesFixture.Text("{}"))));
    }

    /// <summary>Opens a panel and starts its show animation, as scripts do.</summary>
    public static PanelContainer Show(int panelId)
    {
        var panel = Panels.Open(panelId)!;
        // The handler must be set before the animation starts, since a panel without animation
        // completes at once. Without it the panel would stay in ShowAnim.
        panel.OnLogicAnimCompleted = isShown => panel.UIState = isShown ? UIState.Show : UIState.Hide;
        panel.UIState = UIState.ShowAnim;
        return panel;
    }

    /// <summary>
    /// A covered panel is moved to another layer, which the camera's mask leaves out, so its Active
    /// flag would not tell.
    /// </summary>
    public static bool IsVisible(PanelContainer panel) => panel.RootTran.Owner.Layer == Define.LayerIntUI;

    public static void StartManagers(EngineHost engine)
    {
        // Layers must be registered before LayerIntUI is used for the camera and canvas.
        Define.RegisterAllLayers();
        var camera = new SceneObject("UICamera").AddComponent<Camera>();
        camera.CullingMask = 1 << Define.LayerIntUI;
        var canvas = new SceneObject("UIRoot").AddComponent<Canvas>();
        (canvas.Mode, canvas.Camera, canvas.Owner.Layer) = (CanvasMode.Camera, camera, Define.LayerIntUI);
        FrameOptimizeManager.Instance.Init();
        UIManageStorage.Instance.Init();
        UIManagerBase.Instance.Init(canvas.Owner);
        UIManagerCS.Instance.Init();
        UIControlManager.Instance.Init();
        engine.AddSystem(FramePhase.Update, Update);
    }

    public static void StopManagers()
    {
        UIManagerCS.Instance.Destroy();
        UIManagerBase.Instance.Destroy();
        UIControlManager.Instance.Destroy();
        UIManageStorage.Instance.Destroy();
    }

    public void Dispose()
    {
        // The managers are process-wide, so they are stopped while the engine still exists and the
        // next test can start them afresh.
        StopManagers();
        Shell.Dispose();
    }

    private static void Update()
    {
        FrameOptimizeManager.Instance.Update();
        UIManagerBase.Instance.Update();
        UIManagerCS.Instance.Update();
    }
}
