using Orv;
using Orv.Config;
using static FleetClient.ResPathTypeEnum;

namespace FleetClient.ContentBuilder;

/// <summary>The models, wrecks and minds that ships, drones and asteroids name in their tables, and what devices fire.</summary>
internal static class RowLooks
{
    private static readonly Look[] all =
    [
        Of<Orv.Config.Spaceship>(BattleSP, static row => row.modelRN),
        Of<Orv.Config.Spaceship>(RoleData, static row => row.modelRN),
        Of<Orv.Config.Spaceship>(DemolitionSpaceship, static row => WreckOf(row.modelRN)),
        Of<Orv.Config.Spaceship>(BattleSPAI, static row => row.spaceshipAIRN),
        Of<BattleEnemy>(BattleSPAI, static row => row.spAIRN),
        Of<Orv.Config.Drone>(BattleDrone, static row => row.modelRN),
        Of<Orv.Config.Drone>(RoleData, static row => row.modelRN),
        Of<Orv.Config.Drone>(BattleDrone, static row => row.trailRN),
        Of<Orv.Config.BattleElement>(ResPathTypeEnum.BattleElement, static row => row.skillRN),
        Of<Orv.Config.BattleElement>(RoleData, static row => row.skillRN),
        Of<Orv.Config.BattleElement>(DemolitionElement, static row => WreckOf(row.skillRN)),
        new(typeof(Device), static row => PathDefine.GetSkillDataPath(((Device)row).skillRenderId))
        {
            Problem = static (row, _) =>
                $"it fires nothing: no line in weapons/ has \"Skill\": {((Device)row).skillRenderId}",
        },
    ];

    /// <summary>The source files of the tables that name any.</summary>
    public static IEnumerable<string> FindFiles(ContentFolders folders) => folders.Find("tables", ".json")
        .Where(static file => all.Any(look => look.Row.Name == Path.GetFileNameWithoutExtension(file)));

    /// <returns>The table.</returns>
    public static SourceTable Check(string file, IReadOnlySet<string> assets, UnitResult result)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        var type = typeof(IConfig).Assembly.GetType($"Orv.Config.{name}Category", throwOnError: true)!;
        var source = SourceRow.ReadAll(File.ReadAllBytes(file));
        var table = new SourceTable(type, file, source, Languages.Default, result.Report);
        foreach (var look in all.Where(look => look.Row == table.Table.RowType))
        {
            for (var i = 0; i < table.Table.Rows.Count; i++)
            {
                var row = table.Table.Rows[i];
                if (look.Path(row) is { } path && !assets.Contains(path))
                {
                    table.Complain(i, look.Problem(row, path));
                }
            }
        }

        return table;
    }

    private static string? WreckOf(string? model) => string.IsNullOrEmpty(model) ? null : model + "_Demo_High";

    private static Look Of<TRow>(ResPathTypeEnum kind, Func<TRow, string?> name) => new(
        typeof(TRow), row => name((TRow)row) is { Length: > 0 } wanted ? ResHelper.GetResPath(kind, wanted) : null);

    /// <param name="Path">The asset that a row needs; none when it names none.</param>
    private sealed record Look(Type Row, Func<IConfig, string?> Path)
    {
        public Func<IConfig, string, string> Problem { get; init; } = static (_, path) => $"there is no '{path}'";
    }
}
