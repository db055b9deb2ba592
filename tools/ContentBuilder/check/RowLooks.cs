using Orv;
using Orv.Config;
using static FleetClient.ResPathTypeEnum;

namespace FleetClient.ContentBuilder;

/// <summary>The models, wrecks and minds that ships, drones and asteroids name in their tables.</summary>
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
    ];

    /// <summary>The source files of the tables that name any.</summary>
    public static IEnumerable<string> FindFiles(ContentFolders folders) => folders.Find("tables", ".json")
        .Where(static file => all.Any(look => look.Row.Name == Path.GetFileNameWithoutExtension(file)));

    public static void Check(string file, IReadOnlySet<string> assets, UnitResult result)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        var type = typeof(IConfig).Assembly.GetType($"Orv.Config.{name}Category", throwOnError: true)!;
        var source = SourceRow.ReadAll(File.ReadAllBytes(file));
        var table = new SourceTable(type, file, source, Languages.Default, result.Report);
        foreach (var look in all.Where(look => look.Row == table.Table.RowType))
        {
            for (var i = 0; i < table.Table.Rows.Count; i++)
            {
                if (look.Name(table.Table.Rows[i]) is { Length: > 0 } wanted
                    && ResHelper.GetResPath(look.Kind, wanted) is var path && !assets.Contains(path))
                {
                    table.Complain(i, $"there is no '{path}'");
                }
            }
        }
    }

    private static string? WreckOf(string? model) => string.IsNullOrEmpty(model) ? null : model + "_Demo_High";

    private static Look Of<TRow>(ResPathTypeEnum kind, Func<TRow, string?> name) =>
        new(typeof(TRow), kind, row => name((TRow)row));

    private sealed record Look(Type Row, ResPathTypeEnum Kind, Func<IConfig, string?> Name);
}
