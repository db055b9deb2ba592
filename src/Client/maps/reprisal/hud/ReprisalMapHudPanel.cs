/*
 * Keeps one label per galaxy on a canvas whose layer decides whether the labels can be seen.
 * Galaxy ids reach a queue from OnInit and from the event for added galaxies, and OnUpdate turns
 * them into labels by cloning a template. OnLateUpdate then moves the labels, and events refresh a
 * single label or switch the canvas layer.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Labels on the Reprisal's big map, one per galaxy. Hidden when the camera is far away.</summary>
[NativePanel(PanelIdEnum.ReprisalMapHud)]
public sealed class ReprisalMapHudPanel : BasePanelSingleton<ReprisalMapHudPanel>
{
    private const int FinalBossType = 3;

    private readonly Canvas? canvas;
    private readonly SceneObject? galaxyHudItemGo;
    private readonly Queue<int> waitCreateQueue = new();
    private readonly Dictionary<int, ReprisalMapHud_GalaxyItem> hudItemDict = [];

    public ReprisalMapHudPanel(PanelContainer container)
        : base(container)
    {
        canvas = Find<Canvas>("UnderZero");
        galaxyHudItemGo = Find<UIReference>("GalaxyInfoHudItem")?.Owner;
        // The template stays inactive; each clone is activated by the constructor of its item.
        galaxyHudItemGo?.Active = false;
    }

    protected override void OnInit()
    {
        var galaxyIds = new List<int>();
        ReprisalBigMapManager.Instance.MapGalaxyAgent?.GetAllCreatedGalaxyObjIds(galaxyIds);
        // A galaxy without a table row passes this filter, because null differs from
        // FinalBossType.
        foreach (var id in galaxyIds.Where(static id =>
            Orv.Config.ReprisalGalaxyCategory.Instance?.Get(id)?.galaxyType != FinalBossType))
        {
            waitCreateQueue.Enqueue(id);
        }

        // The event reports only later changes, so the current zoom step must be applied here
        // once.
        OnEventCameraZoomSetpChanged(DungeonCameraMgr.Instance.GetZoomStep());
    }

    protected override void AddListener(bool isAdd)
    {
        MapEvents.ReprisalGalaxyAdded.Listen(waitCreateQueue.Enqueue, isAdd);
        MapEvents.ReprisalZoomStepChanged.Listen(OnEventCameraZoomSetpChanged, isAdd);
        MapEvents.ReprisalGalaxyOpened.Listen(OnEventGalaxyOpenPerformFinished, isAdd);
    }

    protected override void OnUpdate()
    {
        while (waitCreateQueue.TryDequeue(out var galaxyId))
        {
            CreateHudItem(galaxyId);
        }
    }

    /// <summary>Updates the labels' positions after the camera has moved.</summary>
    protected override void OnLateUpdate()
    {
        foreach (var item in hudItemDict.Values)
        {
            item.Update();
        }
    }

    protected override void OnDestroy()
    {
        foreach (var item in hudItemDict.Values)
        {
            // Detaches the label's click handler.
            item.Destroy();
        }

        hudItemDict.Clear();
    }

    private void CreateHudItem(int galaxyId)
    {
        // An id can be queued twice, by OnInit and by the event; the second one is ignored.
        if (galaxyHudItemGo is not null && canvas is not null && !hudItemDict.ContainsKey(galaxyId))
        {
            var instance = SceneObject.Instantiate(galaxyHudItemGo, canvas.Owner.Transform);
            // Takes the canvas's current layer, so a label created while zoomed out starts hidden
            // too.
            TransformUtil.SetLayer(instance.Transform, canvas.Owner.Layer);
            hudItemDict[galaxyId] = new ReprisalMapHud_GalaxyItem(instance, galaxyId);
        }
    }

    /// <summary>
    /// Does nothing if the label doesn't exist yet: its constructor reads the current state itself.
    /// </summary>
    private void OnEventGalaxyOpenPerformFinished(int galaxyId) =>
        hudItemDict.GetValueOrDefault(galaxyId)?.OnOpenPerformFinished();

    /// <summary>Hides the labels at zoom step 2: objects on the default layer are neither drawn nor clickable.</summary>
    private void OnEventCameraZoomSetpChanged(int zoomStep)
    {
        if (canvas is not null)
        {
            TransformUtil.SetLayer(canvas.Owner.Transform, zoomStep == 1 ? Define.LayerIntUI : Define.LayerIntDefault);
        }
    }
}
