using System.Text.Json;
using Orv;
using XPlay;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Names the effects, sounds and models that weapons, ships, drones and asteroids ask for and nobody has made, the scenes
/// of battles and maps, devices that fire nothing or that nobody has, and damaged files of skills and models. No battle
/// would tell of them.
/// </summary>
public sealed class LooksStep : IContentStep
{
    private const string Skills = "Assets/Res/Data/Skill/";
    private const string Roles = "Assets/Res/Data/Role/";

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
            if (table.Table.RowType == typeof(Orv.Config.Device))
            {
                UnusedDeviceCheck.Check(table, carriers);
            }
        }

        foreach (var (path, file) in assets.Where(static asset =>
            asset.Path.StartsWith(Skills) || asset.Path.StartsWith(Roles)))
        {
            try
            {
                foreach (var missing in Read(path, file).Distinct().Where(asset => !known.Contains(asset)))
                {
                    result.Report(new Mistake(file, 1, $"there is no '{missing}'"));
                }
            }
            catch (JsonException error)
            {
                result.Report(Mistake.Of(file, error));
            }
        }
    }

    /// <summary>What the file asks for.</summary>
    /// <exception cref="JsonException">It is damaged, or says nothing.</exception>
    private static IEnumerable<string> Read(string path, string file)
    {
        if (path.StartsWith(Roles))
        {
            return Orv.JsonHelper.FromJson<RoleData>(File.ReadAllText(file)) is { shapes.Count: > 0 } role
                && RoleFile.IsWhole(role) ? [] : throw new JsonException("nothing of this model can be hit");
        }

        if (!path.StartsWith(Skills + "emitter_"))
        {
            return SkillLooks.Find(SkillTimeline.Read(File.ReadAllBytes(file)));
        }

        var emitter = Orv.JsonHelper.FromJson<EmitterData>(File.ReadAllText(file));
        return XPlayUtility.IsWhole(emitter) && emitter!.mouths.Exists(static mouth => mouth.bullets.Count > 0)
            ? SkillLooks.Find(emitter)
            : throw new JsonException("this emitter fires nothing, or far too much");
    }
}
