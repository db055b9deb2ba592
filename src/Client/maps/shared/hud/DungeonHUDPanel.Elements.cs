using System.Collections;
using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

// Labels of elements, and arrows to planets with rare resources and to the fortress of the current task.
public sealed partial class DungeonHUDPanel
{
    private const int ENTITY＿ID_BITS = 3;

    private CoroutineHandler? m_coroutine;

    /// <summary>Entity id of the selection; 0 if nothing is selected.</summary>
    private int m_selectEId;

    /// <summary>Calculates an additional id for an element. Results of different types may collide.</summary>
    public static int GetElementExtraId(int entityId, int type) => -(entityId << type + ENTITY＿ID_BITS);

    /// <summary>Creates the HUD items of an element, one per frame. The element may be removed meanwhile.</summary>
    private IEnumerator AddElement(BaseDEntity entity)
    {
        var (entityId, type) = (entity.m_entityId, entity.m_dEntityType);
        if (HasSceneObject(entity) && type is MapEntityType.GATE or MapEntityType.RESOURCE or MapEntityType.PASS_GATE
            or MapEntityType.BLACK_MARKET or MapEntityType.FORTRESS_CORE or MapEntityType.FORTRESS
            && InstantiatePrefab(m_elementHudBottomItemUIRref, m_followDFleetRTran, entityId) is { } labelObject)
        {
            m_uiFollowItems.Set(entityId, new ElementHudBottomItem(labelObject, entity));
            yield return null;
            if (HasTopItem(entity)
                && InstantiatePrefab(m_elementHudTopItemUIRref, m_followDFleetRTran, entityId) is { } upperLabelObject)
            {
                var item = new ElementHudTopItem(upperLabelObject, entity);
                item.ShowPlayerName(m_selectEId == entityId);
                upperLabels.Set(entityId, item);
                yield return null;
                if (HasSceneObject(entity) && entity is DungeonPlanet planet
                    && DungeonElementCategory.Instance?.Get(planet.DefineId) is { } config
                    && PlanetResource.GetQuality(config) >= PlanetResource.RareQuality
                    && InstantiatePrefab(m_elementDirIconUIRref, m_elementDirRTran, entityId) is { } arrow)
                {
                    m_uiDirItems.Set(entityId, new DElementDirIcon(arrow, planet, config));
                }
                else if (HasSceneObject(entity) && entity is DungeonFortress fortress
                    && fortress.DefineId == m_killMonsterTaskTargetId
                    && InstantiatePrefab(m_monsterDirIconUIRref, m_monsterDirRTran, entityId) is { } taskArrow)
                {
                    m_uiDirItems.Set(entityId, new DMonsterDirIcon(taskArrow, fortress));
                }
            }
        }
    }

    private static bool HasSceneObject(BaseDEntity entity) => EngineObject.Exists(entity.RootTran);

    private static bool HasTopItem(BaseDEntity entity) => HasSceneObject(entity) && entity switch
    {
        DungeonGate gate => gate.m_entityId == DungeonRDataManager.Instance.m_birthEntityId,
        DungeonPlanet planet => planet.DungeonMapElement?.type != MapEntityType.MINE,
        _ => entity is DungeonFortress,
    };

    private void OnRemoveElement(int elementId)
    {
        m_waitCreateEIdList.Remove(elementId);
        m_uiFollowItems.Remove(elementId);
        upperLabels.Remove(elementId);
        m_uiDirItems.Remove(elementId);
    }

    /// <summary>Shows the owner's name on the selected element, if it has one.</summary>
    private void OnOperationMap(int entityId)
    {
        if (entityId != m_selectEId)
        {
            (upperLabels.Get(m_selectEId) as ElementHudTopItem)?.ShowPlayerName(false);
            (upperLabels.Get(entityId) as ElementHudTopItem)?.ShowPlayerName(true);
            m_selectEId = entityId;
        }
    }
}
