using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Hulls by themselves, to judge shape and light.</summary>
internal sealed class ShipsPage : GalleryPage
{
    public override string Title => "Ships";

    public override void Open(SceneObject root)
    {
        var camera = new SceneObject("camera", root.Transform).AddComponent<Camera>();
        camera.Background = Color.Hex("#060B18");
        camera.FieldOfView = 40;
        camera.Far = 3000;
        camera.Transform.Position = new Vector3(0, 90, -170);
        camera.Transform.LookAt(new Vector3(0, 0, 10));

        var sun = new SceneObject("sun", root.Transform).AddComponent<Light>();
        sun.Transform.Euler = new Vector3(48, 140, 0);
        sun.Color = new Color(1f, 0.96f, 0.88f);
        sun.Intensity = 1.15f;

        HullRecipe[] recipes =
        [
            new() { Length = 24, Width = 7, Height = 4, Wings = 6, Sweep = 8, Decks = 1, Turrets = 0, Engines = 1 },
            new(),
            new() { Length = 90, Width = 22, Height = 12, Wings = 5, Sweep = 22, Decks = 4, Engines = 3, Turrets = 3, IsForked = true },
        ];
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
