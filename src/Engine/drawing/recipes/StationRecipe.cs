namespace FleetEngine;

/// <summary>Builds space stations, gates and similar objects from simple parts, for the hull shaders.</summary>
public sealed record StationRecipe
{
    public IReadOnlyList<MeshPart> Parts { get; init; } = [];

    public Mesh BuildMesh(string name)
    {
        var builder = new MeshBuilder();
        foreach (var part in Parts)
        {
            part.AddTo(builder);
        }

        return builder.BuildMesh(name);
    }
}
