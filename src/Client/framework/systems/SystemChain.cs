namespace Orv;

/// <summary>
/// Combines several systems of one kind for one class. An exception is logged and doesn't stop the next system.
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
