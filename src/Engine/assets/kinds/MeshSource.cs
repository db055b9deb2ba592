/*
 * Holds the recipes that a mesh file can name and builds the mesh from one of them. A property
 * stays null unless the JSON sets it, and BuildMesh uses the first one set in its fixed order:
 * with both Hull and Rock, only Hull is built.
 */
namespace FleetEngine;

/// <summary>
/// JSON format of a mesh file: one procedural mesh and its parameters, <c>{ "Hull": { "Length": 90 } }</c>.
/// </summary>
internal sealed record MeshSource
{
    public HullRecipe? Hull { get; init; }

    public SphereRecipe? Sphere { get; init; }

    public StarRecipe? Stars { get; init; }

    public HexSphereMeshBuilder? Bubble { get; init; }

    public HullDebrisRecipe? Chunk { get; init; }

    public RockRecipe? Rock { get; init; }

    public FragmentRecipe? Piece { get; init; }

    public StationRecipe? Station { get; init; }

    public RockBeltRecipe? Belt { get; init; }

    public BandKind? Band { get; init; }

    /// <summary>
    /// The switch applies to Band alone and is reached only if the recipes before it give null. A
    /// null Band, as in an empty file object, ends in the exception.
    /// </summary>
    public Mesh BuildMesh(string name) =>
        Hull?.BuildMesh(name) ?? Sphere?.BuildMesh(name) ?? Stars?.BuildMesh(name) ?? Bubble?.BuildMesh(name)
            ?? Chunk?.BuildMesh(name)
        ?? Rock?.BuildMesh(name) ?? Piece?.BuildMesh(name) ?? Station?.BuildMesh(name) ?? Belt?.BuildMesh(name) ?? Band switch
        {
            BandKind.Ring => BandRecipe.BuildRing(name),
            BandKind.Cone => BandRecipe.BuildCone(name),
            BandKind.Tube => BandRecipe.BuildTube(name),
            BandKind.Square => SquareRecipe.BuildMesh(name),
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
