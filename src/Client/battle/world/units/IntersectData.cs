namespace Orv;

/// <summary>What a test has found: of its two records the first is for the shield, the second for the hull.</summary>
public sealed class IntersectData
{
    public bool isIntersect;

    /// <summary>The place of the part that was touched among the unit's shapes; 0 for the shield.</summary>
    public int index;

    /// <summary>1 the shield, 0 a part.</summary>
    public int type;

    public void Set(bool isIntersect, int index, int type) =>
        (this.isIntersect, this.index, this.type) = (isIntersect, index, type);

    /// <summary>Clears the record and gives it back.</summary>
    public void Reset()
    {
        Set(false, 0, 0);
        MonoPool.Instance.Recycle(this);
    }
}
