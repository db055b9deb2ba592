namespace vorpack;

/// <summary>Reference counter.</summary>
public sealed class Reference
{
    public int count { get; private set; }

    public bool unused => count < 1;

    public void Retain() => count++;

    public void Release() => count--;
}
