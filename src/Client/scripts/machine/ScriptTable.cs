namespace FleetClient;

/// <summary>
/// A table of the scripts. Main thread. Once its machine has ended it is empty and keeps nothing.
/// </summary>
public sealed class ScriptTable
{
    internal ScriptTable()
    {
    }

    /// <summary>How many values stand at 1, 2, 3 and so on.</summary>
    public int Count => 0;

    /// <summary>A member as a value of this type.</summary>
    /// <exception cref="ScriptException">It is of another kind, or missing where the type has no null.</exception>
    public T? Get<T>(string key) => default;

    /// <inheritdoc cref="Get{T}(string)"/>
    public T? Get<T>(int index) => default;

    public void Set<T>(string key, T value)
    {
    }

    public void Set<T>(int index, T value)
    {
    }

    /// <summary>The table seen as a port, a record or a list.</summary>
    /// <exception cref="ScriptException">It lacks what the type needs.</exception>
    public T? As<T>() where T : class => default;

    /// <summary>All its values, in the table's own order.</summary>
    public List<T> Values<T>() => [];
}
