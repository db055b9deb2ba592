/*
 * Compares the ids in table rows with the first key column of the tables they point to. The list
 * of references pairs a row type with a target table and a function that extracts the ids, and
 * Check runs each of them over the rows of the source table. Some columns hold lists as JSON text,
 * which Parse reads during the check, so a malformed one shows up here as an error of its row.
 */
using System.Text.Json;
using Orv;
using Orv.Config;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Checks that ids in table rows refer to existing rows of other tables. 0 and negative ids mean no reference.
/// </summary>
internal static class TableReferenceCheck
{
    /// <summary>
    /// A function may return null or 0 where a row has no reference. The first two entries use this
    /// to split one column: a device with mainType 1 and deviceId 7 gives 7 to the weapon entry and
    /// 0 to the auxiliary one, and any other mainType does the reverse. Where a list also holds
    /// other numbers, only the ids are picked, as with Take(1) for destroySplit and Skip(1) for the
    /// cells of LegionGveBigMap.
    /// </summary>
    private static readonly Reference[] all =
    [
        Refer<Device, DeviceTypeWeaponCategory>(row => [row.mainType == 1 ? row.deviceId : 0]),
        Refer<Device, DeviceTypeAuxiliaryCategory>(row => [row.mainType == 1 ? 0 : row.deviceId]),
        Refer<Device, DeviceSkillRenderCategory>(row => [row.skillRenderId]),
        Refer<Device, DeviceShowCategory>(row => [row.deviceShowId]),
        Refer<DeviceShow, BattleCategory>(row => [row.battleId]),
        Refer<DeviceTypeWeapon, DamageTypeCategory>(row => [row.damageType]),
        Refer<DeviceTypeWeapon, DroneCategory>(row => [row.droneId]),
        Refer<Orv.Config.Drone, DeviceCategory>(row => [row.device]),
        Refer<Orv.Config.Drone, DroneCategory>(row => row.destroySplit?.Take(1)),
        Refer<Orv.Config.Drone, AudioCategory>(row => [row.droneLaunchSound, row.droneFlightSound]),
        Refer<Orv.Config.Spaceship, DeviceCategory>(row => Parse<int>(row.muzzleInfo)),
        Refer<Orv.Config.Spaceship, SpaceshipDefensePlanCategory>(row => [row.defensePlanId]),
        Refer<Orv.Config.Spaceship, SpaceshipCharacterPlanCategory>(row => row.characterPlanId),
        Refer<SpaceshipDefensePlan, SpaceshipCharacterPlanCategory>(row => [row.extraCharacterId]),
        Refer<Captain, CaptainSkillCategory>(row => [row.skillGroupId]),
        Refer<Captain, CaptainSkinCategory>(row => [row.skinGroupId]),
        Refer<Battle, BattleEnemyCategory>(row => [row.enemyPlanId]),
        Refer<Battle, BattleElementPlanCategory>(row => row.battleElement),
        Refer<BattleElementPlan, BattleElementCategory>(row => [row.elementId]),
        Refer<Battle, LoadingCategory>(row => [.. row.beginLoading ?? [], .. row.endingLoading ?? []]),
        Refer<BattleEnemy, SpaceshipCategory>(row => [row.spaceshipId]),
        Refer<Loading, LittleTipsCategory>(row => row.littleTipsId),
        Refer<DungeonElement, SpaceshipCategory>(row => row.spaceships),
        Refer<DungeonTemplate, DungeonElementCategory>(row => GetFirstNumbers(
            row.sceneElementList, row.entranceList, row.resourcesList, row.enemyList)),
        Refer<DungeonSetting, DungeonTemplateCategory>(row => row.templateIdList),
        Refer<LegionGveArea, LegionGveGalaxyCategory>(row => [row.capitalGalaxy]),
        Refer<LegionGveGalaxy, LegionGveAreaCategory>(row => [row.areaId]),
        Refer<LegionGveGalaxy, LegionGveGalaxyCategory>(row => row.connectGalaxyList),
        Refer<LegionGveGalaxy, DungeonTemplateCategory>(row => row.templateIdList),
        Refer<LegionGveBigMap, LegionGveGalaxyCategory>(row => GetCells(row).SelectMany(cell => cell?.Skip(1) ?? [])),
        Refer<LegionGvgArea, LegionGvgGalaxyCategory>(row => [row.capitalGalaxy]),
        Refer<LegionGvgGalaxy, LegionGvgAreaCategory>(row => [row.areaId]),
        Refer<LegionGvgGalaxy, LegionGvgGalaxyCategory>(row => row.connectGalaxyList),
        Refer<LegionGvgGalaxy, DungeonTemplateCategory>(row => [row.templateId]),
        Refer<LegionGvgBigMap, LegionGvgGalaxyCategory>(GetCells),
        Refer<ReprisalGalaxy, ReprisalLayerCategory>(row => [row.galaxyLayer]),
        Refer<ReprisalGalaxy, ReprisalGalaxyCategory>(row => row.connectGalaxyList),
        Refer<ReprisalBigMap, ReprisalGalaxyCategory>(GetCells),
    ];

