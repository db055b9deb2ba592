/*
 * Turns each .effects file into one build unit, whose callback writes a template and its materials
 * for each entry of the list. FindUnits only gathers input files; Build does the work when the
 * unit's callback is called. It matches each entry to a kind file, then calls Write for the normal
 * colour and once more if the enemy colour isn't fully transparent. Write expands the quality
 * levels, AddComponents completes each template, and the local function Store serializes the JSON
 * and attaches the entry's line number.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Builds effects from effect lists, such as "effects/Hits.effects", and the templates in "effects/kinds".</summary>
public sealed class EffectStep : IBuildStep
{

    // Skill effects have a variant for each quality level.
    private static readonly (string Suffix, float Density)[] qualityLevels = [("_Low", 0.35f), ("_Mid", 0.65f), ("_High", 1f)];
    private static readonly (string Suffix, float Density)[] singleLevel = [("", 1f)];

    private static readonly JsonSerializerOptions writeOptions = new() { WriteIndented = true, NewLine = "\n" };

    public string Name => "effects";

    public IEnumerable<BuildUnit> FindUnits(ContentFolders folders)
    {
        var kinds = folders.Find("effects/kinds", ".json");
        // All kind files are inputs of each unit, because the kinds that a list uses are only
        // known once Build has read it.
        return from file in folders.Find("effects", ".effects")
               select new BuildUnit(
                   Path.GetFileNameWithoutExtension(file),
                   [file, .. kinds, typeof(Mesh).Assembly.Location, typeof(ResHelper).Assembly.Location],
                   result => Build(file, kinds, result));
    }

    private static void Build(string file, IReadOnlyList<string> kinds, BuildUnitResult result)
    {
        try
        {
            var list = JsonDataReader.Read<EffectList>(File.ReadAllBytes(file));
            foreach (var (name, effect) in list.Effects)
            {
                // Used for error reports and passed along with each output of this entry.
                var line = FindLine(file, name);
                // The name must match exactly, including case. An unknown kind is reported and
                // skipped, so the remaining entries are still built.
                if (kinds.FirstOrDefault(kind => Path.GetFileNameWithoutExtension(kind) == effect.Kind) is not { } kindFile)
                {
                    result.Report(new BuildError(file, line, $"unknown effect kind '{effect.Kind}'"));
                    continue;
                }

                Write(list.Place, name, effect, new EffectKind(kindFile), effect.Color, Store);
                if (effect.Foe.A > 0)
                {
                    Write(list.Place, $"{name}_Foe", effect, new EffectKind(kindFile), effect.Foe, Store);
                }

                void Store(string path, JsonNode asset) =>
                    result.Write(path, JsonSerializer.SerializeToUtf8Bytes(asset, writeOptions), line);
            }
        }
        catch (TemplateException error)
        {
            result.Report(file, error);
        }
    }

    private static void Write(
        ResPathTypeEnum pathType, string name, EffectEntry effect, EffectKind kind, Color color,
        Action<string, JsonNode> write)
    {
        // For skills, the path format is used directly: GetResPath would add a quality level.
        var (format, hasLevels) = pathType switch
        {
            ResPathTypeEnum.BattleSkill => (ResDefine.RP_Battle_Skill, true),
            ResPathTypeEnum.DungeonSkill => (ResDefine.RP_Dungeon_Skill, true),
            _ => (ResHelper.GetResPath(pathType, "{0}"), false),
        };
        // The name already includes "_Foe" for the enemy variant, so the two colours get separate
        // material files.
        var materialPath = $"Assets/Res/Material/{(pathType == ResPathTypeEnum.DungeonSkill ? "Map" : "Battle")}/Effects/{name}";
        foreach (var (suffix, density) in hasLevels ? qualityLevels : singleLevel)
        {
            // Each call parses the template again, so the particle reduction of one level doesn't
            // carry over to the next. A count of 10 becomes 4 at density 0.35, 7 at 0.65 and stays
            // 10 at 1.
            var (template, materials) = kind.Build(color, materialPath, density);
            write(string.Format(format, name + suffix), AddComponents(template, effect));
            // Material paths have no level suffix, so all levels share one set, written only with
            // the last level. That level must keep density 1, because the reduction also runs over
            // the materials.
            if (suffix == qualityLevels[^1].Suffix || !hasLevels)
            {
                foreach (var (material, materialJson) in materials)
                {
                    write($"{materialPath}_{material}.mat", materialJson!);
                }
            }
        }
    }

    /// <summary>
    /// Adds the common components. A scaled template gets a parent object, because the code that shows the effect sets the
    /// scale of the root.
    /// </summary>
    private static JsonObject AddComponents(JsonObject template, EffectEntry effect)
    {
        // The template is changed in place, which is possible because EffectKind.Build returns a
        // new tree each time.
        var root = template;
        if (effect.Size != 1f)
        {
            template["scale"] = effect.Size;
            template["position"] = new JsonArray(effect.At.X, effect.At.Y, effect.At.Z);
            root = new JsonObject { ["children"] = new JsonArray(template) };
        }

        // Keeps a layer that the template sets itself. If the root is the new parent, it has none
        // yet and gets "Battle", while the template's own layer stays on the child.
        root["layer"] ??= "Battle";
        root["ParticleParamMC"] = new JsonObject { ["m_duration"] = effect.Seconds, ["m_pointLightRN"] = effect.Light };
        return root;
    }

    /// <summary>
    /// Returns the first line that contains the name in quotes, counted from 1: index 4 gives 5.
    /// Without a match, FindIndex returns -1 and the result is 0.
    /// </summary>
    private static int FindLine(string file, string name) =>
        Array.FindIndex(File.ReadAllLines(file), line => line.Contains($"\"{name}\"")) + 1;
}
