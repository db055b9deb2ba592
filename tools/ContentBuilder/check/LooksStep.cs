using Orv;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Names the effects, sounds and models that weapons, ships, drones and asteroids ask for and nobody has made. Battles go
/// on without them, so nobody would hear of it.
/// </summary>
public sealed class LooksStep : IContentStep
{
    private const string Skills = "Assets/Res/Data/Skill/";

    private static readonly string[] places =
        [Skills, "Assets/Res/Data/Role/", "Assets/Res/AI/", "Assets/Res/Audio/Sound3DS/", "Assets/Res/Prefab/Battle/"];

    public string Name => "looks";

    public IEnumerable<ContentUnit> FindUnits(ContentFolders folders)
    {
        var tables = RowLooks.FindFiles(folders).ToList();
        var assets = folders.FindBuilt("Assets").Where(static asset => places.Any(asset.Path.StartsWith)).ToList();
        yield return new ContentUnit(
            "all", [typeof(IConfig).Assembly.Location, .. tables, .. assets.Select(static asset => asset.File)],
            result => Check(tables, assets, result));
    }

    private static void Check(List<string> tables, List<(string Path, string File)> assets, UnitResult result)
    {
        var known = assets.Select(static asset => asset.Path).ToHashSet();
        tables.ForEach(file => RowLooks.Check(file, known, result));
        foreach (var (path, file) in assets.Where(static asset => asset.Path.StartsWith(Skills)))
        {
            var (name, wanted) = Read(path, file);
            foreach (var missing in wanted.Distinct().Where(asset => !known.Contains(asset)))
            {
                result.Report(new Mistake(file, 1, $"{name}: there is no '{missing}'"));
            }
        }
    }

    private static (string? Name, IEnumerable<string> Wanted) Read(string path, string file)
    {
        if (path.StartsWith(Skills + "emitter_"))
        {
            var emitter = Orv.JsonHelper.FromJson<EmitterData>(File.ReadAllText(file))!;
            return (emitter.name, SkillLooks.Find(emitter));
        }

        var timeline = SkillTimeline.Read(File.ReadAllBytes(file));
        return (timeline.GroupDatas.FirstOrDefault()?.groupName, SkillLooks.Find(timeline));
    }
}
