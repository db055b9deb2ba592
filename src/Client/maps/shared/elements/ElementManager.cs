using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>
/// Makes the elements of one kind and ends them with the map. Their models come one a turn of the client's tick queue, in
/// the order in which they were made, so that a map with many of them opens without a hitch.
/// </summary>
public abstract class ElementManager<TManager, TElement> : MapRootManager<TManager>
    where TManager : ElementManager<TManager, TElement>
    where TElement : DungeonElementBase
{
    private readonly List<TElement> elements = [];
    private readonly StaggeredQueue<TElement> waiting = new(static element => element.Visible());

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        elements.ForEach(static element => element.Destroy());
        elements.Clear();
        waiting.Clear();
        base.Destroy();
    }

    /// <summary>None for an element that no table knows.</summary>
    protected TElement? Add(DungeonMapElement record)
    {
        if (!m_isInit || DungeonElementCategory.Instance?.Get(record.defineId) is not { } config)
        {
            return null;
        }

        var element = Make(new SceneObject("", m_rootTran), record, config);
        elements.Add(element);
        waiting.Add(element);
        DEntityManager.Instance.Add(element);
        return element;
    }

    protected abstract TElement Make(SceneObject rootGO, DungeonMapElement record, DungeonElement config);
}
