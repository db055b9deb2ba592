/*
 * Applies a list of rules to table rows, where a rule is a row type and a function that returns an
 * error message or null. FindFiles picks the table files that have a rule, and Check loads one of
 * them and runs the rules for its row type. RequireAsset builds on RequireAssets, and that on
 * CheckRow, so the rules all end up as the same record. Assets are looked up in the given set of
 * paths and not on disk, so a path that the caller leaves out is reported as missing.
 */
using Orv;
using Orv.Config;
using static FleetClient.ResPathTypeEnum;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Finds missing assets that table rows reference: models, wrecks and AI files of ships, drones and asteroids, and scenes,
/// without which loading would never end. Also finds devices without an effect.
/// </summary>
internal static class RowAssetReferences
{
    /// <summary>
    /// FindFiles matches the type's short name with the file name, so a rule for Device applies to
    /// Device.json. RequireAsset accepts an empty column; one that must be filled needs a CheckRow,
    /// as sceneRNs has. A weapon with damage1 = 50 but hitRate and maxShootRange 0 is reported with
    /// "hitRate, maxShootRange", while one with damage1 = 0 passes.
    /// </summary>
    private static readonly AssetReference[] references =
    [
        RequireAsset<Orv.Config.Spaceship>(BattleSP, static row => row.modelRN),
        RequireAsset<Orv.Config.Spaceship>(RoleData, static row => row.modelRN),
        RequireAsset<Orv.Config.Spaceship>(DemolitionSpaceship, static row => GetWreckModel(row.modelRN)),
        RequireAsset<Orv.Config.Spaceship>(BattleShipIcon, static row => row.iconRN),
        RequireAsset<Orv.Config.Spaceship>(BattleSPAI, static row => row.spaceshipAIRN),
        RequireAssets<Battle>(BattleScene, static row => row.sceneRNs),
        RequireAsset<Battle>(BattleCameraPath, static row => row.opCameraPathRN),
        RequireAssets<DungeonTemplate>(DungeonScene, static row => row.sceneRNs),
        RequireAsset<BattleEnemy>(BattleSPAI, static row => row.spAIRN),
        RequireAsset<Orv.Config.Drone>(BattleDrone, static row => row.modelRN),
        RequireAsset<Orv.Config.Drone>(RoleData, static row => row.modelRN),
        RequireAsset<Orv.Config.Drone>(BattleDrone, static row => row.trailRN),
        RequireAsset<Orv.Config.BattleElement>(ResPathTypeEnum.BattleElement, static row => row.skillRN),
        RequireAsset<Orv.Config.BattleElement>(RoleData, static row => row.skillRN),
        RequireAsset<Orv.Config.BattleElement>(DemolitionElement, static row => GetWreckModel(row.skillRN)),
        RequireAsset<Orv.Config.Spaceship>(DungeonSP, static row => row.dungeonModelRN),
        RequireAsset<DungeonElement>(ResPathTypeEnum.DungeonPlanet, static row => row.model),
        RequireAsset<DungeonElement>(BattleSkillIcon, static row => row.icon),
        RequireAsset<HeadPortraits>(BattleSkillIcon, static row => row.portraitIcon),
        RequireAsset<Orv.Config.Frame>(BattleSkillIcon, static row => row.frameIcon),
        RequireAsset<Currency>(BattleSkillIcon, static row => row.iconRN),
        RequireAsset<Orv.Config.LegionLogo>(LegionSprite, static row => row.picRN),
        RequireAsset<DungeonTemplate>(BattleSkillIcon, static row => row.mapIcon),
        RequireAsset<Device>(BattleSkillIcon, static row => row.iconRN),
        CheckRow<Battle>(static (row, _) => row.sceneRNs is { Length: > 0 } ? null : "the battle has no scene in sceneRNs"),
        CheckRow<Device>(static (row, assets) => assets.Contains(PathDefine.GetSkillDataPath(row.skillRenderId))
            ? null : $"the device fires nothing: no weapon in weapons/ has \"Skill\": {row.skillRenderId}"),
        CheckRow<DeviceTypeWeapon>(static (row, _) => row.damage1 > 0 && FindEmptyColumns(row) is { Length: > 0 } columns
            ? $"the weapon does no damage, because these columns are empty: {columns}" : null),
    ];

