using System.Numerics;
using System.Text.Json.Nodes;

namespace FleetClient.ContentBuilder;

/// <summary>Creates the templates of a ship's models.</summary>
internal static class ModelWriter
{
    private const string HullMaterial = "Login/Hull";
    private const string RaiderHullMaterial = "Assets/Res/Film/RaiderHull.mat";
    private const string FlameMaterial = "Login/Flame";
    private const string RaiderFlameMaterial = "Assets/Res/Film/RaiderFlame.mat";
    private const string UiHullMaterial = "Assets/Res/Material/Dock/Hull.mat";
    private const string UiRaiderHullMaterial = "Assets/Res/Material/Dock/RaiderHull.mat";
    private const string MapHullMaterial = "Assets/Res/Material/Map/Ship.mat";
    private const string MapRaiderHullMaterial = "Assets/Res/Material/Map/ShipRaider.mat";

    /// <summary>Length of every ship on a map, in world units, so that small ships stay visible.</summary>
    private const float MapShipLength = 110f;

    // The battle code finds these child objects by name.
    private const string Body = "GO_1";
    private const string Engines = "GO_2";

    private static readonly string[] partNames = ["Forward", "Back", "Left", "Right"];

    /// <summary>Model for the UI: the hull with engine flames. Slow machines use a simpler renderer.</summary>
    public static JsonObject WriteForUi(string mesh, ShipRecipe ship)
    {
        var renderer = CreateRenderer(ship.IsRaider ? UiRaiderHullMaterial : UiHullMaterial);
        renderer["SharedMesh"] = mesh;
        return new JsonObject
        {
            ["SkinnedMeshRenderer"] = renderer, ["MeshRenderModifier"] = new JsonObject(), ["children"] = CreateFlames(ship),
        };
    }

    /// <summary>Model for maps: the ship, and an anchor beside it for its label.</summary>
    public static JsonObject WriteForMap(string mesh, ShipRecipe ship)
    {
        var scale = MapShipLength / ship.Size.Z;
        var body = CreateHull(mesh, ship);
        body["name"] = "Body";
        body["scale"] = Math.Round(scale, 3);
        body["MeshRenderer"] = CreateRenderer(ship.IsRaider ? MapRaiderHullMaterial : MapHullMaterial);
        body["children"] = CreateFlames(ship);
        return new JsonObject
        {
            ["layer"] = "Battle",
            ["children"] = new JsonArray(
                body,
                new JsonObject { ["name"] = "Beside", ["position"] = ShipJson.ToArray(new(ship.Size.X * scale * 0.6f, 0, 0)) }),
        };
    }

    /// <summary>
    /// Model for battles. The first box collider only measures the ship and is disabled; hits are detected by the colliders
    /// of its parts.
    /// </summary>
    public static JsonObject WriteForBattle(string mesh, ShipRecipe ship)
    {
        var body = CreateHull(mesh, ship);
        body["name"] = Body;
        body["scale"] = Math.Round(ship.BattleScale, 2);
        body["DemolitionFlag"] = new JsonObject();
        return new JsonObject
        {
            ["layer"] = "Battle",
            ["BoxCollider"] = new JsonObject { ["Size"] = ShipJson.ToArray(ship.Size), ["enabled"] = false },
            ["SPDemolitionMC"] = new JsonObject(),
            ["children"] = new JsonArray(
            [
                body,
                new JsonObject
                {
                    ["name"] = Engines, ["scale"] = Math.Round(ship.BattleScale, 2), ["DemolitionFlag"] = new JsonObject(),
                    ["children"] = new JsonArray([.. ship.Hull.Nozzles.Select(CreateEngineAnchor)]),
                },
                .. ship.Parts.Select(CreatePart),
            ]),
        };
    }

    private static JsonArray CreateFlames(ShipRecipe ship) => new([.. ship.Hull.Nozzles.Select(nozzle => new JsonObject
    {
        ["position"] = ShipJson.ToArray(nozzle.Place),
        ["scale"] = ShipJson.ToArray(nozzle.Radius * new Vector3(1.05f, 1.05f, 9)),
        ["MeshFilter"] = new JsonObject { ["SharedMesh"] = "Login/Flame" },
        ["MeshRenderer"] = CreateRenderer(ship.IsRaider ? RaiderFlameMaterial : FlameMaterial),
    })]);

    private static JsonObject CreateHull(string mesh, ShipRecipe ship) => new()
    {
        ["MeshFilter"] = new JsonObject { ["SharedMesh"] = mesh },
        ["MeshRenderer"] = CreateRenderer(ship.IsRaider ? RaiderHullMaterial : HullMaterial),
    };

    private static JsonObject CreateRenderer(string material) => new() { ["SharedMaterials"] = new JsonArray(material) };

    /// <summary>Anchor for engine effects, which are made for a nozzle with a radius of 1.</summary>
    private static JsonObject CreateEngineAnchor((Vector3 Place, float Radius) nozzle, int index) => new()
    {
        ["name"] = $"Engine_{index + 1}",
        ["position"] = ShipJson.ToArray(nozzle.Place),
        ["scale"] = Math.Round(nozzle.Radius, 2),
    };

    private static JsonObject CreatePart(ShipBox box, int index) => new()
    {
        ["name"] = $"Part_{partNames[index]}",
        ["layer"] = "SPPart",
        ["position"] = ShipJson.ToArray(box.Center),
        ["BoxCollider"] = new JsonObject { ["Size"] = ShipJson.ToArray(box.Size) },
        ["CollisionMC"] = new JsonObject
        {
            ["m_collisionType"] = nameof(CollisionTypeEnum.SPPart),
            ["m_spaceshipPartType"] = partNames[index],
        },
    };
}
