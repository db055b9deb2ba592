namespace Orv;

/// <summary>Base of entities and of the events published as objects.</summary>
public abstract class DisposeObject : Object, IDisposable, ISupportInitialize
{
    public override string ToString() => GetType().Name;

    public virtual void Dispose()
    {
    }

    public virtual void BeginInit()
    {
    }

    public virtual void EndInit()
    {
    }
}
