/*
 * Compares the asset paths that tables, skill files and model files mention with the assets that
 * were built. FindUnits gathers the three kinds of input, and Check goes through the tables first
 * and then through the skill and model files, whose references come from Read. Read signals
 * unusable content with a JsonException, which Check turns into a build error for that file before
 * it continues with the next.
 */
using System.Text.Json;
using Orv;
using XPlay;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Finds missing effects, sounds, models and scenes that tables and skill files reference, weapons that fire nothing,
/// devices that nobody can get, and damaged skill and model files. At run time none of these raises an error.
/// </summary>
public sealed class AssetReferenceStep : IBuildStep
{
    private const string SkillFolder = "Assets/Res/Data/Skill/";
    private const string RoleFolder = "Assets/Res/Data/Role/";

    /// <summary>
    /// Path prefixes of the assets that count as existing. A file elsewhere is unknown to this
    /// step, so a skill that references it is reported; a new folder for such assets must be added
    /// here. The slashes at the end keep folders with a longer name from matching.
    /// </summary>
    private static readonly string[] assetFolders =
    [
        SkillFolder, RoleFolder, "Assets/Res/AI/", "Assets/Res/Audio/Sound3DS/", "Assets/Res/Prefab/Battle/",
        "Assets/Res/Prefab/Map/", "Assets/Res/Prefab/Dungeon/", "Assets/Res/Texture/UI/Icon/", "Assets/Res/IconShip/",
        "Assets/Res/UIAtlas/Legion/", "Assets/Res/Scene/", "Assets/Res/Prefab/CameraPath/",
    ];

    public string Name => "looks";

    public IEnumerable<BuildUnit> FindUnits(ContentFolders folders)
    {
        var tables = RowAssetReferences.FindFiles(folders).ToList();
        var deviceFiles = UnusedDeviceCheck.FindFiles(folders).ToList();
        // Limits the inputs to these folders, so other assets don't belong to the unit.
        var assets = folders.FindBuiltAssets("Assets").Where(static asset => assetFolders.Any(asset.Path.StartsWith)).ToList();
        yield return new BuildUnit(
            "all",
            [typeof(IConfig).Assembly.Location, .. tables, .. deviceFiles, .. assets.Select(static asset => asset.File)],
            result => Check(tables, deviceFiles, assets, result));
    }

    private static void Check(
        List<string> tables, List<string> deviceFiles, List<(string Path, string File)> assets, BuildUnitResult result)
    {
        var assetPaths = assets.Select(static asset => asset.Path).ToHashSet();
        // The query is lazy, so this loop is what runs the check of each table. The device table
        // is then also compared with the files that can hand out devices.
        foreach (var table in tables.Select(file => RowAssetReferences.Check(file, assetPaths, result)))
        {
            if (table.Table.RowType == typeof(Orv.Config.Device))
            {
                UnusedDeviceCheck.Check(table, deviceFiles);
            }
        }

        foreach (var (path, file) in assets.Where(static asset =>
            asset.Path.StartsWith(SkillFolder) || asset.Path.StartsWith(RoleFolder)))
        {
            // Encloses the enumeration as well as the call, because references may be produced
            // while the loop runs. A damaged file doesn't stop the check of the others.
            try
            {
                // Reports a missing asset once per file, however often the file mentions it.
                foreach (var missing in Read(path, file).Distinct().Where(asset => !assetPaths.Contains(asset)))
                {
                    result.Report(new BuildError(file, 1, $"file '{missing}' not found"));
                }
            }
            catch (JsonException error)
            {
                result.Report(BuildError.FromJsonError(file, error));
            }
        }
    }

    /// <summary>Asset paths that a skill or model file references.</summary>
    /// <exception cref="JsonException">The file is damaged or has no usable content.</exception>
    private static IEnumerable<string> Read(string path, string file)
    {
        // Models reference no assets that are checked here, so a valid one returns an empty list.
        // Content that is null, has no shapes or isn't whole throws.
        if (path.StartsWith(RoleFolder))
        {
            return Orv.JsonHelper.FromJson<RoleData>(File.ReadAllText(file)) is { shapes.Count: > 0 } role
                && RoleFileReader.IsWhole(role) ? [] : throw new JsonException("the model has no collision shape");
        }

        // Files in the skill folder have two formats, and only the prefix of the name tells them
        // apart: "emitter_1" would be read as an emitter, any other name as a timeline.
        if (!path.StartsWith(SkillFolder + "emitter_"))
        {
            return SkillAssetReferences.Find(SkillTimelineSerializer.Read(File.ReadAllBytes(file)));
        }

        var emitter = Orv.JsonHelper.FromJson<EmitterData>(File.ReadAllText(file));
        // At least one mouth must have bullets; empty ones beside it are accepted. IsComplete
        // comes first, because the emitter may be null.
        return XPlayUtility.IsComplete(emitter) && emitter!.mouths.Exists(static mouth => mouth.bullets.Count > 0)
            ? SkillAssetReferences.Find(emitter)
            : throw new JsonException("the emitter fires no bullets, or too many");
    }
}
