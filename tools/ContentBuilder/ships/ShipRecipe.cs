using System.Numerics;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Source file of a warship (.ship). Its meshes, models, wreck and role file are generated from it.</summary>
internal sealed record ShipRecipe
{
    /// <summary>Id in the table Spaceship.</summary>
    public int Id { get; init; }

    public ShipClass Class { get; init; }

    /// <summary>
    /// True for raider ships, which have their own colours in the UI. In battles the colour depends on the side.
    /// </summary>
    public bool IsRaider { get; init; }

    public HullRecipe Hull { get; init; } = new();

    /// <summary>
    /// Size of the hit volume. If omitted, it is calculated from the hull, with half of the wings' span.
    /// </summary>
    public Vector3 Size
    {
        get => field != default ? field : new Vector3(Hull.Width + Hull.Wings, Hull.Height, Hull.Length);
        init;
    }

    /// <summary>
    /// Scale of the visible hull in battles. Small ships are enlarged to be recognisable from afar; movement and hits use
    /// the true size.
    /// </summary>
    public float BattleScale => Class switch
    {
        ShipClass.Frigate => 1.4f,
        ShipClass.Destroyer => 1.3f,
        ShipClass.Cruiser => 1.2f,
        _ => 1.1f,
    };

    /// <summary>Hit boxes by part number: bow, stern, left, right.</summary>
    public IEnumerable<ShipBox> Parts =>
    [
        new(Size * new Vector3(0, 0, 0.35f), Size * new Vector3(0.6f, 0.7f, 0.3f)),
        new(Size * new Vector3(0, 0, -0.35f), Size * new Vector3(0.8f, 1, 0.3f)),
        new(Size * new Vector3(-0.25f, 0, 0), Size * new Vector3(0.5f, 1, 0.4f)),
        new(Size * new Vector3(0.25f, 0, 0), Size * new Vector3(0.5f, 1, 0.4f)),
    ];
}

/// <summary>A box relative to the ship's centre.</summary>
internal readonly record struct ShipBox(Vector3 Center, Vector3 Size);
