using FleetEngine;

namespace FleetClient;

/// <summary>Base class of object pools for HUD elements. All objects of a pool are copies of one template.</summary>
public abstract class ViewPool<T> where T : class, IPooledView, new()
{
    private readonly ObjectPool<T, int> objectPool = new();
    private SceneObject? template;

    protected ViewPool(SceneObject template)
    {
        this.template = template;
        objectPool.Init(
            GetType().Name, _ => new T { RootGO = SceneObject.Instantiate(this.template!, this.template!.Transform.Parent) },
            static view => view.RootGO?.Active = false, static idleViews =>
            {
                foreach (var view in idleViews)
                {
                    view.Destroy();
                }
            });
    }

    /// <summary>Creates objects in advance, to avoid creating them during a fight.</summary>
    public void Prepare(int count)
    {
        var views = new T[count];
        for (var i = 0; i < count; i++)
        {
            views[i] = Get();
        }

        // The pool returns the last released object first, so release them in reverse.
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
