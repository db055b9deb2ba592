namespace Orv;

/// <summary>Tells whoever asks of the end of a session.</summary>
public sealed class SessionCallbackComponent : Entity, IAwake
{
    /// <summary>Kept for others; this network hands packets to <see cref="SessionStreamDispatcher"/>.</summary>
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
