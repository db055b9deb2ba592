namespace FleetEngine;

/// <summary>
/// JSON format of a mesh file: one procedural mesh and its parameters, <c>{ "Hull": { "Length": 90 } }</c>.
/// </summary>
internal sealed record MeshSource
{
    public HullRecipe? Hull { get; init; }

    public SphereRecipe? Sphere { get; init; }

    public StarRecipe? Stars { get; init; }

    public BubbleRecipe? Bubble { get; init; }

    public ChunkRecipe? Chunk { get; init; }

    public RockRecipe? Rock { get; init; }

    public PieceRecipe? Piece { get; init; }

    public StationRecipe? Station { get; init; }

    public BeltRecipe? Belt { get; init; }

    public BandKind? Band { get; init; }

    public Mesh Build(string name) =>
        Hull?.Build(name) ?? Sphere?.Build(name) ?? Stars?.Build(name) ?? Bubble?.Build(name) ?? Chunk?.Build(name)
        ?? Rock?.Build(name) ?? Piece?.Build(name) ?? Station?.Build(name) ?? Belt?.Build(name) ?? Band switch
        {
            BandKind.Ring => BandRecipe.Ring(name),
            BandKind.Cone => BandRecipe.Cone(name),
            BandKind.Tube => BandRecipe.Tube(name),
            BandKind.Square => SquareRecipe.Build(name),
            BandKind.Frame => SquareRecipe.BuildFrame(name),
            _ => throw new InvalidDataException("it contains no recipe"),
        };

    internal enum BandKind
    {
        Ring,
        Cone,
        Tube,
        Square,
        Frame,
    }
}
