namespace FleetEngine;

/// <summary>Symmetric matrix of which layers collide.</summary>
internal sealed class LayerMatrix
{
    private readonly int[] masks = new int[32];

    public LayerMatrix() => Array.Fill(masks, Layers.All);

    public bool Meet(int layer, int other) => (masks[layer] & 1 << other) != 0;

    public void Set(int layer, int other, bool meet)
    {
        SetOneWay(layer, other, meet);
        SetOneWay(other, layer, meet);
    }

    public void Set(int layer, int mask)
    {
        for (var other = 0; other < masks.Length; other++)
        {
            Set(layer, other, (mask & 1 << other) != 0);
        }
    }

    private void SetOneWay(int layer, int other, bool meet)
    {
        var bit = 1 << other;
        masks[layer] = meet ? masks[layer] | bit : masks[layer] & ~bit;
    }
}
