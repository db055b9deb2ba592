namespace Orv;

/// <summary>Base class of entities and of events that are classes.</summary>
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
