namespace Orv;

public static class XPlayDefine
{
    /// <summary>Offset between the id of a unit and that of its shield.</summary>
    public const long BaseShieldId = 500000;
}
