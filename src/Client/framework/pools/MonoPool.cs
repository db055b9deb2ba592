namespace Orv;

/// <summary>
/// Idle containers and records of any class. Battles leave theirs to the next one; emptied when the framework closes.
/// </summary>
public sealed class MonoPool : ClassPool<object>, IDisposable
{
    public static MonoPool Instance { get; } = new();

    public void Dispose() => Forget();
}
