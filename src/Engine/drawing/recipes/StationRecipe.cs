namespace FleetEngine;

/// <summary>Stations, gates and other things that nobody flies, put together from plain parts for the hull shaders.</summary>
public sealed record StationRecipe
{
    public IReadOnlyList<StationPart> Parts { get; init; } = [];

    public Mesh Build(string name)
    {
        var builder = new MeshBuilder();
        foreach (var part in Parts)
        {
            part.Build(builder);
        }

        return builder.Build(name);
    }
}
