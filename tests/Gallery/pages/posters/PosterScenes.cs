/*
 * Composes each loading picture from a camera, a sun, planets, ships and, in the battle, beams,
 * all placed below the given root. Build picks the scene by name and adds post-processing to its
 * camera. The scene methods share the hull recipes, the planet palettes and the helpers at the
 * end. Everything hangs below the root, so destroying that removes the whole scene. Positions are
 * fixed, so a picture comes out with the same layout each time.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>3D scenes of the loading images. The lower left corner has little detail, because text is shown there.</summary>
internal static class PosterScenes
{
    /// <summary>
    /// Uses the recipe's defaults; the flagship and the frigate are set apart from it by explicit
    /// sizes.
    /// </summary>
    private static readonly HullRecipe cruiser = new();

    private static readonly HullRecipe flagship = new()
    {
        Length = 96, Width = 22, Height = 12, Wings = 6, Sweep = 22, Decks = 4, Engines = 3, Turrets = 3, IsForked = true,
    };

    private static readonly HullRecipe frigate = new()
    {
        Length = 30, Width = 8, Height = 5, Wings = 7, Sweep = 9, Decks = 1, Turrets = 1, Engines = 1,
    };

    /// <summary>Creates a scene and returns its camera.</summary>
    public static Camera Build(string name, Transform root)
    {
        // "024" has no case of its own: it and any unknown name give the quiet scene, so a
        // mistyped name raises no error.
        var camera = name switch
        {
            "001" => SettingOut(root),
            "002" => Contact(root),
            "003" => Battle(root),
            "004" => GoingHome(root),
            "005" => Exploring(root),
            _ => Quiet(root),
        };
        camera.Owner.AddComponent<PostProcessing>();
        return camera;
    }

    private static Camera SettingOut(Transform root)
    {
        var camera = AddCamera(root, new Vector3(-130, 26, -170), new Vector3(70, 24, 60), sunAngle: 84);
        AddPlanet(root, new Vector3(1500, 620, 2300), 1000f, Sea(9), hasCityLights: true);
        Ships.Add(root, flagship, Ships.Own, new Vector3(10, 0, 10), 58);
        Ships.Add(root, cruiser, Ships.Own, new Vector3(110, 22, 60), 58);
        Ships.Add(root, cruiser, Ships.Own, new Vector3(30, 34, 130), 58);
        for (var i = 0; i < 7; i++)
        {
            // Spreads the frigates in a receding line that looks irregular: height repeats every
            // three ships and depth alternates between two rows. The first is at (120, 40, 160),
            // the second at (154, 56, 248) and the seventh at (324, 40, 268).
            var position = new Vector3(120 + i * 34, 40 + i % 3 * 16, 160 + i % 2 * 70 + i * 18);
            Ships.Add(root, frigate, Ships.Own, position, 58);
        }

        return camera;
    }

    private static Camera Contact(Transform root)
    {
        var camera = AddCamera(root, new Vector3(-118, 34, -92), new Vector3(46, 22, 90), sunAngle: 92);
        AddPlanet(root, new Vector3(2300, 780, 1500), 720f, Sand(27));
        Ships.Add(root, cruiser, Ships.Own, new Vector3(-6, 2, 4), 40);
        Ships.Add(root, frigate, Ships.Own, new Vector3(34, 14, 6), 40);
        string[] raiders = ["Marauder", "Heckler", "Icebreaker", "Marauder", "Butcher"];
        for (var i = 0; i < raiders.Length; i++)
        {
            // Each raider stands 46 further right and 26 nearer than the one before, at
            // alternating heights: the first at (130, 40, 330), the second at (176, 54, 304), the
            // last at (314, 40, 226).
            Ships.AddRaider(root, raiders[i], new Vector3(130 + i * 46, 40 + i % 2 * 14, 330 - i * 26), 180);
        }

        return camera;
    }

    private static Camera Battle(Transform root)
    {
        // An angle of 100 is past 90, so the light comes slightly back towards the viewer.
        var camera = AddCamera(root, new Vector3(-120, 70, -210), new Vector3(36, 14, 20), sunAngle: 100);
        AddPlanet(root, new Vector3(1520, 377, 1677), 400f, Iron(31));
        // The three arrays are read with the same index and must stay equally long: entry i is one
        // of our ships, its opponent's position and the opponent's type.
        Vector3[] positions = [new(-70, 0, -20), new(-40, 18, 60), new(-6, 8, -70), new(-100, 26, 110), new(-10, 34, 130)];
        Vector3[] enemyPositions = [new(130, 10, 40), new(150, 30, 120), new(170, -6, -30), new(110, 40, 190), new(210, 22, 70)];
        string[] raiders = ["Quartermaster", "BlackCrown", "Butcher", "Marauder", "StolenHive"];
        for (var i = 0; i < positions.Length; i++)
        {
            // Index 0 is the flagship, 2 and 4 are frigates, and 1 and 3 are cruisers.
            Ships.Add(root, i == 0 ? flagship : i % 2 == 0 ? frigate : cruiser, Ships.Own, positions[i], 72);
            Ships.AddRaider(root, raiders[i], enemyPositions[i], 250);
            // The sides take turns: pairs 0, 2 and 4 show our ship firing, pairs 1 and 3 the
            // enemy. The shooter's position comes first, because AddBeam treats the two ends
            // differently.
            if (i % 2 == 0)
            {
                AddBeam(root, positions[i], enemyPositions[i], Ships.Own);
            }
            else
            {
                AddBeam(root, enemyPositions[i], positions[i], Ships.Enemy);
            }
        }

        return camera;
    }

    private static Camera GoingHome(Transform root)
    {
        var camera = AddCamera(root, new Vector3(-110, 44, -150), new Vector3(60, 40, 70), sunAngle: 76);
        AddPlanet(root, new Vector3(900, 420, 2200), 820f, Sea(12), hasCityLights: true);
        // The three ships share the heading 28, so they read as one formation.
        Ships.Add(root, cruiser, Ships.Own, new Vector3(46, 26, 40), 28);
        Ships.Add(root, frigate, Ships.Own, new Vector3(96, 44, 70), 28);
        Ships.Add(root, frigate, Ships.Own, new Vector3(20, 50, 120), 28);
        return camera;
    }

    private static Camera Exploring(Transform root)
    {
        var camera = AddCamera(root, new Vector3(-60, 30, -110), new Vector3(60, 34, 60), sunAngle: 88);
        // Only this larger planet gets rings; the small ice planet below stays plain.
        AddRings(AddPlanet(root, new Vector3(1500, 420, 2100), 420f, Gas(14)));
        AddPlanet(root, new Vector3(420, 400, 1500), 130f, Ice(6));
        Ships.Add(root, frigate, Ships.Own, new Vector3(26, 24, 6), 36);
        return camera;
    }

    private static Camera Quiet(Transform root)
    {
        var camera = AddCamera(root, new Vector3(-70, 20, -190), new Vector3(40, 34, 60), sunAngle: 100);
        // The centre lies far below the view, but with a radius of 2300 the globe still reaches up
        // to y = 800, so its upper part fills the lower background. The camera is about 3,760 from
        // the centre and thus outside the globe.
        AddPlanet(root, new Vector3(500, -1500, 3200), 2300f, Sea(9), hasCityLights: true);
        Ships.Add(root, flagship, Ships.Own, new Vector3(80, 46, 60), 76);
        return camera;
    }

    /// <param name="sunAngle">Direction of the sunlight in degrees: 0 for away from the viewer, 90 for to the right.</param>
    private static Camera AddCamera(Transform root, Vector3 position, Vector3 target, float sunAngle)
    {
        var camera = SpaceScenery.AddCamera(root, position, target);
        // Relies on an object named "sun" below the root once the camera has been added; without
        // it this line fails. The sun's height is fixed at 24 degrees, and only its direction
        // varies by scene.
        root.FindRecursive("sun")!.Euler = new Vector3(24, sunAngle, 0);
        return camera;
    }

    private static Transform AddPlanet(
        Transform root, Vector3 position, float radius, PlanetTextureRecipe recipe, bool hasCityLights = false)
    {
        var planet = SpaceScenery.AddPlanet(root, position, radius, recipe, textureWidth: 4096);
        // The changes go to the shared material, so any other renderer that used the same material
        // would change as well.
        var surface = planet.GetComponent<MeshRenderer>()!.SharedMaterial!;
        surface.SetColor("_Color", Color.Hex("#A8ACB2")); // darker than usual, because bloom brightens it
        // Set in both cases, so a planet without city lights doesn't depend on the material's
        // default.
        surface.SetFloat("_NightG", hasCityLights ? 1f : 0f);
        return planet;
    }

    private static void AddRings(Transform planet)
    {
        var material = new Material(Shader.Find("Scene/PlanetRings"));
        // As a child of the planet, the square takes on its position and scale, so 2.3 is relative
        // to the planet and the rings fit any radius.
        SpaceScenery.AddMesh(planet, "rings", SpaceScenery.Square, material).Transform.LocalScale = new Vector3(2.3f);
    }

    /// <summary>
    /// The palettes fix colours and coverage, and the seed varies the rest: scenes with Sea(9)
    /// share one recipe, while Sea(12) gives another world in the same colours.
    /// </summary>
    private static PlanetTextureRecipe Sea(int seed) => new()
    {
        Seed = seed, Sea = 0.62f, DeepSea = Color.Hex("#06203E"), Shore = Color.Hex("#1C6A8C"),
        Plain = Color.Hex("#4C6E4A"), Height = Color.Hex("#8C8466"), Clouds = 0.42f, Cloud = Color.Hex("#A8B8C8"),
        Ice = Color.Hex("#8CA0B0"),
    };

    private static PlanetTextureRecipe Ice(int seed) => new()
    {
        Seed = seed, Sea = 0.46f, DeepSea = Color.Hex("#0C2C3C"), Shore = Color.Hex("#3C7C8C"),
        Plain = Color.Hex("#7898A8"), Height = Color.Hex("#B0C4D0"), Ice = Color.Hex("#B8CCD8"), Clouds = 0.25f,
        Cloud = Color.Hex("#A8C0CC"), Craters = 0.15f,
    };

    private static PlanetTextureRecipe Sand(int seed) => new()
    {
        Seed = seed, Sea = 0.34f, DeepSea = Color.Hex("#0E3A44"), Shore = Color.Hex("#2C7C7C"),
        Plain = Color.Hex("#8C6A3C"), Height = Color.Hex("#C8A468"), Clouds = 0.2f, Cloud = Color.Hex("#C8BCA4"),
    };

    /// <summary>
    /// With Sea at 0 there are no colours for water here, so DeepSea and Shore keep the recipe's
    /// defaults.
    /// </summary>
    private static PlanetTextureRecipe Iron(int seed) => new()
    {
        Seed = seed, Sea = 0f, Plain = Color.Hex("#3E2018"), Height = Color.Hex("#9A6040"), Ice = Color.Hex("#B8A898"),
        Craters = 0.3f,
    };

    /// <summary>
    /// Sea is below zero here, unlike in the other palettes, and this is the only one that turns on
    /// HasBands.
    /// </summary>
    private static PlanetTextureRecipe Gas(int seed) => new()
    {
        Seed = seed, Sea = -1f, Plain = Color.Hex("#5A3A22"), Height = Color.Hex("#94683E"), Ice = Color.Hex("#6A4A34"),
        Clouds = 0.28f, HasBands = true, Cloud = Color.Hex("#D8BC8C"),
    };

    /// <summary>
    /// Only the start is raised, by 4 units, so a beam from (-70, 0, -20) begins at (-70, 4, -20)
    /// and ends exactly at the target's position.
    /// </summary>
    private static void AddBeam(Transform root, Vector3 from, Vector3 to, Color color)
    {
        var beam = new SceneObject("beam", root).AddComponent<LineRenderer>();
        beam.SharedMaterial = new Material(Shader.Find("Battle/Beam"));
        // Must match the number of points passed to SetPoints.
        beam.PointCount = 2;
        beam.SetPoints([from + new Vector3(0, 4, 0), to]);
        (beam.StartWidth, beam.EndWidth, beam.StartColor, beam.EndColor) = (3.4f, 3.4f, color, color);
        beam.TextureMode = LineTextureMode.Tile;
    }
}
