namespace Orv;

/// <summary>Holds the session of its owner, and ends it with itself.</summary>
public sealed class SessionComponent : Entity, IAwake, IDestroy
{
    public Session? Session { get; set; }
}

public sealed class SessionComponentDestroySystem : DestroySystem<SessionComponent>
{
    protected override void Destroy(SessionComponent self) => self.Session?.Dispose();
}
