using FleetEngine;

namespace FleetClient;

/// <summary>Pieces of the HUD, each with a copy of one template.</summary>
public abstract class ViewPool<T> where T : class, IPooledView, new()
{
    private readonly ObjectPool<T, int> objectPool = new();
    private SceneObject? template;

    protected ViewPool(SceneObject template)
    {
        this.template = template;
        objectPool.Init(
            GetType().Name, _ => new T { RootGO = SceneObject.Instantiate(this.template!, this.template!.Transform.Parent) },
            static view => view.RootGO?.Active = false, static idle =>
            {
                foreach (var view in idle)
                {
                    view.Destroy();
                }
            });
    }

    /// <summary>Has some ready, so that a fight under way need not make them.</summary>
    public void Prepare(int count)
    {
        var views = new T[count];
        for (var i = 0; i < count; i++)
        {
            views[i] = Get();
        }

        // The youngest is handed out first: they are to come in the order in which they stand.
        Array.Reverse(views);
        Array.ForEach(views, Release);
    }

    public T Get() => objectPool.Get(0);

    public void Release(T? view) => objectPool.Release(view);

    public void Destroy()
    {
        objectPool.Destroy();
        template = null;
    }
}
