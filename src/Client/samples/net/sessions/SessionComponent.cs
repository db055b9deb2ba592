namespace Orv;

/// <summary>Holds a session and disposes it together with its owner.</summary>
public sealed class SessionComponent : Entity, IAwake, IDestroy
{
    public Session? Session { get; set; }
}

public sealed class SessionComponentDestroySystem : DestroySystem<SessionComponent>
{
    protected override void Destroy(SessionComponent self) => self.Session?.Dispose();
}
