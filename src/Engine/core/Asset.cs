namespace FleetEngine;

/// <summary>
/// An object outside the scene hierarchy that can be shared, such as a texture, mesh, material or sound. Create it with
/// "new" on the main thread. It exists until it is destroyed, or garbage-collected if nothing refers to it.
/// </summary>
public abstract class Asset : EngineObject
{
    private string name;

    protected Asset(string name) => this.name = name;

    public sealed override string Name
    {
        get => IsDestroyed ? "" : name;
        set => name = value;
    }

    public override string ToString() => $"{GetType().Name} \"{Name}\"";

    /// <summary>Releases unmanaged resources.</summary>
    protected virtual void OnDestroyed()
    {
    }

    internal override void MarkDestroyed() => IsDestroyRequested = true;

    internal override void FinishDestroy()
    {
        if (!IsDestroyed)
        {
            EngineHost.RunAndLogErrors(OnDestroyed);
            IsDestroyed = true;
        }
    }
}
