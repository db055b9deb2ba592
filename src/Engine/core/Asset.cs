namespace FleetEngine;

/// <summary>
/// What belongs to no scene object and may be shared by many: pictures, meshes, materials, sounds. It is made by "new"
/// on the main thread and lives until it is destroyed; one that is merely forgotten is collected like any other object.
/// </summary>
public abstract class Asset : EngineObject
{
    private string name;

    protected Asset(string name) => this.name = name;

    public sealed override string Name
    {
        get => IsGone ? "" : name;
        set => name = value;
    }

    public override string ToString() => $"{GetType().Name} \"{Name}\"";

    /// <summary>Gives back what the asset holds outside managed memory.</summary>
    protected virtual void OnDestroyed()
    {
    }

    internal override void Doom() => IsDoomed = true;

    internal override void Perish()
    {
        if (!IsGone)
        {
            EngineHost.Guard(OnDestroyed);
            IsGone = true;
        }
    }
}
