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
    private IEnumerator AddElement(BaseDEntity dEntity)
    {
        var (entityId, type) = (dEntity.m_entityId, dEntity.m_dEntityType);
        if (IsThere(dEntity) && type is MapEntityType.GATE or MapEntityType.RESOURCE or MapEntityType.PASS_GATE
            or MapEntityType.BLACK_MARKET or MapEntityType.FORTRESS_CORE or MapEntityType.FORTRESS
            && Copy(m_elementHudBottomItemUIRref, m_followDFleetRTran, entityId) is { } label)
        {
            m_uiFollowItems.Set(entityId, new ElementHudBottomItem(label, dEntity));
            yield return null;
            if (HasTopItem(dEntity) && Copy(m_elementHudTopItemUIRref, m_followDFleetRTran, entityId) is { } top)
            {
                var item = new ElementHudTopItem(top, dEntity);
                item.ShowPlayerName(m_selectEId == entityId);
                topItems.Set(entityId, item);
                yield return null;
                if (IsThere(dEntity) && dEntity is DungeonPlanet planet
                    && DungeonElementCategory.Instance?.Get(planet.DefineId) is { } row
                    && GoodsTip.Quality(row) >= GoodsTip.RareQuality
                    && Copy(m_elementDirIconUIRref, m_elementDirRTran, entityId) is { } arrow)
                {
                    m_uiDirItems.Set(entityId, new DElementDirIcon(arrow, planet, row));
                }
                else if (IsThere(dEntity) && dEntity is DungeonFortress fortress
                    && fortress.DefineId == m_killMonsterTaskTargetId
                    && Copy(m_monsterDirIconUIRref, m_monsterDirRTran, entityId) is { } way)
                {
                    m_uiDirItems.Set(entityId, new DMonsterDirIcon(way, fortress));
                }
            }
        }
    }

    private static bool IsThere(BaseDEntity entity) => EngineObject.Exists(entity.RootTran);

    private static bool HasTopItem(BaseDEntity entity) => IsThere(entity) && entity switch
    {
        DungeonGate gate => gate.m_entityId == DungeonRDataManager.Instance.m_birthEntityId,
        DungeonPlanet planet => planet.DungeonMapElement?.type != MapEntityType.MINE,
        _ => entity is DungeonFortress,
    };

    private void OnRemoveElement(int dEleEI)
    {
        m_waitCreateEIdList.Remove(dEleEI);
        m_uiFollowItems.Remove(dEleEI);
        topItems.Remove(dEleEI);
        m_uiDirItems.Remove(dEleEI);
    }

    /// <summary>Shows the owner's name on the selected element, if it has one.</summary>
    private void OnOperationMap(int entityId)
    {
        if (entityId != m_selectEId)
        {
            (topItems.Get(m_selectEId) as ElementHudTopItem)?.ShowPlayerName(false);
            (topItems.Get(entityId) as ElementHudTopItem)?.ShowPlayerName(true);
            m_selectEId = entityId;
        }
    }
}