    /// <param name="tables">All tables that could be read.</param>
    /// <param name="unreadableTables">
    /// Tables that could not be read. References to them are not checked, because each would cause a misleading error.
    /// </param>
    public static void Check(IReadOnlyList<SourceTable> tables, IReadOnlySet<Type> unreadableTables)
    {
        // Row types must be unique among the tables, because ToDictionary throws on a duplicate
        // key.
        var tablesByRowType = tables.ToDictionary(table => table.Table.RowType);
        var idsByTable = tables.ToDictionary(table => table.Table.GetType(), table => table.GetFirstKeys());
        foreach (var (rowType, targetType, getIds) in all)
        {
            if (!tablesByRowType.TryGetValue(rowType, out var sourceTable) || unreadableTables.Contains(targetType))
            {
                continue;
            }

            // A target that was neither read nor marked as unreadable counts as empty, so each
            // positive id that points to it is reported.
            var existingIds = idsByTable.GetValueOrDefault(targetType) ?? [];
            for (var i = 0; i < sourceTable.Table.Rows.Count; i++)
            {
                // The try has to enclose the loop and not just the call of getIds, because
                // GetFirstNumbers is lazy and parses while the ids are enumerated. An invalid list
                // ends the check of this row only; the next row goes on.
                try
                {
                    foreach (var id in getIds(sourceTable.Table.Rows[i]).Where(id => id > 0 && !existingIds.Contains(id)))
                    {
                        // Cuts the suffix off the class name, so DeviceCategory gives "Device has
                        // no row 12". Target names must therefore end in "Category".
                        sourceTable.ReportError(i, $"{targetType.Name[..^"Category".Length]} has no row {id}");
                    }
                }
                catch (JsonException)
                {
                    sourceTable.ReportError(i, "a column with a list of numbers has an invalid value");
                }
            }
        }
    }

    /// <param name="getIds">
    /// Returns the referenced ids of a row. They are compared with the first key column of the target table.
    /// </param>
    private static Reference Refer<TRow, TTarget>(Func<TRow, IEnumerable<int>?> getIds) =>
        new(typeof(TRow), typeof(TTarget), row => getIds((TRow)row) ?? []);

    /// <summary>
    /// Grid columns count from 1, and Width is included: a row of width 3 gives row[1], row[2] and
    /// row[3].
    /// </summary>
    private static IEnumerable<TCell?> GetCells<TCell>(GridRow<TCell> row) =>
        Enumerable.Range(1, row.Width).Select(column => row[column]);

    /// <summary>
    /// Each text is a list of lists whose first number is the id: [[5,2],[8,1]] gives 5 and 8.
    /// Empty inner lists and null texts add nothing.
    /// </summary>
    private static IEnumerable<int> GetFirstNumbers(params string?[] lists) =>
        lists.SelectMany(static json => Parse<int[]>(json)).SelectMany(static list => list.Take(1));

    /// <summary>
    /// Throws a JsonException if the text isn't a list of T, which Check turns into an error of the
    /// row.
    /// </summary>
    private static T[] Parse<T>(string? json) => json is null ? [] : JsonSerializer.Deserialize<T[]>(json)!;

    /// <summary>
    /// Row is matched with the RowType of a table, but Target with the class of the table itself.
    /// </summary>
    private sealed record Reference(Type Row, Type Target, Func<IConfig, IEnumerable<int>> GetIds);
}
