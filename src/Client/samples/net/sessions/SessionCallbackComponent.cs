namespace Orv;

/// <summary>Calls back when its session is closed.</summary>
public sealed class SessionCallbackComponent : Entity, IAwake
{
    /// <summary>Unused; exists for other code. Packets go to <see cref="SessionStreamDispatcher"/>.</summary>
    public Action<Session, ushort, MemoryStream>? MessageCallback { get; set; }

    public Action<Session>? DisposeCallback { get; set; }

    public override void Dispose()
    {
        if (IsDisposed)
        {
            return;
        }

        var session = GetParent<Session>()!;
        base.Dispose();
        DisposeCallback?.Invoke(session);
    }
}
