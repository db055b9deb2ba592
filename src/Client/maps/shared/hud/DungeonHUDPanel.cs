using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// HUD of an inner map: labels and arrows for fleets and elements. They are created a few at a time, so that opening a large
/// map doesn't freeze the game.
/// </summary>
[NativePanel(PanelIdEnum.DungeonHUD)]
public sealed partial class DungeonHUDPanel : BasePanelSingleton<DungeonHUDPanel>
{
    private readonly UiRect? m_followDFleetRTran;
    private readonly UiRect? m_elementDirRTran;
    private readonly UiRect? m_monsterDirRTran;
    private readonly UIReference? m_headMsgItemUIRef;
    private readonly UIReference? m_bossHeadMsgItemUIRef;
    private readonly UIReference? m_elementHudBottomItemUIRref;
    private readonly UIReference? m_elementHudTopItemUIRref;
    private readonly UIReference? m_elementDirIconUIRref;
    private readonly UIReference? m_monsterDirIconUIRref;
    private readonly BattleEndHintComp m_battleEndHintComp;

    /// <summary>Labels of fleets and the lower labels of elements, by entity id.</summary>
    private readonly HudItemCollection m_uiFollowItems = new();

    /// <summary>Upper labels of elements. Elements have a lower label as well.</summary>
    private readonly HudItemCollection upperLabels = new();
    private readonly HudItemCollection m_uiDirItems = new();
    private readonly FleetLabelLayout labelLayout = new();
    private readonly List<int> m_waitCreateEIdList = [];

    /// <summary>Table row id of the guards or the fortress that the player's current task requires to beat.</summary>
    private int m_killMonsterTaskTargetId;

    public DungeonHUDPanel(PanelContainer container)
        : base(container)
    {
        m_followDFleetRTran = Find<UiRect>("FollowDFleetRTran");
        m_elementDirRTran = Find<UiRect>("ElementDirRoot");
        m_monsterDirRTran = Find<UiRect>("MonsterDirRoot");
        m_headMsgItemUIRef = Find<UIReference>("HeadMsgItemUIRef");
        m_bossHeadMsgItemUIRef = Find<UIReference>("BossHeadMsgItem");
        m_elementHudBottomItemUIRref = Find<UIReference>("ElementHudBottomItem");
        m_elementHudTopItemUIRref = Find<UIReference>("ElementHudTopItem");
        m_elementDirIconUIRref = Find<UIReference>("ElementDirIcon");
        m_monsterDirIconUIRref = Find<UIReference>("MonsterDirIcon");
        Find<UiRect>("FollowSFItemRTran")?.Owner.Active = false;
        foreach (var prefab in (ReadOnlySpan<UIReference?>)[
            m_headMsgItemUIRef, m_bossHeadMsgItemUIRef, m_elementHudBottomItemUIRref, m_elementHudTopItemUIRref,
            m_elementDirIconUIRref])
        {
            prefab?.Owner.Active = false;
        }

        m_battleEndHintComp = new BattleEndHintComp(UIReference);
    }

    /// <summary>Returns the fleet or element whose label is at a screen position; null if there is none.</summary>
    public BaseDEntity? FindEntityByLabel(Vector2 screenPos)
    {
        var position = DScreenManager.Instance.PixelsToHud(screenPos);
        if (m_uiFollowItems.Find<FleetLabel>(position) is { } fleetLabel)
        {
            return DEntityManager.Instance.Get(fleetLabel.GetEntityId());
        }

        var elementLabel = m_uiFollowItems.Find<ElementHudItem>(position) ?? upperLabels.Find<ElementHudItem>(position);
        return elementLabel is { IsBehindShip: false } ? DEntityManager.Instance.Get(elementLabel.EntityId) : null;
    }

    protected override void OnInit()
    {
        m_killMonsterTaskTargetId = CSharpCallLuaPort.Instance.GetKillMonsterTaskTargetId();
        List<BaseDEntity> entities = [];
        DEntityManager.Instance.GetAllDEntityData(entities);
        foreach (var fleet in entities.OfType<DFleet>())
        {
            QueueEntity(fleet.m_entityId);
        }

        foreach (var entity in entities)
        {
            QueueEntity(entity.m_entityId);
        }
    }

    protected override void AddListener(bool isAdd)
    {
        MapEvents.FleetAdded.Listen(QueueEntity, isAdd);
        MapEvents.FleetRemoving.Listen(OnRemoveFleet, isAdd);
        MapEvents.ElementAdded.Listen(QueueEntity, isAdd);
        MapEvents.ElementRemoving.Listen(OnRemoveElement, isAdd);
        MapEvents.Chosen.Listen(OnOperationMap, isAdd);
    }

    /// <summary>
    /// Creates the items of one entity every second frame. Waits while those of an element are still being created.
    /// </summary>
    protected override void OnUpdate()
    {
        if (Clock.Frame % 2 != 0 || m_waitCreateEIdList.Count == 0 || m_coroutine is { Running: true })
        {
            return;
        }

        var entity = DEntityManager.Instance.Get(m_waitCreateEIdList[0]);
        m_waitCreateEIdList.RemoveAt(0);
        if (entity is DFleet fleet)
        {
            AddFleet(fleet);
        }
        else if (entity is not null)
        {
            m_coroutine = CoroutineEx.Start(AddElement(entity));
        }
    }

    /// <summary>Updates the positions of labels and arrows after the camera has moved.</summary>
    protected override void OnLateUpdate()
    {
        m_battleEndHintComp.Update();
        m_uiFollowItems.Update();
        upperLabels.Update();
        labelLayout.Update(m_uiFollowItems, upperLabels);
        m_uiDirItems.Update();
        ArrowSpacing.Update(m_uiDirItems);
    }

    protected override void OnDestroy()
    {
        m_coroutine?.Stop();
        m_waitCreateEIdList.Clear();
        m_battleEndHintComp.Destroy();
        m_uiFollowItems.Destroy();
        upperLabels.Destroy();
        m_uiDirItems.Destroy();
    }

    /// <summary>Queues an entity. Ignored if it is already queued or has its items.</summary>
    private void QueueEntity(int entityId)
    {
        if (!m_uiFollowItems.Has(entityId) && !m_waitCreateEIdList.Contains(entityId))
        {
            m_waitCreateEIdList.Add(entityId);
        }
    }

    private static SceneObject? InstantiatePrefab(UIReference? prefab, UiRect? parent, int entityId)
    {
        if (prefab is null || parent is null)
        {
            return null;
        }

        var instance = SceneObject.Instantiate(prefab.Owner, parent.Transform);
        TransformUtil.SetParent(instance.Transform, parent.Transform);
        instance.Name = $"{prefab.Owner.Name} {entityId}";
        return instance;
    }
}
