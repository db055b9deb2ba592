namespace Orv;

/// <summary>
/// Pool of disposed entities. Exists as long as the process. Entities become available only in the next update, because
/// code that disposed one may still be using it or a list that contains it.
/// </summary>
public sealed class ObjectPool : ClassPool<Entity>, IDisposable
{
    private readonly List<Entity> recentlyDisposed = [];

    public static ObjectPool Instance { get; } = new();

    public override void Recycle(Entity item) => recentlyDisposed.Add(item);

    public void Dispose()
    {
        recentlyDisposed.Clear();
        Clear();
    }

    /// <summary>Makes the entities available that were disposed since the last update.</summary>
    internal void RecycleDisposed()
    {
        foreach (var entity in recentlyDisposed)
        {
            base.Recycle(entity);
        }

        recentlyDisposed.Clear();
    }
}
