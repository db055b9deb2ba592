namespace Orv;

/// <summary>Result of a collision test. Each test has two: the first for the shield, the second for the hull.</summary>
public sealed class IntersectData
{
    public bool isIntersect;

    /// <summary>Index of the hull part; 0 for the shield.</summary>
    public int index;

    /// <summary>1 for the shield, 0 for a hull part.</summary>
    public int type;

    public void Set(bool isIntersect, int index, int type) =>
        (this.isIntersect, this.index, this.type) = (isIntersect, index, type);

    /// <summary>Clears the result and returns it to the pool.</summary>
    public void Reset()
    {
        Set(false, 0, 0);
        MonoPool.Instance.Recycle(this);
    }
}
