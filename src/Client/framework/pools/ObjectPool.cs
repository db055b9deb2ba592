namespace Orv;

/// <summary>
/// Disposed entities that wait for reuse. It lives as long as the process. Who ends an entity may still be looking at it,
/// or at a list that has it, so none is used again before the next pass.
/// </summary>
public sealed class ObjectPool : ClassPool<Entity>, IDisposable
{
    private readonly List<Entity> ended = [];

    public static ObjectPool Instance { get; } = new();

    public override void Recycle(Entity item) => ended.Add(item);

    public void Dispose()
    {
        ended.Clear();
        Forget();
    }

    /// <summary>Lets go of what has ended since the last pass.</summary>
    internal void BeginPass()
    {
        foreach (var entity in ended)
        {
            base.Recycle(entity);
        }

        ended.Clear();
    }
}
