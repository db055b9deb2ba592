namespace XPlay;

/// <summary>Sets of layers, one bit for each of the 32.</summary>
public static class LayerSetExtensions
{
    public static int Add(this int target, int mask) => target | mask;

    public static int Remove(this int target, int mask) => target & ~mask;

    /// <summary>Layers count in a circle: 33 is 1.</summary>
    public static bool Exist(this int target, int layer) => (target & 1 << (layer & 31)) != 0;
}
