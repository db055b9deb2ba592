namespace Orv;

/// <summary>
/// Several systems of one kind for one class, run as one. What one throws is logged, and the next one runs.
/// </summary>
internal sealed class SystemChain(IEntitySystem[] systems) : IEntitySystem
{
    public Type Type() => systems[0].Type();

    public Type SystemType() => systems[0].SystemType();

    public void Run(object o)
    {
        foreach (var system in systems)
        {
            try
            {
                system.Run(o);
            }
            catch (Exception exception)
            {
                Log.Error(exception);
            }
        }
    }
}
