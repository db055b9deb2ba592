using System.Numerics;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// A warship in a few numbers. Its meshes, its models for battles and for the interface, its wreck and its role file
/// follow from them.
/// </summary>
internal sealed record ShipRecipe
{
    /// <summary>Its row in the table of ships.</summary>
    public int Id { get; init; }

    public ShipClass Class { get; init; }

    /// <summary>Raiders wear their own paint in the interface; in battles the side decides.</summary>
    public bool IsRaider { get; init; }

    public HullRecipe Hull { get; init; } = new();

    /// <summary>What can be hit: as long as the hull, and half as wide as its wings reach.</summary>
    public Vector3 Size => new(Hull.Width + Hull.Wings, Hull.Height, Hull.Length);

    /// <summary>
    /// How much larger its hull is seen in battles than it is: small ships are to be read from afar, and what flies and
    /// hits goes by the true size.
    /// </summary>
    public float Boldness => Class switch
    {
        ShipClass.Frigate => 1.4f,
        ShipClass.Destroyer => 1.3f,
        ShipClass.Cruiser => 1.2f,
        _ => 1.1f,
    };

    /// <summary>The parts of the hull in the order of their numbers: bow, stern, left, right.</summary>
    public IEnumerable<ShipBox> Parts =>
    [
        new(Size * new Vector3(0, 0, 0.35f), Size * new Vector3(0.6f, 0.7f, 0.3f)),
        new(Size * new Vector3(0, 0, -0.35f), Size * new Vector3(0.8f, 1, 0.3f)),
        new(Size * new Vector3(-0.25f, 0, 0), Size * new Vector3(0.5f, 1, 0.4f)),
        new(Size * new Vector3(0.25f, 0, 0), Size * new Vector3(0.5f, 1, 0.4f)),
    ];
}

/// <summary>A box as seen from the ship's middle.</summary>
internal readonly record struct ShipBox(Vector3 Center, Vector3 Size);
