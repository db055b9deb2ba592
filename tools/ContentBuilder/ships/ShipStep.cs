/*
 * Runs the ship part of the content build. FindUnits yields a unit for each .ship file, with its
 * input files and a callback. When that runs, Build parses the recipe and passes it to the writers
 * of the role file, the models for battle, map and UI, the wreck and the two icons. Assets refer
 * to each other by path, so the models and the wreck share the mesh path made in Build. A
 * TemplateException is reported against the source file.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Builds warships: "ships/Anvil.ship" becomes all assets of SP_Anvil_001_Pre.</summary>
public sealed class ShipStep : IBuildStep
{
    private const string Extension = ".ship";
    private const string Wreck = "Assets/Res/Material/Battle/Wreck.mat";
    private const string WreckDust = "Assets/Res/Material/Battle/WreckDust.mat";

    /// <summary>
    /// A fixed line ending gives the same bytes on every platform.
    /// </summary>
    private static readonly JsonSerializerOptions writeOptions = new() { WriteIndented = true, NewLine = "\n" };

    public string Name => "ships";

    public IEnumerable<BuildUnit> FindUnits(ContentFolders folders) =>
        from file in folders.Find("ships", Extension)
        let name = Path.GetFileNameWithoutExtension(file)
        select new BuildUnit(
            name, [typeof(Mesh).Assembly.Location, file, .. folders.FindSourceFile(GetRolePath(GetModelName(name)))],
            result => Build(folders, file, name, result));

    private static string GetModelName(string name) => $"SP_{name}_001_Pre";

    private static string GetRolePath(string model) => ResHelper.GetResPath(ResPathTypeEnum.RoleData, model);

    private static void Build(ContentFolders folders, string file, string name, BuildUnitResult result)
    {
        try
        {
            var source = File.ReadAllBytes(file);
            var ship = JsonDataReader.Read<ShipRecipe>(source);
            var model = GetModelName(name);
            var mesh = $"Assets/Res/Mesh/Ship/{name}.mesh";
            // The mesh asset holds the hull's recipe, not its geometry. Serialising the parsed
            // ship.Hull instead would also write out values that the source omits.
            Write(mesh, new JsonObject { ["Hull"] = ShipJson.CopySection(source, "Hull") });
            result.WriteUnlessSaved(
                folders, GetRolePath(model), JsonSerializer.SerializeToUtf8Bytes(RoleWriter.Write(model, ship), writeOptions),
                line: 1);
            Write(ResHelper.GetResPath(ResPathTypeEnum.BattleSP, model), ModelWriter.WriteForBattle(mesh, ship));
            Write(ResHelper.GetResPath(ResPathTypeEnum.DungeonSP, $"D{model}"), ModelWriter.WriteForMap(mesh, ship));
            Write(
                ResHelper.GetResPath(ResPathTypeEnum.HomeMisc, $"SP_{name}_001_UI_Pre"),
                ModelWriter.WriteForUi(mesh, ship));
            // The section is copied a second time, because RecolorForWreck changes its argument
            // and the first copy already belongs to the mesh asset. A frigate breaks into 4 + 2 =
            // 6 fragments, a capital ship into 12.
            new WreckWriter(
                new JsonObject { ["Hull"] = RecolorForWreck(ShipJson.CopySection(source, "Hull")) },
                new FragmentRecipe { Hull = ship.Hull, Count = (int)ship.Class + 2 },
                new WreckStyle(mesh, Wreck, WreckDust, "#FF8A3C", ship.Size.Z, ship.BattleScale),
                Write).Write(ResPathTypeEnum.DemolitionSpaceship, model, $"Assets/Res/Mesh/Ship/Wreck/{name}");
            Write(ResHelper.GetResPath(ResPathTypeEnum.UISPPart, model), PartIconWriter.Write(ship));
            result.Write(
                ResHelper.GetResPath(ResPathTypeEnum.BattleShipIcon, $"IconShip_{name}"),
                PngWriter.Encode(ShipPainter.Paint(ship)));
        }
        catch (TemplateException error)
        {
            result.Report(file, error);
        }

        void Write(string path, JsonObject asset) =>
            result.Write(path, JsonSerializer.SerializeToUtf8Bytes(asset, writeOptions));
    }

    /// <summary>Recolours a hull for its wreck: burnt paint and dark engines.</summary>
    private static JsonNode? RecolorForWreck(JsonNode? hull)
    {
        const string BurntPaint = "#4E545E";
        (hull!["Paint"], hull["DarkPaint"], hull["EngineGlow"]) = (BurntPaint, "#23272F", "#2A1A14");
        // Parts can carry colours of their own, which the change above doesn't reach. A hull
        // without a list of parts skips the loop.
        foreach (var part in hull["Parts"]?.AsArray() ?? [])
        {
            (part!["Paint"], part["Glow"], part["HasTeamColor"]) = (BurntPaint, 0, false);
        }

        return hull;
    }
}
