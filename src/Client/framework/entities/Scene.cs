namespace Orv;

/// <summary>
/// The root of a tree of entities and their domain. A scene may hang below another entity and ends with it, but stays a
/// domain of its own. Without a parent it is its own.
/// </summary>
public sealed class Scene : Entity
{
    /// <exception cref="InvalidOperationException">The parent is ending or has ended.</exception>
    public Scene(long id, long instanceId, int zone, SceneType sceneType, string name, Entity? parent)
    {
        if (parent is not null)
        {
            RefuseEnded(parent);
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

    /// <summary>Cancelled, without running its callbacks, when the scene is disposed.</summary>
    public OrvCancellationToken CancellationToken { get; } = new();

    /// <summary>The scene right below this one with that id, or none.</summary>
    public Scene? Get(long id) => GetChild<Scene>(id);

    public override void Dispose()
    {
        base.Dispose();
        CancellationToken.Cancel(false);
    }
}
