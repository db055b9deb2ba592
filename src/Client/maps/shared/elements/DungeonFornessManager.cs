/*
 * Creates fortress elements for ElementManager and, between Init and Destroy, passes each
 * ElementUpdated event on to the fortress concerned.
 */
using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>Fortresses of a map. Updates their appearance when they are captured or lost.</summary>
public sealed class DungeonFornessManager : ElementManager<DungeonFornessManager, DungeonFortress>
{
    public override void Init(Transform parentTran)
    {
        // Keeps a repeated Init from adding the listener twice.
        if (!m_isInit)
        {
            base.Init(parentTran);
            MapEvents.ElementUpdated.Listen(OnEventElementUpdate);
        }
    }

    public DungeonFortress? AddDF(DungeonMapElement v) => Add(v);

    public override void Destroy()
    {
        if (m_isInit)
        {
            MapEvents.ElementUpdated.Listen(OnEventElementUpdate, isAdd: false);
        }

        base.Destroy();
    }

    protected override DungeonFortress CreateElement(SceneObject rootGO, DungeonMapElement record, DungeonElement config) =>
        new(rootGO, record, config);

    /// <summary>
    /// The event carries any element's id; the cast gives null for other kinds and unknown ids,
    /// which are ignored.
    /// </summary>
    private static void OnEventElementUpdate(int entityId) =>
        (DEntityManager.Instance.Get(entityId) as DungeonFortress)?.OnDataChanged();
}
