/*
 * Turns each .rock file into a mesh, a prefab that shows it, and the wreck assets for its
 * destruction. FindUnits describes one unit per file with a callback to Build, which passes its
 * assets to the unit's result. WreckWriter receives the same local Write function, so its output
 * goes to that result too.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Builds asteroids: "asteroids/Iron.rock" becomes the model Asteroid_Iron_Pre and its fragments.</summary>
public sealed class AsteroidStep : IBuildStep
{
    private const string Material = "Assets/Res/Material/Battle/Asteroid.mat";
    private const string Dust = "Assets/Res/Material/Battle/WreckDust.mat";
    private const int FragmentCount = 10;

    public string Name => "asteroids";

    /// <summary>
    /// The assembly that defines Mesh is listed beside the .rock file. BuildCache hashes a unit's
    /// sources, so a change to either makes the asteroid build again.
    /// </summary>
    public IEnumerable<BuildUnit> FindUnits(ContentFolders folders) =>
        from file in folders.Find("asteroids", ".rock")
        let name = $"Asteroid_{Path.GetFileNameWithoutExtension(file)}"
        select new BuildUnit(name, [typeof(Mesh).Assembly.Location, file], result => Build(file, name, result));

    private static void Build(string file, string name, BuildUnitResult result)
    {
        // Only a TemplateException is reported against the source file; other exceptions leave
        // this method.
        try
        {
            var source = File.ReadAllBytes(file);
            var asteroid = JsonDataReader.Read<AsteroidRecipe>(source);
            // Copies the Rock section from the source JSON instead of serializing the parsed
            // recipe. The same object is both the mesh asset and the input for the wreck.
            var rockJson = new JsonObject { ["Rock"] = ShipJson.CopySection(source, "Rock") };
            var mesh = $"Assets/Res/Mesh/Battle/{name}.mesh";
            Write(mesh, rockJson);
            Write($"Assets/Res/Prefab/Battle/Element/{name}_Pre.prefab", CreateModel(mesh, asteroid.Scale));
            // With the default Scale of 10 the last two constructor arguments are 20 and 10.
            var style = new WreckStyle(mesh, Material, Dust, "#6B5E50", asteroid.Scale * 2f, asteroid.Scale) { Strength = 24 };
            // The name passed here must match the prefab written above, which is also called
            // {name}_Pre.
            new WreckWriter(rockJson, new FragmentRecipe { Rock = asteroid.Rock, Count = FragmentCount }, style, Write)
                .Write(ResPathTypeEnum.DemolitionElement, $"{name}_Pre", $"Assets/Res/Mesh/Battle/Wreck/{name}");
        }
        catch (TemplateException error)
        {
            result.Report(file, error);
        }

        void Write(string path, JsonObject asset) => result.Write(path, JsonSerializer.SerializeToUtf8Bytes(asset));
    }

    /// <summary>
    /// The scale is set on the child "Rock", not in the mesh asset, which holds only the Rock
    /// section.
    /// </summary>
    private static JsonObject CreateModel(string mesh, float scale) => new()
    {
        ["layer"] = "Battle", ["AeroliteDemolitionMC"] = new JsonObject(),
        ["children"] = new JsonArray(new JsonObject
        {
            ["name"] = "Rock", ["scale"] = scale, ["DemolitionFlag"] = new JsonObject(),
            ["MeshFilter"] = new JsonObject { ["SharedMesh"] = mesh },
            ["MeshRenderer"] = new JsonObject { ["SharedMaterials"] = new JsonArray(Material) },
        }),
    };
}
