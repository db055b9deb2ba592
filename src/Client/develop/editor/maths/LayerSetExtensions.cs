namespace XPlay;

/// <summary>Operations on bit masks of the 32 layers.</summary>
public static class LayerSetExtensions
{
    public static int Add(this int target, int mask) => target | mask;

    public static int Remove(this int target, int mask) => target & ~mask;

    /// <summary>True if the mask contains a layer. The layer number wraps at 32.</summary>
    public static bool Exist(this int target, int layer) => (target & 1 << (layer & 31)) != 0;
}
