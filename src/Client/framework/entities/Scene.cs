namespace Orv;

/// <summary>
/// Root of an entity tree and the domain of everything in it. A scene can be a child of another entity and is disposed with
/// it, but keeps its own domain. Without a parent, it is its own parent.
/// </summary>
public sealed class Scene : Entity
{
    /// <summary>Creates a scene and registers it. Without a parent, the scene becomes its own parent.</summary>
    /// <exception cref="InvalidOperationException">The parent is disposed or being disposed.</exception>
    public Scene(long id, long instanceId, int zone, SceneType sceneType, string name, Entity? parent)
    {
        if (parent is not null)
        {
            ThrowIfDisposed(parent);
        }

        (Id, InstanceId, Zone, SceneType, Name) = (id, instanceId, zone, sceneType, name);
        IsCreated = true;
        IsNew = true;
        domain = this;
        this.parent = parent ?? this;
        parent?.AddToChildren(this);
        IsRegister = true;
    }

    public Scene(long instanceId, int zone, SceneType sceneType, string name, Entity? parent)
        : this(instanceId, instanceId, zone, sceneType, name, parent)
    {
    }

    public int Zone { get; }

    public SceneType SceneType { get; }

    public string Name { get; set; }

    /// <summary>Token that is cancelled when the scene is disposed. Its callbacks aren't called then.</summary>
    public OrvCancellationToken CancellationToken { get; } = new();

    /// <summary>Finds a direct child scene by id; null if there is none.</summary>
    public Scene? Get(long id) => GetChild<Scene>(id);

    public override void Dispose()
    {
        base.Dispose();
        CancellationToken.Cancel(false);
    }
}
