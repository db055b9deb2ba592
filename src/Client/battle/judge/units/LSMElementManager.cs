/*
 * Walks the battle's element list once, in list order, as fighting time passes. Update handles the
 * entries now due, and those not visible from the start join the local server before the event
 * announces them.
 */
using PB;

namespace FleetClient;

/// <summary>Adds asteroids and similar objects when their time has come.</summary>
public sealed class LSMElementManager
{
    /// <summary>
    /// Read only at construction: without battle data by then, the list stays empty.
    /// </summary>
    private readonly List<ElementRData> elements = BattleRDataManager.Instance.m_battleRData?.m_elementRDatas ?? [];
    private int nextIndex;

    public void Update()
    {
        var fightTime = BattleTimeManager.Instance.GetFightingCumulativeTime();
        // An entry not yet due holds back those behind it: with times 5 and 3, both wait until 5.
        while (nextIndex < elements.Count && elements[nextIndex].m_generateTime <= fightTime)
        {
            S2CFightShowEntities(elements[nextIndex++]);
        }
    }

    private static void S2CFightShowEntities(ElementRData element)
    {
        // Objects visible from the start need no announcement.
        if (!element.m_isVisible)
        {
            LocalServerManager.Instance.AddEntity(new LSMAerolite(element.m_entityId));
            JudgeEvents.EntitiesShown.Raise(new S2CFightShowEntities
            {
                entityVisibility =
                {
                    new EntityVisibility
                    {
                        entityId = element.m_entityId, entityType = EntityType.Orv_Element, visible = true,
                    },
                },
            });
        }
    }
}
