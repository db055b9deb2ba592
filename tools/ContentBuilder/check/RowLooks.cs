/*
 * Tests the rows of source tables for references to missing assets and for devices and weapons
 * that have no effect. LooksStep calls FindFiles to choose the tables, then Check for each of them
 * with the set of built asset paths. Check loads the table, picks the entries of the list that fit
 * its row type and lets each look at every row. The Of and OfAll helpers turn column selectors
 * into such entries, which return a message for a bad row and null for a good one.
 */
using Orv;
using Orv.Config;
using static FleetClient.ResPathTypeEnum;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Finds missing assets that table rows reference: models, wrecks and AI files of ships, drones and asteroids, and scenes,
/// without which loading would never end. Also finds devices without an effect.
/// </summary>
internal static class RowLooks
{
    /// <summary>
    /// Several entries may share a row type: a Spaceship's modelRN alone must lead to a battle
    /// model, a role file and a wreck. A new entry for a type without one also makes FindFiles
    /// include that table. For weapons, a droneId above 0 replaces targetType, and the columns only
    /// matter if damage1 is above 0.
    /// </summary>
    private static readonly Look[] all =
    [
        Of<Orv.Config.Spaceship>(BattleSP, static row => row.modelRN),
        Of<Orv.Config.Spaceship>(RoleData, static row => row.modelRN),
        Of<Orv.Config.Spaceship>(DemolitionSpaceship, static row => WreckOf(row.modelRN)),
        Of<Orv.Config.Spaceship>(BattleShipIcon, static row => row.iconRN),
        Of<Orv.Config.Spaceship>(BattleSPAI, static row => row.spaceshipAIRN),
        OfAll<Battle>(BattleScene, static row => row.sceneRNs),
        Of<Battle>(BattleCameraPath, static row => row.opCameraPathRN),
        OfAll<DungeonTemplate>(DungeonScene, static row => row.sceneRNs),
        Of<BattleEnemy>(BattleSPAI, static row => row.spAIRN),
        Of<Orv.Config.Drone>(BattleDrone, static row => row.modelRN),
        Of<Orv.Config.Drone>(RoleData, static row => row.modelRN),
        Of<Orv.Config.Drone>(BattleDrone, static row => row.trailRN),
        Of<Orv.Config.BattleElement>(ResPathTypeEnum.BattleElement, static row => row.skillRN),
        Of<Orv.Config.BattleElement>(RoleData, static row => row.skillRN),
        Of<Orv.Config.BattleElement>(DemolitionElement, static row => WreckOf(row.skillRN)),
        Of<Orv.Config.Spaceship>(DungeonSP, static row => row.dungeonModelRN),
        Of<DungeonElement>(ResPathTypeEnum.DungeonPlanet, static row => row.model),
        Of<DungeonElement>(BattleSkillIcon, static row => row.icon),
        Of<HeadPortraits>(BattleSkillIcon, static row => row.portraitIcon),
        Of<Orv.Config.Frame>(BattleSkillIcon, static row => row.frameIcon),
        Of<Currency>(BattleSkillIcon, static row => row.iconRN),
        Of<Orv.Config.LegionLogo>(LegionSprite, static row => row.picRN),
        Of<DungeonTemplate>(BattleSkillIcon, static row => row.mapIcon),
        Of<Device>(BattleSkillIcon, static row => row.iconRN),
        Of<Device>(static (row, assets) => assets.Contains(PathDefine.GetSkillDataPath(row.skillRenderId))
            ? null : $"the device fires nothing: no weapon in weapons/ has \"Skill\": {row.skillRenderId}"),
        Of<DeviceTypeWeapon>(static (row, _) => row.damage1 > 0 && FindZeros(row) is { Length: > 0 } columns
            ? $"the weapon does no damage, because these columns are empty: {columns}" : null),
    ];

    /// <summary>Source files of the tables that are checked.</summary>
    public static IEnumerable<string> FindFiles(ContentFolders folders) => folders.Find("tables", ".json")
        .Where(static file => all.Any(look => look.Row.Name == Path.GetFileNameWithoutExtension(file)));

    /// <returns>The loaded table.</returns>
    public static SourceTable Check(string file, IReadOnlySet<string> assets, UnitResult result)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        // The class name comes from the file name, as Device.json gives Orv.Config.DeviceCategory.
        // An unknown name throws here instead of returning null.
        var type = typeof(IConfig).Assembly.GetType($"Orv.Config.{name}Category", throwOnError: true)!;
        var source = SourceRow.ReadAll(File.ReadAllBytes(file));
        var table = new SourceTable(type, file, source, Languages.Default, result.Report);
        // Entries for other row types have to be left out, because their cast would fail on these
        // rows.
        foreach (var look in all.Where(look => look.Row == table.Table.RowType))
        {
            for (var i = 0; i < table.Table.Rows.Count; i++)
            {
                // An entry gives at most one problem per row, but the row goes on to the remaining
                // entries, so one row can be reported several times.
                if (look.FindProblem(table.Table.Rows[i], assets) is { } problem)
                {
                    table.Complain(i, problem);
                }
            }
        }

        // LooksStep needs the table after this, to look for devices that nobody can get.
        return table;
    }

    /// <summary>
    /// The suffix is only added to a real name. An empty model stays null, which Of treats as
    /// nothing to look for.
    /// </summary>
    private static string? WreckOf(string? model) => string.IsNullOrEmpty(model) ? null : model + "_Demo_High";

    /// <summary>Names of the columns that a damaging weapon needs but that are empty.</summary>
    private static string FindZeros(DeviceTypeWeapon row) => string.Join(", ", new (string Column, bool IsThere)[]
    {
        (nameof(row.hitRate), row.hitRate > 0),
        (nameof(row.damageCalType), row.damageCalType > 0),
        (nameof(row.maxShootRange), row.maxShootRange > 0),
        (nameof(row.target), row.target is not null),
        (nameof(row.enemy), row.enemy is not null),
        (nameof(row.targetType), row.targetType > 0 || row.droneId > 0),
    }.Where(static one => !one.IsThere).Select(static one => one.Column));

    /// <summary>
    /// A missing name isn't an error here: null and "" become an empty array, and OfAll finds
    /// nothing to report in it.
    /// </summary>
    private static Look Of<TRow>(ResPathTypeEnum kind, Func<TRow, string?> name) =>
        OfAll<TRow>(kind, row => name(row) is { Length: > 0 } wanted ? [wanted] : []);

    /// <summary>
    /// The search ends at the first path that isn't in the set, so a row with two missing scenes
    /// gets one message, about the first. FirstOrDefault gives null if all paths exist, and the
    /// pattern then fails and returns null.
    /// </summary>
    private static Look OfAll<TRow>(ResPathTypeEnum kind, Func<TRow, string[]?> names) => Of<TRow>((row, assets) =>
        names(row)?.Select(name => ResHelper.GetResPath(kind, name)).FirstOrDefault(path => !assets.Contains(path)) is { } missing
            ? $"file '{missing}' not found" : null);

    /// <summary>
    /// Stores the row type next to the function, since the function itself takes any IConfig. Check
    /// relies on that type to pass only rows that the cast accepts.
    /// </summary>
    private static Look Of<TRow>(Func<TRow, IReadOnlySet<string>, string?> findProblem) =>
        new(typeof(TRow), (row, assets) => findProblem((TRow)row, assets));

    /// <param name="FindProblem">
    /// Returns an error message for a row, or null. The second argument is the set of all asset paths.
    /// </param>
    private sealed record Look(Type Row, Func<IConfig, IReadOnlySet<string>, string?> FindProblem);
}
