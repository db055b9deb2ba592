/*
 * Holds one 32-bit mask per layer, in which bit n tells whether the layer collides with layer n.
 * Setting a layer's mask writes both directions of each pair, so CanCollide gives the same answer
 * whichever layer comes first.
 */
namespace FleetEngine;

/// <summary>Symmetric matrix of which layers collide.</summary>
internal sealed class LayerMatrix
{
    private readonly int[] masks = new int[32];

    public LayerMatrix() => Array.Fill(masks, Layers.All);

    public bool CanCollide(int layer, int other) => (masks[layer] & 1 << other) != 0;

    public void SetCollisionMask(int layer, int mask)
    {
        for (var other = 0; other < masks.Length; other++)
        {
            var canCollide = (mask & 1 << other) != 0;
            SetOneWay(layer, other, canCollide);
            SetOneWay(other, layer, canCollide);
        }
    }

    private void SetOneWay(int layer, int other, bool canCollide)
    {
        var bit = 1 << other;
        masks[layer] = canCollide ? masks[layer] | bit : masks[layer] & ~bit;
    }
}
