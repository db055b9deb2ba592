using System.Numerics;
using System.Text.Json.Nodes;

namespace FleetClient.ContentBuilder;

/// <summary>Creates the templates of a ship's models.</summary>
internal static class ModelWriter
{
    private const string OwnPaint = "Login/Hull";
    private const string RaiderPaint = "Assets/Res/Film/RaiderHull.mat";
    private const string OwnFlame = "Login/Flame";
    private const string RaiderFlame = "Assets/Res/Film/RaiderFlame.mat";
    private const string ShownPaint = "Assets/Res/Material/Dock/Hull.mat";
    private const string ShownRaiderPaint = "Assets/Res/Material/Dock/RaiderHull.mat";
    private const string MapPaint = "Assets/Res/Material/Map/Ship.mat";
    private const string MapRaiderPaint = "Assets/Res/Material/Map/ShipRaider.mat";

    /// <summary>Length of every ship on a map, in world units, so that small ships stay visible.</summary>
    private const float MapLength = 110f;

    // The battle code finds these child objects by name.
    private const string Body = "GO_1";
    private const string Engines = "GO_2";

    private static readonly string[] partNames = ["Forward", "Back", "Left", "Right"];

    /// <summary>Model for the UI: the hull with engine flames. Slow machines use a simpler renderer.</summary>
    public static JsonObject WriteShown(string mesh, ShipRecipe ship)
    {
        var look = Painted(ship.IsRaider ? ShownRaiderPaint : ShownPaint);
        look["SharedMesh"] = mesh;
        return new JsonObject
        {
            ["SkinnedMeshRenderer"] = look, ["MeshRenderModifier"] = new JsonObject(), ["children"] = Flames(ship),
        };
    }

    /// <summary>Model for maps: the ship, and an anchor beside it for its label.</summary>
    public static JsonObject WriteMapped(string mesh, ShipRecipe ship)
    {
        var scale = MapLength / ship.Hull.Length;
        var body = Hull(mesh, ship);
        body["name"] = "Body";
        body["scale"] = Math.Round(scale, 3);
        body["MeshRenderer"] = Painted(ship.IsRaider ? MapRaiderPaint : MapPaint);
        body["children"] = Flames(ship);
        return new JsonObject
        {
            ["layer"] = "Battle",
            ["children"] = new JsonArray(
                body,
                new JsonObject { ["name"] = "Beside", ["position"] = ShipJson.Numbers(new(ship.Size.X * scale * 0.6f, 0, 0)) }),
        };
    }

    /// <summary>
    /// Model for battles. The first box collider only measures the ship and is disabled; hits are detected by the colliders
    /// of its parts.
    /// </summary>
    public static JsonObject WriteFighting(string mesh, ShipRecipe ship)
    {
        var body = Hull(mesh, ship);
        body["name"] = Body;
        body["scale"] = Math.Round(ship.Boldness, 2);
        body["DemolitionFlag"] = new JsonObject();
        return new JsonObject
        {
            ["layer"] = "Battle",
            ["BoxCollider"] = new JsonObject { ["Size"] = ShipJson.Numbers(ship.Size), ["enabled"] = false },
            ["SPDemolitionMC"] = new JsonObject(),
            ["children"] = new JsonArray(
            [
                body,
                new JsonObject
                {
                    ["name"] = Engines, ["scale"] = Math.Round(ship.Boldness, 2), ["DemolitionFlag"] = new JsonObject(),
                    ["children"] = new JsonArray([.. ship.Hull.Nozzles.Select(Anchor)]),
                },
                .. ship.Parts.Select(Part),
            ]),
        };
    }

    private static JsonArray Flames(ShipRecipe ship) => new([.. ship.Hull.Nozzles.Select(nozzle => new JsonObject
    {
        ["position"] = ShipJson.Numbers(nozzle.Place),
        ["scale"] = ShipJson.Numbers(nozzle.Radius * new Vector3(1.05f, 1.05f, 9)),
        ["MeshFilter"] = new JsonObject { ["SharedMesh"] = "Login/Flame" },
        ["MeshRenderer"] = Painted(ship.IsRaider ? RaiderFlame : OwnFlame),
    })]);

    private static JsonObject Hull(string mesh, ShipRecipe ship) => new()
    {
        ["MeshFilter"] = new JsonObject { ["SharedMesh"] = mesh },
        ["MeshRenderer"] = Painted(ship.IsRaider ? RaiderPaint : OwnPaint),
    };

    private static JsonObject Painted(string material) => new() { ["SharedMaterials"] = new JsonArray(material) };

    /// <summary>Anchor for engine effects, which are made for a nozzle with a radius of 1.</summary>
    private static JsonObject Anchor((Vector3 Place, float Radius) nozzle, int index) => new()
    {
        ["name"] = $"Engine_{index + 1}",
        ["position"] = ShipJson.Numbers(nozzle.Place),
        ["scale"] = Math.Round(nozzle.Radius, 2),
    };

    private static JsonObject Part(ShipBox box, int index) => new()
    {
        ["name"] = $"Part_{partNames[index]}",
        ["layer"] = "SPPart",
        ["position"] = ShipJson.Numbers(box.Center),
        ["BoxCollider"] = new JsonObject { ["Size"] = ShipJson.Numbers(box.Size) },
        ["CollisionMC"] = new JsonObject
        {
            ["m_collisionType"] = nameof(CollisionTypeEnum.SPPart),
            ["m_spaceshipPartType"] = partNames[index],
        },
    };
}
