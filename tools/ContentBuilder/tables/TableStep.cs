/*
 * Offers the table files as a single build unit and compiles them. Compile first reads and writes
 * each table, and then runs the checks that need all of them together: references, battle
 * conditions, sounds and the server's JSON files. Problems go to the result, and a file that can't
 * be read doesn't stop the others.
 */
using System.Text.Json;
using FleetClient.LocalServer;
using FleetEngine;
using Orv;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Compiles the config tables. All of them are one unit, because a change in one table can break references in another.
/// Sounds and the server's JSON files are sources too, because they are checked for references.
/// </summary>
public sealed class TableStep : IBuildStep
{
    public string Name => "tables";

    public IEnumerable<BuildUnit> FindUnits(ContentFolders folders)
    {
        var files = folders.Find("tables", ".json");
        // Sounds are the .sound assets and the files that a loader can turn into an AudioClip.
        var sounds = folders.FindAssets(".sound")
            .Concat(folders.FindAssets("").Where(asset => AssetLoaders.Find(asset.File, typeof(AudioClip)) is not null))
            .ToList();
        var serverFiles = ServerDataCheck.FindFiles(folders).ToList();
        // The two assemblies are listed because the table classes are looked up in one, and the
        // member names for ServerDataCheck come partly from the other.
        yield return new BuildUnit(
            "all",
            [
                typeof(IConfig).Assembly.Location, typeof(LocalServers).Assembly.Location,
                .. files, .. serverFiles, .. sounds.Select(static sound => sound.File),
            ],
            result => Compile(files, serverFiles, sounds.Select(static sound => sound.AssetPath).ToHashSet(), result));
    }

    private static void Compile(
        IEnumerable<string> files, List<string> serverFiles, IReadOnlySet<string> sounds, BuildUnitResult result)
    {
        var tables = new List<SourceTable>();
        var unreadableTables = new HashSet<Type>();
        foreach (var file in files)
        {
            var name = Path.GetFileNameWithoutExtension(file) + "Category";
            // The file name selects the class: Device.json needs Orv.Config.DeviceCategory.
            if (typeof(IConfig).Assembly.GetType("Orv.Config." + name) is not { } type)
            {
                result.Report(new BuildError(file, 1, $"the client has no table {name}"));
                continue;
            }

            try
            {
                var sourceRows = SourceRow.ReadAll(File.ReadAllBytes(file));
                var table = new SourceTable(type, file, sourceRows, Languages.Default, result.Report);
                tables.Add(table);
                result.Write(ConfigPath.GetFilePath(name), ProtobufHelper.ToBytes(table.Table));
                // Tables without translated cells are written once, with no copy for other
                // languages.
                if (sourceRows.Exists(row => row.Cells.Any(cell => CellValueConverter.IsTranslated(cell.Value))))
                {
                    foreach (var language in Languages.Others)
                    {
                        var translatedTable = new SourceTable(type, file, sourceRows, language, _ => { });
                        result.Write(ConfigPath.GetFilePath(name), ProtobufHelper.ToBytes(translatedTable.Table), language);
                    }
                }
            }
            catch (JsonException error)
            {
                // Lets the reference check skip ids that point to this table, since its rows are
                // unknown.
                unreadableTables.Add(type);
                result.Report(BuildError.FromJsonError(file, error));
            }
        }

        // Has to wait for the end of the loop, because a row can refer to a table that is read
        // later.
        TableReferenceCheck.Check(tables, unreadableTables);
        BattleConditionCheck.Check(tables);
        SoundReferenceCheck.Check(tables, sounds);
        // Unreadable tables are absent here, and ServerDataCheck accepts any id for a table that
        // it doesn't find.
        var keys = tables.ToDictionary(static table => table.Table.GetType(), static table => table.GetFirstKeys());
        serverFiles.ForEach(file => new ServerDataCheck(file, keys, result.Report).Check());
    }
}
