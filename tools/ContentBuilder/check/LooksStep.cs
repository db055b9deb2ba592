/*
 * Checks that assets named in tables and skill files exist. FindUnits gathers the tables, the
 * carriers and the built assets, and passes them to Check. Check first runs RowLooks over the
 * tables, then reads the skill and model files for further references. Both parts compare with the
 * same set of known paths, and both report to the same result.
 */
using System.Text.Json;
using Orv;
using XPlay;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Finds missing effects, sounds, models and scenes that tables and skill files reference, weapons that fire nothing,
/// devices that nobody can get, and damaged skill and model files. At run time none of these raises an error.
/// </summary>
public sealed class LooksStep : IContentStep
{
    private const string Skills = "Assets/Res/Data/Skill/";
    private const string Roles = "Assets/Res/Data/Role/";

    /// <summary>
    /// Only assets in these folders count as known. A reference to any other folder is reported as
    /// missing, so a new kind of reference needs its folder here.
    /// </summary>
    private static readonly string[] places =
    [
        Skills, Roles, "Assets/Res/AI/", "Assets/Res/Audio/Sound3DS/", "Assets/Res/Prefab/Battle/",
        "Assets/Res/Prefab/Map/", "Assets/Res/Prefab/Dungeon/", "Assets/Res/Texture/UI/Icon/", "Assets/Res/IconShip/",
        "Assets/Res/UIAtlas/Legion/", "Assets/Res/Scene/", "Assets/Res/Prefab/CameraPath/",
    ];

    public string Name => "looks";

    public IEnumerable<ContentUnit> FindUnits(ContentFolders folders)
    {
        var tables = RowLooks.FindFiles(folders).ToList();
        var carriers = UnusedDeviceCheck.FindFiles(folders).ToList();
        var assets = folders.FindBuilt("Assets").Where(static asset => places.Any(asset.Path.StartsWith)).ToList();
        yield return new ContentUnit(
            "all",
            [typeof(IConfig).Assembly.Location, .. tables, .. carriers, .. assets.Select(static asset => asset.File)],
            result => Check(tables, carriers, assets, result));
    }

    private static void Check(
        List<string> tables, List<string> carriers, List<(string Path, string File)> assets, UnitResult result)
    {
        var known = assets.Select(static asset => asset.Path).ToHashSet();
        foreach (var table in tables.Select(file => RowLooks.Check(file, known, result)))
        {
            // RowLooks.Check has already loaded the table, so the device check reuses it instead
            // of reading the file again.
            if (table.Table.RowType == typeof(Orv.Config.Device))
            {
                UnusedDeviceCheck.Check(table, carriers);
            }
        }

        // Assets in the other folders only serve as targets of references and aren't opened.
        foreach (var (path, file) in assets.Where(static asset =>
            asset.Path.StartsWith(Skills) || asset.Path.StartsWith(Roles)))
        {
            try
            {
                // Distinct reduces five references to the same missing asset to one error. Read's
                // exceptions arrive inside this try, so one damaged file doesn't stop the others.
                foreach (var missing in Read(path, file).Distinct().Where(asset => !known.Contains(asset)))
                {
                    result.Report(new Mistake(file, 1, $"file '{missing}' not found"));
                }
            }
            catch (JsonException error)
            {
                result.Report(Mistake.Of(file, error));
            }
        }
    }

    /// <summary>Asset paths that a skill or model file references.</summary>
    /// <exception cref="JsonException">The file is damaged or has no usable content.</exception>
    private static IEnumerable<string> Read(string path, string file)
    {
        if (path.StartsWith(Roles))
        {
            // A model file contributes no references: it either passes with an empty list or
            // throws.
            return Orv.JsonHelper.FromJson<RoleData>(File.ReadAllText(file)) is { shapes.Count: > 0 } role
                && RoleFile.IsWhole(role) ? [] : throw new JsonException("the model has no collision shape");
        }

        // Models have returned above, so this separates timelines from emitters by the start of
        // the file name.
        if (!path.StartsWith(Skills + "emitter_"))
        {
            return SkillLooks.Find(SkillTimeline.Read(File.ReadAllBytes(file)));
        }

        var emitter = Orv.JsonHelper.FromJson<EmitterData>(File.ReadAllText(file));
        // One mouth with a bullet is enough; emitters without any are treated like damaged files.
        return XPlayUtility.IsComplete(emitter) && emitter!.mouths.Exists(static mouth => mouth.bullets.Count > 0)
            ? SkillLooks.Find(emitter)
            : throw new JsonException("the emitter fires no bullets, or too many");
    }
}
