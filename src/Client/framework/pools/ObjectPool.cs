namespace Orv;

/// <summary>Disposed entities that wait for reuse. It lives as long as the process.</summary>
public sealed class ObjectPool : ClassPool<Entity>, IDisposable
{
    public static ObjectPool Instance { get; } = new();

    public void Dispose() => Forget();
}
