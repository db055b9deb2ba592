using FleetEngine;

namespace FleetClient;

/// <summary>Pieces of the HUD, each with a copy of one template.</summary>
public abstract class ViewPool<T> where T : class, IPooledView, new()
{
    private readonly ObjectPool<T, int> m_objectPool = new();
    private SceneObject? template;

    protected ViewPool(SceneObject template)
    {
        this.template = template;
        m_objectPool.Init(
            GetType().Name, _ => new T { RootGO = SceneObject.Instantiate(this.template!, this.template!.Transform.Parent) },
            static view => view.RootGO?.Active = false, static idle =>
            {
                foreach (var view in idle)
                {
                    view.Destroy();
                }
            });
    }

    public T Get() => m_objectPool.Get(0);

    public void Release(T? view) => m_objectPool.Release(view);

    public void Destroy()
    {
        m_objectPool.Destroy();
        template = null;
    }
}
