using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>
/// Creates all elements of one type and destroys them with the map. Their models are created one by one in the client's tick
/// queue, so that opening a large map doesn't freeze the game.
/// </summary>
public abstract class ElementManager<TManager, TElement> : MapRootManager<TManager>
    where TManager : ElementManager<TManager, TElement>
    where TElement : DungeonElementBase
{
    private readonly List<TElement> elements = [];
    private readonly StaggeredQueue<TElement> modelQueue = new(static element => element.Visible());

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        elements.ForEach(static element => element.Destroy());
        elements.Clear();
        modelQueue.Clear();
        base.Destroy();
    }

    /// <summary>Creates an element. Null if it isn't in the tables.</summary>
    protected TElement? Add(DungeonMapElement record)
    {
        if (!m_isInit || DungeonElementCategory.Instance?.Get(record.defineId) is not { } config)
        {
            return null;
        }

        var element = CreateElement(new SceneObject("", m_rootTran), record, config);
        elements.Add(element);
        modelQueue.Add(element);
        DEntityManager.Instance.Add(element);
        return element;
    }

    protected abstract TElement CreateElement(SceneObject rootGO, DungeonMapElement record, DungeonElement config);
}
