namespace XPlay;

/// <summary>Operations on bit masks of the 32 layers.</summary>
public static class LayerSetExtensions
{
    public static int Add(this int layers, int mask) => layers | mask;

    public static int Remove(this int layers, int mask) => layers & ~mask;

    /// <summary>True if the mask contains a layer. The layer number wraps at 32.</summary>
    public static bool Exist(this int layers, int layer) => (layers & 1 << (layer & 31)) != 0;
}
