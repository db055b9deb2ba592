namespace Orv;

/// <summary>
/// Pool for collections and other objects. Shared by successive battles and cleared when the framework shuts down.
/// </summary>
public sealed class MonoPool : ClassPool<object>, IDisposable
{
    public static MonoPool Instance { get; } = new();

    public void Dispose() => Clear();
}
