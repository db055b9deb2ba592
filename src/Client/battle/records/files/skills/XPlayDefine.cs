namespace Orv;

public static class XPlayDefine
{
    /// <summary>Added to a unit's id, it means the unit's shield.</summary>
    public const long BaseShieldId = 500000;
}
