namespace FleetClient;

public sealed partial class OCCoolDownComp
{
    /// <summary>Which picture covers a button that cools down.</summary>
    public enum CDImgType { None = -1, Common = 0, LastOne = 1 }
}
