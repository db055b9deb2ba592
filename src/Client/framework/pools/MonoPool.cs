namespace Orv;

/// <summary>
/// Idle containers and records of any class. Emptied at the end of a battle and when the framework closes.
/// </summary>
public sealed class MonoPool : ClassPool<object>, IDisposable
{
    public static MonoPool Instance { get; } = new();

    public void Dispose() => Forget();
}
