namespace vorpack;

/// <summary>Counts the users of a loaded object, which is unloaded when none is left.</summary>
public sealed class Reference
{
    public int count { get; private set; }

    public bool unused => count < 1;

    public void Retain() => count++;

    public void Release() => count--;
}
