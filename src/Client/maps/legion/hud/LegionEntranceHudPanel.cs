/*
 * Creates, moves and removes the labels of galaxies and areas. OnInit queues everything on the
 * map, OnUpdate then turns one queued galaxy into a label per frame, and createBlockIdsQueue hands
 * area ids to CreateBlockItem. OnLateUpdate moves the finished labels, while UpdateCameraZoom
 * switches between the two kinds. The dictionaries fill gradually and are shared with the event
 * handlers, so a missing id may just mean that the label is still queued.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Labels on a legion's big map: galaxies when the camera is near, areas when it is far away. Creates one label per frame.
/// </summary>
[NativePanel(PanelIdEnum.LegionEntraceHud)]
public sealed partial class LegionEntranceHudPanel : BasePanelSingleton<LegionEntranceHudPanel>
{
    private readonly UiRect? m_RootBlock;
    private readonly UITweenGroupController? m_galaxyAnimGroup;
    private readonly UIReference? m_ElementHudBottomItem;
    private readonly UIReference? m_ElementHudTopItem;
    private readonly UIReference? m_BlockHudItem;
    /// <summary>
    /// Galaxy labels by galaxy id, filled by OnUpdate. Entries stay until the panel is destroyed,
    /// and labels hide themselves when not needed.
    /// </summary>
    private readonly Dictionary<int, LegionEleBottomHudItem> m_galaxyHUDDict = [];

    /// <summary>Ship counts by galaxy id. Created only for galaxies in which the player has had fleets.</summary>
    private readonly Dictionary<int, LegionEleTopHudItem> shipCountLabels = [];
    private readonly Dictionary<int, LegionBlcokHudItem> m_blockHUDDict = [];
    private readonly Queue<LegionMapGalaxyDataBase> galaxyQueue = new();
    private readonly StaggeredQueue<int> createBlockIdsQueue;

    /// <summary>True while the camera is far enough away to show area names.</summary>
    private bool isShowingAreaNames;

    public LegionEntranceHudPanel(PanelContainer container)
        : base(container)
    {
        // Created here because a field initializer can't refer to the instance method
        // CreateBlockItem.
        createBlockIdsQueue = new StaggeredQueue<int>(CreateBlockItem);
        m_RootBlock = Find<UiRect>("RootBlock");
        m_galaxyAnimGroup = Find<UITweenGroupController>("RootGalaxy");
        m_ElementHudBottomItem = Find<UIReference>("ElementHudBottomItem");
        m_ElementHudTopItem = Find<UIReference>("ElementHudTopItem");
        m_BlockHudItem = Find<UIReference>("BlockHudItem");
        // The three items are templates within the panel. They are hidden, and InstantiatePrefab
        // activates each copy.
        m_ElementHudBottomItem?.Owner.Active = false;
        m_ElementHudTopItem?.Owner.Active = false;
        m_BlockHudItem?.Owner.Active = false;
    }

    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    private static LegionEntranceManager View => LegionEntranceManager.Instance;

    /// <summary>Returns the galaxy whose label is at a screen position; null if there is none.</summary>
    public LegionMapGalaxyDataBase? FindGalaxyByLabel(Vector2 screenPos)
    {
        // Labels keep their positions in HUD units, so the pixels must be converted before the
        // comparison.
        var position = DScreenManager.Instance.PixelsToHud(screenPos);
        return isShowingAreaNames ? null
            : m_galaxyHUDDict.Values.FirstOrDefault(label => label.ContainsPoint(position))?.m_galaxyData;
    }

    protected override void OnInit()
    {
        // Must come before any label is created, since new area labels read isShowingAreaNames to
        // choose their first state.
        UpdateCameraZoom(DungeonCameraMgr.Instance.GetZoomStep());
        var areaIds = new List<int>();
        View.MapBlockAgent?.GetAllMapBlockObjIds(areaIds);
        areaIds.ForEach(createBlockIdsQueue.Add);
        var galaxies = new List<LegionMapGalaxyDataBase>();
        View.MapGalaxyAgent?.GetAllMapGalaxyData(galaxies);
        // Labels are created in ascending order of galaxy id, so the order doesn't depend on how
        // the agent stores its galaxies.
        foreach (var galaxy in galaxies.OrderBy(static galaxy => galaxy.m_galaxyId))
        {
            galaxyQueue.Enqueue(galaxy);
        }
    }

    protected override void OnUpdate()
    {
        if (galaxyQueue.TryDequeue(out var galaxy)
            && InstantiatePrefab(m_ElementHudBottomItem, m_galaxyAnimGroup?.Transform) is { } sceneObject)
        {
            m_galaxyHUDDict[galaxy.m_galaxyId] = new LegionEleBottomHudItem(sceneObject, galaxy);
            CreateTopItem(galaxy);
            // Selection and blinking skip galaxies without a label, so both are applied once more
            // when the last label exists.
            if (galaxyQueue.Count == 0)
            {
                OnEventSelectFleet();
                CheckMyFleetJumpping();
            }
        }
    }

    /// <summary>Updates the labels' positions after the camera has moved. Skips galaxy labels that have faded out.</summary>
    protected override void OnLateUpdate()
    {
        // While the group is still fading, its labels must keep following the camera, or they
        // would visibly drift off their galaxies.
        if (!isShowingAreaNames || m_galaxyAnimGroup?.IsPlaying() == true)
        {
            UpdateVisibleLabels();
        }

        // Area labels are moved at any zoom step, because those of locked areas stay visible even
        // when the camera is near.
        foreach (var areaLabel in m_blockHUDDict.Values)
        {
            areaLabel.Update();
        }
    }

    protected override void OnDestroy()
    {
        m_galaxyAnimGroup?.DoStop();
        // Emptying both queues keeps areas and galaxies that are still waiting from getting labels
        // after the panel is gone.
        createBlockIdsQueue.Clear();
        galaxyQueue.Clear();
        foreach (var areaLabel in m_blockHUDDict.Values)
        {
            areaLabel.Destroy();
        }

        m_galaxyHUDDict.Clear();
        shipCountLabels.Clear();
        m_blockHUDDict.Clear();
        m_selectedHud = null;
    }

    private void UpdateCameraZoom(int zoomStep)
    {
        // Only step 1 shows the galaxies. Any other value, such as 0 or 2, shows the area names.
        isShowingAreaNames = zoomStep != 1;
        if (isShowingAreaNames)
        {
            m_galaxyAnimGroup?.DoPlayReverse();
        }
        else
        {
            m_galaxyAnimGroup?.DoPlay();
        }

        // On the first call from OnInit there may be no area labels yet. CreateBlockItem gives
        // later ones the same state.
        foreach (var areaLabel in m_blockHUDDict.Values)
        {
            areaLabel.ShowUnlockHud(isShowingAreaNames);
        }
    }

    /// <summary>Creates the ship count of a galaxy, or updates the existing one.</summary>
    private void CreateTopItem(LegionMapGalaxyDataBase galaxy)
    {
        if (shipCountLabels.TryGetValue(galaxy.m_galaxyId, out var item))
        {
            // An existing ship count is never removed. Its own UpdateData hides it when the
            // player's last fleet has left and shows it again when one returns.
            item.UpdateData();
        }
        else if (Model.GetMyFleetCntInGalaxy(galaxy.m_galaxyId) > 0
            && InstantiatePrefab(m_ElementHudTopItem, m_galaxyAnimGroup?.Transform) is { } sceneObject)
        {
            shipCountLabels[galaxy.m_galaxyId] = new LegionEleTopHudItem(sceneObject, galaxy);
        }
    }

    private void CreateBlockItem(int areaId)
    {
        // Without the agent, the area's data or the prefab, no label is created and the id isn't
        // queued again here.
        if (View.MapBlockAgent is { } blockAgent && blockAgent.GetMapBlockData(areaId) is { } data
            && InstantiatePrefab(m_BlockHudItem, m_RootBlock?.Transform) is { } sceneObject)
        {
            var item = new LegionBlcokHudItem(sceneObject, data, blockAgent.GetBlockName(areaId));
            item.UpdateData(Model.IsBlockUnlock(areaId)); // the area may have been unlocked while its label was queued
            // Has to follow UpdateData, which sets the lock state that this call depends on.
            item.ShowUnlockHud(isShowingAreaNames);
            m_blockHUDDict[areaId] = item;
        }
    }

    private static SceneObject? InstantiatePrefab(UIReference? prefab, Transform? parent)
    {
        if (prefab is null || parent is null)
        {
            return null;
        }

        var instance = SceneObject.Instantiate(prefab.Owner, parent);
        TransformUtil.SetLayer(instance.Transform, Define.LayerIntUI);
        // The template is inactive, and so is its copy. The label's constructor may hide it again
        // afterwards, depending on its data.
        instance.Active = true;
        return instance;
    }
}