    /// <summary>Source files of the tables that are checked.</summary>
    public static IEnumerable<string> FindFiles(ContentFolders folders) => folders.Find("tables", ".json")
        .Where(static file => references.Any(reference => reference.Row.Name == Path.GetFileNameWithoutExtension(file)));

    /// <returns>The loaded table.</returns>
    public static SourceTable Check(string file, IReadOnlySet<string> assets, BuildUnitResult result)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        // Spaceship.json leads to Orv.Config.SpaceshipCategory. If there is no such class, this
        // throws, so a misnamed table can't go unchecked.
        var type = typeof(IConfig).Assembly.GetType($"Orv.Config.{name}Category", throwOnError: true)!;
        var source = SourceRow.ReadAll(File.ReadAllBytes(file));
        var table = new SourceTable(type, file, source, Languages.Default, result.Report);
        // The comparison also protects the cast in CheckRow. Each rule passes over the whole table
        // before the next one starts, so a row that breaks two rules gets two errors, and errors
        // come grouped by rule.
        foreach (var reference in references.Where(reference => reference.Row == table.Table.RowType))
        {
            for (var i = 0; i < table.Table.Rows.Count; i++)
            {
                if (reference.FindProblem(table.Table.Rows[i], assets) is { } problem)
                {
                    table.ReportError(i, problem);
                }
            }
        }

        return table;
    }

    /// <summary>
    /// Without the check for empty, a ship without a model would be reported for a missing
    /// "_Demo_High". Null makes RequireAsset skip the row, and "A1" becomes "A1_Demo_High".
    /// </summary>
    private static string? GetWreckModel(string? model) => string.IsNullOrEmpty(model) ? null : model + "_Demo_High";

    /// <summary>Names of the columns that a damaging weapon needs but that are empty.</summary>
    private static string FindEmptyColumns(DeviceTypeWeapon row) => string.Join(", ", new (string Column, bool IsThere)[]
    {
        (nameof(row.hitRate), row.hitRate > 0),
        (nameof(row.damageCalType), row.damageCalType > 0),
        (nameof(row.maxShootRange), row.maxShootRange > 0),
        (nameof(row.target), row.target is not null),
        (nameof(row.enemy), row.enemy is not null),
        (nameof(row.targetType), row.targetType > 0 || row.droneId > 0),
    }.Where(static column => !column.IsThere).Select(static column => column.Column));

    /// <summary>
    /// Turns the single name into a list of one, or of none if it is null or empty. An empty list
    /// has no missing path, which is what makes the column optional.
    /// </summary>
    private static AssetReference RequireAsset<TRow>(ResPathTypeEnum pathType, Func<TRow, string?> getName) =>
        RequireAssets<TRow>(pathType, row => getName(row) is { Length: > 0 } fileName ? [fileName] : []);

    /// <summary>
    /// Reports only the first missing path: if the second and third of three scenes are missing,
    /// the third shows up once the second exists. A null array gives null and so counts as no
    /// problem. Empty names inside an array aren't skipped, unlike in RequireAsset.
    /// </summary>
    private static AssetReference RequireAssets<TRow>(ResPathTypeEnum pathType, Func<TRow, string[]?> getNames) =>
        CheckRow<TRow>((row, assets) =>
        getNames(row)?.Select(name => ResHelper.GetResPath(pathType, name)).FirstOrDefault(
            path => !assets.Contains(path)) is { } missingPath
            ? $"file '{missingPath}' not found" : null);

    /// <summary>
    /// Wraps the typed function so that rules for different row types fit in one array. The cast
    /// throws for a row of another type, so callers have to compare Row first.
    /// </summary>
    private static AssetReference CheckRow<TRow>(Func<TRow, IReadOnlySet<string>, string?> findProblem) =>
        new(typeof(TRow), (row, assets) => findProblem((TRow)row, assets));

    /// <param name="FindProblem">
    /// Returns an error message for a row, or null. The second argument is the set of all asset paths.
    /// </param>
    private sealed record AssetReference(Type Row, Func<IConfig, IReadOnlySet<string>, string?> FindProblem);
}
