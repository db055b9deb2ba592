/*
 * Shows three hulls of growing size side by side under the shared space scenery, built directly
 * from their recipes and without the flames and team colours that Ships would add.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Hulls by themselves, to judge shape and light.</summary>
internal sealed class ShipsPage : GalleryPage
{
    public override string Title => "Ships";

    public override void Open(SceneObject root)
    {
        SpaceScenery.AddCamera(root.Transform, new Vector3(0, 70, -170), new Vector3(0, 12, 10));
        SpaceScenery.AddPlanet(root.Transform, new Vector3(620, -80, 1500), 420f, new PlanetRecipe());

        // The empty recipe in the middle shows the default values, between a small hull and a long
        // forked one.
        HullRecipe[] recipes =
        [
            new() { Length = 24, Width = 7, Height = 4, Wings = 6, Sweep = 8, Decks = 1, Turrets = 0, Engines = 1 },
            new(),
            new() { Length = 90, Width = 22, Height = 12, Wings = 5, Sweep = 22, Decks = 4, Engines = 3, Turrets = 3, IsForked = true },
        ];
        // The ships stand at x = -62, -7 and 48, in the order of the recipes. The step is fixed,
        // so a much longer hull could run into its neighbour.
        var x = -62f;
        foreach (var recipe in recipes)
        {
            var ship = new SceneObject("ship", root.Transform);
            ship.Transform.Position = new Vector3(x, 0, 0);
            ship.Transform.Euler = new Vector3(0, 35, 0);
            ship.AddComponent<MeshFilter>().SharedMesh = recipe.Build("ship");
            ship.AddComponent<MeshRenderer>().SharedMaterial = new Material(Shader.Find("Spaceship/Spaceship_Blinnphong_Fight"));
            x += 55;
        }
    }
}
